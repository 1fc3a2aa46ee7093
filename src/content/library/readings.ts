import { localizedText } from '../../base/languages';
import { type AtlasVolume, editionsOf, type UnplacedVolume } from './volume';

/** Short articles in editions for phones. */
interface Reading extends Pick<AtlasVolume, 'key' | 'tags' | 'summary' | 'description'> {
  /** The second title is that of an English edition. */
  titles: readonly [german: string, english?: string];
  packet?: AtlasVolume['packet'];
}

const READINGS: readonly Reading[] = [
  {
    key: 'gute-frage-anfang',
    tags: ['Lernen', 'Frage'],
    titles: ['Eine gute Frage ist ein Anfang.', 'A good question is a beginning.'],
    summary: localizedText(
      'Wie Lernen beginnt, solange noch niemand im Raum die Antwort kennt.',
      'How learning begins while nobody in the room knows the answer yet.',
      'Comment on commence à apprendre quand personne ne connaît encore la réponse.',
      'كيف يبدأ التعلّم ما دام لا أحد في الغرفة يعرف الجواب بعد.',
      'Odadaki hiç kimse yanıtı henüz bilmezken öğrenme nasıl başlar?',
      'Cómo empieza el aprendizaje mientras nadie en la sala conoce aún la respuesta.',
    ),
    description: localizedText(
      'Eine Maschine antwortet schnell, aber sie weiß nicht, was du wissen willst. Der Text übt Fragen, die weiterführen, und zeigt, woran man eine gute Antwort erkennt.',
      'A machine answers quickly, but it doesn’t know what you want to know. The text practises questions that lead further and shows how to recognise a good answer.',
      'Une machine répond vite, mais elle ignore ce que vous voulez savoir. Le texte exerce les questions qui font avancer et montre à quoi se reconnaît une bonne réponse.',
      'الآلة تجيب بسرعة، لكنها لا تعرف ما تريد أن تعرفه أنت. يدرّبك النص على أسئلة تمضي بك قُدمًا ويبيّن كيف تُعرف الإجابة الجيدة.',
      'Makine çabuk yanıt verir ama senin neyi bilmek istediğini bilmez. Metin, insanı ileri götüren soruları çalıştırır ve iyi bir yanıtın nasıl tanındığını gösterir.',
      'Una máquina responde deprisa, pero no sabe qué quieres saber tú. El texto practica preguntas que llevan más lejos y muestra cómo se reconoce una buena respuesta.',
    ),
  },
  {
    key: 'feierabend-am-morgen',
    tags: ['Arbeit', 'Zeit'],
    titles: ['Feierabend beginnt am Morgen.', 'The evening begins in the morning.'],
    summary: localizedText(
      'Warum die Ruhe am Abend davon abhängt, wie der Arbeitstag beginnt.',
      'Why a calm evening depends on how the working day begins.',
      'Pourquoi le calme du soir dépend de la façon dont la journée de travail commence.',
      'لماذا يتوقف هدوء المساء على الطريقة التي يبدأ بها يوم العمل.',
      'Akşamın huzuru neden iş gününün nasıl başladığına bağlıdır?',
      'Por qué la calma de la tarde depende de cómo empieza la jornada.',
    ),
    description: localizedText(
      'Wer am Morgen weiß, was heute reicht, kann am Abend aufhören. Der Text rechnet einen Arbeitstag durch und fragt, wer über die Zeit bestimmt: du, andere oder ein Gerät.',
      'Those who know in the morning what is enough for today can stop in the evening. The text works through one day and asks who decides about time: you, others or a device.',
      'Qui sait le matin ce qui suffira aujourd’hui peut s’arrêter le soir. Le texte calcule une journée de travail et demande qui décide du temps : vous, les autres ou un appareil.',
      'من يعرف في الصباح ما يكفي لليوم يستطيع أن يتوقف في المساء. يحسب النص يوم عمل كاملًا ويسأل من يتحكم في الوقت: أنت أم غيرك أم جهاز.',
      'Sabah bugün için neyin yeteceğini bilen, akşam işi bırakabilir. Metin bir iş gününü baştan sona hesaplar ve zamana kimin karar verdiğini sorar: sen mi, başkaları mı, bir aygıt mı?',
      'Quien sabe por la mañana qué basta para hoy puede parar por la tarde. El texto calcula una jornada y pregunta quién decide sobre el tiempo: tú, otros o un aparato.',
    ),
  },
  {
    key: 'bild-kein-beweis',
    tags: ['Medien', 'Prüfung'],
    titles: ['Ein Bild ist noch kein Beweis.', 'A picture is not yet a proof.'],
    summary: localizedText(
      'Was ein Foto zeigt, was es verschweigt und wie man es prüfen kann.',
      'What a photo shows, what it leaves out and how it can be checked.',
      'Ce qu’une photo montre, ce qu’elle tait et comment la vérifier.',
      'ما الذي تُظهره الصورة وما الذي تخفيه وكيف يمكن التحقق منها.',
      'Bir fotoğraf neyi gösterir, neyi saklar ve nasıl sınanabilir?',
      'Qué muestra una foto, qué calla y cómo se puede comprobar.',
    ),
    description: localizedText(
      'Bilder lassen sich in Sekunden erfinden. Der Text folgt einem Foto zurück bis zur Kamera und zeigt, welche Spuren seine Herkunft belegen und wo auch sie nicht weiterhelfen.',
      'Pictures can be made up in seconds. The text follows a photo back to the camera and shows which traces prove its origin and where even they don’t help.',
      'Une image s’invente en quelques secondes. Le texte remonte d’une photo jusqu’à l’appareil et montre quelles traces attestent son origine, et où elles ne suffisent plus.',
      'يمكن اختلاق الصور في ثوانٍ. يتتبّع النص صورة حتى الكاميرا ويبيّن أي الآثار يثبت مصدرها وأين لا تنفع حتى هذه الآثار.',
      'Resimler saniyeler içinde uydurulabilir. Metin bir fotoğrafı makinesine kadar geri izler; hangi izlerin kaynağını kanıtladığını, nerede onların da yetmediğini gösterir.',
      'Las imágenes se inventan en segundos. El texto sigue una foto hasta la cámara y muestra qué huellas prueban su origen y dónde tampoco ellas ayudan.',
    ),
  },
  {
    key: 'sommer-im-boden',
    tags: ['Klima', 'Natur'],
    titles: ['Was der Sommer im Boden lässt.', 'What summer leaves in the soil.'],
    summary: localizedText(
      'Warum ein heißer Sommer im Garten noch Jahre später zu spüren ist.',
      'Why a hot summer can still be felt in the garden years later.',
      'Pourquoi un été brûlant se ressent encore au jardin des années plus tard.',
      'لماذا يبقى أثر الصيف الحار محسوسًا في الحديقة بعد سنوات.',
      'Sıcak bir yaz bahçede neden yıllar sonra bile hissedilir?',
      'Por qué un verano caluroso se nota en el jardín aún años después.',
    ),
    description: localizedText(
      'Nach der Hitze sieht der Garten bald wieder grün aus. Unter der Oberfläche dauert es länger. Der Text folgt dem Wasser durch den Boden und trennt das Wetter vom Klima.',
      'After the heat the garden soon looks green again. Below the surface it takes longer. The text follows the water through the soil and tells weather from climate.',
      'Après la chaleur, le jardin reverdit vite. Sous la surface, il faut plus de temps. Le texte suit l’eau à travers le sol et distingue la météo du climat.',
      'بعد الحرّ تبدو الحديقة خضراء من جديد سريعًا. أما تحت السطح فالأمر أطول. يتتبّع النص الماء في التربة ويفرّق بين الطقس والمناخ.',
      'Sıcaktan sonra bahçe çabucak yeniden yeşerir. Yüzeyin altında iş daha uzun sürer. Metin suyu toprağın içinde izler ve hava durumunu iklimden ayırır.',
      'Tras el calor, el jardín pronto vuelve a verse verde. Bajo la superficie tarda más. El texto sigue el agua por el suelo y distingue el tiempo del clima.',
    ),
  },
  {
    key: 'teilen-statt-halbieren',
    tags: ['Gerechtigkeit', 'Zusammenleben'],
    titles: ['Teilen heißt nicht halbieren.', 'To share is not to halve.'],
    summary: localizedText(
      'Wieso beim Teilen manchmal mehr da ist, als man vorher gesehen hat.',
      'Why sharing sometimes reveals more than anyone saw before.',
      'Pourquoi, en partageant, on trouve parfois plus que ce que l’on voyait.',
      'لماذا يظهر عند المشاركة أحيانًا أكثر مما كان يُرى من قبل.',
      'Paylaşınca neden bazen önceden görülenden fazlası ortaya çıkar?',
      'Por qué al compartir a veces hay más de lo que se veía antes.',
    ),
    description: localizedText(
      'Ein Lastenrad wird nicht kleiner, wenn sechs Familien es nutzen. Der Text rechnet in Stunden statt in Stücken und fragt, was gerecht ist, wenn jede etwas anderes braucht.',
      'A cargo bike doesn’t get smaller when six families use it. The text counts in hours instead of pieces and asks what is fair when each of them needs something different.',
      'Un vélo cargo ne rétrécit pas quand six familles s’en servent. Le texte compte en heures plutôt qu’en parts et demande ce qui est juste quand chacune a d’autres besoins.',
      'دراجة الحمولة لا تصغر حين تستعملها ست عائلات. يحسب النص بالساعات لا بالقطع ويسأل عن العدل حين تحتاج كل عائلة إلى شيء مختلف.',
      'Yük bisikleti, altı aile kullanınca küçülmez. Metin parçayla değil saatle hesaplar ve her birinin ihtiyacı ayrıyken neyin adil olduğunu sorar.',
      'Una bicicleta de carga no encoge porque la usen seis familias. El texto cuenta en horas y no en trozos, y pregunta qué es justo cuando cada una necesita algo distinto.',
    ),
  },
  {
    key: 'der-kurze-weg',
    packet: 'stein-und-weg',

    tags: ['Weg', 'Zeit'],
    titles: ['Der kurze Weg ist selten gerade.', 'The short way is rarely straight.'],
    summary: localizedText(
      'Wieso ein Umweg oft schneller ans Ziel führt als die gerade Linie.',
      'Why a detour often gets you there faster than the straight line.',
      'Pourquoi un détour mène souvent plus vite au but que la ligne droite.',
      'لماذا يوصلك الطريق الملتفّ غالبًا أسرع من الخط المستقيم.',
      'Dolambaçlı yol neden çoğu kez düz çizgiden daha çabuk hedefe götürür?',
      'Por qué un rodeo suele llevar antes a la meta que la línea recta.',
    ),
    description: localizedText(
      'Die Karte zeigt eine Linie, der Fluss weiß davon nichts. Der Text vergleicht drei Wege zum selben Haus und misst, was sie kosten: Zeit, Kraft und das, was man verpasst.',
      'The map shows a line, the river knows nothing of it. The text compares three ways to the same house and measures what they cost: time, strength and what you miss.',
      'La carte montre une ligne, la rivière n’en sait rien. Le texte compare trois chemins vers la même maison et mesure leur prix : du temps, des forces et ce que l’on manque.',
      'الخريطة تُظهر خطًا والنهر لا يعلم به. يقارن النص ثلاثة طرق إلى البيت نفسه ويقيس كلفتها: الوقت والجهد وما يفوت المرء.',
      'Harita bir çizgi gösterir, nehrin bundan haberi yoktur. Metin aynı eve giden üç yolu karşılaştırır ve neye mal olduklarını ölçer: zaman, güç ve kaçırılanlar.',
      'El mapa muestra una línea; el río no sabe nada de ella. El texto compara tres caminos a la misma casa y mide lo que cuestan: tiempo, fuerzas y lo que uno se pierde.',
    ),
  },
  {
    key: 'warum-reparieren',
    tags: ['Reparatur', 'Nachhaltigkeit'],
    titles: ['Warum reparieren wir nicht mehr?', 'Why did we stop repairing?'],
    summary: localizedText(
      'Was zwischen einem defekten Gerät und seinem zweiten Leben steht.',
      'What stands between a broken device and its second life.',
      'Ce qui sépare un appareil en panne de sa seconde vie.',
      'ما الذي يقف بين جهاز معطّل وحياته الثانية.',
      'Bozuk bir aygıtla ikinci yaşamı arasında ne durur?',
      'Qué hay entre un aparato averiado y su segunda vida.',
    ),
    description: localizedText(
      'Eine Schraube fehlt, und der ganze Toaster landet im Müll. Der Text zerlegt eine Reparatur in ihre Schritte und zeigt, an welchem sie meistens scheitert und was dann hilft.',
      'One screw is missing, and the whole toaster ends up in the bin. The text takes a repair apart into its steps and shows which one it usually fails at and what helps then.',
      'Il manque une vis, et tout le grille-pain finit à la poubelle. Le texte décompose une réparation en étapes, montre à laquelle elle échoue le plus souvent et ce qui aide alors.',
      'برغي واحد ناقص فتنتهي المحمصة كلها في القمامة. يفكّك النص عملية الإصلاح إلى خطواتها ويبيّن أيّها يفشل غالبًا وما الذي يفيد عندئذ.',
      'Bir vida eksik diye koca ekmek kızartma makinesi çöpe gider. Metin bir onarımı adımlarına ayırır; çoğu kez hangisinde takıldığını ve o zaman neyin işe yaradığını gösterir.',
      'Falta un tornillo y la tostadora entera acaba en la basura. El texto descompone una reparación en pasos y muestra en cuál suele fracasar y qué ayuda entonces.',
    ),
  },
  {
    key: 'ordnung-am-tag',
    tags: ['Ordnung', 'Zeit'],
    titles: ['Wie viel Ordnung braucht ein Tag?'],
    summary: localizedText(
      'Warum ein guter Plan Lücken braucht und wozu man sie offen hält.',
      'Why a good plan needs gaps and what they are kept open for.',
      'Pourquoi un bon plan a besoin de vides et à quoi sert de les garder.',
      'لماذا تحتاج الخطة الجيدة إلى فراغات ولماذا نتركها مفتوحة.',
      'İyi bir plan neden boşluk ister ve bu boşluklar ne için açık tutulur?',
      'Por qué un buen plan necesita huecos y para qué se dejan abiertos.',
    ),
    description: localizedText(
      'Zu wenig Ordnung kostet Zeit, zu viel auch. Der Text begleitet zwei Menschen durch denselben Dienstag und sucht so viel Plan, dass am Abend beide zufrieden sind.',
      'Too little order costs time, and so does too much. The text goes with two people through the same Tuesday and looks for just enough plan to leave both content in the evening.',
      'Trop peu d’ordre coûte du temps, trop aussi. Le texte suit deux personnes pendant le même mardi et cherche juste assez de plan pour que toutes deux soient contentes le soir.',
      'قلة النظام تكلّف وقتًا وكثرته أيضًا. يرافق النص شخصين في يوم الثلاثاء نفسه ويبحث عن قدر من التخطيط يُرضي كليهما في المساء.',
      'Düzenin azı da zaman alır, çoğu da. Metin iki insana aynı salı günü eşlik eder ve akşam ikisini de hoşnut edecek kadar planı arar.',
      'Muy poco orden cuesta tiempo; demasiado, también. El texto acompaña a dos personas el mismo martes y busca el plan justo para que ambas acaben el día contentas.',
    ),
  },
  {
    key: 'nachbar-keine-adresse',
    tags: ['Nachbarschaft', 'Zusammenleben'],
    titles: ['Ein Nachbar ist keine Adresse.'],
    summary: localizedText(
      'Wie aus Menschen, die nebeneinander wohnen, ein Miteinander wird.',
      'How people who live side by side come to live together.',
      'Comment des gens qui habitent côte à côte finissent par vivre ensemble.',
      'كيف يصير الناس المتجاورون في السكن جيرانًا حقًا.',
      'Yan yana oturan insanlar nasıl birlikte yaşar hale gelir?',
      'Cómo quienes viven puerta con puerta llegan a convivir.',
    ),
    description: localizedText(
      'Man kennt die Klingel, aber nicht die Stimme. Der Text erzählt von einem geliehenen Schlüssel, einem Fest im Hof und der Frage, wie viel Nähe ein Treppenhaus verträgt.',
      'You know the doorbell but not the voice. The text tells of a borrowed key, a party in the yard and the question of how much closeness a staircase can bear.',
      'On connaît la sonnette, pas la voix. Le texte raconte une clé prêtée, une fête dans la cour et se demande combien de proximité supporte une cage d’escalier.',
      'نعرف الجرس ولا نعرف الصوت. يحكي النص عن مفتاح مُعار وحفلة في الفناء وعن قدر القرب الذي يحتمله درج العمارة.',
      'Zili tanırız, sesi tanımayız. Metin ödünç verilen bir anahtarı, avludaki bir şenliği ve bir apartman boşluğunun ne kadar yakınlık kaldırdığını anlatır.',
      'Se conoce el timbre, pero no la voz. El texto cuenta de una llave prestada, de una fiesta en el patio y de cuánta cercanía aguanta una escalera.',
    ),
  },
  {
    key: 'zahlen-erzaehlen',
    tags: ['Zahlen', 'Prüfung'],
    titles: ['Zahlen erzählen, wenn man fragt.'],
    summary: localizedText(
      'Was eine Statistik für sich behält, bis jemand genauer nachfragt.',
      'What a statistic keeps to itself until someone asks more closely.',
      'Ce qu’une statistique garde pour elle tant que personne n’insiste.',
      'ما الذي تكتمه الإحصائية حتى يسأل أحدهم بدقة أكبر.',
      'Bir istatistik, biri daha yakından sorana kadar neyi kendine saklar?',
      'Qué se guarda una estadística hasta que alguien pregunta mejor.',
    ),
    description: localizedText(
      'Acht von zehn sind zufrieden. Aber wer wurde gefragt, und womit? Der Text stellt einfachen Zahlen vier Fragen. Danach klingt manche Schlagzeile leiser und manche Zahl lauter.',
      'Eight out of ten are satisfied. But who was asked, and with what? The text puts four questions to simple figures. Afterwards some headlines sound quieter and some numbers louder.',
      'Huit sur dix sont satisfaits. Mais qui a été interrogé, et de quoi ? Le texte pose quatre questions à des chiffres simples. Après quoi certains titres baissent le ton.',
      'ثمانية من عشرة راضون. لكن مَن سُئل، وعمّ رضي؟ يطرح النص أربعة أسئلة على أرقام بسيطة. وبعدها يخفت صوت بعض العناوين ويعلو صوت بعض الأرقام.',
      'On kişiden sekizi memnun. Peki kime soruldu ve neden memnunlar? Metin basit sayılara dört soru sorar. Sonra kimi başlıkların sesi kısılır, kimi sayılarınki yükselir.',
      'Ocho de cada diez están satisfechos. Pero ¿a quién se preguntó, y con qué lo están? El texto hace cuatro preguntas a cifras sencillas. Después, algunos titulares suenan más bajo.',
    ),
  },
  {
    key: 'zuhoeren-antwort',
    tags: ['Gespräch', 'Zusammenleben'],
    titles: ['Zuhören ist auch eine Antwort.'],
    summary: localizedText(
      'Warum Schweigen im Gespräch mehr bewirken kann als ein guter Rat.',
      'Why silence in a conversation can do more than good advice.',
      'Pourquoi, dans une conversation, se taire peut faire plus qu’un bon conseil.',
      'لماذا قد يفعل الصمت في الحديث أكثر مما تفعله نصيحة جيدة.',
      'Bir konuşmada susmak neden iyi bir öğütten daha çok iş görebilir?',
      'Por qué callar en una conversación puede lograr más que un buen consejo.',
    ),
    description: localizedText(
      'Manche Sorge will keine Lösung, sondern einen Platz am Tisch. Der Text beobachtet ein Gespräch in der Küche und zeigt drei Arten zuzuhören, von denen eine fast immer genügt.',
      'Some worries don’t want a solution but a place at the table. The text watches a conversation in the kitchen and shows three ways of listening, one of which is nearly always enough.',
      'Certains soucis ne veulent pas de solution, mais une place à table. Le texte observe une conversation en cuisine et montre trois façons d’écouter, dont une suffit presque toujours.',
      'بعض الهموم لا يريد حلًا بل مكانًا إلى المائدة. يراقب النص حديثًا في المطبخ ويبيّن ثلاث طرق للإصغاء تكفي إحداها في أغلب الأحيان.',
      'Kimi dertler çözüm değil, sofrada bir yer ister. Metin mutfaktaki bir konuşmayı izler ve üç dinleme biçimi gösterir; bunlardan biri neredeyse her zaman yeter.',
      'Algunas penas no quieren una solución, sino un sitio en la mesa. El texto observa una charla en la cocina y muestra tres formas de escuchar; una de ellas casi siempre basta.',
    ),
  },
  {
    key: 'koffer-packen',
    packet: 'stein-und-weg',

    tags: ['Reise', 'Ordnung'],
    titles: ['Was gehört in einen Koffer?'],
    summary: localizedText(
      'Wie eine kurze Liste verrät, was man unterwegs wirklich braucht.',
      'How a short list reveals what you really need on the way.',
      'Comment une courte liste révèle ce dont on a vraiment besoin en route.',
      'كيف تكشف قائمة قصيرة ما يحتاجه المرء حقًا في الطريق.',
      'Kısa bir liste yolda gerçekten neye ihtiyaç duyulduğunu nasıl ele verir?',
      'Cómo una lista breve revela lo que de verdad hace falta en el camino.',
    ),
    description: localizedText(
      'Der Koffer ist klein, die Reise lang. Der Text packt dreimal für dasselbe Ziel, jedes Mal mit einer anderen Sorge, und findet heraus, wovon die Liste eigentlich handelt.',
      'The suitcase is small, the journey long. The text packs three times for the same place, each time with a different worry, and finds out what the list is really about.',
      'La valise est petite, le voyage long. Le texte la fait trois fois pour la même destination, chaque fois avec un autre souci, et découvre de quoi la liste parle vraiment.',
      'الحقيبة صغيرة والرحلة طويلة. يحزم النص الحقيبة ثلاث مرات للوجهة نفسها، وفي كل مرة بهمّ مختلف، ويكتشف عمّ تتحدث القائمة في الحقيقة.',
      'Bavul küçük, yolculuk uzun. Metin aynı yer için üç kez bavul toplar, her seferinde başka bir kaygıyla, ve listenin aslında neyi anlattığını bulur.',
      'La maleta es pequeña y el viaje, largo. El texto la hace tres veces para el mismo destino, cada vez con otra preocupación, y descubre de qué trata en realidad la lista.',
    ),
  },
  {
    key: 'ein-wort-wiegt',
    tags: ['Sprache', 'Wort'],
    titles: ['Ein Wort wiegt mehr als zwei.'],
    summary: localizedText(
      'Warum ein genaues Wort mehr sagen kann als ein langer, kluger Satz.',
      'Why one exact word can say more than a long, clever sentence.',
      'Pourquoi un mot juste peut en dire plus qu’une longue phrase savante.',
      'لماذا قد تقول كلمة دقيقة أكثر مما تقوله جملة طويلة بليغة.',
      'Yerinde bir sözcük neden uzun, parlak bir cümleden çok şey söyleyebilir?',
      'Por qué una palabra exacta puede decir más que una frase larga e ingeniosa.',
    ),
    description: localizedText(
      'Eigentlich, irgendwie, sozusagen: Solche Wörter machen Sätze weich. Der Text kürzt einen Brief dreimal und fragt nach jedem Mal, was fehlt und was deutlicher geworden ist.',
      'Actually, somehow, so to speak: such words make sentences soft. The text shortens a letter three times and asks after each what is missing and what has become clearer.',
      'En fait, en quelque sorte, pour ainsi dire : ces mots ramollissent les phrases. Le texte raccourcit trois fois une lettre et demande chaque fois ce qui manque et ce qui est plus clair.',
      'في الواقع، نوعًا ما، إن صحّ التعبير: كلمات كهذه تُرخي الجمل. يختصر النص رسالة ثلاث مرات ويسأل بعد كل مرة ما الذي نقص وما الذي صار أوضح.',
      'Aslında, bir bakıma, deyim yerindeyse: böyle sözler cümleleri gevşetir. Metin bir mektubu üç kez kısaltır ve her seferinde neyin eksildiğini, neyin netleştiğini sorar.',
      'En realidad, de algún modo, por así decirlo: esas palabras ablandan las frases. El texto acorta una carta tres veces y pregunta cada vez qué falta y qué ha quedado más claro.',
    ),
  },
  {
    key: 'stille-im-haus',
    tags: ['Ruhe', 'Zusammenleben'],
    titles: ['Wem gehört die Stille im Haus?'],
    summary: localizedText(
      'Wie man sich einigt, wenn einer üben und der andere schlafen will.',
      'How to agree when one wants to practise and the other to sleep.',
      'Comment s’entendre quand l’un veut répéter et l’autre dormir.',
      'كيف نتفق حين يريد أحدنا أن يتدرّب والآخر أن ينام.',
      'Biri çalışmak, öteki uyumak isterse nasıl anlaşılır?',
      'Cómo ponerse de acuerdo cuando uno quiere ensayar y el otro dormir.',
    ),
    description: localizedText(
      'Oben ein Klavier, unten ein Kind im Mittagsschlaf. Der Text hört ein Haus von innen an und sucht Regeln, die beiden Seiten etwas zumuten und beiden etwas lassen.',
      'A piano upstairs, a child taking a nap below. The text listens to a house from inside and looks for rules that ask something of both sides and leave something to both.',
      'En haut un piano, en bas un enfant à la sieste. Le texte écoute une maison de l’intérieur et cherche des règles qui demandent un effort aux deux côtés et leur laissent quelque chose.',
      'في الأعلى بيانو وفي الأسفل طفل في قيلولته. يصغي النص إلى البيت من الداخل ويبحث عن قواعد تطلب من الطرفين شيئًا وتترك لكليهما شيئًا.',
      'Yukarıda piyano, aşağıda öğle uykusunda bir çocuk. Metin bir evi içeriden dinler ve iki taraftan da bir şey isteyen, ikisine de bir şey bırakan kurallar arar.',
      'Arriba un piano, abajo un niño en plena siesta. El texto escucha una casa por dentro y busca reglas que exijan algo a ambas partes y les dejen algo a las dos.',
    ),
  },
];

/** The reading editions, the German ones first. */
export const READING_VOLUMES: readonly UnplacedVolume[] = [
  ...READINGS.flatMap((reading) => volumesOf(reading, 'Lektüre', 'de', reading.titles[0])),
  ...READINGS.flatMap((reading) => volumesOf(reading, 'Reading', 'en', reading.titles[1])),
];

function volumesOf(
  { titles, packet = 'ruv', ...reading }: Reading,
  sub: string,
  language: 'de' | 'en',
  title: string | undefined,
): UnplacedVolume[] {
  if (!title) return [];
  return editionsOf({ ...reading, packet, category: 'Zov', sub }, { language, title }).map((volume) => ({
    ...volume,
    url: `/works/bib-editions/${volume.key}.pdf`,
  }));
}
