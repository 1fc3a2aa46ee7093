import { INTAKE_ORDERS, type IntakeOrder } from '../../content/vocabulary/element-vocabulary';

/** The pages of the workspace, one row per plane, with the plane's home in the middle. */
export const PLANE_GRID = [
  ['shared', 'public-lines', 'atlas', 'packages', 'categories'],
  ['upload-media', 'upload-documents', 'collected-lines', 'home', 'elements', 'element-map'],
  ['order-files', 'line-messenger', 'timeline', 'order', 'work-table'],
] as const;

export const ATLAS_TYPE_FILTERS = [
  'package',
  'pdf',
  'website',
  'medium',
  'post',
  'event',
  'data',
  'word',
  'element',
] as const;

export type GridView = (typeof PLANE_GRID)[number][number];

export type AtlasView =
  | 'atlas'
  | 'categories'
  | 'element-types'
  | 'packages'
  | 'search'
  | `word:${string}`
  | `type:${(typeof ATLAS_TYPE_FILTERS)[number]}`;

/** The id of a workspace page, used in the address and in stored settings. */
export type ViewKey =
  | GridView
  | AtlasView
  | IntakeOrder
  | `personal:${string}`
  | `ordered:${string}`
  | 'agenda'
  | 'source-order'
  | 'desk'
  | 'add'
  | 'media-view'
  | 'contacts';

const ATLAS_VIEWS: ReadonlySet<string> = new Set([
  'atlas',
  'categories',
  'element-types',
  'packages',
  'search',
  ...ATLAS_TYPE_FILTERS.map((type) => `type:${type}`),
]);

/** Longer words don't fit into an address. */
const LONGEST_WORD_VIEW = 1005;

export const isAtlasViewKey = (key: string): key is AtlasView =>
  ATLAS_VIEWS.has(key) || (/^word:./s.test(key) && key.length <= LONGEST_WORD_VIEW);

const OTHER_VIEWS: ReadonlySet<string> = new Set([
  ...PLANE_GRID.flat(),
  ...INTAKE_ORDERS,
  'add',
  'desk',
  'agenda',
  'source-order',
  'media-view',
  'contacts',
]);

/** Former names of pages. */
const EARLIER_KEYS: ReadonlyMap<string, ViewKey> = new Map([
  ['add', 'order'],
  ['orders', 'categories'],
  ['bib', 'documents'],
  ['types', 'packages'],
  ['element-types', 'packages'],
  ['element-packages', 'packages'],
  ['order-home', 'timeline'],
  ['elements-home', 'home'],
  ['atlas-home', 'atlas'],
]);

/** The keys of the person's own orders, or what answers for them. */
export type PersonalKeys = Pick<readonly string[], 'includes'>;

/** Reads a stored or linked page id. Unknown pages and deleted orders are replaced by the atlas. */
export function normalizeViewKey(stored: string | null | undefined, personalKeys: PersonalKeys = []): ViewKey {
  const key = EARLIER_KEYS.get(stored ?? '') ?? stored ?? '';
  const order = /^(?:personal|ordered):(.*)$/s.exec(key)?.[1];
  const isKnown = order === undefined ? isAtlasViewKey(key) || OTHER_VIEWS.has(key) : personalKeys.includes(order);
  return isKnown ? (key as ViewKey) : 'atlas';
}
