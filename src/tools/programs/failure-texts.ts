import { type LocalizedText, localizedText } from '../../base/languages';
import type { ProgramErrorCode } from '../../model/script/program';
import type { OrderTextCode } from '../../model/script/read-order-text';

/** Messages for errors in a line of a program. */
export const FAILURE_TEXTS: Readonly<Record<ProgramErrorCode, LocalizedText>> = {
  json: localizedText(
    'In Zeile {line} fehlt ein Anführungszeichen, ein Komma oder eine Klammer.',
    'Line {line} is missing a quotation mark, a comma or a bracket.',
    'Il manque un guillemet, une virgule ou une parenthèse à la ligne {line}.',
    'ينقص السطر {line} علامة اقتباس أو فاصلة أو قوس.',
    '{line}. satırda bir tırnak işareti, virgül veya parantez eksik.',
    'En la línea {line} falta una comilla, una coma o un paréntesis.',
  ),
  instruction: localizedText(
    'Zeile {line} ist so keine Anweisung. Alle stehen unter „Bausteine“.',
    'Line {line} is not an instruction as it stands. All instructions are under “Building blocks”.',
    'Écrite ainsi, la ligne {line} n’est pas une instruction. Elles sont toutes sous « Blocs de construction ».',
    'السطر {line} بهذه الصيغة ليس تعليمة. كل التعليمات ضمن «لبنات البناء».',
    '{line}. satır bu hâliyle bir komut değil. Hepsi “Yapı taşları” altında.',
    'Así, la línea {line} no es una instrucción. Todas están en «Piezas».',
  ),
  limit: localizedText(
    'In Zeile {line} wird das Programm zu groß. Teile es in kleinere auf.',
    'The program gets too large in line {line}. Split it into smaller ones.',
    'Le programme devient trop grand à la ligne {line}. Divise-le en plus petits.',
    'يصبح البرنامج كبيرًا جدًا عند السطر {line}. قسّمه إلى برامج أصغر.',
    'Program {line}. satırda çok büyüyor. Onu daha küçük programlara böl.',
    'El programa se hace demasiado grande en la línea {line}. Divídelo en otros más pequeños.',
  ),
  rule: localizedText(
    'Die Regel in Zeile {line} ist unvollständig, oder es gibt schon eine mit ihrem Namen.',
    'The rule in line {line} is incomplete, or there is already one of that name.',
    'La règle de la ligne {line} est incomplète, ou son nom est déjà pris.',
    'القاعدة في السطر {line} غير مكتملة، أو توجد قاعدة أخرى باسمها.',
    '{line}. satırdaki kural eksik ya da aynı adda bir kural zaten var.',
    'La regla de la línea {line} está incompleta o ya existe otra con su nombre.',
  ),
  type: localizedText(
    'Der Wert in Zeile {line} passt hier nicht.',
    'The value in line {line} doesn’t fit here.',
    'La valeur de la ligne {line} ne convient pas ici.',
    'القيمة في السطر {line} لا تناسب هذا الموضع.',
    '{line}. satırdaki değer buraya uymuyor.',
    'El valor de la línea {line} no encaja aquí.',
  ),
  function: localizedText(
    'Die Funktion in Zeile {line} passt nicht. Prüfe ihren Namen und die Zahl ihrer Werte.',
    'The function in line {line} doesn’t fit. Check its name and how many values it takes.',
    'La fonction de la ligne {line} ne convient pas. Vérifie son nom et le nombre de ses valeurs.',
    'الدالة في السطر {line} غير مناسبة. تحقّق من اسمها وعدد قيمها.',
    '{line}. satırdaki işlev uymuyor. Adını ve kaç değer aldığını kontrol et.',
    'La función de la línea {line} no encaja. Revisa su nombre y cuántos valores lleva.',
  ),
  import: localizedText(
    'Zeile {line} holt ein Programm, das es nicht gibt oder das sich selbst holt.',
    'Line {line} imports a program that doesn’t exist or that imports itself.',
    'La ligne {line} importe un programme qui n’existe pas ou qui s’importe lui-même.',
    'يستورد السطر {line} برنامجًا غير موجود أو يستورد نفسه.',
    '{line}. satır var olmayan ya da kendini çağıran bir programı alıyor.',
    'La línea {line} importa un programa que no existe o que se importa a sí mismo.',
  ),
  expression: localizedText(
    'Die Rechnung in Zeile {line} lässt sich nicht lesen. Prüfe, was in ihren Klammern steht.',
    'The calculation in line {line} can’t be read. Check what is inside its brackets.',
    'Le calcul de la ligne {line} est illisible. Vérifie ce qui se trouve entre ses parenthèses.',
    'لا يمكن قراءة العملية الحسابية في السطر {line}. تحقّق مما بين أقواسها.',
    '{line}. satırdaki hesap okunamıyor. Parantezlerinin içini kontrol et.',
    'El cálculo de la línea {line} no se puede leer. Revisa lo que hay entre sus paréntesis.',
  ),
  unknown: localizedText(
    'Zeile {line} nennt etwas, das es hier noch nicht gibt.',
    'Line {line} names something that doesn’t exist here yet.',
    'La ligne {line} nomme quelque chose qui n’existe pas encore ici.',
    'يذكر السطر {line} شيئًا غير موجود هنا بعد.',
    '{line}. satır burada henüz olmayan bir şeyi anıyor.',
    'La línea {line} nombra algo que aquí aún no existe.',
  ),
  arity: localizedText(
    'Der Rechnung in Zeile {line} fehlt ein Wert, oder es ist einer zu viel.',
    'The calculation in line {line} has a value too few or too many.',
    'Il manque une valeur au calcul de la ligne {line}, ou il y en a une de trop.',
    'تنقص العملية الحسابية في السطر {line} قيمة، أو فيها قيمة زائدة.',
    '{line}. satırdaki hesapta bir değer eksik ya da fazla.',
    'Al cálculo de la línea {line} le falta o le sobra un valor.',
  ),
  division: localizedText(
    'Zeile {line} teilt durch null.',
    'Line {line} divides by zero.',
    'La ligne {line} divise par zéro.',
    'يقسم السطر {line} على صفر.',
    '{line}. satır sıfıra bölüyor.',
    'La línea {line} divide entre cero.',
  ),
  number: localizedText(
    'Das Ergebnis in Zeile {line} ist größer als jede Zahl, mit der sich rechnen lässt.',
    'The result in line {line} is larger than any number one can calculate with.',
    'Le résultat de la ligne {line} dépasse tout nombre avec lequel on peut calculer.',
    'الناتج في السطر {line} أكبر من أي رقم يمكن الحساب به.',
    '{line}. satırdaki sonuç hesaplanabilecek her sayıdan büyük.',
    'El resultado de la línea {line} es mayor que cualquier número con el que se pueda calcular.',
  ),
  operator: localizedText(
    'Das Rechenzeichen in Zeile {line} gibt es nicht.',
    'The operator in line {line} doesn’t exist.',
    'Le signe de calcul de la ligne {line} n’existe pas.',
    'علامة الحساب في السطر {line} غير موجودة.',
    '{line}. satırdaki işlem işareti yok.',
    'El signo de la línea {line} no existe.',
  ),
  field: localizedText(
    'Zeile {line} ändert ein Element oder eine Angabe, die es hier nicht gibt.',
    'Line {line} changes an element or a detail that doesn’t exist here.',
    'La ligne {line} modifie un élément ou un détail qui n’existe pas ici.',
    'يغيّر السطر {line} عنصرًا أو تفصيلًا غير موجود هنا.',
    '{line}. satır burada olmayan bir öğeyi veya bilgiyi değiştiriyor.',
    'La línea {line} cambia un elemento o un dato que aquí no existe.',
  ),
  definition: localizedText(
    'Das Element in Zeile {line} folgt einer Definition. Sein Name, seine Art und seine Notiz bleiben, wie sie sind.',
    'The element in line {line} follows a definition. Its name, kind and note stay as they are.',
    'L’élément de la ligne {line} suit une définition. Son nom, son type et sa note restent tels quels.',
    'العنصر في السطر {line} يتبع تعريفًا. يبقى اسمه ونوعه وملاحظته كما هي.',
    '{line}. satırdaki öğe bir tanıma bağlı. Adı, türü ve notu olduğu gibi kalır.',
    'El elemento de la línea {line} sigue una definición. Su nombre, su tipo y su nota se quedan como están.',
  ),
  locked: localizedText(
    'Das Element in Zeile {line} ist gesperrt. Entsperre es zuerst.',
    'The element in line {line} is locked. Unlock it first.',
    'L’élément de la ligne {line} est verrouillé. Déverrouille-le d’abord.',
    'العنصر في السطر {line} مقفل. افتح قفله أولًا.',
    '{line}. satırdaki öğe kilitli. Önce kilidini aç.',
    'El elemento de la línea {line} está bloqueado. Desbloquéalo primero.',
  ),
  variable: localizedText(
    'So kann die Variable in Zeile {line} nicht heißen. Gib ihr einen anderen Namen.',
    'The variable in line {line} can’t have this name. Choose another one.',
    'La variable de la ligne {line} ne peut pas porter ce nom. Choisis-en un autre.',
    'لا يمكن أن يكون هذا اسم المتغير في السطر {line}. اختر اسمًا آخر.',
    '{line}. satırdaki değişkenin adı bu olamaz. Başka bir ad seç.',
    'La variable de la línea {line} no puede llamarse así. Ponle otro nombre.',
  ),
  structure: localizedText(
    'Was bis Zeile {line} geändert wird, passt nicht zusammen. Prüfe, ob es alles gibt, was dort genannt ist.',
    'The changes up to line {line} don’t fit together. Check that everything named there exists.',
    'Les changements jusqu’à la ligne {line} ne vont pas ensemble. Vérifie que tout ce qui y est nommé existe.',
    'التغييرات حتى السطر {line} لا تتوافق. تحقّق من وجود كل ما ذُكر فيها.',
    '{line}. satıra kadarki değişiklikler birbirine uymuyor. Orada anılan her şeyin var olduğunu kontrol et.',
    'Los cambios hasta la línea {line} no encajan entre sí. Comprueba que exista todo lo que allí se nombra.',
  ),
  'time-model': localizedText(
    'Die Zeit lässt sich in Zeile {line} nicht weiterrechnen. Prüfe Dauer, Schritt und das Zeitmodell.',
    'Time can’t go on in line {line}. Check the duration, the step and the time model.',
    'Le temps ne peut pas avancer à la ligne {line}. Vérifie la durée, le pas et le modèle de temps.',
    'لا يمكن متابعة حساب الزمن في السطر {line}. تحقّق من المدة والخطوة ونموذج الزمن.',
    '{line}. satırda zaman ilerletilemiyor. Süreyi, adımı ve zaman modelini kontrol et.',
    'El tiempo no puede avanzar en la línea {line}. Revisa la duración, el paso y el modelo de tiempo.',
  ),
  'conflicting-rules': localizedText(
    'Die Regel in Zeile {line} widerspricht einer anderen: Beide setzen dasselbe, aber auf verschiedene Werte.',
    'The rule in line {line} contradicts another one: both set the same thing to different values.',
    'La règle de la ligne {line} en contredit une autre : les deux donnent des valeurs différentes à la même chose.',
    'تتعارض القاعدة في السطر {line} مع قاعدة أخرى: كلتاهما تعطي الشيء نفسه قيمة مختلفة.',
    '{line}. satırdaki kural bir başkasıyla çelişiyor: İkisi aynı şeye farklı değerler veriyor.',
    'La regla de la línea {line} contradice a otra: las dos dan valores distintos a lo mismo.',
  ),
  assertion: localizedText(
    'Was Zeile {line} voraussetzt, trifft nicht zu.',
    'What line {line} takes for granted isn’t true.',
    'Ce que la ligne {line} suppose n’est pas vrai.',
    'ما يفترضه السطر {line} غير صحيح.',
    '{line}. satırın varsaydığı şey doğru değil.',
    'Lo que la línea {line} da por hecho no se cumple.',
  ),
};

