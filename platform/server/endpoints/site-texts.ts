import { localizedText } from '../../../src/base/languages';

/** What the legal pages and the documentation say about a server that somebody runs for themselves. */

export const LICENCES_LABEL = localizedText(
  'Lizenzen der Schriften, Wörter und Programmteile von anderen',
  'Licences of fonts, words and code by others',
  'Licences des polices, mots et éléments de code créés par d’autres',
  'تراخيص ما أعدّه آخرون من خطوط وكلمات وبرمجيات',
  'Başkalarının yazı tipleri, sözcükleri ve kodları için lisanslar',
  'Licencias de las fuentes, palabras y partes de código de otros',
);

export const NOTICE_TEXTS = [
  localizedText(
    'Diese Installation von Korvo Ruv betreibt, wer sie gestartet hat. Wende dich an diese Person, wenn du Fragen zu ihren Inhalten hast.',
    'This installation of Korvo Ruv is run by whoever started it. Contact that person if you have questions about its contents.',
    'Cette installation de Korvo Ruv est gérée par la personne qui l’a démarrée. Adresse-toi à elle pour toute question sur son contenu.',
    'يدير هذا التثبيت من Korvo Ruv من شغّله. توجّه إليه إن كانت لديك أسئلة عن محتواه.',
    'Bu Korvo Ruv kurulumunu, onu başlatan kişi işletir. İçeriğiyle ilgili soruların için o kişiye başvur.',
    'Esta instalación de Korvo Ruv la gestiona quien la ha iniciado. Dirígete a esa persona si tienes preguntas sobre su contenido.',
  ),
];

export const PRIVACY_TEXTS = [
  localizedText(
    'Deine Projekte liegen in deinem Browser. Der Server bekommt davon nur, was du selbst veröffentlichst oder teilst. Wonach du suchst, steht in der Adresse der Seite und kann ihn mit ihr erreichen. Er speichert es nicht.',
    'Your projects are kept in your browser. Of these, the server only receives what you publish or share yourself. What you search for is in the page’s address and can reach the server with it. It isn’t stored there.',
    'Tes projets restent dans ton navigateur. Le serveur n’en reçoit que ce que tu publies ou partages toi-même. Ce que tu cherches figure dans l’adresse de la page et peut lui parvenir avec elle. Il ne l’enregistre pas.',
    'مشاريعك محفوظة في متصفحك، ولا يتلقى الخادم منها إلا ما تنشره أو تشاركه بنفسك. أما ما تبحث عنه فيظهر في عنوان الصفحة وقد يصل معه إلى الخادم، لكنه لا يحفظه.',
    'Projelerin tarayıcında durur. Sunucu bunlardan yalnızca kendi yayımladığın ya da paylaştığın şeyleri alır. Aradığın sözcükler sayfanın adresinde yer alır ve onunla birlikte sunucuya ulaşabilir. Sunucu bunları saklamaz.',
    'Tus proyectos están en tu navegador. De ellos, el servidor solo recibe lo que tú publicas o compartes. Lo que buscas aparece en la dirección de la página y puede llegarle con ella. No lo guarda.',
  ),
  localizedText(
    'Legst du ein Konto an, speichert der Server deine E-\u2060Mail-Adresse, einen Prüfwert deines Passworts, deinen Namen, deine Line, deine Beiträge, Kommentare, Chats und geteilten Werke, welche Lines du gesammelt hast, und wen du gemeldet oder blockiert hast. Deine E-\u2060Mail-Adresse sieht sonst niemand. Unter „Konto“ löschst du einzelne Veröffentlichungen oder alles.',
    'If you create an account, the server stores your e-\u2060mail address, a check value of your password, your name, your Line, your posts, comments, chats and shared works, which Lines you have collected, and whom you have reported or blocked. Nobody else sees your e-\u2060mail address. Under “Account” you delete single publications or everything.',
    'Si tu crées un compte, le serveur enregistre ton adresse e-\u2060mail, une empreinte de ton mot de passe, ton nom, ta Line, tes publications, commentaires, discussions et œuvres partagées, les Lines que tu as collectées, et les personnes que tu as signalées ou bloquées. Personne d’autre ne voit ton adresse e-\u2060mail. Sous « Compte », tu supprimes une publication ou tout.',
    'إذا أنشأت حسابًا حفظ الخادم بريدك الإلكتروني وقيمة للتحقق من كلمة مرورك واسمك وخطك ومنشوراتك وتعليقاتك ومحادثاتك وأعمالك المشتركة والخطوط التي جمعتها ومن بلّغت عنهم أو حظرتهم. ولا يرى أحد غيرك بريدك الإلكتروني. ومن «الحساب» تحذف منشورًا واحدًا أو كل شيء.',
    'Hesap açarsan sunucu e-\u2060posta adresini, parolanın bir doğrulama değerini, adını, Line’ını, gönderilerini, yorumlarını, sohbetlerini, paylaştığın eserleri, topladığın Line’ları ve kimi bildirdiğini ya da engellediğini saklar. E-\u2060posta adresini başka kimse görmez. “Hesap” altında tek tek yayımladıklarını ya da her şeyi silersin.',
    'Si creas una cuenta, el servidor guarda tu correo, un valor de comprobación de tu contraseña, tu nombre, tu Line, tus publicaciones, comentarios, chats y obras compartidas, las Lines que has reunido, y a quién has denunciado o bloqueado. Nadie más ve tu correo. En «Cuenta» borras una publicación o todo.',
  ),
  localizedText(
    'All das liegt in einer einzigen Datei auf dem Rechner, auf dem dieser Server läuft: .data/server.db im Ordner von Korvo Ruv. Nichts davon verlässt diesen Rechner.',
    'All of this is kept in a single file on the computer on which this server runs: .data/server.db in the folder of Korvo Ruv. None of it leaves that computer.',
    'Tout cela se trouve dans un seul fichier, sur l’ordinateur où tourne ce serveur : .data/server.db dans le dossier de Korvo Ruv. Rien n’en sort.',
    'كل ذلك محفوظ في ملف واحد على الجهاز الذي يعمل عليه هذا الخادم: ‎.data/server.db‎ في مجلد Korvo Ruv. ولا يغادر شيء منه ذلك الجهاز.',
    'Bunların hepsi, bu sunucunun çalıştığı bilgisayarda tek bir dosyada durur: Korvo Ruv klasöründeki .data/server.db. Hiçbiri o bilgisayardan çıkmaz.',
    'Todo ello está en un solo archivo del ordenador en el que funciona este servidor: .data/server.db, en la carpeta de Korvo Ruv. Nada sale de ese ordenador.',
  ),
  localizedText(
    'Ein Cookie hält dich 30 Tage angemeldet, ein zweites merkt sich deine Sprache. Es gibt weder Werbung noch Auswertung deines Verhaltens.',
    'One cookie keeps you signed in for 30 days, a second one remembers your language. There is no advertising and no analysis of your behaviour.',
    'Un cookie te garde connecté pendant 30 jours, un second retient ta langue. Il n’y a ni publicité ni analyse de ton comportement.',
    'يبقيك ملف تعريف ارتباط مسجّل الدخول 30 يومًا، ويحفظ ملف آخر لغتك. لا توجد إعلانات ولا تحليل لسلوكك.',
    'Bir çerez oturumunu 30 gün açık tutar, ikincisi dilini hatırlar. Reklam da, davranışının çözümlenmesi de yoktur.',
    'Una cookie mantiene tu sesión abierta 30 días y otra recuerda tu idioma. No hay publicidad ni análisis de tu comportamiento.',
  ),
];

