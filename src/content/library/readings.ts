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
      'Vor einer Schule liegt eine Pfütze, die nicht trocknet. Ein Kind will wissen, warum, und eine Maschine antwortet sofort. Am Ende hilft ein Gang über den Schulhof.',
      'Outside a school lies a puddle that won’t dry. A child wants to know why, and a machine answers at once. What helps in the end is a walk across the school yard.',
      'Devant une école, une flaque refuse de sécher. Un enfant veut savoir pourquoi, et une machine répond aussitôt. À la fin, c’est un tour dans la cour qui aide.',
      'أمام مدرسة بركة ماء صغيرة لا تجفّ. يريد طفل أن يعرف السبب، وتجيب آلة في الحال. وما ينفع في النهاية جولة في الساحة.',
      'Bir okulun önünde kurumayan bir su birikintisi var. Bir çocuk nedenini merak eder, bir makine hemen yanıt verir. Sonunda işe yarayan, avluda bir gezinti olur.',
      'Ante una escuela hay un charco que no se seca. Un niño quiere saber por qué, y una máquina responde al instante. Al final ayuda un paseo por el patio.',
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
      'Um sieben liegen vierundzwanzig Lieferscheine auf dem Tisch. Wer jetzt aufschreibt, was heute reicht, ist um halb vier fertig. Wem gehört dann die gesparte Zeit?',
      'At seven there are twenty-four delivery notes on the desk. Whoever writes down now what will do for today is done by half past three. And who owns the time saved?',
      'À sept heures, vingt-quatre bons de livraison attendent sur la table. Qui note maintenant ce qui suffira aujourd’hui a fini à quinze heures trente. À qui est le temps gagné ?',
      'في السابعة أربع وعشرون ورقة تسليم على المكتب. ومن كتب الآن ما يكفي لليوم انتهى في الثالثة والنصف. فلمن الوقت الذي توفّر؟',
      'Saat yedide masada yirmi dört irsaliye var. Bugün için neyin yeteceğini şimdi yazan, üç buçukta bitirir. Peki kazanılan zaman kimin?',
      'A las siete hay veinticuatro albaranes en la mesa. Quien apunta ahora qué basta para hoy termina a las tres y media. ¿Y de quién es el tiempo ganado?',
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
      'Eine Unterführung steht unter Wasser, und das halbe Haus schickt das Foto weiter. Dabei ist draußen Juli, und der Baum auf dem Bild ist kahl. Woher kommt es also?',
      'An underpass is flooded, and half the house passes the photo on. But it’s July outside, and the tree in the picture is bare. So where does it come from?',
      'Un passage souterrain est inondé, et la moitié de l’immeuble fait suivre la photo. Or on est en juillet, et l’arbre de l’image est nu. D’où vient-elle donc ?',
      'نفق مشاة غمره الماء، ونصف العمارة يعيد إرسال الصورة. لكننا في يوليو، والشجرة في الصورة عارية. فمن أين جاءت؟',
      'Bir alt geçidi su basmış, apartmanın yarısı fotoğrafı başkalarına gönderiyor. Oysa dışarıda temmuz var, resimdeki ağaç ise çıplak. Bu fotoğraf nereden geldi?',
      'Un paso subterráneo está inundado y medio edificio reenvía la foto. Pero fuera es julio, y el árbol de la imagen no tiene hojas. ¿De dónde viene entonces?',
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
      'Sechs Familien kaufen ein Lastenrad, und am Samstag um zehn wollen es vier davon haben. Die übrige Woche steht es im Regen. Gleich viel für alle hilft hier nicht.',
      'Six families buy a cargo bike, and on Saturday at ten four of them want it. The rest of the week it stands in the rain. The same for everybody doesn’t help here.',
      'Six familles achètent un vélo cargo, et le samedi à dix heures quatre d’entre elles le veulent. Le reste de la semaine, il prend la pluie. Des parts égales n’y changent rien.',
      'ست عائلات تشتري دراجة حمولة، وفي العاشرة من صباح السبت تريدها أربع منها. وبقية الأسبوع تقف تحت المطر. والتساوي لا يحلّ شيئًا هنا.',
      'Altı aile bir yük bisikleti alır; cumartesi saat onda onu dördü birden ister. Haftanın kalanında yağmurda durur. Herkese eşit pay burada işe yaramaz.',
      'Seis familias compran una bicicleta de carga, y el sábado a las diez la quieren cuatro. El resto de la semana está bajo la lluvia. Lo mismo para todos no sirve aquí.',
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
      'Von Fenster zu Fenster sind es vierhundert Meter. Dazwischen liegen ein Fluss, achtunddreißig Stufen und ein Bagger, und im Kinderwagen sitzt schon der Enkel.',
      'From window to window it’s four hundred metres. In between lie a river, thirty-eight steps and a digger, and in the pram sits a grandson.',
      'De fenêtre à fenêtre, il y a quatre cents mètres. Entre les deux se trouvent une rivière, trente-huit marches et une pelleteuse, et dans la poussette, un petit-fils.',
      'من نافذة إلى نافذة أربعمئة متر. وبينهما نهر وثمانٍ وثلاثون درجة وحفّارة، وفي عربة الأطفال يجلس حفيد.',
      'Pencereden pencereye dört yüz metre. Arada bir nehir, otuz sekiz basamak ve bir kepçe var; çocuk arabasında da bir torun oturuyor.',
      'De ventana a ventana hay cuatrocientos metros. En medio hay un río, treinta y ocho escalones y una excavadora, y en el cochecito va un nieto.',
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
      'Einem Toaster fehlt eine Schraube von acht Millimetern. Bis er wieder läuft, muss sechsmal etwas gelingen, und am Ersatzteil bleibt man am häufigsten hängen.',
      'A toaster lacks an eight-millimetre screw. Before it works again, six things have to go right, and the spare part is where people most often get stuck.',
      'Il manque à un grille-pain une vis de huit millimètres. Pour qu’il remarche, six étapes doivent réussir, et c’est sur la pièce de rechange qu’on bute le plus souvent.',
      'ينقص محمصةً برغيّ طوله ثمانية مليمترات. وحتى تعمل من جديد يجب أن تنجح ست خطوات، وأكثر ما يتعثر عنده الناس قطعة الغيار.',
      'Bir ekmek kızartma makinesinin sekiz milimetrelik bir vidası eksik. Yeniden çalışması için altı adımın tutması gerek; en çok da yedek parçada takılınır.',
      'A una tostadora le falta un tornillo de ocho milímetros. Para que vuelva a funcionar, seis pasos tienen que salir bien, y donde más se atasca uno es en el recambio.',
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
      'Am Abend kommen sechs Gäste. Silke teilt den Tag in Viertelstunden, Milan geht einfach los. Beim Kartoffelschälen vergleichen sie, was sie das gekostet hat.',
      'Six guests are coming in the evening. Silke divides the day into quarters of an hour, Milan simply sets off. Over the potatoes they compare what it has cost them.',
      'Six invités viennent le soir. Silke découpe la journée en quarts d’heure, Milan part sans plan. En épluchant les pommes de terre, ils comparent ce que cela leur a coûté.',
      'في المساء يأتي ستة ضيوف. تقسّم زيلكه اليوم إلى أرباع ساعات، ويخرج ميلان بلا خطة. وعند تقشير البطاطا يقارنان ما كلّفهما ذلك.',
      'Akşama altı konuk gelecek. Silke günü çeyrek saatlere böler, Milan öylece yola çıkar. Patates soyarken bunun neye mal olduğunu karşılaştırırlar.',
      'Por la noche vienen seis invitados. Silke divide el día en cuartos de hora; Milan sale sin más. Pelando patatas comparan lo que les ha costado.',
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
      'Yan yana oturan insanlar nasıl birlikte yaşar hâle gelir?',
      'Cómo quienes viven puerta con puerta llegan a convivir.',
    ),
    description: localizedText(
      'Drei Jahre lang kennt Idris von der Nachbarin nur das Klingelschild. Dann fällt eine Tür ins Schloss, und er braucht Tee, ein Telefon und ein Paar Hausschuhe.',
      'For three years all Idris knows of his neighbour is the name by her bell. Then a door falls shut, and he needs tea, a telephone and a pair of slippers.',
      'Pendant trois ans, Idris ne connaît de sa voisine que le nom sur la sonnette. Puis une porte claque, et il lui faut du thé, un téléphone et des pantoufles.',
      'ثلاث سنوات لا يعرف إدريس من جارته إلا الاسم على الجرس. ثم ينغلق باب خلفه، فيحتاج إلى شاي وهاتف وخفّين.',
      'İdris üç yıl boyunca komşusunun yalnızca zildeki adını bilir. Sonra bir kapı ardından kapanır; çay, telefon ve bir çift terlik gerekir.',
      'Durante tres años, Idris solo conoce de su vecina el nombre del timbre. Luego una puerta se cierra de golpe, y necesita té, un teléfono y unas zapatillas.',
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
      'Acht von zehn sind zufrieden, steht auf dem Plakat im Wartezimmer. Man hat Zeit und fragt: Womit? Wer hat gezählt, und wann? Das Plakat wird dabei immer leiser.',
      'Eight out of ten are satisfied, says the poster in the waiting room. One has time and asks: With what? Who counted, and when? The poster grows quieter and quieter.',
      'Huit sur dix sont satisfaits, dit l’affiche de la salle d’attente. On a le temps de demander : de quoi ? Qui a compté, et quand ? Peu à peu, l’affiche baisse le ton.',
      'ثمانية من عشرة راضون، يقول الملصق في غرفة الانتظار. عندك وقت فتسأل: عمّ هم راضون؟ ومن عدّ ومتى؟ فيخفت صوت الملصق شيئًا فشيئًا.',
      'Bekleme odasındaki afişe göre on kişiden sekizi memnun. İnsanın vakti var, soruyor: Neden memnunlar? Kim saydı, ne zaman? Afişin sesi giderek kısılıyor.',
      'Ocho de cada diez están satisfechos, dice el cartel de la sala de espera. Hay tiempo para preguntar: ¿con qué? ¿Quién contó, y cuándo? El cartel baja cada vez más la voz.',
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
      'Aslında, bir bakıma, deyim yerindeyse: Böyle sözler cümleleri gevşetir. Metin bir mektubu üç kez kısaltır ve her seferinde neyin eksildiğini, neyin netleştiğini sorar.',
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
      'Um eins schläft Ben, und über ihm übt Clara dieselben acht Takte. Was in der Hausordnung steht, hilft keinem von beiden. Ein roter Handschuh hilft ein wenig mehr.',
      'At one Ben is asleep, and above him Clara practises the same eight bars. What the house rules say helps neither of them. A red glove helps a little more.',
      'À treize heures, Ben dort, et au-dessus de lui Clara répète les huit mêmes mesures. Le règlement de l’immeuble n’aide ni l’un ni l’autre. Un gant rouge aide un peu plus.',
      'في الواحدة ينام بن، وفوقه تتدرّب كلارا على الموازير الثمانية نفسها. ما في نظام العمارة لا ينفع أيًّا منهما. وينفع قفاز أحمر أكثر قليلًا.',
      'Saat birde Ben uyur, üst katta Clara aynı sekiz ölçüyü çalışır. Apartman kuralları ikisinin de işine yaramaz. Kırmızı bir eldiven biraz daha çok yarar.',
      'A la una Ben duerme, y encima Clara ensaya los mismos ocho compases. Lo que dice el reglamento no ayuda a ninguno de los dos. Un guante rojo ayuda un poco más.',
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