/** The same for order lines. */
export const ORDER_FAILURE_TEXTS: Readonly<Record<OrderTextCode, LocalizedText>> = {
  limit: localizedText(
    'Mit Zeile {line} hat das Projekt keinen Platz mehr. Entferne zuerst etwas.',
    'With line {line} the project runs out of room. Remove something first.',
    'À la ligne {line}, le projet n’a plus de place. Retire d’abord quelque chose.',
    'عند السطر {line} لم يعد في المشروع متسع. أزل شيئًا أولًا.',
    '{line}. satırla projede yer kalmıyor. Önce bir şey kaldır.',
    'Con la línea {line} el proyecto se queda sin sitio. Quita algo primero.',
  ),
  title: localizedText(
    'Der neuen Ordnung fehlt ihr Titel. Beginne sie mit ORDNUNG und einem Namen.',
    'The new order has no title. Begin it with ORDNUNG and a name.',
    'Le nouvel ordre n’a pas de titre. Commence-le par ORDNUNG et un nom.',
    'الترتيب الجديد بلا عنوان. ابدأه بكلمة ORDNUNG واسم.',
    'Yeni düzenin başlığı yok. Onu ORDNUNG ve bir adla başlat.',
    'Al nuevo orden le falta el título. Empiézalo con ORDNUNG y un nombre.',
  ),
  unknown: localizedText(
    'Zeile {line} nennt ein Element, das es hier nicht gibt.',
    'Line {line} names an element that doesn’t exist here.',
    'La ligne {line} nomme un élément qui n’existe pas ici.',
    'يذكر السطر {line} عنصرًا غير موجود هنا.',
    '{line}. satır burada olmayan bir öğeyi anıyor.',
    'La línea {line} nombra un elemento que aquí no existe.',
  ),
  field: localizedText(
    'Was Zeile {line} setzt, lässt sich so nicht setzen. Prüfe den Namen hinter dem Punkt.',
    'What line {line} sets can’t be set this way. Check the name after the dot.',
    'Ce que la ligne {line} définit ne se définit pas ainsi. Vérifie le nom après le point.',
    'لا يمكن تعيين ما يعيّنه السطر {line} بهذه الطريقة. تحقّق من الاسم بعد النقطة.',
    '{line}. satırın ayarladığı şey böyle ayarlanamaz. Noktadan sonraki adı kontrol et.',
    'Lo que fija la línea {line} no se puede fijar así. Revisa el nombre que sigue al punto.',
  ),
  duplicate: localizedText(
    'Was Zeile {line} anlegt, gibt es schon. Entferne die Zeile. Was da ist, änderst du mit SET und MOVE.',
    'What line {line} creates exists already. Remove the line. Change what is there with SET and MOVE.',
    'Ce que la ligne {line} crée existe déjà. Supprime la ligne. Modifie ce qui est là avec SET et MOVE.',
    'ما ينشئه السطر {line} موجود من قبل. احذف السطر. غيّر الموجود باستخدام SET وMOVE.',
    '{line}. satırın oluşturduğu şey zaten var. Satırı sil. Var olanı SET ve MOVE ile değiştir.',
    'Lo que crea la línea {line} ya existe. Borra la línea. Cambia lo que hay con SET y MOVE.',
  ),
  value: localizedText(
    'Eine Angabe in Zeile {line} passt nicht. Prüfe Anführungszeichen, Klammern und Datum.',
    'A detail in line {line} doesn’t fit. Check quotation marks, brackets and dates.',
    'Une indication de la ligne {line} ne convient pas. Vérifie les guillemets, les parenthèses et les dates.',
    'أحد البيانات في السطر {line} غير مناسب. تحقّق من علامات الاقتباس والأقواس والتاريخ.',
    '{line}. satırdaki bir bilgi uymuyor. Tırnak işaretlerini, parantezleri ve tarihi kontrol et.',
    'Un dato de la línea {line} no encaja. Revisa las comillas, los paréntesis y la fecha.',
  ),
  instruction: localizedText(
    'Zeile {line} hat nicht die Form, die zu ihrem ersten Wort gehört.',
    'Line {line} doesn’t have the form that belongs to its first word.',
    'La ligne {line} n’a pas la forme qui correspond à son premier mot.',
    'لا يتبع السطر {line} الصيغة التي تناسب كلمته الأولى.',
    '{line}. satır ilk sözcüğünün gerektirdiği biçimde değil.',
    'La línea {line} no tiene la forma que pide su primera palabra.',
  ),
};

