import type { BoardDocument } from '../../model/board/types';
import { elementEntry } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import type { ChangeName } from './changes/all';
import { elementDifferences, storyOf } from './difference';
import { none } from './laws';

const DAYS = ['start', 'end', 'moment'];
/** A day without an hour has no reminder. */
const DATES = [...DAYS, 'reminderEnabled', 'orderTable'];
const DONE = [
  'status',
  'beforeDone',
  'completedAt',
  'completionCount',
  'lastCompletedAt',
  'waiting',
  'reminderEnabled',
];
/** A bill is settled as a whole. */
const SETTLED = ['finance', ...['finance', 'createdAt', 'updatedAt', ...DONE].map((field) => `bill.${field}`)];
/** What repeats is open again, at its next date. */
const TICK = [...DONE, ...DAYS, 'orderTable', 'skippedClock', ...SETTLED];
/**
 * An order is called as its card, what was recognised in a bill as its file, and both cards of a folder of the reading desk
 * have one name.
 */
const NAME = [
  'text',
  'elementPresentation.name',
  'autoNamed',
  'ruvEvidence',
  'inside.title',
  'inside.text',
  'inside.updatedAt',
  'bill.text',
];
/** A word and a concept keep their own text. What people write about them stands beside it. */
const TEXT = ['body', 'personalNotes'];
/** Where it came from goes with its address. */
const ADDRESS = ['url', 'element.sourceURI', 'element.originSource'];
/** Whether the lists show it. */
const LISTED = ['archived', 'collectionState'];
const NEW = ['new', 'about.order'];
const FILE = ['about.assets'];
/** All other tiles keep their cells. */
const EVERYWHERE = ['', 'twin.', 'inside.', 'member.', 'part.', 'bill.', 'other.'];
const PLACE = ['board', 'x', 'y', 'reactiveCell', 'group', 'createdAt'];
/** What others say about it follows, and the other cards of an order go with it. */
const MOVED = ['about', 'other.extensions', ...PLACE, ...PLACE.map((field) => `twin.${field}`)];
/** What lies in it alone goes too, or moves. What lay in a folder returns to its table or desk. */
const GONE = [
  'about',
  'gone',
  'inside.gone',
  'bill.gone',
  'other.conditions',
  'other.extensions',
  'other.books',
  'member.filed',
  'member.orderPlacements',
];

/** An order is starred and archived as a whole. */
const ofAllCards = (fields: readonly string[]) => [...fields, 'createdAt', 'updatedAt'].map((field) => `twin.${field}`);

