/*
 * Holds the catalogue of the workshop's public tools and derives two lookups from it. The groups
 * are the single hand-written source. At load, each group's keys become ids with the prefix
 * "public-", paired with the group's category. That one list of pairs then serves both as a table
 * from category to ids and as a test for whether an id belongs to the catalogue. Because both read
 * the same pairs, a tool added to a group appears in the table and passes the test without another
 * edit.
 */
import type { FunctionalCategory } from '../categories/functional-categories';

/** The forms of the measuring workbench. */
export type MeasuringAction = 'flow' | 'tolerance' | 'scenario' | 'distribution' | 'feedback';

/** The built-in tools of the workshop. */
export type PublicToolAction = MeasuringAction | 'drift' | 'language' | 'meanings' | 'material' | 'supply' | 'dopus';

/**
 * One card of the catalogue, either a guide that is complete in its text or the entry to a
 * built-in tool. The presence of `action` alone tells the two apart, so code that opens a tool has
 * to handle undefined first. Key and action are separate names and can't be derived from each
 * other: 'water' opens 'flow', and 'word-time' opens 'feedback'.
 */
export interface PublicTool {
  /** The id without "public-". */
  key: string;
  /**
   * Other texts may refer to a title by its wording. The guide 'art-process' speaks of the
   * "Werkpass", which is the title of 'dopus', so renaming that tool means changing the guide as
   * well.
   */
  title: string;
  /** Its sign, by which it's found again among the others. */
  motif: string;
  /**
   * The voice follows the kind of entry. With an action, the text says in the third person what
   * the tool does ("Rechnet aus …"); without one, it is itself the advice and speaks to the reader
   * or about the subject. Some texts also state limits, such as up to twelve groups for
   * 'distribution', and nothing here ties those numbers to the tool, so a changed limit has to be
   * carried over by hand.
   */
  body: string;
  /** The built-in tool that it opens. Entries without one are short guides. */
  action?: PublicToolAction;
}

/**
 * Ties a list of tools to exactly one category. The category becomes the key of the derived table,
 * which is why a tool has no category field of its own: moving it to another group is enough to
 * change where it is suggested, and its id stays the same because the id is built from the key
 * alone.
 */
interface PublicToolGroup {
  /** The category that suggests these tools at first. */
  category: FunctionalCategory;
  /**
   * A plain string that the compiler doesn't check against any list, so a typing error here goes
   * unnoticed by the types. It can't be computed from the category either: 'time' goes with
   * 'kalender' and 'projects' with 'vorlagen', while in the group 'websites' the two happen to be
   * equal.
   */
  topic: string;
  /**
   * The order written here is the order of the ids in the derived table, since mapping keeps it.
   * `readonly` blocks changes at compile time, which matters because the ids are computed once and
   * wouldn't follow a later change to this list.
   */
  tools: readonly PublicTool[];
}

/**
 * Two rules hold here that the types don't enforce. A category appears in one group only, because
 * a second group with the same category would replace the first in the derived table. A key is
 * unique across all groups, not just within its own, because the id contains no category and two
 * equal keys would give the same id. At present each built-in action is also opened by exactly one
 * entry, so removing such an entry leaves its tool without a card in this catalogue.
 */