/** Whatever the line is about: text editors make such marks out of straight ones. */
export const CURLY_QUOTES_FAILURE = localizedText(
  'Zeile {line} hat geschwungene Anführungszeichen. Programme lesen nur gerade: "',
  'Line {line} has curly quotation marks. Programs only read straight ones: "',
  'La ligne {line} a des guillemets typographiques. Les programmes ne lisent que les droits : "',
  'في السطر {line} علامات اقتباس مائلة. لا تقرأ البرامج إلا المستقيمة: "',
  '{line}. satırda kıvrık tırnaklar var. Programlar yalnızca düz olanları okur: "',
  'La línea {line} tiene comillas tipográficas. Los programas solo leen las rectas: "',
);

/** Messages for errors that aren't caused by a single line. */
export const WHOLE_FAILURE_TEXTS = {
  limit: localizedText(
    'Das Programm ist zu lang, oder das Projekt hat keinen Platz mehr für das, was es anlegt.',
    'The program is too long, or the project has no room left for what it creates.',
    'Le programme est trop long, ou le projet n’a plus de place pour ce qu’il crée.',
    'البرنامج طويل جدًا، أو لم يعد في المشروع متسع لما ينشئه.',
    'Program çok uzun ya da projede oluşturduklarına yer kalmadı.',
    'El programa es demasiado largo, o en el proyecto ya no cabe lo que crea.',
  ),
  other: localizedText(
    'Was das Programm aus dem Projekt macht, passt nicht zusammen. Es ist nichts geändert.',
    'What the program makes of the project doesn’t fit together. Nothing has changed.',
    'Ce que le programme fait du projet ne tient pas ensemble. Rien n’a changé.',
    'ما يصنعه البرنامج من المشروع غير متوافق. لم يتغير شيء.',
    'Programın projeden yaptığı şey birbirine uymuyor. Hiçbir şey değişmedi.',
    'Lo que el programa hace del proyecto no encaja entre sí. No ha cambiado nada.',
  ),
} satisfies Record<string, LocalizedText>;

/** Phrases before what would have been right. */
export const ADVICE_TEXTS = {
  words: localizedText('Möglich:', 'Possible:', 'Possible :', 'الممكن:', 'Olabilecekler:', 'Posible:'),
  list: localizedText(
    'Setze es über „Bausteine“ ein:',
    'Insert it with “Building blocks”:',
    'Insère-le avec « Blocs de construction » :',
    'أدرِجه عبر «لبنات البناء»:',
    '“Yapı taşları” ile ekle:',
    'Insértalo con «Piezas»:',
  ),
} satisfies Record<string, LocalizedText>;

export const IMPORTED_FAILURE = localizedText(
  'Im Programm „{program}“: {sentence}',
  'In the program “{program}”: {sentence}',
  'Dans le programme « {program} » : {sentence}',
  'في البرنامج «{program}»: {sentence}',
  '“{program}” programında: {sentence}',
  'En el programa «{program}»: {sentence}',
);
