/*
 * Describes what each category takes in, what it can do with it and what it gives back, then turns
 * these profiles into frozen specs. A profile lists only what is particular to its category; the
 * builder adds the common functions, the roles and the primary flag. Roles come from the mapline
 * kind if there is one, otherwise from a table for secondary categories. The specs are built once
 * at load, so the tables they read must stand above them.
 */
import type { ContentType, ElementKind, FactProperty } from '../vocabulary/element-vocabulary';
import { FUNCTIONAL_CATEGORIES, type FunctionalCategory, PRIMARY_FUNCTIONAL_CATEGORIES } from './functional-categories';
import { maplineKindOf } from './mapline-kinds';
import type { MaplineRole } from './mapline-names';

/** The inputs, functions and results of a category. */
export interface FunctionalCategoryProfile {
  /**
   * The input side. It need not match outputKinds: shopping gives out 'transaction' but does not
   * accept it.
   */
  acceptedKinds: readonly ElementKind[];
  /**
   * A separate vocabulary from the kinds, although words such as 'event' and 'transaction' occur
   * in both. A value of one must not be compared with the other.
   */
  contentTypes: readonly ContentType[];
  /** "value" and "unit" are fields of the functional record. */
  usableFacts: readonly (FactProperty | 'value' | 'unit')[];
  /**
   * In a profile only the category's own functions, and it may be empty, as for 'files'. In a
   * finished spec the common ones stand before them. The names are plain strings, so a misspelt
   * one compiles.
   */
  functions: readonly string[];
  /**
   * Not unique: contacts, messages and social share 'contact-groups', and inventory uses
   * 'place-groups' along with places. The category cannot be told from it.
   */
  renderer: string;
  outputKinds: readonly ElementKind[];
}

/** A profile together with the functions of all categories. */
export interface FunctionalCategorySpec extends FunctionalCategoryProfile {
  key: FunctionalCategory;
  /**
   * Computed from the list of primary categories, so moving a category in or out of that list is
   * enough to change it.
   */
  primary: boolean;
  /**
   * The literal type allows no other value, so code that reads a spec needs no branch for false.
   */
  composable: true;
  /**
   * Can be empty. 'law' has no entry among the secondary roles, so it has roles only if
   * maplineKindOf supplies them.
   */
  roles: readonly MaplineRole[];
}

/**
 * The Record type demands a profile for each category. Common functions are left out here because
 * the builder adds them: finance lists two functions and its spec has nine, while 'files' lists
 * none and still has the seven common ones. A common function repeated here would do no harm,
 * since duplicates are dropped.
 */
