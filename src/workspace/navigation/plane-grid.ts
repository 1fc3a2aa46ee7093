import type { IntakeOrder } from '../../content/element-vocabulary';

/** One row a plane, from the far water to the near table; the home of the plane stands in the middle. */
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

type GridView = (typeof PLANE_GRID)[number][number];
type AtlasView =
  | 'atlas'
  | 'categories'
  | 'element-types'
  | 'packages'
  | 'search'
  | `word:${string}`
  | `type:${(typeof ATLAS_TYPE_FILTERS)[number]}`;

/** Names a page of the workspace, in the address and wherever it is remembered. */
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
