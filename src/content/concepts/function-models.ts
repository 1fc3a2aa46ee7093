import { type LocalizedText, localizedText } from '../../base/languages';
import type { DefinitionRole } from './definition-roles';
import type { FunctionTemplateKey } from './function-templates';

/** A concept described by its function; each has a template that runs as a function block. */
interface FunctionModel {
  id: FunctionTemplateKey;
  role: DefinitionRole;
  color: string;
  title: LocalizedText;
  summary: LocalizedText;
  /** What the function connects, in German like all dictionary tags. */
  connection: string;
  /** The document that describes it, as a path on the maker's site, and the page in it. */
  source: string;
  page: number;
}

const SOURCE = '/works/dictra-bewegung.pdf';

export const AUTHORED_FUNCTION_MODELS: readonly FunctionModel[] = [
  {
    id: 'demut',
    role: 'boundary',
    color: '#345743',
    title: localizedText('Demut', 'Humility', 'Humilité', 'تواضع', 'Alçakgönüllülük', 'Humildad'),
    summary: localizedText(
      'Demut hält eine Aussage offen für Widerspruch. Taucht einer auf, darf sie überarbeitet werden, statt verteidigt zu werden.',
      'Humility keeps a statement open to contradiction. When one turns up, the statement may be revised instead of defended.',
      'L’humilité laisse une affirmation ouverte à la contradiction. S’il en apparaît une, on peut la réviser au lieu de la défendre.',
      'التواضع يُبقي القول مفتوحًا للاعتراض. فإذا ظهر اعتراض جازت مراجعة القول بدل الدفاع عنه.',
      'Alçakgönüllülük bir savı itiraza açık tutar. Bir itiraz çıkınca sav savunulmak yerine gözden geçirilebilir.',
      'La humildad mantiene una afirmación abierta a la objeción. Si surge una, se puede revisar en vez de defenderla.',
    ),
    connection: 'Verbindet Aussage und Widerspruch',
    source: SOURCE,
    page: 2,
  },
  {
    id: 'wissen',
    role: 'element',
    color: '#5b4782',
    title: localizedText('Wissen', 'Knowledge', 'Savoir', 'معرفة', 'Bilgi', 'Conocimiento'),
    summary: localizedText(
      'Wissen ist eine Aussage mit einer Quelle und einem Maßstab, an dem sie gemessen wurde. Fehlt eines davon, bleibt sie eine Behauptung.',
      'Knowledge is a statement with a source and a criterion by which it was judged. If either is missing, it remains a claim.',
      'Le savoir est une affirmation munie d’une source et du critère qui a servi à la juger. Si l’un des deux manque, elle reste une assertion.',
      'المعرفة قول له مصدر ومعيار قيس به. فإذا غاب أحدهما بقي مجرد ادعاء.',
      'Bilgi, kaynağı ve ölçüldüğü bir ölçütü olan savdır. Bunlardan biri eksikse yalnızca bir iddia olarak kalır.',
      'El conocimiento es una afirmación con una fuente y un criterio con el que se ha juzgado. Si falta uno de los dos, queda en mera opinión.',
    ),
    connection: 'Verbindet Aussage, Quelle und Maßstab',
    source: SOURCE,
    page: 3,
  },
  {
    id: 'pruefung',
    role: 'relation',
    color: '#7a4e2b',
    title: localizedText('Prüfung', 'Test', 'Examen', 'فحص', 'Sınama', 'Examen'),
    summary: localizedText(
      'Eine Prüfung stellt eine Aussage neben einen Maßstab, der vorher feststand. Das Ergebnis kann sie stützen, widerlegen oder offenlassen.',
      'A test puts a statement next to a criterion that was fixed beforehand. The outcome can support it, refute it or leave it open.',
      'Un examen confronte une affirmation à un critère fixé d’avance. Le résultat peut l’appuyer, la réfuter ou laisser la question ouverte.',
      'الفحص يضع القول إلى جانب معيار حُدد مسبقًا. وقد تدعمه النتيجة أو تدحضه أو تتركه مفتوحًا.',
      'Sınama, bir savı önceden belirlenmiş bir ölçütün yanına koyar. Sonuç onu destekleyebilir, çürütebilir ya da açık bırakabilir.',
      'Un examen coloca una afirmación junto a un criterio fijado de antemano. El resultado puede apoyarla, refutarla o dejarla abierta.',
    ),
    connection: 'Verbindet Aussage und Maßstab',
    source: SOURCE,
    page: 4,
  },
  {
    id: 'lernen',
    role: 'effect',
    color: '#2f5962',
    title: localizedText('Lernen', 'Learning', 'Apprentissage', 'تعلّم', 'Öğrenme', 'Aprendizaje'),
    summary: localizedText(
      'Lernen zeigt sich im Vergleich von vorher und nachher. Erst eine Rückmeldung macht daraus mehr als einen Zufall.',
      'Learning shows when before and after are compared. Only feedback makes it more than a coincidence.',
      'L’apprentissage se voit en comparant l’avant et l’après. Seul un retour en fait plus qu’un hasard.',
      'يظهر التعلّم عند المقارنة بين ما قبل وما بعد. والتغذية الراجعة وحدها تجعله أكثر من مصادفة.',
      'Öğrenme, önce ile sonra karşılaştırılınca görünür. Onu rastlantıdan fazlası yapan yalnızca geri bildirimdir.',
      'El aprendizaje se ve al comparar el antes y el después. Solo una respuesta lo convierte en algo más que casualidad.',
    ),
    connection: 'Verbindet Vorher, Nachher und Rückmeldung',
    source: SOURCE,
    page: 5,
  },
  {
    id: 'geduld',
    role: 'time',
    color: '#665530',
    title: localizedText('Geduld', 'Patience', 'Patience', 'صبر', 'Sabır', 'Paciencia'),
    summary: localizedText(
      'Geduld wartet eine vereinbarte Zeit, ob eine Bedingung eintritt. Danach wird entschieden, nicht weiter gewartet.',
      'Patience waits for an agreed time to see whether a condition is met. After that comes a decision, not more waiting.',
      'La patience attend, pendant un temps convenu, qu’une condition soit remplie. Ensuite on décide, on n’attend plus.',
      'الصبر ينتظر مدة متفقًا عليها ليرى هل يتحقق شرط ما. وبعدها يأتي القرار لا مزيد من الانتظار.',
      'Sabır, bir koşulun gerçekleşip gerçekleşmediğini görmek için kararlaştırılan süre boyunca bekler. Sonra beklenmez, karar verilir.',
      'La paciencia espera un tiempo acordado para ver si se cumple una condición. Después se decide, no se sigue esperando.',
    ),
    connection: 'Verbindet Bedingung und Zeitfenster',
    source: SOURCE,
    page: 6,
  },
  {
    id: 'beziehung',
    role: 'relation',
    color: '#6f4560',
    title: localizedText('Beziehung', 'Relation', 'Relation', 'علاقة', 'İlişki', 'Relación'),
    summary: localizedText(
      'Dieses Modell hält fest, ob zwei Elemente verbunden sind und wie die Verbindung heißt. Wird sie gelöst, bleibt ihr Name erhalten.',
      'This model records whether two elements are connected and what the connection is called. If it is undone, its name remains.',
      'Ce modèle note si deux éléments sont reliés et comment s’appelle leur lien. S’il est défait, son nom demeure.',
      'يسجّل هذا النموذج هل يرتبط عنصران وما اسم الرابط بينهما. فإذا فُكّ الرابط بقي اسمه.',
      'Bu model iki öğenin bağlı olup olmadığını ve bağın adını kaydeder. Bağ çözülse de adı kalır.',
      'Este modelo anota si dos elementos están unidos y cómo se llama la unión. Si se deshace, queda su nombre.',
    ),
    connection: 'Verbindet zwei Elemente',
    source: SOURCE,
    page: 7,
  },
  {
    id: 'rueckkopplung',
    role: 'relation',
    color: '#2c5545',
    title: localizedText(
      'Rückkopplung',
      'Feedback',
      'Rétroaction',
      'تغذية راجعة',
      'Geri bildirim',
      'Retroalimentación',
    ),
    summary: localizedText(
      'Dieses Modell misst den Abstand zu einem Zielwert und wirkt ihm mit Verzögerung entgegen. Zu starke Korrekturen bringen es ins Schwingen.',
      'This model measures the distance to a target value and counteracts it after a delay. Corrections that are too strong make it swing.',
      'Ce modèle mesure l’écart à une valeur cible et le corrige avec un délai. Des corrections trop fortes le font osciller.',
      'يقيس هذا النموذج البعد عن قيمة مستهدفة ويعاكسه بعد تأخير. والتصحيح المفرط يجعله يتأرجح.',
      'Bu model hedef değere uzaklığı ölçer ve gecikmeyle buna karşı koyar. Fazla güçlü düzeltmeler onu salınıma sokar.',
      'Este modelo mide la distancia a un valor objetivo y la contrarresta con retraso. Las correcciones excesivas lo hacen oscilar.',
    ),
    connection: 'Verbindet Istwert, Zielwert und Verzögerung',
    source: SOURCE,
    page: 8,
  },
  {
    id: 'balance',
    role: 'order',
    color: '#54478a',
    title: localizedText('Balance', 'Balance', 'Équilibre', 'توازن', 'Denge', 'Equilibrio'),
    summary: localizedText(
      'Dieses Modell vergleicht zwei Größen und meldet, ob ihr Unterschied im erlaubten Bereich liegt. Wie groß er sein darf, steht vorher fest.',
      'This model compares two quantities and reports whether their difference is within the permitted range. How large it may be is settled beforehand.',
      'Ce modèle compare deux grandeurs et indique si leur différence reste dans la plage admise. Cette plage est fixée d’avance.',
      'يقارن هذا النموذج بين كميتين ويبيّن هل يقع الفرق بينهما ضمن النطاق المسموح. ويُحدَّد هذا النطاق مسبقًا.',
      'Bu model iki büyüklüğü karşılaştırır ve farkın izin verilen aralıkta olup olmadığını bildirir. Bu aralık önceden belirlenir.',
      'Este modelo compara dos magnitudes e indica si su diferencia está dentro del margen permitido. Ese margen se fija de antemano.',
    ),
    connection: 'Verbindet zwei Größen und ihre Toleranz',
    source: SOURCE,
    page: 9,
  },
  {
    id: 'ordnung',
    role: 'order',
    color: '#80502a',
    title: localizedText('Ordnung', 'Order', 'Ordre', 'نظام', 'Düzen', 'Orden'),
    summary: localizedText(
      'Dieses Modell fasst zwei Elemente mit einer gemeinsamen Grenze zusammen. Alles Weitere liegt innerhalb oder außerhalb von ihr.',
      'This model brings two elements together within one boundary. Everything else lies inside or outside it.',
      'Ce modèle réunit deux éléments dans une même limite. Tout le reste se trouve à l’intérieur ou à l’extérieur.',
      'يجمع هذا النموذج عنصرين داخل حدّ واحد. وكل ما عداهما يقع داخله أو خارجه.',
      'Bu model iki öğeyi tek bir sınır içinde toplar. Geri kalan her şey bu sınırın içinde ya da dışındadır.',
      'Este modelo reúne dos elementos dentro de un mismo límite. Todo lo demás queda dentro o fuera de él.',
    ),
    connection: 'Verbindet Elemente durch eine gemeinsame Grenze',
    source: SOURCE,
    page: 10,
  },
  {
    id: 'entwicklung',
    role: 'effect',
    color: '#295a63',
    title: localizedText('Entwicklung', 'Development', 'Développement', 'تطور', 'Gelişim', 'Desarrollo'),
    summary: localizedText(
      'Dieses Modell vergleicht zwei Messwerte mit der Richtung, die erwünscht ist. Es sagt, ob der Weg stimmt, nicht, ob das Ziel nah ist.',
      'This model compares two readings with the desired direction. It tells whether the way is right, not whether the goal is near.',
      'Ce modèle compare deux mesures à la direction souhaitée. Il dit si le chemin est bon, non si le but est proche.',
      'يقارن هذا النموذج قياسين بالاتجاه المطلوب. وهو يبيّن صحة الطريق لا قرب الهدف.',
      'Bu model iki ölçümü istenen yönle karşılaştırır. Yolun doğru olup olmadığını söyler, hedefin yakın olup olmadığını değil.',
      'Este modelo compara dos mediciones con la dirección deseada. Dice si el camino es bueno, no si la meta está cerca.',
    ),
    connection: 'Verbindet zwei Messwerte und eine Richtung',
    source: SOURCE,
    page: 11,
  },
  {
    id: 'spaltung',
    role: 'boundary',
    color: '#665433',
    title: localizedText('Spaltung', 'Split', 'Scission', 'انقسام', 'Bölünme', 'Escisión'),
    summary: localizedText(
      'Eine Spaltung trennt durch eine neue Grenze, was vorher zusammengehörte. Beide Seiten bleiben Teile derselben Geschichte.',
      'A split draws a new boundary through what used to belong together. Both sides remain parts of the same story.',
      'Une scission sépare par une nouvelle limite ce qui allait ensemble. Les deux côtés restent des parties de la même histoire.',
      'الانقسام يفصل بحدّ جديد ما كان مجتمعًا. ويبقى الجانبان جزأين من القصة نفسها.',
      'Bölünme, önceden bir arada olanı yeni bir sınırla ayırır. İki taraf da aynı öykünün parçası olarak kalır.',
      'Una escisión separa con un nuevo límite lo que antes iba unido. Ambos lados siguen siendo parte de la misma historia.',
    ),
    connection: 'Trennt Elemente durch eine neue Grenze',
    source: SOURCE,
    page: 12,
  },
  {
    id: 'drift',
    role: 'effect',
    color: '#754a64',
    title: localizedText('Drift', 'Drift', 'Dérive', 'انحراف', 'Sapma', 'Deriva'),
    summary: localizedText(
      'Dieses Modell verfolgt, wie weit sich ein Wert in einer Zeitspanne von seinem Bezugspunkt entfernt. Es meldet sich, wenn er zu weit abkommt.',
      'This model follows how far a value moves from its point of reference over a span of time. It reports when the value strays too far.',
      'Ce modèle suit de combien une valeur s’éloigne de son repère sur une période. Il prévient quand elle s’écarte trop.',
      'يتابع هذا النموذج مقدار ابتعاد قيمة عن مرجعها خلال مدة من الزمن. وينبّه عندما تبتعد أكثر مما ينبغي.',
      'Bu model, bir değerin belli bir sürede dayanak noktasından ne kadar uzaklaştığını izler. Fazla uzaklaşınca haber verir.',
      'Este modelo sigue cuánto se aleja un valor de su punto de referencia en un periodo. Avisa cuando se desvía demasiado.',
    ),
    connection: 'Verbindet einen Wert, seinen Bezugspunkt und die Zeit',
    source: SOURCE,
    page: 13,
  },
];