export const PUBLIC_TOOL_GROUPS: readonly PublicToolGroup[] = [
  {
    category: 'time',
    topic: 'kalender',
    tools: [
      {
        key: 'calendar-guide',
        title: 'Einen Termin setzen',
        motif: 'appointment',
        body: 'Zieh ein Element auf die Uhr und lass es bei der Stunde los, zu der es gehört. Danach steht es in der Agenda und auf der Zeitlinie. Wiederholt es sich, trägst du das nur einmal ein.',
      },
    ],
  },
  {
    category: 'projects',
    topic: 'vorlagen',
    tools: [
      {
        key: 'project-plan',
        title: 'Ein Projekt beginnen',
        motif: 'goal',
        body: 'Schreib zuerst auf, woran du merken wirst, dass es fertig ist. Nenne dann drei Zwischenstände und zu jedem die nächste Aufgabe. Mehr Plan braucht der erste Tag nicht.',
      },
    ],
  },
  {
    category: 'sustainability',
    topic: 'nachhaltigkeit',
    tools: [
      {
        key: 'element-e',
        title: 'Element E · Erhalten',
        motif: 'repeat',
        body: 'Drei Fragen, bevor ein Ding geht: Was kann es noch? Wer kann es brauchen? Was fehlt ihm dafür? Erst wenn auf keine eine Antwort kommt, ist es Abfall.',
      },
      {
        key: 'supply',
        title: 'Versorgung vergleichen',
        motif: 'compare',
        body: 'Stellt zwei Versorgungen nebeneinander, die bestehende und eine regionale: Menge, Fehlbedarf, Transport, Energie und Wasser.',
        action: 'supply',
      },
      {
        key: 'material-pass',
        title: 'Materialpass',
        motif: 'package',
        body: 'Beschreibt, was ein Ding tut, woraus es besteht und wie es weiterleben kann. Auf Wunsch mit einer Bilanz der Mengen.',
        action: 'material',
      },
      {
        key: 'water',
        title: 'Wasserstand berechnen',
        motif: 'paint',
        body: 'Rechnet aus Anfangsbestand, Zufluss, Abfluss und Verlust, wie viel übrig bleibt, in der Regentonne wie im Speichersee.',
        action: 'flow',
      },
      {
        key: 'energy',
        title: 'Energie in zwei Szenarien',
        motif: 'trigger',
        body: 'Vergleicht zwei Szenarien in bis zu zwölf Größen, jede an dem Bezugswert, den du ihr gibst.',
        action: 'scenario',
      },
    ],
  },
  {
    category: 'language',
    topic: 'sprache',
    tools: [
      {
        key: 'lexical-senses',
        title: 'Sprachvergleich',
        motif: 'globe',
        body: 'Stellt Bedeutungen aus zwei Sprachen nebeneinander und hält fest, welche einander entsprechen.',
        action: 'language',
      },
      {
        key: 'word-element',
        title: 'Ein Wort als Element',
        motif: 'text',
        body: 'Ein Wort wird zum Element, sobald du sagst, was du damit meinst. Schreib die Bedeutung dazu, die hier gilt, und woher sie stammt. Dann ist es auch in einem Jahr noch dasselbe Wort.',
      },
      {
        key: 'word-relation',
        title: 'Wörter verbinden',
        motif: 'relation',
        body: 'Zieh eine Linie zwischen zwei Wörtern und gib ihr einen Namen: gehört zu, widerspricht, folgt aus. Fällt dir keiner ein, haben die beiden vielleicht nichts miteinander zu tun.',
      },
      {
        key: 'word-effect',
        title: 'Was ein Wort bewirkt',
        motif: 'effect',
        body: 'Sag einen Satz einmal mit dem Wort und einmal ohne. Verhält sich dein Gegenüber anders, dann wirkt es. Klingt der Satz nur anders, ist es Schmuck.',
      },
      {
        key: 'word-time',
        title: 'Zwei Zeitpunkte vergleichen',
        motif: 'history',
        body: 'Vergleicht zwei Messungen von verschiedenen Tagen mit einem Bezugswert und sagt, ob der Abstand kleiner geworden ist.',
        action: 'feedback',
      },
      {
        key: 'word-order',
        title: 'Wörter ordnen',
        motif: 'list',
        body: 'Leg Wörter, die du oft verwechselst, nebeneinander und sortiere sie nach einer einzigen Frage, etwa: Wie sicher bin ich mir? Die Reihenfolge zeigt Unterschiede, die in keiner Definition stehen.',
      },
      {
        key: 'word-reference',
        title: 'Worauf ein Wort zeigt',
        motif: 'split',
        body: 'Zeigt an Bank und Ordnung, wie sich die Bedeutungen eines Wortes in einer anderen Sprache auf mehrere Wörter verteilen.',
        action: 'meanings',
      },
      {
        key: 'word-boundary',
        title: 'Grenzwerte prüfen',
        motif: 'boundary',
        body: 'Prüft, ob ein Wert zwischen zwei Grenzen liegt, und misst, wie weit er sie verfehlt.',
        action: 'tolerance',
      },
      {
        key: 'word-balance',
        title: 'Verteilung berechnen',
        motif: 'balance',
        body: 'Zeigt, wie sich eine Menge auf bis zu zwölf Gruppen verteilt: als Anteil am Ganzen und gemessen an der Größe jeder Gruppe.',
        action: 'distribution',
      },
      {
        key: 'word-drift',
        title: 'Drift berechnen',
        motif: 'drift',
        body: 'Misst, wie weit ein Wert von seinem Bezugswert entfernt ist und wie schnell sich das ändert.',
        action: 'drift',
      },
    ],
  },
  {
    category: 'art',
    topic: 'kunst',
    tools: [
      {
        key: 'dopus',
        title: 'Werkpass',
        motif: 'post',
        body: 'Hält fest, was zu einem Kunstwerk gehört: Angaben, Schritte der Entstehung und den Fingerabdruck seiner Datei. Lässt sich als PDF drucken.',
        action: 'dopus',
      },
      {
        key: 'art-process',
        title: 'Die Entstehung festhalten',
        motif: 'camera',
        body: 'Fotografiere ein Werk, bevor du weitermachst, nicht erst am Ende. Zu jedem Bild genügt ein Satz: was neu ist und warum. Daraus werden die Schritte im Werkpass.',
      },
      {
        key: 'art-evidence',
        title: 'Die Herkunft belegen',
        motif: 'transaction',
        body: 'Bewahre auf, was nur du haben kannst: Skizzen, Rohdateien, die Rechnung für das Material. Ein Beleg zählt mehr, wenn sein Datum von jemand anderem stammt.',
      },
      {
        key: 'art-use',
        title: 'Die Nutzung klären',
        motif: 'share',
        body: 'Wer darf das Werk zeigen, drucken, verändern? Schreib es auf, bevor jemand fragt, und nenne eine Adresse für alles Übrige. Eine Lizenz mit Namen erspart beiden Seiten Briefe.',
      },
    ],
  },
  {
    category: 'websites',
    topic: 'websites',
    tools: [
      {
        key: 'source-card',
        title: 'Eine Quelle festhalten',
        motif: 'link',
        body: 'Vier Angaben machen aus einer Webseite eine Quelle: wer sie schreibt, von wann sie ist, wann du sie gelesen hast und welcher Satz dir wichtig war. Zieht die Seite um, hilft der Link allein nicht mehr.',
      },
    ],
  },
];