export const FUNCTIONAL_CATEGORY_PROFILES: Readonly<Record<FunctionalCategory, FunctionalCategoryProfile>> = {
  time: {
    acceptedKinds: ['event', 'task', 'document', 'text', 'data'],
    contentTypes: ['event', 'invoice', 'receipt'],
    usableFacts: ['eventAt', 'dueAt', 'location'],
    functions: ['calendar.schedule', 'calendar.views'],
    renderer: 'calendar',
    outputKinds: ['event', 'task'],
  },
  tasks: {
    acceptedKinds: ['task', 'text'],
    contentTypes: ['note'],
    usableFacts: ['dueAt', 'eventAt'],
    functions: ['task.board', 'calendar.schedule'],
    renderer: 'task-board',
    outputKinds: ['task'],
  },
  projects: {
    acceptedKinds: ['collection', 'task', 'document', 'text', 'link', 'data', 'image', 'audio', 'video'],
    contentTypes: ['source', 'note', 'book', 'article', 'product', 'invoice'],
    usableFacts: ['title'],
    functions: ['project.board', 'task.board'],
    renderer: 'project-board',
    outputKinds: ['collection', 'task'],
  },
  notes: {
    acceptedKinds: ['text', 'concept', 'document'],
    contentTypes: ['note'],
    usableFacts: ['title'],
    functions: ['thought.desk', 'reading.notes'],
    renderer: 'thought-desk',
    outputKinds: ['text', 'concept'],
  },
  shopping: {
    acceptedKinds: ['collection', 'text', 'link', 'data'],
    contentTypes: ['product'],
    usableFacts: ['product', 'price', 'currency', 'quantity'],
    functions: ['shopping.lists', 'shopping.purchase'],
    renderer: 'shopping-list',
    outputKinds: ['collection', 'transaction'],
  },
  finance: {
    acceptedKinds: ['transaction', 'document', 'data', 'text', 'link'],
    contentTypes: ['invoice', 'receipt', 'product', 'transaction'],
    usableFacts: ['amount', 'price', 'currency', 'quantity', 'direction', 'issuedAt', 'dueAt'],
    functions: ['finance.totals', 'finance.period'],
    renderer: 'finance-ledger',
    outputKinds: ['transaction', 'data'],
  },
  inventory: {
    acceptedKinds: ['text', 'collection', 'link', 'data'],
    contentTypes: ['product'],
    usableFacts: ['product', 'quantity', 'location'],
    functions: ['sustainability.lifecycle'],
    renderer: 'place-groups',
    outputKinds: ['collection'],
  },
  bib: {
    acceptedKinds: ['document', 'text', 'link'],
    contentTypes: ['book', 'article', 'invoice', 'receipt', 'note', 'source'],
    usableFacts: ['author', 'language', 'publisher', 'publishedAt', 'pages'],
    functions: ['reading.desk', 'reading.pages', 'reading.notes'],
    renderer: 'reading-desk',
    outputKinds: ['text', 'collection'],
  },
  movies: {
    acceptedKinds: ['video', 'text', 'collection', 'link'],
    contentTypes: ['source'],
    usableFacts: ['author', 'duration', 'language'],
    functions: ['media.queue'],
    renderer: 'media-queue',
    outputKinds: ['collection'],
  },
  music: {
    acceptedKinds: ['audio', 'text', 'collection', 'link'],
    contentTypes: ['source'],
    usableFacts: ['author', 'duration', 'language'],
    functions: ['media.queue'],
    renderer: 'media-queue',
    outputKinds: ['collection'],
  },
  images: {
    acceptedKinds: ['image', 'collection'],
    contentTypes: ['source'],
    usableFacts: ['width', 'height', 'author'],
    functions: ['image.gallery'],
    renderer: 'image-gallery',
    outputKinds: ['collection'],
  },
  contacts: {
    acceptedKinds: ['text', 'link', 'collection'],
    contentTypes: ['source', 'note'],
    usableFacts: ['location'],
    functions: ['contact.groups'],
    renderer: 'contact-groups',
    outputKinds: ['text', 'link'],
  },
  messages: {
    acceptedKinds: ['text', 'link'],
    contentTypes: ['note', 'source'],
    usableFacts: ['title'],
    functions: ['contact.groups'],
    renderer: 'contact-groups',
    outputKinds: ['text', 'link'],
  },
  places: {
    acceptedKinds: ['text', 'link', 'collection'],
    contentTypes: ['source', 'note'],
    usableFacts: ['location'],
    functions: ['contact.groups'],
    renderer: 'place-groups',
    outputKinds: ['text', 'link'],
  },
  learning: {
    acceptedKinds: ['document', 'text', 'concept', 'link'],
    contentTypes: ['book', 'article', 'note'],
    usableFacts: ['language', 'author'],
    functions: ['reading.desk', 'routine.count'],
    renderer: 'grouped-list',
    outputKinds: ['text', 'concept'],
  },
  routines: {
    acceptedKinds: ['task', 'text'],
    contentTypes: ['note'],
    usableFacts: ['title'],
    functions: ['routine.count'],
    renderer: 'grouped-list',
    outputKinds: ['task'],
  },
  health: {
    acceptedKinds: ['measurement', 'task', 'text'],
    contentTypes: ['note'],
    usableFacts: ['value', 'unit'],
    functions: ['health.series', 'routine.count'],
    renderer: 'health-timeline',
    outputKinds: ['measurement', 'text'],
  },
  history: {
    acceptedKinds: ['document', 'text', 'concept', 'event', 'link'],
    contentTypes: ['source', 'article', 'book'],
    usableFacts: ['publishedAt', 'author', 'location'],
    functions: ['history.timeline', 'history.relations'],
    renderer: 'history-timeline',
    outputKinds: ['text', 'concept', 'event'],
  },
  language: {
    acceptedKinds: ['concept', 'text', 'document'],
    contentTypes: ['note', 'article', 'book'],
    usableFacts: ['language'],
    functions: ['language.compare'],
    renderer: 'language-workbench',
    outputKinds: ['concept', 'text'],
  },
  art: {
    acceptedKinds: ['image', 'text', 'document', 'collection'],
    contentTypes: ['source', 'note'],
    usableFacts: ['author', 'publishedAt'],
    functions: ['art.workpass', 'image.gallery'],
    renderer: 'art-workbench',
    outputKinds: ['document', 'text'],
  },
  kalkora: {
    acceptedKinds: ['data', 'measurement', 'transaction', 'text'],
    contentTypes: ['table'],
    usableFacts: ['amount', 'price', 'quantity', 'value', 'unit'],
    functions: [
      'math.expression',
      'math.drift',
      'math.flow',
      'math.tolerance',
      'math.scenario',
      'math.distribution',
      'math.feedback',
    ],
    renderer: 'calculation-workbench',
    outputKinds: ['data', 'measurement'],
  },
  files: {
    acceptedKinds: ['document', 'image', 'audio', 'video', 'data', 'text', 'link'],
    contentTypes: ['book', 'article', 'invoice', 'receipt', 'table', 'source'],
    usableFacts: ['mime', 'bytes', 'fileCreatedAt', 'fileModifiedAt'],
    functions: [],
    renderer: 'grouped-list',
    outputKinds: ['document', 'data'],
  },
  social: {
    acceptedKinds: ['text', 'link', 'collection'],
    contentTypes: ['source', 'note'],
    usableFacts: ['location'],
    functions: ['contact.groups', 'website.open'],
    renderer: 'contact-groups',
    outputKinds: ['text', 'link', 'collection'],
  },
  sustainability: {
    acceptedKinds: ['text', 'data', 'collection', 'measurement', 'link'],
    contentTypes: ['product', 'note'],
    usableFacts: ['product', 'quantity', 'unit'],
    functions: ['sustainability.lifecycle', 'material.balance', 'supply.compare'],
    renderer: 'material-path',
    outputKinds: ['text', 'measurement', 'collection'],
  },
  games: {
    acceptedKinds: ['tool', 'link', 'text'],
    contentTypes: ['source'],
    usableFacts: ['title'],
    functions: ['website.open', 'app.launch'],
    renderer: 'link-list',
    outputKinds: ['link'],
  },
  websites: {
    acceptedKinds: ['link', 'text', 'document'],
    contentTypes: ['source', 'article'],
    usableFacts: ['publisher', 'publishedAt'],
    functions: ['website.open'],
    renderer: 'link-list',
    outputKinds: ['link', 'text'],
  },
  apps: {
    acceptedKinds: ['tool', 'link'],
    contentTypes: ['source'],
    usableFacts: ['title'],
    functions: ['app.launch'],
    renderer: 'link-list',
    outputKinds: ['link'],
  },
  law: {
    acceptedKinds: ['document', 'text', 'link'],
    contentTypes: ['article', 'source'],
    usableFacts: ['title', 'publisher', 'publishedAt'],
    functions: ['website.open', 'reading.pages'],
    renderer: 'grouped-list',
    outputKinds: ['document', 'text'],
  },
};