/** What each change may touch, in the words of `kinship`. Everything else stays as it is. */
const TOUCHED: Readonly<Record<ChangeName, readonly string[]>> = {
  // Creations
  note: NEW,
  card: NEW,
  taskCard: [...NEW, 'about.priorityScopes'],
  word: NEW,
  subBoard: NEW,
  dayPlan: [...NEW, 'about.priorityScopes'],
  timeline: [...NEW, 'about.priorityScopes'],
  entry: NEW,
  shelf: NEW,
  standard: [...NEW, 'about.priorityScopes'],
  project: [...NEW, 'about.priorityScopes'],
  work: NEW,
  category: [...NEW, 'about.pairedCategories'],
  // A known file is only filed once more.
  upload: [...NEW, ...FILE, 'other.filed', 'other.element'],
  media: [...NEW, ...FILE],
  knowledge: NEW,
  packet: NEW,
  legalModule: NEW,
  topic: NEW,

  // The free canvas
  duplicate: [...NEW, 'about.edges', 'about.strokes', 'about.priorityScopes'],
  moveCards: ['x', 'y', 'about.strokes'],
  arrange: ['x', 'y'],
  draw: ['other.strokes'],
  erase: ['other.strokes'],
  connect: ['about.edges'],
  disconnect: ['other.edges', 'other.conditions'],
  lock: ['locked'],
  style: ['fill', 'bold'],
  toFront: ['about.order'],
  secondCard: NEW,
  website: [...GONE, ...ADDRESS, 'kind', 'submapId'],
  frame: [...NEW, 'group'],
  group: [...NEW, ...MOVED],
  moveBelow: MOVED,
  removeCards: [...GONE, ...PLACE.map((field) => `inside.${field}`)],
  thought: [...NEW, 'about.edges'],
  rename: NAME,
  resize: ['elementPresentation', ...EVERYWHERE.map((word) => `${word}reactiveCell`)],
  cover: ['elementPresentation.cover', ...FILE],
  background: ['other.appearance', 'other.theme', 'other.assets'],
  block: ['operation'],
  runBlock: ['operation', 'priority', ...TICK],
  programEdit: [...NAME, ...TEXT, ...DATES, ...DONE, ...SETTLED, 'other.runs', 'about.events'],
  program: [...NEW, 'other.variables', 'other.runs', 'about.runs', 'about.priorityScopes'],

  // Elements
  text: [...NAME, ...TEXT],
  address: ADDRESS,
  // Without its day, an appointment leaves the calendar.
  date: [...DATES, 'length', 'categories', 'about.priorityScopes'],
  lastDay: [...DATES, 'length'],
  hour: DATES,
  remindAt: DATES,
  remind: ['reminderEnabled'],
  tags: ['tags', 'fill'],
  status: TICK,
  complete: TICK,
  tick: TICK,
  archive: [...LISTED, ...ofAllCards(LISTED)],
  star: ['favorite', ...ofAllCards(['favorite'])],
  repeat: ['recurrence', ...DATES],
  orders: [
    ...DATES,
    'categories',
    'about.priorityScopes',
    'kind',
    'element.kind',
    'mapline',
    'finance',
    'contact',
    'inventory',
    'place',
  ],
  assign: ['filed'],
  place: ['filed', 'views'],
  role: ['mapline'],
  relate: ['element.relations'],
  schedule: DATES,
  record: ['amount', 'orderTable', 'collectionState'],
  move: [...MOVED, 'elementPresentation.surface'],
  orderFrame: [...NEW, ...MOVED, 'elementPresentation.surface'],
  remove: GONE,
  removeKeeping: [...GONE, ...PLACE.map((field) => `inside.${field}`)],
  removeOnly: GONE,

  // The collection and works
  below: ['packageParent'],
  join: ['element.relations', 'partner.element.relations'],
  leave: ['element.relations'],
  moveUp: ['other.priorityScopes'],
  intake: NEW,
  unlist: [...GONE, 'part.gone', 'collectionState', 'twin.collectionState'],
  part: NEW,
  blocks: ['element.relations'],
  layout: ['element.relations'],
  attach: ['filed', 'kind', 'assetId', 'elementPresentation', ...FILE],
  wallpaper: ['other.appearance', 'other.assets'],
  package: [...NEW, ...GONE],
  uninstall: [...GONE, 'part.gone', 'collectionState'],
  derive: NEW,
  version: ['assetId', 'element', 'filed'],
  newVersion: ['assetId', 'element', 'filed', ...FILE],
  sourceEvent: NEW,
  toolResult: [...NEW, 'about.priorityScopes'],
  line: NEW,
  volume: NEW,
  hit: NEW,
  magazine: NEW,
  readMagazine: [...NEW, 'about.priorityScopes'],

  // Categories and projects
  select: ['about.elementRefs'],
  scope: ['about.priorityScopes'],
  unscope: ['about.priorityScopes'],
  // What was put away returns.
  intoCategory: [...LISTED, 'about.priorityScopes'],
  renameCategory: ['partner.text', 'partner.updatedAt', 'other.title'],
  hideCategory: ['other.pairedCategories'],
  styleCategory: ['other.pairedCategories'],
  reorderCategory: ['other.pairedCategories'],
  renameBoard: NAME,
  titleBoard: ['partner.text', 'partner.updatedAt', 'other.title'],
  profile: ['about.profileItems'],
  profileName: ['other.profileName'],
  projectTask: [...NEW, 'about.priorityScopes'],
  intoProject: ['about.priorityScopes'],
  outOfProject: ['about.priorityScopes'],

  // The order table
  onTable: ['orderPlacements'],
  offTable: ['orderPlacements', 'member.orderPlacements'],
  joinOnTable: ['element.relations'],
  partOnTable: ['element.relations', 'partner.element.relations'],
  folder: [...NEW, 'orderPlacements', 'about.orderFolderViews'],
  intoFolder: ['orderFolderViews', 'partner.orderPlacements'],
  renameFolder: NAME,
  outOfFolder: ['orderFolderViews', 'member.orderPlacements'],

  // The reading desk
  toDesk: ['about.books', 'other.camera'],
  dropOnDesk: ['other.books', 'other.notes', 'other.frames'],
  deskFrame: ['other.frames', 'other.camera'],
  newThought: [...NEW, 'about.notes'],
  thoughtOnDesk: ['text', 'body', 'about.notes'],
  deskFolder: [...NEW, 'element.relations', 'about.books'],
  intoDeskFolder: ['element.relations', 'about.functionalMap', 'about.books'],
  hideOnDesk: ['about.books'],
  restoreOnDesk: ['about.books'],
  deskToCategory: ['filed', 'categories', 'about.priorityScopes', 'about.books'],
  pdfPage: [...NEW, 'about.priorityScopes', 'other.visible'],

  // By itself
  openBoard: ['submapId'],
  ownMap: [...NEW, 'about.priorityScopes'],
  publicDesign: ['other.publicMapId'],
  hideOnMap: ['about.spatial', 'other.theme'],
  homepage: NEW,
  reminderFails: ['reminderEnabled'],
  placeBooks: ['other.books'],
  turnPage: ['other.books'],
  moveDesk: ['other.camera'],
  fillPacket: [...NEW, 'element'],
  referenceFolders: [...NEW, 'element'],
  fillLegalModule: [...NEW, 'element'],
};

/** They say when an element was changed, or follow from its texts. */
const FOLLOWING = ['createdAt', 'updatedAt', 'word'];

/** Whether a change may touch a field. "about" stands for all fields that begin with it, and a new record all that it may hold. */
export const isTouched = (name: ChangeName, field: string): boolean =>
  [...TOUCHED[name], ...FOLLOWING].some(
    (touched) => `${field}.`.startsWith(`${touched}.`) || touched.startsWith(`${field}.`),
  );

/** The same for the chosen elements alone, in a project in which anything may have happened. */
export function checkTouched(name: string, before: BoardDocument, root: BoardDocument, chosen: readonly ElementRef[]) {
  if (!(name in TOUCHED)) return;
  const faults = chosen.flatMap((ref) => {
    const [old, now] = [elementEntry(before, ref), elementEntry(root, ref)];
    const differences = old && now ? elementDifferences(old, now) : [];
    return differences.filter(({ field }) =>
      ['', 'partner.', 'about.'].every((place) => !isTouched(name as ChangeName, place + field)),
    );
  });
  none(faults.map(storyOf), `a change does what it says: ${name}`);
}
