import { type LocalizedText, localizedText, sameText } from '../../base/languages';

const TOO_MANY_PARTS = localizedText(
  'Es sind zu viele Teile: höchstens 200. Teile das Werk auf.',
  'There are too many parts: 200 at most. Split the work.',
  'Il y a trop de parties : 200 au plus. Divise l’œuvre.',
  'الأجزاء كثيرة جدًا: 200 كحد أقصى. قسّم العمل.',
  'Çok fazla bölüm var: en fazla 200. Eseri böl.',
  'Hay demasiadas partes: 200 como máximo. Divide la obra.',
);

export const FULL_PROJECT = localizedText(
  'Dieses Projekt ist voll. Entferne etwas oder beginne ein neues.',
  'This project is full. Remove something or start a new one.',
  'Ce projet est plein. Retire quelque chose ou commence-en un nouveau.',
  'هذا المشروع ممتلئ. أزل شيئًا أو ابدأ مشروعًا جديدًا.',
  'Bu proje dolu. Bir şey kaldır veya yeni bir proje başlat.',
  'Este proyecto está lleno. Quita algo o empieza uno nuevo.',
);

const LOCKED = localizedText(
  'Dieses Element ist gesperrt. Entsperre es zuerst.',
  'This element is locked. Unlock it first.',
  'Cet élément est verrouillé. Déverrouille-le d’abord.',
  'هذا العنصر مقفل. افتح قفله أولًا.',
  'Bu öğe kilitli. Önce kilidini aç.',
  'Este elemento está bloqueado. Desbloquéalo primero.',
);

const GONE = localizedText(
  'Dieses Element gibt es nicht mehr.',
  'This element no longer exists.',
  'Cet élément n’existe plus.',
  'لم يعد هذا العنصر موجودًا.',
  'Bu öğe artık yok.',
  'Este elemento ya no existe.',
);

const DAMAGED_PACKAGE = localizedText(
  'Das Paket ist beschädigt. Lass es dir noch einmal schicken.',
  'The package is damaged. Ask for it to be sent again.',
  'Le paquet est endommagé. Demande qu’on te l’envoie à nouveau.',
  'الحزمة تالفة. اطلب إرسالها مرة أخرى.',
  'Paket hasarlı. Yeniden gönderilmesini iste.',
  'El paquete está dañado. Pide que te lo envíen otra vez.',
);

const LARGEST_FILE_TEXT = localizedText(
  'Eine Datei hat höchstens 20 MB.',
  'A file can be 20 MB at most.',
  'Un fichier fait au plus 20 Mo.',
  'حجم الملف 20 ميغابايت على الأكثر.',
  'Bir dosya en fazla 20 MB olabilir.',
  'Un archivo puede ocupar como máximo 20 MB.',
);

/** Shown when a file is refused for its type: phones create photos and films that browsers can't show. */
const USABLE_FILES_TEXT = localizedText(
  'Es gehen Fotos als JPG, PNG oder WebP, Videos als MP4 oder WebM, Ton als MP3 oder M4A, PDF, Texte und Office-Dateien.',
  'Photos work as JPG, PNG or WebP, videos as MP4 or WebM, sound as MP3 or M4A, and so do PDFs, texts and office files.',
  'Sont acceptés : photos en JPG, PNG ou WebP, vidéos en MP4 ou WebM, sons en MP3 ou M4A, PDF, textes et fichiers bureautiques.',
  'تصلح الصور بصيغة JPG أو PNG أو WebP، والفيديو بصيغة MP4 أو WebM، والصوت بصيغة MP3 أو M4A، وملفات PDF والنصوص وملفات المكتب.',
  'JPG, PNG veya WebP fotoğraflar, MP4 veya WebM videolar, MP3 veya M4A sesler, PDF, metin ve ofis dosyaları kullanılabilir.',
  'Sirven fotos en JPG, PNG o WebP, vídeos en MP4 o WebM, audio en MP3 o M4A, PDF, textos y archivos de oficina.',
);

/** Faults of a package that its receiver can't fix share one message. */
const DAMAGED_PACKAGE_CODES = [
  'editor-damaged',
  'editor-item',
  'editor-wallpaper',
  'editor-source',
  'editor-placement',
  'editor-parent',
  'editor-reference',
  'editor-cycle',
  'line-block-layout',
  'order-placement',
  'pdf-retention',
];

