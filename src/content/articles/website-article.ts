import { type LocalizedText, localizedText } from '../../base/languages';

/** The article about the maker's web site. */
export const WEBSITE_ARTICLE_TEXTS = {
  heroLead: localizedText(
    'Korvo Mirel baut Korvo Ruv: einen Ort für alles, was dich beschäftigt, auf deinem eigenen Gerät.',
    'Korvo Mirel builds Korvo Ruv: one place for everything on your mind, on your own device.',
    'Korvo Mirel construit Korvo Ruv : un lieu pour tout ce qui t’occupe, sur ton propre appareil.',
    'تبني Korvo Mirel تطبيق Korvo Ruv: مكان لكل ما يشغلك، على جهازك أنت.',
    'Korvo Mirel, Korvo Ruv’u yapıyor: aklındaki her şey için kendi cihazında bir yer.',
    'Korvo Mirel crea Korvo Ruv: un lugar para todo lo que te ocupa, en tu propio dispositivo.',
  ),
  principleTitle: localizedText(
    'Ein Grundsatz',
    'One principle',
    'Un principe',
    'مبدأ واحد',
    'Tek ilke',
    'Un principio',
  ),
  principleBody: localizedText(
    'Was du sammelst, gehört dir. Es bleibt auf deinem Gerät, bis du selbst etwas teilst, und lässt sich jederzeit als Datei mitnehmen.',
    'What you collect is yours. It stays on your device until you share something yourself, and you can take it along as a file at any time.',
    'Ce que tu rassembles t’appartient. Cela reste sur ton appareil tant que tu ne le partages pas, et s’emporte à tout moment sous forme de fichier.',
    'ما تجمعه ملكك. يبقى على جهازك إلى أن تشارك شيئًا بنفسك، ويمكنك أخذه ملفًا في أي وقت.',
    'Topladıkların senindir. Sen paylaşana kadar cihazında kalır ve istediğin an dosya olarak yanına alınır.',
    'Lo que reúnes es tuyo. Se queda en tu dispositivo hasta que tú compartas algo, y puedes llevártelo como archivo cuando quieras.',
  ),
  walk1: localizedText('Schauen', 'Look', 'Regarder', 'انظر', 'Bak', 'Mirar'),
  walk1Body: localizedText(
    'Im Atlas liegt, was es schon gibt: Bücher, Webseiten, Begriffe. Du liest hinein, ohne etwas zu verändern.',
    'Atlas holds what already exists: books, websites, concepts. You can look inside without changing anything.',
    'Atlas contient ce qui existe déjà : livres, sites, notions. Tu y lis sans rien modifier.',
    'في Atlas ما هو موجود أصلًا: كتب ومواقع ومفاهيم. تقرأ فيه من دون أن تغيّر شيئًا.',
    'Atlas’ta zaten var olanlar durur: kitaplar, siteler, kavramlar. Hiçbir şeyi değiştirmeden göz atarsın.',
    'En Atlas está lo que ya existe: libros, webs, conceptos. Lees sin cambiar nada.',
  ),
  walk2: localizedText('Nehmen', 'Take', 'Prendre', 'خذ', 'Al', 'Tomar'),
  walk2Body: localizedText(
    'Was du brauchst, nimmst du zu deinen Elementen. Dort liegt es neben deinen Notizen, Fotos und Dokumenten.',
    'What you need, you take to your elements. There it lies beside your notes, photos and documents.',
    'Ce dont tu as besoin rejoint tes éléments, à côté de tes notes, photos et documents.',
    'ما تحتاج إليه تضيفه إلى عناصرك، فيستقر بجوار ملاحظاتك وصورك ومستنداتك.',
    'Gerekeni öğelerine alırsın. Orada notlarının, fotoğraflarının ve belgelerinin yanında durur.',
    'Lo que necesitas lo llevas a tus elementos, junto a tus notas, fotos y documentos.',
  ),
  walk3: localizedText('Ordnen', 'Arrange', 'Ordonner', 'رتّب', 'Düzenle', 'Ordenar'),
  walk3Body: localizedText(
    'Auf dem Tisch schiebst du alles so zurecht, wie es für dich zusammengehört. Passt es morgen nicht mehr, ordnest du neu.',
    'On the table you arrange everything the way it belongs together for you. If it no longer fits tomorrow, you arrange it anew.',
    'Sur la table, tu disposes les choses comme elles vont ensemble pour toi. Si demain cela ne convient plus, tu réorganises.',
    'على الطاولة تحرّك كل شيء إلى الموضع الذي يناسبك. وإن لم يعد مناسبًا غدًا أعدت ترتيبه.',
    'Masada her şeyi sana göre bir araya gelecek biçimde dizersin. Yarın uymazsa yeniden düzenlersin.',
    'En la mesa colocas las cosas como tienen sentido para ti. Si mañana ya no encaja, las ordenas de nuevo.',
  ),
} satisfies Record<string, LocalizedText>;