/**
 * Runs once when the module loads. The group 'time' becomes ['time', ['public-calendar-guide']],
 * and 'sustainability' gives a pair with five ids, from 'public-element-e' to 'public-energy'. `as
 * const` keeps each result a pair of category and ids; without it the type would be an array
 * mixing both, and the two uses below would lose their exact types. The prefix belongs here only,
 * so a key that already carried it would end up with it twice.
 */
const idsByCategory = PUBLIC_TOOL_GROUPS.map(
  ({ category, tools }) => [category, tools.map(({ key }) => `public-${key}`)] as const,
);

/**
 * The table is partial because only categories with a group get an entry. Looking up any other
 * gives undefined rather than an empty list, so a caller needs a fallback before looping over the
 * result. Object.fromEntries lets the last pair win when a key repeats, which would silently drop
 * the ids of an earlier group with the same category.
 */
export const PUBLIC_TOOLS_BY_CATEGORY: Readonly<Partial<Record<FunctionalCategory, readonly string[]>>> =
  Object.fromEntries(idsByCategory);

/**
 * Compares the whole id, prefix included, against the ids of each group and stops at the first
 * match. 'public-water' gives true; 'water' gives false, and so does an id that has the prefix but
 * no entry, such as 'public-' alone. Testing for the prefix instead would accept those unknown
 * ids. The scan covers a short list, so it gets by without a set.
 */
export const isPublicToolEntry = (id: string): boolean => idsByCategory.some(([, ids]) => ids.includes(id));
