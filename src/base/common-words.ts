import { once } from './memoize';
import { foldText } from './text';

/**
 * Words that say nothing about what a text is about, in the languages of the app: articles, pronouns, prepositions,
 * conjunctions, auxiliary verbs and particles.
 */
const COMMON_WORDS = [
  // German
  'ab aber alle allem allen aller alles als also am an andere anderen anderer anderes ans auch auf aus außer bei beide ' +
    'beiden beim bereits besonders bevor bin bis bisher bist da dabei dadurch dafür dagegen daher damit danach dann daran ' +
    'darauf daraus darf darin darüber darum darunter das dass davon davor dazu dein deine deinem deinen deiner dem den ' +
    'denen denn dennoch der deren des deshalb dessen dich die dies diese diesem diesen dieser dieses dir doch dort du ' +
    'durch dürfen ebenso eher ein eine einem einen einer eines einige einigen einiger einmal entweder er erst es etwa ' +
    'etwas euch euer eure euren fast für ganz gar gegen genau gern gerne gewesen gibt habe haben hat hatte hatten hätte ' +
    'hätten her hier hin hinter ich ihm ihn ihnen ihr ihre ihrem ihren ihrer im immer in indem ins ist ja jede jedem jeden ' +
    'jeder jedes jedoch jemand jene jetzt kann kannst kein keine keinem keinen keiner können könnte könnten lassen machen ' +
    'macht mal man manche manchmal mehr mein meine meinem meinen meiner meist mich mir mit möchte muss musst müssen nach ' +
    'nachdem neben nein nicht nichts nie noch nun nur ob oben obwohl oder oft ohne schon sehr seid sein seine seinem ' +
    'seinen seiner seit selbst sich sie sind so sobald sofort sogar solche soll sollen sollte sollten sondern sonst soweit ' +
    'sowie über um und uns unser unsere unserem unseren unter vielleicht vom von vor während wann war waren wäre wären ' +
    'warum was weder weil weiter welche welchem welchen welcher welches wem wen wenn wer werde werden weshalb wie wieder ' +
    'will willst wir wird wirst wo wobei wofür wohl wollen wollte worden wurde wurden würde würden zu zum zur zwar zwischen',
  // English
  'a about above after again against all almost also although always am among an and another any are aren around as at ' +
    'away be because been before being below between both but by can cannot could couldn did didn do does doesn doing don ' +
    'done down during each either else enough even ever every few for from had hadn has hasn have haven having he her here ' +
    'hers him his how however if in into is isn it its itself just least less let like many may maybe me might more most ' +
    'much must my myself neither never no none nor not nothing now of off often on once one only or other others our ours ' +
    'out over own perhaps quite rather really same shall she should shouldn since so some something still such than that ' +
    'the their theirs them then there therefore these they this those though through thus to too toward under until up ' +
    'upon us very was wasn we were weren what when where whether which while who whom whose why will with within without ' +
    'won would wouldn yet you your yours',
  // French
  'ai aie ainsi alors après as assez au aucun aucune aura aurait aussi autre autres aux avaient avait avant avec avez ' +
    'avoir avons beaucoup bien ce ceci cela celle celles celui cependant certains ces cet cette ceux chaque chez comme ' +
    'comment contre dans de déjà depuis derrière des dès deux devant doit doivent donc dont du elle elles en encore enfin ' +
    'entre es est et étaient était été être eu eux faire fait faut il ils jamais je jusqu jusque la là laquelle le lequel ' +
    'les lesquels leur leurs lorsque lui ma mais malgré me même mêmes mes mieux moi moins mon ne ni non nos notre nous on ' +
    'ont ou où par parce pas pendant peu peut peuvent plus plusieurs plutôt pour pourquoi pourtant presque puis puisque ' +
    'quand que quel quelle quelles quelque quelques quels qui quoi sa sans sauf se selon sera serait ses seulement si sinon ' +
    'soi soit son sont souvent sous suis sur ta tandis te tel telle tes toi ton toujours tous tout toute toutes très trop tu ' +
    'un une vers voici voilà vos votre vous vraiment y',
  // Arabic
  'من في على إلى عن مع هذا هذه ذلك تلك هؤلاء الذي التي الذين اللذين اللواتي أن إن أنا نحن أنت أنتم هو هي هم هن كان كانت ' +
    'كانوا يكون تكون ليس ليست لا ما لم لن قد لقد سوف أو أم ثم لكن لكنه بل بعد قبل عند عندما حين منذ حتى بين تحت فوق أمام ' +
    'خلف حول خلال دون بدون غير كل كلها بعض أي أية كما كيف لماذا متى أين إذا إذ لو لأن لأنه حيث هنا هناك أيضا فقط جدا مثل ' +
    'نفس وهو وهي وقد ولا وما ومن وفي وعلى فيه فيها منه منها به بها له لها لهم عليه عليها إليه إليها يا',
  // Turkish
  'acaba ama ancak artık aslında asla ayrıca az bana bazen bazı belki ben beni benim beri biraz birçok biri birkaç bir biz ' +
    'bize bizi bizim böyle bu buna bunda bundan bunlar bunu bunun burada çok çünkü da daha dahi de değil diğer diye dolayı ' +
    'eğer en fakat gibi göre hala hangi hatta hem henüz hep hepsi her herhangi herkes hiç hiçbir için ile ilgili ise işte ' +
    'kadar karşı kendi kendine ki kim kimse mi mu mü nasıl ne neden nedenle nerede niçin niye olan olarak oldu olduğu olmak ' +
    'olması olsa olur on ona ondan onlar onları onların onu onun orada oysa önce rağmen sadece sana sanki sen seni senin ' +
    'siz size sizi sizin sonra şey şimdi şöyle şu tüm üzere üzerinde var ve veya ya yani yerine yine yok zaten',
  // Spanish
  'a además ahora al algo alguien algún alguna algunas algunos allí ante antes aquel aquella aquellos aquí así aún aunque ' +
    'bajo bien cada casi como cómo con contra cual cuál cuales cualquier cuando cuándo cuanto de debe deben del demás desde ' +
    'después donde dónde dos durante e el él ella ellas ellos en entonces entre era eran eres es esa esas ese eso esos está ' +
    'están estar estas este esto estos estoy fue fueron ha había habían haber hace hacer hacia han has hasta hay he incluso ' +
    'la las le les lo los luego más me mediante menos mi mientras mis misma mismo mucha muchas mucho muchos muy nada nadie ' +
    'ni ningún ninguna no nos nosotros nuestra nuestro nunca o os otra otras otro otros para pero poco por porque pues ' +
    'puede pueden que qué quien quién quizá se sea según ser será si sí sido siempre sin sino sobre sois solamente solo ' +
    'sólo somos son soy su sus también tampoco tan tanto te tenemos tener tengo tiene tienen toda todas todavía todo todos ' +
    'tras tu tú tus un una unas uno unos usted ustedes vosotros y ya yo',
].join(' ');

const folded = once((): ReadonlySet<string> => new Set(COMMON_WORDS.split(' ').map(foldText)));

/** Whether a word, in any case and with or without its accents, is one of them. */
export const isCommonWord = (word: string): boolean => folded().has(foldText(word));
