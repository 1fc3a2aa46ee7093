import { type LocalizedText, localizedText } from '../../base/languages';
import { SITE_ORIGIN } from '../settings';
import type { DefinitionRole } from './definition-roles';

/** An official concept to which elements can be bound. The first sentence of its definition is also used alone. */
export interface MetamodelConcept {
  id: string;
  role: DefinitionRole;
  title: LocalizedText;
  definition: LocalizedText;
  source: string;
}

const concept = (
  key: string,
  role: DefinitionRole,
  title: LocalizedText,
  definition: LocalizedText,
): MetamodelConcept =>
  Object.freeze({
    id: `ruv-metamodel-v1:${key}`,
    role,
    title,
    definition,
    source: `${SITE_ORIGIN}/entdecken/metamodell#${key}`,
  });

export const METAMODEL_CONCEPTS: readonly MetamodelConcept[] = [
  concept(
    'element',
    'element',
    localizedText('Element', 'Element', 'Élément', 'عنصر', 'Öğe', 'Elemento'),
    localizedText(
      'Ein Element ist etwas, das sich von allem anderen unterscheiden und benennen lässt. Es kann ein Ding sein, ein Mensch, ein Gedanke oder eine Aufgabe.',
      'An element is anything that can be told apart from everything else and given a name. It can be a thing, a person, a thought or a task.',
      'Un élément est tout ce que l’on peut distinguer du reste et nommer. Ce peut être une chose, une personne, une pensée ou une tâche.',
      'العنصر هو كل ما يمكن تمييزه عن غيره وتسميته. قد يكون شيئًا أو شخصًا أو فكرة أو مهمة.',
      'Öğe, diğer her şeyden ayırt edilip adlandırılabilen bir şeydir. Bir nesne, bir insan, bir düşünce ya da bir görev olabilir.',
      'Un elemento es todo lo que se puede distinguir del resto y nombrar. Puede ser una cosa, una persona, una idea o una tarea.',
    ),
  ),
  concept(
    'beziehung',
    'relation',
    localizedText('Beziehung', 'Relation', 'Relation', 'علاقة', 'İlişki', 'Relación'),
    localizedText(
      'Eine Beziehung verbindet zwei Elemente und sagt, was sie miteinander zu tun haben. Ohne diese Aussage ist eine Linie nur eine Linie.',
      'A relation joins two elements and says what they have to do with each other. Without that statement, a line is only a line.',
      'Une relation unit deux éléments et dit ce qui les lie. Sans cette indication, un trait n’est qu’un trait.',
      'العلاقة تربط بين عنصرين وتبيّن ما يجمعهما. ومن دون هذا البيان يبقى الخط مجرد خط.',
      'İlişki iki öğeyi birleştirir ve aralarında ne olduğunu söyler. Bu söylenmedikçe çizgi yalnızca bir çizgidir.',
      'Una relación une dos elementos y dice qué tienen que ver entre sí. Sin esa indicación, una línea es solo una línea.',
    ),
  ),
  concept(
    'wirkung',
    'effect',
    localizedText('Wirkung', 'Effect', 'Effet', 'أثر', 'Etki', 'Efecto'),
    localizedText(
      'Eine Wirkung ist die Veränderung, die ein Element an einem anderen hervorruft. Dass zwei Dinge gleichzeitig geschehen, beweist sie noch nicht.',
      'An effect is the change that one element brings about in another. Two things happening at once do not prove it.',
      'Un effet est le changement qu’un élément provoque sur un autre. Que deux choses arrivent en même temps ne suffit pas à le prouver.',
      'الأثر هو التغيّر الذي يُحدثه عنصر في عنصر آخر. ولا يكفي أن يقع أمران في وقت واحد لإثباته.',
      'Etki, bir öğenin başka bir öğede yol açtığı değişimdir. İki şeyin aynı anda olması bunu kanıtlamaz.',
      'Un efecto es el cambio que un elemento provoca en otro. Que dos cosas ocurran a la vez no lo demuestra.',
    ),
  ),
  concept(
    'zeit',
    'time',
    localizedText('Zeit', 'Time', 'Temps', 'زمن', 'Zaman', 'Tiempo'),
    localizedText(
      'Zeit ordnet, was vorher, gleichzeitig und nachher geschieht. Ein Vergleich gilt nur, wenn beide Zeitpunkte genannt sind.',
      'Time puts in order what happens before, together and after. A comparison only holds when both moments are named.',
      'Le temps ordonne ce qui arrive avant, en même temps et après. Une comparaison ne vaut que si les deux moments sont indiqués.',
      'الزمن يرتّب ما يحدث من قبل وفي الوقت نفسه ومن بعد. ولا تصح المقارنة إلا إذا ذُكرت اللحظتان.',
      'Zaman; önce, aynı anda ve sonra olanları sıraya koyar. Bir karşılaştırma ancak iki an da belirtilmişse geçerlidir.',
      'El tiempo ordena lo que ocurre antes, a la vez y después. Una comparación solo vale si se indican los dos momentos.',
    ),
  ),
  concept(
    'rueckkopplung',
    'relation',
    localizedText('Rückkopplung', 'Feedback', 'Rétroaction', 'تغذية راجعة', 'Geri bildirim', 'Retroalimentación'),
    localizedText(
      'Bei einer Rückkopplung wirkt das Ergebnis eines Vorgangs auf seinen Anfang zurück. Sie kann ihn verstärken oder bremsen.',
      'In a feedback loop, the result of a process acts back on its beginning. It can strengthen the process or slow it down.',
      'Dans une rétroaction, le résultat d’un processus agit à son tour sur son point de départ. Elle peut le renforcer ou le freiner.',
      'في التغذية الراجعة تعود نتيجة العملية لتؤثر في بدايتها. وقد تقوّيها أو تُبطئها.',
      'Geri bildirimde bir sürecin sonucu, sürecin başlangıcını yeniden etkiler. Süreci güçlendirebilir ya da yavaşlatabilir.',
      'En la retroalimentación, el resultado de un proceso vuelve a actuar sobre su comienzo. Puede reforzarlo o frenarlo.',
    ),
  ),
  concept(
    'ordnung',
    'order',
    localizedText('Ordnung', 'Order', 'Ordre', 'نظام', 'Düzen', 'Orden'),
    localizedText(
      'Eine Ordnung sagt, wie Elemente zusammengehören und wo jedes seinen Platz hat. Dieselben Elemente können in mehreren Ordnungen stehen.',
      'An order says how elements belong together and where each has its place. The same elements can stand in several orders.',
      'Un ordre dit comment des éléments vont ensemble et où chacun a sa place. Les mêmes éléments peuvent figurer dans plusieurs ordres.',
      'النظام يبيّن كيف تنتمي العناصر بعضها إلى بعض وأين مكان كل منها. ويمكن للعناصر نفسها أن تكون في أنظمة عدة.',
      'Düzen, öğelerin nasıl bir araya geldiğini ve her birinin yerini gösterir. Aynı öğeler birden çok düzende yer alabilir.',
      'Un orden dice cómo van juntos los elementos y qué lugar tiene cada uno. Los mismos elementos pueden estar en varios órdenes.',
    ),
  ),
  concept(
    'zentrum',
    'element',
    localizedText('Zentrum', 'Centre', 'Centre', 'مركز', 'Merkez', 'Centro'),
    localizedText(
      'Ein Zentrum ist das Element, auf das sich die anderen einer Ordnung beziehen. Wer ein anderes wählt, sieht dieselbe Ordnung neu.',
      'A centre is the element to which the others in an order refer. Choose another one, and the same order looks different.',
      'Un centre est l’élément auquel se rapportent les autres éléments d’un ordre. En choisir un autre fait voir le même ordre autrement.',
      'المركز هو العنصر الذي ترجع إليه بقية عناصر النظام. ومن يختر غيره يرَ النظام نفسه بصورة جديدة.',
      'Merkez, bir düzendeki diğer öğelerin bağlandığı öğedir. Başka bir merkez seçen, aynı düzeni yeniden görür.',
      'Un centro es el elemento al que se refieren los demás de un orden. Quien elige otro ve el mismo orden de otra manera.',
    ),
  ),
  concept(
    'grenze',
    'boundary',
    localizedText('Grenze', 'Boundary', 'Limite', 'حدّ', 'Sınır', 'Límite'),
    localizedText(
      'Eine Grenze legt fest, was zu einer Ordnung gehört und was nicht. Sie kann durchlässig sein und sich mit der Zeit verschieben.',
      'A boundary sets out what belongs to an order and what does not. It can let things through, and it can shift over time.',
      'Une limite fixe ce qui appartient à un ordre et ce qui n’en fait pas partie. Elle peut être perméable et se déplacer avec le temps.',
      'الحدّ يعيّن ما ينتمي إلى النظام وما لا ينتمي إليه. وقد يكون نفّاذًا، وقد يتغيّر مع الوقت.',
      'Sınır, neyin bir düzene ait olduğunu ve neyin olmadığını belirler. Geçirgen olabilir ve zamanla yer değiştirebilir.',
      'Un límite fija qué pertenece a un orden y qué no. Puede ser permeable y desplazarse con el tiempo.',
    ),
  ),
  concept(
    'balance',
    'order',
    localizedText('Balance', 'Balance', 'Équilibre', 'توازن', 'Denge', 'Equilibrio'),
    localizedText(
      'Balance herrscht, wenn gegenläufige Kräfte in einem vereinbarten Bereich bleiben. Sie ist kein Stillstand, sondern wird immer wieder hergestellt.',
      'There is balance when opposing forces stay within an agreed range. It is no standstill: it has to be restored again and again.',
      'Il y a équilibre quand des forces opposées restent dans une plage convenue. Ce n’est pas un arrêt : il faut sans cesse le rétablir.',
      'يسود التوازن حين تبقى القوى المتعاكسة ضمن نطاق متفق عليه. وهو ليس سكونًا، بل يُستعاد مرة بعد مرة.',
      'Denge, karşıt güçlerin kararlaştırılmış bir aralıkta kalmasıdır. Durgunluk değildir, her seferinde yeniden kurulur.',
      'Hay equilibrio cuando fuerzas opuestas se mantienen dentro de un margen acordado. No es quietud: hay que restablecerlo una y otra vez.',
    ),
  ),
  concept(
    'drift',
    'effect',
    localizedText('Drift', 'Drift', 'Dérive', 'انحراف', 'Sapma', 'Deriva'),
    localizedText(
      'Drift ist eine langsame Abweichung, die im Einzelnen kaum auffällt. Sichtbar wird sie erst im Vergleich mit einem festen Bezugspunkt.',
      'Drift is a slow deviation that is hardly noticed at any single step. It only shows when compared with a fixed point of reference.',
      'La dérive est un écart lent que l’on remarque à peine à chaque pas. Elle n’apparaît que par comparaison avec un repère fixe.',
      'الانحراف ابتعاد بطيء لا يكاد يُلحظ في كل خطوة على حدة. ولا يظهر إلا بالمقارنة مع نقطة مرجعية ثابتة.',
      'Sapma, tek tek adımlarda neredeyse fark edilmeyen yavaş bir uzaklaşmadır. Ancak sabit bir dayanak noktasıyla karşılaştırılınca görünür.',
      'La deriva es una desviación lenta que apenas se nota en cada paso. Solo se ve al compararla con un punto de referencia fijo.',
    ),
  ),
  concept(
    'entwicklung',
    'effect',
    localizedText('Entwicklung', 'Development', 'Développement', 'تطور', 'Gelişim', 'Desarrollo'),
    localizedText(
      'Entwicklung ist Veränderung mit einer Richtung: Ein späterer Zustand baut auf dem früheren auf. Ob sie ein Fortschritt ist, entscheidet erst ein Maßstab.',
      'Development is change with a direction: a later state builds on an earlier one. Whether it is progress depends on the measure applied.',
      'Le développement est un changement orienté : un état ultérieur s’appuie sur le précédent. Seul un critère permet de dire si c’est un progrès.',
      'التطور تغيّر له اتجاه: حالة لاحقة تُبنى على حالة سابقة. أما كونه تقدمًا فلا يحدده إلا معيار.',
      'Gelişim, yönü olan bir değişimdir: Sonraki durum öncekinin üzerine kurulur. Bunun ilerleme olup olmadığını ancak bir ölçüt gösterir.',
      'El desarrollo es un cambio con dirección: un estado posterior se apoya en el anterior. Si es un progreso, solo lo decide un criterio.',
    ),
  ),
  concept(
    'rekursion',
    'order',
    localizedText('Rekursion', 'Recursion', 'Récursion', 'التكرار', 'Özyineleme', 'Recursión'),
    localizedText(
      'Rekursion bedeutet, dass ein Teil dieselbe Form hat wie das Ganze, zu dem er gehört. So kann ein Element selbst eine Ordnung aus Elementen enthalten.',
      'Recursion means that a part has the same form as the whole it belongs to. In this way an element can itself hold an order of elements.',
      'La récursion signifie qu’une partie a la même forme que le tout auquel elle appartient. Un élément peut ainsi contenir lui-même un ordre d’éléments.',
      'التكرار يعني أن للجزء شكل الكل الذي ينتمي إليه. وهكذا يمكن للعنصر أن يحوي بدوره نظامًا من العناصر.',
      'Özyineleme, bir parçanın ait olduğu bütünle aynı biçimde olması demektir. Böylece bir öğe kendi içinde öğelerden oluşan bir düzen taşıyabilir.',
      'La recursión significa que una parte tiene la misma forma que el todo al que pertenece. Así, un elemento puede contener a su vez un orden de elementos.',
    ),
  ),
];
