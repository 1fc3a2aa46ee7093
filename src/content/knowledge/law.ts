import type { LocalizedText } from '../../base/languages';
import { LAW_PORTAL_ORIGIN, lawSectionUrl } from '../settings';
import type { KnowledgeEntry } from './entry';

const PORTAL = `${LAW_PORTAL_ORIGIN}/`;
const ORIGIN = 'federal-law';

const domain = (id: string, title: LocalizedText, children: readonly string[]): KnowledgeEntry => ({
  id,
  kind: 'domain',
  title,
  children,
});

const code = (id: string, title: LocalizedText, norms: readonly KnowledgeEntry[]): readonly KnowledgeEntry[] => [
  { id, kind: 'code', title, url: `${PORTAL}${id}/`, origin: ORIGIN, children: norms.map((norm) => norm.id) },
  ...norms,
];

/** Creates entries for the sections of one code. `short` is its usual abbreviation. */
const sectionsOf =
  (book: string, short: string) =>
  (section: number, name: string, says: LocalizedText): KnowledgeEntry => ({
    id: `${book}-${section}`,
    kind: 'norm',
    title: `§ ${section} ${short} · ${name}`,
    url: lawSectionUrl(book, section),
    origin: ORIGIN,
    function: says,
  });

const bgb = sectionsOf('bgb', 'BGB');
const zpo = sectionsOf('zpo', 'ZPO');
const stgb = sectionsOf('stgb', 'StGB');
const stpo = sectionsOf('stpo', 'StPO');
const vwvfg = sectionsOf('vwvfg', 'VwVfG');
const vwgo = sectionsOf('vwgo', 'VwGO');

/** The constitution counts articles. */
const gg = (article: number, name: string, says: LocalizedText): KnowledgeEntry => ({
  id: `gg-${article}`,
  kind: 'norm',
  title: `Art. ${article} GG · ${name}`,
  url: `${PORTAL}gg/art_${article}.html`,
  origin: ORIGIN,
  function: says,
});