export const RULES_TITLE = localizedText('Regeln', 'Rules', 'Règles', 'القواعد', 'Kurallar', 'Normas');

export const RULES_TEXTS = [
  localizedText(
    'Schreib so, wie du einem Menschen gegenüber sprechen würdest. Wer kommentiert oder veröffentlicht, ist mindestens 16 Jahre alt.',
    'Write the way you would speak to somebody in person. Anyone who comments or publishes must be at least 16 years old.',
    'Écris comme tu parlerais à quelqu’un en face de toi. Pour commenter ou publier, il faut avoir au moins 16 ans.',
    'اكتب كما لو كنت تتحدث إلى شخص أمامك. ومن يعلّق أو ينشر يجب ألا يقل عمره عن 16 سنة.',
    'Karşındaki insanla konuşur gibi yaz. Yorum yazan ya da yayımlayan en az 16 yaşında olmalıdır.',
    'Escribe como hablarías con alguien en persona. Para comentar o publicar hay que tener al menos 16 años.',
  ),
  localizedText(
    'Veröffentliche nur, was du zeigen darfst: keine fremden Werke ohne Erlaubnis, keine vertraulichen Daten, keine Belästigung, keinen Hass, keine Gewalt.',
    'Only publish what you may show: no works of others without permission, no confidential data, no harassment, no hate, no violence.',
    'Ne publie que ce que tu as le droit de montrer : pas d’œuvres d’autrui sans accord, pas de données confidentielles, ni harcèlement, ni haine, ni violence.',
    'لا تنشر إلا ما يحق لك عرضه: لا أعمال الآخرين دون إذن، ولا بيانات سرية، ولا تحرّش ولا كراهية ولا عنف.',
    'Yalnızca göstermeye hakkın olan şeyleri yayımla: izinsiz başkasının eseri, gizli veri, taciz, nefret ve şiddet olmaz.',
    'Publica solo lo que puedas mostrar: nada de obras ajenas sin permiso, datos confidenciales, acoso, odio ni violencia.',
  ),
  localizedText(
    'Was dich stört, kannst du melden. Dieser Server bewahrt Meldungen nur auf, niemand bearbeitet sie. Blockieren wirkt sofort: Ihr seht euch gegenseitig nicht mehr.',
    'You can report what bothers you. This server only keeps reports; nobody processes them. Blocking takes effect at once: neither of you sees the other any more.',
    'Tu peux signaler ce qui te dérange. Ce serveur ne fait que conserver les signalements, personne ne les traite. Bloquer agit aussitôt : vous ne vous voyez plus.',
    'يمكنك الإبلاغ عما يزعجك. يحتفظ هذا الخادم بالبلاغات فقط ولا يعالجها أحد. أما الحظر فيسري فورًا: لا يعود أي منكما يرى الآخر.',
    'Seni rahatsız eden şeyi bildirebilirsin. Bu sunucu bildirimleri yalnızca saklar, kimse işlemez. Engelleme hemen etkilidir: Birbirinizi artık görmezsiniz.',
    'Puedes denunciar lo que te moleste. Este servidor solo guarda las denuncias, nadie las tramita. Bloquear surte efecto al momento: dejáis de veros.',
  ),
];