/** Functions that every category has. */
export const BASE_CATEGORY_FUNCTIONS: readonly string[] = [
  'source.open',
  'source.metadata',
  'source.version',
  'reference.assign',
  'view.groups',
  'view.geometry',
  'map.embed',
];

/** Roles for categories without fields of their own. */
export const SECONDARY_CATEGORY_ROLES: Readonly<Partial<Record<FunctionalCategory, readonly MaplineRole[]>>> = {
  tasks: ['task', 'milestone'],
  inventory: ['object', 'product', 'use', 'repair', 'transfer'],
  contacts: ['person'],
  messages: ['post', 'channel'],
  places: ['place'],
  learning: ['thought', 'book', 'article'],
  routines: ['routine'],
  files: ['document'],
};

/**
 * The cast widens the list to strings. Without it, includes would accept only names already known
 * to be primary, and the question could not be asked for the others.
 */
const isPrimary = (key: FunctionalCategory) => (PRIMARY_FUNCTIONAL_CATEGORIES as readonly string[]).includes(key);

/**
 * The profile is a parameter and not looked up, so a spec can also be built from a changed
 * profile. With the functions 'task.board' and 'source.open', tasks gets eight: the seven common
 * ones, 'source.open' among them in first place, then 'task.board'.
 */
export function functionalCategorySpec(
  key: FunctionalCategory,
  profile: FunctionalCategoryProfile,
): Readonly<FunctionalCategorySpec> {
  // The order of the properties matters: the profile is spread before functions is set, because
  // its own list would otherwise replace the merged one. A Set keeps the first occurrence, so
  // common functions hold their places. For the roles, ?? moves on only at null or undefined, so
  // an empty list from a mapline kind counts as an answer. The freeze covers the spec itself; the
  // arrays taken from the profile are shared with it and guarded by their readonly types alone.
  return Object.freeze({
    key,
    primary: isPrimary(key),
    composable: true,
    roles: maplineKindOf(key)?.roles ?? SECONDARY_CATEGORY_ROLES[key] ?? [],
    ...profile,
    functions: [...new Set([...BASE_CATEGORY_FUNCTIONS, ...profile.functions])],
  });
}

/**
 * Keeps the order of the keys it is given, which is what puts the specs in order. Each call builds
 * new specs, so it is used here once per group of keys.
 */
const specsOf = (keys: readonly FunctionalCategory[]) =>
  keys.map((key) => functionalCategorySpec(key, FUNCTIONAL_CATEGORY_PROFILES[key]));

/**
 * Runs at load and reads the common functions and the secondary roles, which must be initialised
 * by then. These 19 specs take the indexes 0 to 18 of the full list. The nine remaining categories
 * follow in the order of FUNCTIONAL_CATEGORIES, starting with 'tasks'.
 */
const PRIMARY_CATEGORY_SPECS = specsOf(PRIMARY_FUNCTIONAL_CATEGORIES);

/** The primary categories come first. */
export const FUNCTIONAL_CATEGORY_SPECS: readonly Readonly<FunctionalCategorySpec>[] = Object.freeze([
  ...PRIMARY_CATEGORY_SPECS,
  ...specsOf(FUNCTIONAL_CATEGORIES.filter((key) => !isPrimary(key))),
]);
