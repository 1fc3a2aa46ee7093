import { localizedText } from '../../../src/base/languages';

/** What the legal pages and the documentation say about a server that somebody runs for themselves. */

export const NOTICE_TEXTS = [
  localizedText(
    'Diese Installation von Korvo Ruv betreibt, wer sie gestartet hat. Wende dich an diese Person, wenn du Fragen zu ihren Inhalten hast.',
    'This installation of Korvo Ruv is run by whoever started it. Turn to that person with questions about its contents.',
    'Cette installation de Korvo Ruv est gérée par la personne qui l’a démarrée. Adresse-toi à elle pour toute question sur son contenu.',
    'يدير هذا التثبيت من Korvo Ruv من شغّله. توجّه إليه إن كانت لديك أسئلة عن محتواه.',
    'Bu Korvo Ruv kurulumunu, onu başlatan kişi işletir. İçeriğiyle ilgili soruların için o kişiye başvur.',
    'Esta instalación de Korvo Ruv la gestiona quien la ha iniciado. Dirígete a esa persona si tienes preguntas sobre su contenido.',
  ),
];

export const PRIVACY_TEXTS = [
  localizedText(
    'Deine Projekte liegen in deinem Browser. Der Server bekommt sie nicht.',
    'Your projects are kept in your browser. The server does not receive them.',
    'Tes projets restent dans ton navigateur. Le serveur ne les reçoit pas.',
    'مشاريعك محفوظة في متصفحك، ولا يتلقاها الخادم.',
    'Projelerin tarayıcında durur. Sunucu onları almaz.',
    'Tus proyectos están en tu navegador. El servidor no los recibe.',
  ),
  localizedText(
    'Legst du ein Konto an, speichert der Server deine E-Mail-Adresse, dein verschlüsseltes Passwort, dein Profil und was du selbst veröffentlichst oder meldest. Ein Cookie hält dich angemeldet.',
    'If you create an account, the server stores your e-mail address, your password in scrambled form, your profile and whatever you publish or report yourself. A cookie keeps you signed in.',
    'Si tu crées un compte, le serveur enregistre ton adresse e-mail, ton mot de passe sous forme chiffrée, ton profil et ce que tu publies ou signales toi-même. Un cookie te garde connecté.',
    'إذا أنشأت حسابًا حفظ الخادم بريدك الإلكتروني وكلمة مرورك مشفّرة وملفك الشخصي وما تنشره أو تبلّغ عنه بنفسك. ويبقيك ملف تعريف ارتباط مسجّل الدخول.',
    'Hesap açarsan sunucu e-posta adresini, parolanı şifrelenmiş olarak, profilini ve kendi yayımladığın ya da bildirdiğin şeyleri saklar. Bir çerez oturumunu açık tutar.',
    'Si creas una cuenta, el servidor guarda tu correo, tu contraseña cifrada, tu perfil y lo que tú publiques o denuncies. Una cookie mantiene tu sesión abierta.',
  ),
  localizedText(
    'Es gibt weder Werbung noch Auswertung deines Verhaltens.',
    'There is no advertising and no analysis of your behaviour.',
    'Il n’y a ni publicité ni analyse de ton comportement.',
    'لا توجد إعلانات ولا تحليل لسلوكك.',
    'Reklam da, davranışının çözümlenmesi de yoktur.',
    'No hay publicidad ni análisis de tu comportamiento.',
  ),
];