export const LAW_ENTRIES: readonly KnowledgeEntry[] = [
  { id: ORIGIN, kind: 'origin', title: 'Gesetze im Internet', url: PORTAL },

  domain(
    'civil',
    ['Zivilrecht', 'Civil law', 'Droit civil', 'القانون المدني', 'Medeni hukuk', 'Derecho civil'],
    ['bgb', 'zpo'],
  ),
  ...code(
    'bgb',
    [
      'Bürgerliches Gesetzbuch',
      'German Civil Code',
      'Code civil allemand',
      'القانون المدني الألماني',
      'Alman Medeni Kanunu',
      'Código Civil alemán',
    ],
    [
      {
        ...bgb(433, 'Vertragstypische Pflichten beim Kaufvertrag', [
          'Wer verkauft, schuldet die Sache und das Eigentum daran, ohne Mängel. Wer kauft, schuldet den Preis und die Abnahme.',
          'The seller owes the thing and its ownership, free of defects. The buyer owes the price and must take delivery.',
          'Le vendeur doit remettre la chose sans défaut et en transférer la propriété. L’acheteur doit payer le prix et prendre livraison.',
          'على البائع تسليم الشيء ونقل ملكيته خاليًا من العيوب، وعلى المشتري دفع الثمن واستلام الشيء.',
          'Satıcı malı ayıpsız teslim eder ve mülkiyetini devreder. Alıcı bedeli öder ve malı teslim alır.',
          'Quien vende debe entregar la cosa sin defectos y transmitir su propiedad. Quien compra debe pagar el precio y recibirla.',
        ]),
        legacyId: 'recht-bgb-433',
      },
      bgb(929, 'Einigung und Übergabe', [
        'Eigentum an einer beweglichen Sache geht über, wenn beide Seiten sich darüber einig sind und die Sache übergeben wird.',
        'A movable thing changes its owner when both sides agree on it and the thing is handed over.',
        'Un bien meuble change de propriétaire lorsque les deux parties en conviennent et que le bien est remis.',
        'تنتقل ملكية الشيء المنقول عندما يتفق الطرفان على ذلك ويُسلَّم الشيء.',
        'Taşınır bir malın sahibi, iki taraf anlaştığında ve mal teslim edildiğinde değişir.',
        'Un bien mueble cambia de dueño cuando ambas partes lo acuerdan y el bien se entrega.',
      ]),
      bgb(271, 'Leistungszeit', [
        'Ist kein Zeitpunkt bestimmt, kann die Leistung sofort verlangt und sofort erbracht werden.',
        'If no time has been set, performance can be demanded and given at once.',
        'Si aucun délai n’est fixé, la prestation peut être exigée et fournie immédiatement.',
        'إذا لم يُحدَّد وقت، جاز طلب الأداء والقيام به فورًا.',
        'Bir zaman belirlenmemişse edim hemen istenebilir ve hemen yerine getirilebilir.',
        'Si no se ha fijado un momento, la prestación puede exigirse y cumplirse de inmediato.',
      ]),
      bgb(320, 'Einrede des nicht erfüllten Vertrags', [
        'Wer nicht zuerst leisten muss, darf die eigene Leistung zurückhalten, bis die andere Seite leistet.',
        'Whoever need not perform first may hold back until the other side performs.',
        'Celui qui n’est pas tenu de s’exécuter en premier peut attendre que l’autre partie s’exécute.',
        'من لا يلزمه البدء بالأداء يجوز له الامتناع حتى يؤدي الطرف الآخر ما عليه.',
        'Önce ifa etmek zorunda olmayan taraf, karşı taraf ifa edene kadar kendi edimini bekletebilir.',
        'Quien no está obligado a cumplir primero puede esperar hasta que la otra parte cumpla.',
      ]),
      bgb(286, 'Verzug des Schuldners', [
        'Wer trotz Fälligkeit und Mahnung nicht leistet, kommt in Verzug. In manchen Fällen braucht es keine Mahnung.',
        'Whoever does not perform when due and after a reminder is in default. In some cases no reminder is needed.',
        'Celui qui ne s’exécute pas à l’échéance malgré un rappel est en demeure. Parfois, aucun rappel n’est nécessaire.',
        'من لا يؤدي ما حلّ أجله رغم الإنذار يُعد متأخرًا، وفي بعض الحالات لا حاجة إلى إنذار.',
        'Vadesi gelen borcunu ihtara rağmen ifa etmeyen temerrüde düşer. Bazı durumlarda ihtar gerekmez.',
        'Quien no cumple al vencimiento pese a un requerimiento incurre en mora. En algunos casos no hace falta requerimiento.',
      ]),
      bgb(362, 'Erlöschen durch Leistung', [
        'Eine Schuld endet, wenn das Geschuldete geleistet ist.',
        'A debt ends when the creditor has received what was owed.',
        'Une dette s’éteint lorsque le créancier a reçu ce qui lui était dû.',
        'ينقضي الدين عندما يتسلم الدائن ما يستحقه.',
        'Borç, alacaklı kendisine borçlanılanı aldığında sona erer.',
        'Una deuda termina cuando el acreedor ha recibido lo que se le debía.',
      ]),
    ],
  ),
  ...code(
    'zpo',
    [
      'Zivilprozessordnung',
      'German Code of Civil Procedure',
      'Code de procédure civile allemand',
      'قانون الإجراءات المدنية الألماني',
      'Alman Medeni Usul Kanunu',
      'Ley de Enjuiciamiento Civil alemana',
    ],
    [
      zpo(253, 'Klageschrift', [
        'Eine Klage beginnt mit einem Schriftsatz. Er nennt die Parteien, das Gericht, den Grund und was verlangt wird.',
        'An action begins with a written statement that names the parties, the court, the grounds and what is claimed.',
        'Une action commence par un acte écrit qui indique les parties, le tribunal, le motif et la demande.',
        'تبدأ الدعوى بصحيفة تذكر الأطراف والمحكمة والسبب والطلب.',
        'Dava; tarafları, mahkemeyi, sebebi ve talebi belirten bir dilekçeyle başlar.',
        'Una demanda comienza con un escrito que indica las partes, el tribunal, el motivo y lo que se pide.',
      ]),
    ],
  ),

  domain(
    'criminal',
    ['Strafrecht', 'Criminal law', 'Droit pénal', 'القانون الجنائي', 'Ceza hukuku', 'Derecho penal'],
    ['stgb', 'stpo'],
  ),
  ...code(
    'stgb',
    [
      'Strafgesetzbuch',
      'German Criminal Code',
      'Code pénal allemand',
      'قانون العقوبات الألماني',
      'Alman Ceza Kanunu',
      'Código Penal alemán',
    ],
    [
      stgb(15, 'Vorsätzliches und fahrlässiges Handeln', [
        'Bestraft wird nur, wer mit Vorsatz handelt, es sei denn, das Gesetz bedroht auch Fahrlässigkeit mit Strafe.',
        'Only intentional acts are punished, unless the law also makes negligence punishable.',
        'Seuls les actes intentionnels sont punis, sauf si la loi punit aussi la négligence.',
        'لا يُعاقَب إلا من تعمّد الفعل، ما لم ينص القانون على معاقبة الإهمال أيضًا.',
        'Yalnızca kasıtlı davranış cezalandırılır; meğerki kanun taksiri de cezalandırsın.',
        'Solo se castigan los actos intencionados, salvo que la ley castigue también la imprudencia.',
      ]),
      stgb(32, 'Notwehr', [
        'Wer einen rechtswidrigen Angriff abwehrt, der gerade geschieht, und nur tut, was dafür nötig ist, handelt nicht rechtswidrig.',
        'Whoever fends off an unlawful attack that is under way, and does only what is necessary, does not act unlawfully.',
        'Celui qui repousse une attaque illicite en cours, en ne faisant que le nécessaire, n’agit pas illégalement.',
        'من يدفع اعتداءً حالًّا غير مشروع ولا يتجاوز ما يلزم لذلك لا يُعد فعله غير مشروع.',
        'O anda süren haksız bir saldırıyı yalnızca gereken ölçüde savuşturan kişi hukuka aykırı davranmış olmaz.',
        'Quien repele una agresión ilícita en curso y hace solo lo necesario no actúa de forma ilícita.',
      ]),
      stgb(242, 'Diebstahl', [
        'Wer anderen eine bewegliche Sache wegnimmt, um sie zu Unrecht zu behalten oder weiterzugeben, begeht einen Diebstahl.',
        'Whoever takes a movable thing from others in order to keep it or pass it on unlawfully commits theft.',
        'Celui qui prend à autrui un bien meuble pour le garder ou le remettre à un tiers sans droit commet un vol.',
        'من يأخذ من غيره شيئًا منقولًا ليحتفظ به أو يعطيه لآخر بغير حق يرتكب سرقة.',
        'Başkasının taşınır malını haksız yere kendinde tutmak ya da bir başkasına vermek için alan kişi hırsızlık yapmış olur.',
        'Quien quita a otro un bien mueble para quedárselo o cederlo sin derecho comete un hurto.',
      ]),
      stgb(263, 'Betrug', [
        'Wer andere täuscht, damit sie ihr Vermögen schädigen und jemand daraus zu Unrecht Gewinn zieht, begeht einen Betrug.',
        'Whoever deceives others so that they harm their own assets and someone profits unlawfully commits fraud.',
        'Celui qui trompe autrui pour l’amener à léser son propre patrimoine au profit illicite d’une personne commet une escroquerie.',
        'من يخدع غيره فيضرّ بماله ليجني شخص من ذلك ربحًا غير مشروع يرتكب احتيالًا.',
        'Başkasını aldatarak malvarlığına zarar verdiren ve böylece haksız kazanç sağlayan kişi dolandırıcılık yapmış olur.',
        'Quien engaña a otro para que perjudique su propio patrimonio y alguien gane con ello sin derecho comete una estafa.',
      ]),
    ],
  ),
  ...code(
    'stpo',
    [
      'Strafprozessordnung',
      'German Code of Criminal Procedure',
      'Code de procédure pénale allemand',
      'قانون الإجراءات الجنائية الألماني',
      'Alman Ceza Muhakemesi Kanunu',
      'Ley de Enjuiciamiento Criminal alemana',
    ],
    [
      stpo(170, 'Entscheidung über eine Anklageerhebung', [
        'Am Ende der Ermittlungen erhebt die Staatsanwaltschaft Anklage oder stellt das Verfahren ein.',
        'At the end of the investigation the public prosecutor brings charges or closes the case.',
        'À la fin de l’enquête, le ministère public engage des poursuites ou classe l’affaire.',
        'في نهاية التحقيق ترفع النيابة العامة الدعوى أو تحفظ القضية.',
        'Soruşturmanın sonunda savcılık dava açar ya da dosyayı kapatır.',
        'Al terminar la investigación, la fiscalía presenta la acusación o archiva el caso.',
      ]),
    ],
  ),

  domain(
    'public-law',
    ['Öffentliches Recht', 'Public law', 'Droit public', 'القانون العام', 'Kamu hukuku', 'Derecho público'],
    ['gg', 'vwvfg', 'vwgo'],
  ),
  ...code(
    'gg',
    [
      'Grundgesetz',
      'Basic Law of Germany',
      'Loi fondamentale allemande',
      'القانون الأساسي الألماني',
      'Alman Anayasası',
      'Ley Fundamental de Alemania',
    ],
    [
      gg(1, 'Menschenwürde', [
        'Alles, was der Staat tut, muss die Würde jedes Menschen achten und schützen.',
        'Whatever the state does must respect and protect the dignity of every person.',
        'Toute action de l’État doit respecter et protéger la dignité de chaque personne.',
        'كل ما تفعله الدولة يجب أن يحترم كرامة كل إنسان ويحميها.',
        'Devletin yaptığı her şey, her insanın onuruna saygı göstermeli ve onu korumalıdır.',
        'Todo lo que hace el Estado debe respetar y proteger la dignidad de cada persona.',
      ]),
      gg(2, 'Freiheit der Person', [
        'Jeder Mensch darf sein Leben selbst gestalten, solange er die Rechte anderer achtet.',
        'Everyone may shape their own life as long as they respect the rights of others.',
        'Chacun peut mener sa vie comme il l’entend, tant qu’il respecte les droits d’autrui.',
        'لكل إنسان أن يشكّل حياته بنفسه ما دام يحترم حقوق الآخرين.',
        'Herkes, başkalarının haklarına saygı gösterdiği sürece hayatını kendi biçimlendirebilir.',
        'Cada persona puede dar forma a su vida mientras respete los derechos de los demás.',
      ]),
      gg(3, 'Gleichheit vor dem Gesetz', [
        'Das Gesetz gilt für alle gleich. Niemand darf wegen Geschlecht, Herkunft, Glauben oder Behinderung benachteiligt werden.',
        'The law is the same for all. Nobody may be disadvantaged because of sex, origin, faith or disability.',
        'La loi est la même pour tous. Nul ne peut être désavantagé en raison du sexe, de l’origine, de la foi ou d’un handicap.',
        'القانون واحد للجميع، ولا يجوز الإضرار بأحد بسبب الجنس أو الأصل أو العقيدة أو الإعاقة.',
        'Kanun herkes için aynıdır. Kimse cinsiyeti, kökeni, inancı ya da engelliliği yüzünden dezavantajlı duruma düşürülemez.',
        'La ley es igual para todos. Nadie puede ser perjudicado por su sexo, origen, fe o discapacidad.',
      ]),
      gg(5, 'Meinungsfreiheit', [
        'Jeder darf sagen und schreiben, was er denkt, und sich frei informieren. Gesetze zum Schutz anderer setzen Grenzen.',
        'Everyone may say and write what they think and inform themselves freely. Laws that protect others set limits.',
        'Chacun peut dire et écrire ce qu’il pense et s’informer librement. Les lois qui protègent autrui fixent des limites.',
        'لكل شخص أن يقول ويكتب ما يراه وأن يطّلع بحرية، وتضع القوانين التي تحمي الآخرين حدودًا لذلك.',
        'Herkes düşündüğünü söyleyip yazabilir ve özgürce bilgi edinebilir. Başkalarını koruyan kanunlar sınır çizer.',
        'Cada uno puede decir y escribir lo que piensa e informarse libremente. Las leyes que protegen a otros ponen límites.',
      ]),
      gg(14, 'Eigentum', [
        'Eigentum ist geschützt und verpflichtet. Enteignet wird nur zum Wohl aller und gegen Entschädigung.',
        'Property is protected and carries duties. It is taken only for the good of all and against compensation.',
        'La propriété est protégée et oblige. On n’exproprie que pour le bien de tous et contre indemnité.',
        'الملكية مصونة وتترتب عليها واجبات، ولا تُنزع إلا للصالح العام ومقابل تعويض.',
        'Mülkiyet korunur ve yükümlülük getirir. Kamulaştırma yalnızca herkesin yararına ve tazminat karşılığında yapılır.',
        'La propiedad está protegida y obliga. Solo se expropia por el bien de todos y con indemnización.',
      ]),
    ],
  ),
  ...code(
    'vwvfg',
    [
      'Verwaltungsverfahrensgesetz',
      'German Administrative Procedure Act',
      'Loi allemande sur la procédure administrative',
      'قانون الإجراءات الإدارية الألماني',
      'Alman İdari Usul Kanunu',
      'Ley alemana de Procedimiento Administrativo',
    ],
    [
      vwvfg(28, 'Anhörung Beteiligter', [
        'Bevor eine Behörde in Rechte eingreift, gibt sie den Beteiligten in der Regel Gelegenheit, sich zu äußern.',
        'Before an authority interferes with rights, it normally gives those concerned a chance to comment.',
        'Avant de porter atteinte à des droits, l’administration permet en général aux intéressés de s’exprimer.',
        'قبل أن تمسّ جهة إدارية حقوقًا، تمنح أصحاب الشأن عادةً فرصة لإبداء رأيهم.',
        'Bir idare haklara müdahale etmeden önce kural olarak ilgililere görüş bildirme fırsatı verir.',
        'Antes de afectar a derechos, la administración da por regla general a los interesados la ocasión de pronunciarse.',
      ]),
      vwvfg(35, 'Begriff des Verwaltungsaktes', [
        'Ein Verwaltungsakt ist eine Entscheidung, mit der eine Behörde einen Einzelfall nach außen verbindlich regelt.',
        'An administrative act is a decision by which an authority settles an individual case with binding effect.',
        'Un acte administratif est une décision par laquelle une autorité règle un cas particulier de façon contraignante.',
        'القرار الإداري هو ما تحسم به جهة إدارية حالة فردية على نحو ملزم.',
        'İdari işlem, bir idarenin tek bir durumu bağlayıcı biçimde düzenlediği karardır.',
        'Un acto administrativo es una decisión con la que una autoridad regula un caso concreto de forma vinculante.',
      ]),
    ],
  ),
  ...code(
    'vwgo',
    [
      'Verwaltungsgerichtsordnung',
      'German Code of Administrative Court Procedure',
      'Code allemand de la juridiction administrative',
      'قانون المحاكم الإدارية الألماني',
      'Alman İdari Yargılama Usulü Kanunu',
      'Ley alemana de la Jurisdicción Contencioso-Administrativa',
    ],
    [
      vwgo(42, 'Anfechtungs- und Verpflichtungsklage', [
        'Mit einer Klage kann man einen Verwaltungsakt aufheben lassen oder einen verlangen, der abgelehnt wurde.',
        'An action can have an administrative act set aside, or demand one that was refused.',
        'Un recours permet de faire annuler un acte administratif ou d’en exiger un qui a été refusé.',
        'يمكن بالدعوى طلب إلغاء قرار إداري أو إصدار قرار رُفض.',
        'Dava yoluyla bir idari işlemin iptali ya da reddedilmiş bir işlemin yapılması istenebilir.',
        'Con una demanda se puede pedir que se anule un acto administrativo o que se dicte uno denegado.',
      ]),
    ],
  ),
];
