import { type LocalizedText, localizedText } from '../../base/languages';

/** The article about the foundations, around its two tables. */
export const KNOWLEDGE_TEXTS = {
  lead: localizedText(
    'Zwölf Begriffe genügen, um fast jede Sammlung zu ordnen: Zettel, Termine, ein Buchregal oder ein Forschungsthema.',
    'Twelve concepts are enough to put almost any collection in order: notes, dates, a bookshelf or a research topic.',
    'Douze notions suffisent pour ordonner presque toute collection : notes, rendez-vous, bibliothèque ou sujet de recherche.',
    'اثنا عشر مفهومًا تكفي لترتيب أي مجموعة تقريبًا: قصاصات أو مواعيد أو رف كتب أو موضوع بحث.',
    'On iki kavram hemen her koleksiyonu düzenlemeye yeter: notlar, randevular, bir kitaplık ya da bir araştırma konusu.',
    'Doce conceptos bastan para ordenar casi cualquier colección: notas, citas, una estantería o un tema de investigación.',
  ),
  story: localizedText(
    'Worum es geht',
    'What it is about',
    'De quoi il s’agit',
    'عمّ يدور الأمر',
    'Konu ne',
    'De qué se trata',
  ),
  storyBody: localizedText(
    'Stell dir einen Tisch voller Papiere vor. Du legst zusammen, was zusammengehört, schreibst einen Namen darauf und merkst nach einer Woche, dass ein anderer Stapel besser gewesen wäre. Genau das beschreiben diese Begriffe: unterscheiden, verbinden, beobachten und neu ordnen.',
    'Imagine a table full of papers. You put together what belongs together, write a name on it and notice a week later that another pile would have been better. That is what these concepts describe: telling apart, connecting, observing and arranging anew.',
    'Imagine une table couverte de papiers. Tu réunis ce qui va ensemble, tu y écris un nom et, une semaine plus tard, tu vois qu’une autre pile aurait été meilleure. C’est ce que décrivent ces notions : distinguer, relier, observer et réordonner.',
    'تخيّل طاولة مليئة بالأوراق. تجمع ما يرتبط بعضه ببعض وتكتب عليه اسمًا، ثم تلاحظ بعد أسبوع أن كومة أخرى كانت أفضل. هذا ما تصفه هذه المفاهيم: التمييز والربط والملاحظة وإعادة الترتيب.',
    'Kâğıtlarla dolu bir masa düşün. Birbirine ait olanları bir araya koyar, üzerine bir ad yazar ve bir hafta sonra başka bir yığının daha iyi olacağını fark edersin. Bu kavramlar tam da bunu anlatır: ayırt etmek, bağlamak, gözlemek ve yeniden düzenlemek.',
    'Imagina una mesa llena de papeles. Juntas lo que va junto, le pones un nombre y a la semana notas que otro montón habría sido mejor. Eso describen estos conceptos: distinguir, unir, observar y volver a ordenar.',
  ),
  meta: localizedText(
    'Begriffe über Begriffe',
    'Concepts about concepts',
    'Des notions sur les notions',
    'مفاهيم عن المفاهيم',
    'Kavramlar üzerine kavramlar',
    'Conceptos sobre conceptos',
  ),
  metaBody: localizedText(
    'Ein Metamodell sagt nicht, was in deiner Ordnung stehen soll, sondern woraus Ordnungen überhaupt bestehen. Deshalb passt es zum Haushalt ebenso wie zur Bibliothek. In Korvo Ruv kannst du jedes Element an einen dieser Begriffe binden.',
    'A metamodel does not say what should be in your order, but what orders are made of at all. That is why it suits a household as well as a library. In Korvo Ruv you can tie every element to one of these concepts.',
    'Un métamodèle ne dit pas ce que ton ordre doit contenir, mais de quoi les ordres sont faits. Il convient donc au ménage comme à la bibliothèque. Dans Korvo Ruv, tu peux lier chaque élément à l’une de ces notions.',
    'النموذج الفوقي لا يقول ما يجب أن يحويه نظامك، بل ممَّ تتكوّن الأنظمة أصلًا. لذلك يناسب البيت كما يناسب المكتبة. وفي Korvo Ruv يمكنك ربط كل عنصر بأحد هذه المفاهيم.',
    'Üst model, düzeninde ne olması gerektiğini değil, düzenlerin neden oluştuğunu söyler. Bu yüzden eve de kütüphaneye de uyar. Korvo Ruv’da her öğeyi bu kavramlardan birine bağlayabilirsin.',
    'Un metamodelo no dice qué debe haber en tu orden, sino de qué están hechos los órdenes. Por eso sirve tanto para la casa como para la biblioteca. En Korvo Ruv puedes vincular cada elemento a uno de estos conceptos.',
  ),
  deep: localizedText(
    'Die zwölf Begriffe',
    'The twelve concepts',
    'Les douze notions',
    'المفاهيم الاثنا عشر',
    'On iki kavram',
    'Los doce conceptos',
  ),
  foundations: localizedText(
    'Worauf sie bauen',
    'What they build on',
    'Sur quoi elles reposent',
    'الأسس التي تقوم عليها',
    'Neye dayanıyorlar',
    'En qué se apoyan',
  ),
} satisfies Record<string, LocalizedText>;