/**
 * Messages for refused changes, by error code. Add every code that people can run into. What only the element editor
 * shows belongs in `package-refusal-texts`, which is loaded with it.
 */
export const REFUSAL_TEXTS: Readonly<Record<string, LocalizedText>> = {
  limit: localizedText(
    'Das passt nicht mehr hinein. Leg es in eine andere Ordnung oder entferne etwas.',
    'There is no room left for this. Put it somewhere else or remove something.',
    'Il n’y a plus de place ici. Range-le ailleurs ou retire quelque chose.',
    'لم يعد هنا متسع. ضعه في مكان آخر أو أزل شيئًا.',
    'Buraya artık sığmıyor. Başka bir yere koy veya bir şey kaldır.',
    'Ya no cabe aquí. Ponlo en otro lugar o quita algo.',
  ),
  // German in every language.
  'frame-space': sameText('Hier ist kein freier Platz für eine neue Ordnung.'),
  'element-capacity': FULL_PROJECT,
  'board-capacity': localizedText(
    'Deine Projekte und Ordnungen lassen hier keinen Platz mehr. Entferne eine, die du nicht mehr brauchst.',
    'Your projects and orders leave no more room here. Remove one that you no longer need.',
    'Tes projets et tes ordres ne laissent plus de place ici. Retires-en un dont tu n’as plus besoin.',
    'لم تعد مشاريعك وترتيباتك تترك مكانًا هنا. أزل واحدًا لم تعد تحتاج إليه.',
    'Projelerin ve düzenlerin burada yer bırakmıyor. Artık gerekmeyen birini kaldır.',
    'Tus proyectos y órdenes ya no dejan sitio aquí. Quita uno que ya no necesites.',
  ),
  'files-capacity': localizedText(
    'Zusammen sind die Dateien zu groß für dieses Projekt. Nimm weniger auf einmal oder entferne etwas.',
    'Together the files are too large for this project. Take fewer at once or remove something.',
    'Ensemble, les fichiers sont trop volumineux pour ce projet. Prends-en moins à la fois ou retire quelque chose.',
    'الملفات معًا أكبر مما يتسع له هذا المشروع. خذ عددًا أقل في كل مرة أو أزل شيئًا.',
    'Dosyalar birlikte bu proje için çok büyük. Bir seferde daha az al veya bir şey kaldır.',
    'Los archivos juntos son demasiado grandes para este proyecto. Toma menos a la vez o quita algo.',
  ),
  'file-size': LARGEST_FILE_TEXT,
  'file-type': USABLE_FILES_TEXT,
  'file-empty': localizedText(
    'Die Datei ist leer.',
    'The file is empty.',
    'Le fichier est vide.',
    'الملف فارغ.',
    'Dosya boş.',
    'El archivo está vacío.',
  ),
  'file-unread': localizedText(
    'Die Datei lässt sich nicht lesen. Vielleicht wurde sie verschoben oder ist noch nicht auf diesem Gerät. Wähle sie noch einmal aus.',
    'The file can’t be read. It may have been moved, or isn’t on this device yet. Choose it again.',
    'Impossible de lire le fichier. Il a peut-être été déplacé ou n’est pas encore sur cet appareil. Choisis-le de nouveau.',
    'تعذرت قراءة الملف. ربما نُقل أو لم يصل بعد إلى هذا الجهاز. اختره مرة أخرى.',
    'Dosya okunamıyor. Taşınmış olabilir veya henüz bu cihazda değildir. Yeniden seç.',
    'No se puede leer el archivo. Quizá se ha movido o aún no está en este dispositivo. Elígelo otra vez.',
  ),
  'element-file-signature': localizedText(
    'Die Datei ist beschädigt, oder ihr Inhalt passt nicht zur Endung des Namens. Speichere sie noch einmal.',
    'The file is damaged, or what it holds doesn’t match the ending of its name. Save it once more.',
    'Le fichier est abîmé, ou son contenu ne correspond pas à l’extension de son nom. Enregistre-le de nouveau.',
    'الملف تالف، أو لا يطابق محتواه امتداد اسمه. احفظه مرة أخرى.',
    'Dosya hasarlı veya içeriği adının uzantısına uymuyor. Yeniden kaydet.',
    'El archivo está dañado o su contenido no corresponde a la extensión de su nombre. Guárdalo otra vez.',
  ),
  'has-thought': localizedText(
    'Zu diesem Element gibt es einen Gedanken. Entferne ihn zuerst.',
    'There’s a thought about this element. Remove that first.',
    'Il y a une pensée sur cet élément. Supprime-la d’abord.',
    'هناك فكرة عن هذا العنصر. احذفها أولًا.',
    'Bu öğeyle ilgili bir düşünce var. Önce onu kaldır.',
    'Hay un pensamiento sobre este elemento. Quítalo primero.',
  ),
  'standard-locked': LOCKED,
  'standard-reference-missing': GONE,
  'element-missing': GONE,
  'functional-date': localizedText(
    'Diese Uhrzeit gibt es an dem Tag nicht: Die Uhren werden umgestellt.',
    'This time doesn’t exist on that day: the clocks change.',
    'Cette heure n’existe pas ce jour-là : on change d’heure.',
    'هذا الوقت غير موجود في ذلك اليوم: تتغير الساعة.',
    'O gün bu saat yok: Saatler değiştiriliyor.',
    'Esa hora no existe ese día: se cambia la hora.',
  ),
  'changed-elsewhere': localizedText(
    'Das wurde in einem anderen Fenster geändert und bleibt, wie es ist.',
    'This was changed in another window and stays as it is.',
    'Cela a été modifié dans une autre fenêtre et reste tel quel.',
    'تم تغيير هذا في نافذة أخرى، ويبقى كما هو.',
    'Bu, başka bir pencerede değiştirildi ve olduğu gibi kalıyor.',
    'Esto se ha cambiado en otra ventana y se queda como está.',
  ),
  'document-changed': localizedText(
    'Inzwischen ist ein anderes Projekt geöffnet. Hier wurde nichts geändert.',
    'Another project has been opened in the meantime. Nothing was changed here.',
    'Un autre projet est ouvert entre-temps. Rien n’a été modifié ici.',
    'فُتح مشروع آخر في هذه الأثناء. لم يتغير شيء هنا.',
    'Bu arada başka bir proje açıldı. Burada hiçbir şey değişmedi.',
    'Entretanto se abrió otro proyecto. Aquí no ha cambiado nada.',
  ),
  'element-package-cycle': localizedText(
    'Ein Ordner kann nicht in sich selbst liegen. Wähle einen anderen.',
    'A folder can’t be inside itself. Choose another one.',
    'Un dossier ne peut pas se contenir lui-même. Choisis-en un autre.',
    'لا يمكن أن يقع المجلد داخل نفسه. اختر مجلدًا آخر.',
    'Bir klasör kendi içinde olamaz. Başka bir tane seç.',
    'Una carpeta no puede estar dentro de sí misma. Elige otra.',
  ),
  'functional-element': localizedText(
    'Jeder Titel braucht 1 bis 120 Zeichen.',
    'Every title needs 1 to 120 characters.',
    'Chaque titre doit compter de 1 à 120 caractères.',
    'يحتاج كل عنوان إلى 1 حتى 120 حرفًا.',
    'Her başlık 1 ile 120 karakter arasında olmalı.',
    'Cada título necesita entre 1 y 120 caracteres.',
  ),
  'element-relations': TOO_MANY_PARTS,
  ...Object.fromEntries(DAMAGED_PACKAGE_CODES.map((code) => [code, DAMAGED_PACKAGE])),
};

export const OTHER_REFUSAL = localizedText(
  'Diese Angabe kann das Projekt nicht aufnehmen. Es bleibt, wie es war.',
  'The project can’t take this value. It stays as it was.',
  'Le projet ne peut pas accepter cette valeur. Il reste inchangé.',
  'لا يمكن للمشروع قبول هذه القيمة. يبقى كما كان.',
  'Proje bu değeri alamıyor. Olduğu gibi kalıyor.',
  'El proyecto no admite este dato. Se queda como estaba.',
);
