import type { PublishedBlock } from '../../../src/model/lines/published-line';

/** A block of a sample line. Files are paths in `public/` with the title that they get. */
interface SampleBlock extends Omit<PublishedBlock, 'id' | 'kind' | 'materialIds'> {
  kind?: 'symbol' | 'series' | 'text';
  files?: readonly SampleFile[];
}

export type SampleFile = readonly [path: string, title: string, description?: string];

/** A folder with its files, and with folders in it. */
export interface SampleFolder {
  title: string;
  files?: readonly SampleFile[];
  folders?: readonly SampleFolder[];
}

export interface SampleLine {
  author: string;
  title: string;
  cover: string;
  color?: string;
  font?: string;
  /** How many of the blocks each publication added; missing when all came at once. */
  publications?: readonly (readonly [blocks: number, summary: string])[];
  blocks: readonly SampleBlock[];
  folders?: readonly SampleFolder[];
  foldersTitle?: string;
}

const ASSETS = 'plexa/assets/';
const EDITORIAL = `${ASSETS}editorial/`;
const CATALOGUE = `${ASSETS}catalogue/`;
const STONES = `${ASSETS}rc1/stein/`;
const LEARNING = `${ASSETS}learning/`;
const EDITIONS = 'works/bib-editions/';

/** Oldest first. */
export const SAMPLE_LINES: readonly SampleLine[] = [
  {
    author: 'Bruno',
    title: 'Ein Regal, das nicht wackelt',
    cover: `${EDITORIAL}handwerk.jpg`,
    blocks: [
      {
        title: 'Drei Wände finden',
        text: 'Ein Regal wackelt selten, weil es schlecht gebaut ist. Es wackelt, weil der Boden schief ist.\nLeg eine Wasserwaage vor die Wand, bevor du etwas kaufst. Unter die tiefe Ecke kommt ein Stück Karton, so dick wie der Spalt.',
      },
      {
        title: 'Die Rückwand trägt',
        text: 'Viele lassen die dünne Platte hinten weg, weil man sie nicht sieht. Sie ist aber das Einzige, was aus vier Brettern ein steifes Rechteck macht.',
      },
    ],
  },
  {
    author: 'Hanna',
    title: 'Wolken lesen',
    cover: 'projects/zanto.webp',
    blocks: [
      {
        title: 'Schäfchen am Nachmittag',
        text: 'Kleine Haufen mit flachem Boden bleiben harmlos, solange sie breiter sind als hoch. Wachsen sie zu Türmen, regnet es am Abend.',
      },
      {
        title: 'Ein Schleier vor der Sonne',
        text: 'Hat die Sonne einen Ring, zieht in großer Höhe feuchte Luft heran. Oft, nicht immer, folgt innerhalb eines Tages Regen. Schreib zehnmal auf, was wirklich kam: Dann weißt du, wie gut der Ring bei dir Bescheid weiß.',
      },
    ],
  },
  {
    author: 'Pia',
    title: 'Suppe für zwölf',
    cover: `${CATALOGUE}category-gesellschaft.png`,
    blocks: [
      {
        title: 'Der Topf',
        text: 'Für zwölf Leute braucht es etwa fünf Liter. Wer nur einen Topf mit drei Litern hat, kocht die Suppe dicker und gießt am Tisch heißes Wasser dazu.',
      },
      {
        title: 'Die Reihenfolge',
        text: 'Zwiebeln, dann alles Harte, dann alles Weiche, zuletzt das Grüne. Salz erst am Schluss: Die Suppe wird noch kleiner und damit salziger.',
      },
      {
        title: 'Die Schüssel daneben',
        text: 'Chili, Käse und Sahne stehen auf dem Tisch und nicht im Topf. So essen alle zwölf dieselbe Suppe.',
      },
    ],
  },
  {
    author: 'Samir',
    title: 'شاي النعناع عند الجيران',
    cover: `${CATALOGUE}category-alltag.png`,
    font: 'serif',
    blocks: [
      {
        title: 'الكأس الأولى',
        text: 'طرقتُ الباب لأستعير مفكًّا، فخرجتُ بعد ساعتين وقد شربتُ ثلاث كؤوس. نسيتُ المفك على الطاولة.',
        align: 'left',
      },
      {
        title: 'كيف يُصنع',
        text: 'ملعقة شاي أخضر، وقبضة نعناع، وماء لم يغلِ تمامًا. يُصبّ من علوّ حتى تعلو الرغوة، ثم يُعاد أول كأس إلى الإبريق.',
        align: 'left',
      },
    ],
  },
  {
    author: 'Wanda',
    title: 'Der Weg zur Arbeit, zu Fuß',
    cover: `${EDITORIAL}mobilitaet.jpg`,
    blocks: [
      {
        title: 'Vierzig Minuten',
        text: 'Mit der Bahn sind es zweiundzwanzig, zu Fuß vierzig. Die achtzehn Minuten dazwischen sind das Billigste, was ich mir im Monat leiste.',
      },
      {
        title: 'Was man erst beim dritten Mal sieht',
        text: 'Eine Tür mit zwei Klinken. Ein Fahrrad, das seit dem Sommer steht. Ein Fenster, hinter dem um halb acht jemand Klarinette übt und an derselben Stelle hängen bleibt wie gestern.',
      },
    ],
  },
  {
    author: 'Otto',
    title: 'Sternbilder ohne Fernrohr',
    cover: `${STONES}stein-0011.webp`,
    color: '#18343b',
    blocks: [
      {
        title: 'Zwanzig Minuten warten',
        text: 'So lange brauchen die Augen, bis sie im Dunkeln gut sehen. Ein einziger Blick aufs Telefon, und es beginnt von vorn.',
        palette: 'ink',
      },
      {
        title: 'Vom Wagen zum Polarstern',
        text: 'Verlängere die hintere Kante des Wagens fünfmal. Der Stern dort ist nicht hell, aber er bleibt die ganze Nacht an seinem Platz.',
        palette: 'ink',
      },
    ],
  },
  {
    author: 'Nele',
    title: 'Briefe, die unter der Tür liegen',
    cover: `${EDITORIAL}buch.jpg`,
    font: 'serif',
    blocks: [
      {
        title: 'Der erste',
        text: '„Liebe Leute im dritten Stock, ich übe Trompete. Sagt mir, wann es euch am wenigsten stört.“ Es kamen vier Antworten, alle mit derselben Uhrzeit.',
      },
      {
        title: 'Zum Mitnehmen',
        text: 'Eine kurze Lektüre über das Teilen passt in eine Fahrt mit dem Bus.',
        files: [[`${EDITIONS}teilen-statt-halbieren.pdf`, 'Teilen statt halbieren']],
      },
    ],
  },
  {
    author: 'Rosa',
    title: 'Ein Balkon voller Kräuter',
    cover: `${CATALOGUE}category-natur.png`,
    blocks: [
      {
        title: 'Nach Durst sortieren',
        text: 'Rosmarin, Salbei und Thymian stehen trocken. Basilikum, Minze und Schnittlauch trinken jeden Tag. In einem gemeinsamen Kasten stirbt immer die eine Hälfte.',
        palette: 'moss',
      },
      {
        title: 'Ernten heißt schneiden',
        text: 'Wer Basilikum einzeln die Blätter zupft, behält einen Stängel. Schneide über einem Blattpaar, dann wachsen dort zwei neue Triebe.',
      },
    ],
  },
  {
    author: 'Kemal',
    title: 'Das Haus von gegenüber zeichnen',
    cover: `${EDITORIAL}architektur.jpg`,
    blocks: [
      {
        title: 'Zuerst die Lücken',
        text: 'Zeichne nicht die Fenster, sondern die Wand zwischen ihnen. Man irrt sich bei Formen, für die man kein Wort hat, viel seltener.',
      },
      {
        title: 'Eine Linie am Tag',
        text: 'Jeden Morgen kommt eine dazu, mehr nicht. Im Februar stand das Haus. Im März habe ich gemerkt, dass es gegenüber eine Dachluke gibt.',
      },
    ],
  },
  {
    author: 'Lotte',
    title: 'Mein Mikroskop vom Flohmarkt',
    cover: `${EDITORIAL}mikroskop.jpg`,
    blocks: [
      {
        title: 'Ein Tropfen aus der Vase',
        text: 'Nach drei Tagen schwimmt darin etwas, das aussieht wie ein Pantoffel. Es heißt auch so. Nach fünf Tagen sind es zu viele, um sie zu zählen.',
      },
      {
        title: 'Was ich gern früher gewusst hätte',
        text: 'Immer mit der kleinsten Vergrößerung beginnen, und den Tisch nach unten drehen, nie nach oben. Sonst knackt das Glas.',
      },
      {
        title: 'Geduld',
        text: 'Die meiste Zeit sieht man nichts. Dann fährt jemand vorbei.',
        kind: 'symbol',
        symbol: 'center',
      },
    ],
  },
  {
    author: 'Jasper',
    title: 'Mit dem Rad durch den Winter',
    cover: `${CATALOGUE}category-mobilitaet.png`,
    color: '#2b2018',
    font: 'mono',
    blocks: [
      {
        kind: 'symbol',
        symbol: 'element',
        title: 'Ein Rad, drei Grad',
        text: 'Kälte ist kein Problem. Nässe ist eines, und Dunkelheit das größte.',
        palette: 'ember',
      },
      {
        title: 'Licht',
        text: 'Hinten zwei Lampen, falls eine ausfällt. Blinken darf am Rad keine: Nur ein ruhiges Licht zeigt den anderen, wie weit du weg bist.',
        palette: 'ember',
        width: 80,
        align: 'left',
      },
      {
        title: 'Reifen',
        text: 'Ungefähr ein halbes Bar weniger als im Sommer. Auf Eis hilft auch das nicht: Dort wird geschoben.',
        palette: 'ink',
        width: 80,
        align: 'right',
        font: 'sans',
      },
      {
        title: 'Kette',
        text: 'Salz frisst sie in einer Woche. Ein Lappen an der Tür, zehn Sekunden nach jeder Fahrt, und sie hält bis April.',
        palette: 'moss',
        font: 'mono',
      },
      {
        title: 'Was mitfährt',
        text: 'Trockene Socken. Ein zweites Paar Handschuhe. Eine Tüte für den Sattel.',
        width: 60,
        font: 'serif',
      },
    ],
  },
  {
    author: 'Mila',
    title: 'Sauerteig, der nicht hetzt',
    cover: `${EDITORIAL}kunst.jpg`,
    publications: [
      [2, 'Der Ansatz'],
      [2, 'Das erste Brot'],
      [2, 'Was schiefging'],
    ],
    blocks: [
      {
        title: 'Tag eins bis fünf',
        text: 'Fünfzig Gramm Roggenmehl, fünfzig Gramm warmes Wasser, ein Glas. Jeden Tag dasselbe dazu. Am dritten Tag riecht es streng, am fünften nach Apfel.',
      },
      {
        kind: 'symbol',
        symbol: 'network',
        title: 'Wer da arbeitet',
        text: 'Hefen machen das Gas, Bakterien die Säure. Keiner von beiden wurde eingeladen: Sie saßen schon auf dem Korn.',
      },
      {
        title: 'Der Abend vorher',
        text: 'Abends angesetzt, morgens geformt, mittags gebacken. Wer zu Hause ist, arbeitet daran zusammen zwanzig Minuten.',
      },
      {
        title: 'Zum Lesen, während er geht',
        text: 'Wie viel Zeit ein Ding braucht, ist selten die Zeit, die wir daran arbeiten.',
        files: [[`${EDITIONS}feierabend-am-morgen.pdf`, 'Feierabend am Morgen', 'Eine kurze Lektüre']],
      },
      {
        title: 'Flach wie ein Teller',
        text: 'Zu warm gestellt, zu lang gewartet. Der Teig war müde. Geschmeckt hat er trotzdem, in Streifen geschnitten und geröstet.',
        palette: 'ember',
      },
      {
        kind: 'symbol',
        symbol: 'structure',
        title: 'Das Fenster',
        text: 'Zieh ein Stück Teig auseinander. Wird es so dünn, dass Licht hindurchscheint, hält es auch das Gas.',
      },
    ],
  },
  {
    author: 'Ferdi',
    title: 'Ein Fluss, zwölf Monate',
    cover: `${STONES}stein-0009.webp`,
    publications: [
      [3, 'Winter und Frühling'],
      [2, 'Sommer'],
      [1, 'Die Mappe mit allen Blättern'],
    ],
    blocks: [
      {
        title: 'Januar',
        text: 'Am Pegel stehen 112 Zentimeter. Das Ufer ist eine Kante aus Eis, und die Enten stehen darauf wie auf einem Bordstein.',
      },
      {
        kind: 'series',
        title: 'Fünf Blätter',
        text: 'Von der Quelle bis zur Mühle, in der Reihenfolge, in der das Wasser daran vorbeikommt.',
        files: [
          [`${LEARNING}forest.webp`, 'Wo er entspringt'],
          [`${LEARNING}meadow.webp`, 'Die Aue im Mai'],
          [`${LEARNING}pond.webp`, 'Der Altarm'],
          [`${STONES}stein-0009.webp`, 'Über die Steine'],
          ['projects/systems.webp', 'Die Mühle'],
        ],
      },
      {
        title: 'April',
        text: 'Das Wasser ist braun und doppelt so schnell. Es bringt einen Gartenstuhl und nimmt ihn am nächsten Tag wieder mit.',
        palette: 'moss',
      },
      {
        title: 'Juli',
        text: '41 Zentimeter. Die Steine, auf denen man hinüberkommt, lagen das ganze Jahr da. Man hat sie nur nicht gesehen.',
      },
      {
        kind: 'symbol',
        symbol: 'knowledge',
        title: 'Was ich gemessen habe',
        text: 'Zwischen dem höchsten und dem niedrigsten Stand lagen 137 Zentimeter und achtzehn Wochen.',
      },
      {
        title: 'Alle Blätter',
        text: 'Unten liegt die Mappe: nach Jahreszeit, und darin nach Monat.',
      },
    ],
    foldersTitle: 'Die Mappe',
    folders: [
      {
        title: 'Winter',
        folders: [
          {
            title: 'Januar',
            folders: [
              { title: 'Eis am Ufer', files: [[`${ASSETS}rc1/landscapes/atlas-1672.webp`, 'Das Wasser im Januar']] },
            ],
          },
        ],
      },
      {
        title: 'Sommer',
        files: [
          [`${STONES}stein-0009.webp`, 'Niedriger Stand'],
          [`${EDITIONS}sommer-im-boden.pdf`, 'Sommer im Boden', 'Eine kurze Lektüre'],
        ],
      },
    ],
  },
  {
    author: 'Greta',
    title: 'Vögel am Futterhaus',
    cover: `${EDITORIAL}natur.jpg`,
    color: '#dfe8d5',
    font: 'serif',
    publications: [
      [3, 'Die ersten Gäste'],
      [2, 'Wer wen verjagt'],
      [2, 'Eine Woche gezählt'],
    ],
    blocks: [
      {
        title: 'Halb acht, minus zwei',
        text: 'Die Kohlmeise kommt zuerst, nimmt einen Kern und frisst ihn nie am Haus. Sie trägt ihn in die Hecke. Wer nur das Futterhaus ansieht, sieht immer nur Ankunft und Abflug.',
      },
      {
        kind: 'symbol',
        symbol: 'center',
        title: 'Der Platz',
        text: 'Zwei Meter vom Busch entfernt: nah genug zur Flucht, zu weit für den Sprung einer Katze.',
        palette: 'moss',
      },
      {
        title: 'Was sie mögen',
        text: 'Sonnenblumenkerne für die Meisen, Haferflocken in Öl für das Rotkehlchen, einen halben Apfel am Boden für die Amsel. Brot für niemanden: Es quillt.',
      },
      {
        title: 'Die Rangfolge',
        text: 'Der Kleiber verjagt alle. Die Blaumeise wartet, bis er frisst, und holt sich hinter seinem Rücken den besten Kern.',
        align: 'left',
        width: 85,
      },
      {
        title: 'Der Specht',
        text: 'Er war einmal da, für vier Minuten. Seitdem steht der Stuhl am Fenster.',
        align: 'right',
        width: 70,
        font: 'sans',
      },
      {
        title: 'Sieben Tage, je eine Viertelstunde',
        text: 'Kohlmeise 61\nBlaumeise 38\nSpatz 27\nAmsel 9\nKleiber 6\nRotkehlchen 5\nSpecht 1\n\nZusammen 147 Besuche. Das sind nicht 147 Vögel: Dieselbe Meise kommt den ganzen Morgen.',
        font: 'mono',
        palette: 'ink',
      },
      {
        title: 'Putzen',
        text: 'Einmal in der Woche heißes Wasser und eine Bürste. Wo viele essen, stecken sich viele an.',
        palette: 'ember',
      },
    ],
  },
];