interface WebsiteFeature {
  id: string;
  /** The same in every language. */
  title: string;
  description: LocalizedText;
}

export const WEBSITE_FEATURES: readonly WebsiteFeature[] = [
  {
    id: 'atlas',
    title: 'Atlas',
    description: localizedText(
      'Durchsucht deine Elemente und den mitgelieferten Katalog zugleich, auch ohne Verbindung.',
      'Searches your elements and the built-in catalogue at once, even offline.',
      'Cherche à la fois dans tes éléments et dans le catalogue fourni, même hors ligne.',
      'يبحث في عناصرك وفي الفهرس المرفق معًا، حتى من دون اتصال.',
      'Öğelerini ve birlikte gelen kataloğu aynı anda arar, bağlantı olmasa da.',
      'Busca a la vez en tus elementos y en el catálogo incluido, también sin conexión.',
    ),
  },
  {
    id: 'elements',
    title: 'Elements',
    description: localizedText(
      'Nimmt Texte, Bilder, Tabellen und PDFs auf und findet sie auch nach Wörtern, die nur in der Datei stehen.',
      'Takes in texts, pictures, tables and PDFs, and also finds them by words that only stand in the file.',
      'Accueille textes, images, tableaux et PDF, et les retrouve même par des mots qui ne figurent que dans le fichier.',
      'يستقبل النصوص والصور والجداول وملفات PDF، ويجدها حتى بكلمات لا ترد إلا داخل الملف.',
      'Metinleri, resimleri, tabloları ve PDF’leri alır; yalnızca dosyanın içinde geçen sözcüklerle de bulur.',
      'Recoge textos, imágenes, tablas y PDF, y los encuentra incluso por palabras que solo están en el archivo.',
    ),
  },
  {
    id: 'order',
    title: 'Order',
    description: localizedText(
      'Ein Tisch, auf dem du Dinge in Ordner legst, verbindest und mit zwei Fingern heranholst.',
      'A table on which you put things into folders, connect them and bring them closer with two fingers.',
      'Une table où tu ranges les choses dans des dossiers, les relies et les rapproches avec deux doigts.',
      'طاولة تضع عليها الأشياء في مجلدات وتربطها وتقرّبها بإصبعين.',
      'Üzerinde nesneleri klasörlere koyduğun, bağladığın ve iki parmakla yaklaştırdığın bir masa.',
      'Una mesa en la que pones cosas en carpetas, las unes y las acercas con dos dedos.',
    ),
  },
  {
    id: 'timeline',
    title: 'Timeline',
    description: localizedText(
      'Zieh etwas auf die Uhr, und es hat einen Termin. Agenda und Zeitlinie zeigen ihn sofort.',
      'Drag something onto the clock and it has a date. Agenda and timeline show it at once.',
      'Fais glisser une chose sur l’horloge, et elle a une date. L’agenda et la ligne du temps la montrent aussitôt.',
      'اسحب شيئًا إلى الساعة يصبح له موعد، وتُظهره الأجندة والخط الزمني فورًا.',
      'Bir şeyi saatin üzerine sürükle, artık bir tarihi var. Ajanda ve zaman çizgisi onu hemen gösterir.',
      'Arrastra algo al reloj y ya tiene fecha. La agenda y la línea de tiempo lo muestran al instante.',
    ),
  },
  {
    id: 'reader',
    title: 'Zov',
    description: localizedText(
      'Liest Bücher und PDFs in der App und merkt sich, wo du aufgehört hast.',
      'Reads books and PDFs in the app and remembers where you stopped.',
      'Lit livres et PDF dans l’application et retient où tu t’es arrêté.',
      'يقرأ الكتب وملفات PDF داخل التطبيق ويتذكر أين توقفت.',
      'Kitapları ve PDF’leri uygulamada okur, nerede kaldığını hatırlar.',
      'Lee libros y PDF en la aplicación y recuerda dónde lo dejaste.',
    ),
  },
  {
    id: 'juvra',
    title: 'Juvra',
    description: localizedText(
      'Zeigt an einem Kauf, wer wem was schuldet, und führt von der Pflicht zur Norm.',
      'Uses a purchase to show who owes what to whom, and leads from the duty to the law behind it.',
      'Montre, à partir d’un achat, qui doit quoi à qui, et mène de l’obligation à la norme.',
      'يبيّن من خلال عملية شراء من يدين لمن وبماذا، ويقود من الالتزام إلى النص القانوني.',
      'Bir alışveriş üzerinden kimin kime ne borçlu olduğunu gösterir ve yükümlülükten yasa maddesine götürür.',
      'Muestra con una compra quién debe qué a quién, y lleva de la obligación a la norma.',
    ),
  },
];