export const CONTRIBUTE_TITLE = localizedText(
  'Beitragen',
  'Contribute',
  'Contribuer',
  'المساهمة',
  'Katkıda bulun',
  'Contribuir',
);

export const CONTRIBUTE_TEXTS = [
  localizedText(
    'Leg Elemente auf deine öffentliche Karte und veröffentliche sie. Dann steht sie im Atlas bei den geteilten Elementen, und andere können sie mitnehmen.',
    'Put elements on your public map and publish it. It then appears in Atlas among the shared elements, and others can take it with them.',
    'Place des éléments sur ta carte publique et publie-la. Elle apparaît alors dans Atlas parmi les éléments partagés, et d’autres peuvent l’emporter.',
    'ضع عناصر على خريطتك العامة ثم انشرها. ستظهر عندئذ في Atlas بين العناصر المشتركة ويمكن لغيرك أخذها.',
    'Herkese açık haritana öğeler koy ve onu yayımla. O zaman Atlas’ta paylaşılan öğeler arasında görünür, başkaları da alabilir.',
    'Pon elementos en tu mapa público y publícalo. Aparecerá en Atlas entre los elementos compartidos y otros podrán llevárselo.',
  ),
  localizedText(
    'Ein einzelnes Werk teilst du mit einem Link: Öffne es im Editor, dann „Gestalten“ und „Veröffentlichen“.',
    'You share a single work with a link: open it in the editor, then “Design” and “Publish”.',
    'Pour partager une seule œuvre par un lien, ouvre-la dans l’éditeur, puis « Mise en forme » et « Publier ».',
    'لمشاركة عمل واحد عبر رابط افتحه في المحرر ثم اختر «التصميم» و«نشر».',
    'Tek bir eseri bağlantıyla paylaşırsın: Düzenleyicide aç, sonra “Tasarım” ve “Yayımla”.',
    'Una sola obra se comparte con un enlace: ábrela en el editor y elige «Diseño» y «Publicar».',
  ),
];

export const METAMODEL_TITLE = localizedText(
  'Metamodell',
  'Metamodel',
  'Métamodèle',
  'النموذج الفوقي',
  'Üst model',
  'Metamodelo',
);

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
    'Free surfaces such as the table and the maps still take patience if you can’t see them. The list “My elements” also holds what you have collected as text.',
    'Les surfaces libres, comme la table et les cartes, demandent encore de la patience sans l’image. La liste « Mes éléments » contient aussi ce que tu as rassemblé sous forme de texte.',
    'ما زالت المساحات الحرة كالطاولة والخرائط تتطلب صبرًا ممن لا يراها. وقائمة «عناصري» تعرض ما جمعته نصًا أيضًا.',
    'Masa ve haritalar gibi serbest yüzeyler, görmeden kullanınca hâlâ sabır ister. “Öğelerim” listesi topladıklarını metin olarak da içerir.',
    'Las superficies libres, como la mesa y los mapas, aún requieren paciencia sin verlas. La lista «Mis elementos» contiene también en texto lo que has reunido.',
  ),
];

export const DOCUMENTATION_TEXTS = [
  localizedText(
    'Fang mit einem Element an: Nimm etwas aus dem Atlas, lade eine Datei hoch oder schreib eine Notiz. Wische zwischen den drei Ebenen Atlas, Elements und Order.',
    'Begin with one element: take something from Atlas, upload a file or write a note. Swipe between the three levels Atlas, Elements and Order.',
    'Commence par un élément : prends quelque chose dans Atlas, téléverse un fichier ou écris une note. Glisse entre les trois niveaux Atlas, Elements et Order.',
    'ابدأ بعنصر واحد: خذ شيئًا من Atlas أو ارفع ملفًا أو اكتب ملاحظة. وتنقّل بالسحب بين المستويات الثلاثة Atlas وElements وOrder.',
    'Bir öğeyle başla: Atlas’tan bir şey al, bir dosya yükle ya da not yaz. Atlas, Elements ve Order adlı üç katman arasında kaydırarak geç.',
    'Empieza con un elemento: toma algo de Atlas, sube un archivo o escribe una nota. Desliza entre los tres niveles Atlas, Elements y Order.',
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