export const ACCESSIBILITY_TEXTS = [
  localizedText(
    'Korvo Ruv lässt sich mit Fingern, Maus oder Tastatur bedienen. Bedienelemente haben Namen für Vorleseprogramme, und mit der Einstellung für weniger Bewegung stehen alle Übergänge still.',
    'Korvo Ruv can be used with fingers, mouse or keyboard. Controls have names for screen readers, and with the setting for reduced motion all transitions stand still.',
    'Korvo Ruv s’utilise au doigt, à la souris ou au clavier. Les commandes ont un nom pour les lecteurs d’écran, et le réglage « réduire les animations » supprime les transitions.',
    'يمكن استخدام Korvo Ruv بالأصابع أو الفأرة أو لوحة المفاتيح. ولعناصر التحكم أسماء لقارئات الشاشة، ومع إعداد تقليل الحركة تتوقف كل الانتقالات.',
    'Korvo Ruv parmakla, fareyle ya da klavyeyle kullanılabilir. Denetimlerin ekran okuyucular için adları vardır; azaltılmış hareket ayarıyla bütün geçişler durur.',
    'Korvo Ruv se maneja con los dedos, el ratón o el teclado. Los controles tienen nombre para los lectores de pantalla, y con la opción de reducir el movimiento no hay transiciones.',
  ),
  localizedText(
    'Freie Flächen wie der Tisch und die Karten brauchen ohne Bild noch Geduld. Die Liste „Meine Elemente“ enthält, was du gesammelt hast, auch als Text.',
    'Free surfaces such as the table and the maps still take patience without seeing them. The list “My elements” also holds what you have collected as text.',
    'Les surfaces libres, comme la table et les cartes, demandent encore de la patience sans l’image. La liste « Mes éléments » contient aussi ce que tu as rassemblé sous forme de texte.',
    'ما زالت المساحات الحرة كالطاولة والخرائط تتطلب صبرًا ممن لا يراها. وقائمة «عناصري» تعرض ما جمعته نصًا أيضًا.',
    'Masa ve haritalar gibi serbest yüzeyler, görmeden kullanınca hâlâ sabır ister. “Öğelerim” listesi topladıklarını metin olarak da içerir.',
    'Las superficies libres, como la mesa y los mapas, aún requieren paciencia sin verlas. La lista «Mis elementos» contiene también en texto lo que has reunido.',
  ),
];

export const DOCUMENTATION_TEXTS = [
  localizedText(
    'Fang mit einem Element an: Nimm etwas aus dem Atlas, lade eine Datei hoch oder schreib eine Notiz. Wische zwischen den drei Ebenen Atlas, Elements und Order.',
    'Begin with one element: take something from the atlas, upload a file or write a note. Swipe between the three planes Atlas, Elements and Order.',
    'Commence par un élément : prends quelque chose dans l’atlas, importe un fichier ou écris une note. Glisse entre les trois niveaux Atlas, Elements et Order.',
    'ابدأ بعنصر واحد: خذ شيئًا من الأطلس أو ارفع ملفًا أو اكتب ملاحظة. وتنقّل بالسحب بين المستويات الثلاثة Atlas وElements وOrder.',
    'Bir öğeyle başla: Atlastan bir şey al, bir dosya yükle ya da not yaz. Atlas, Elements ve Order adlı üç düzey arasında kaydırarak geç.',
    'Empieza con un elemento: toma algo del atlas, sube un archivo o escribe una nota. Desliza entre los tres niveles Atlas, Elements y Order.',
  ),
  localizedText(
    'Sichere dein Projekt von Zeit zu Zeit als Datei. Unter „Projekte“ gibt es dafür „Exportieren“.',
    'Save your project as a file from time to time. “Projects” has “Export” for that.',
    'Enregistre ton projet de temps en temps dans un fichier, avec « Exporter » sous « Projets ».',
    'احفظ مشروعك ملفًا من وقت إلى آخر، عبر «تصدير» ضمن «المشاريع».',
    'Projeni ara sıra dosya olarak sakla. Bunun için “Projeler” altında “Dışa aktar” vardır.',
    'Guarda tu proyecto de vez en cuando como archivo, con «Exportar» en «Proyectos».',
  ),
];

export const ANDROID_TEXT = localizedText(
  'Das Android-Paket gehört nicht zu dieser Installation. Korvo Ruv läuft auch im Browser deines Telefons.',
  'The Android package is not part of this installation. Korvo Ruv also runs in your phone’s browser.',
  'Le paquet Android ne fait pas partie de cette installation. Korvo Ruv fonctionne aussi dans le navigateur de ton téléphone.',
  'حزمة أندرويد ليست جزءًا من هذا التثبيت. ويعمل Korvo Ruv أيضًا في متصفح هاتفك.',
  'Android paketi bu kurulumun parçası değil. Korvo Ruv telefonunun tarayıcısında da çalışır.',
  'El paquete de Android no forma parte de esta instalación. Korvo Ruv también funciona en el navegador de tu teléfono.',
);
