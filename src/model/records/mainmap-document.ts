import type { GridCell } from '../board/types';
import type { CleanStart } from './clean-start';
import type { ElementRef } from './element-ref';
import type { FunctionalWorkspace } from './functional-workspace';
import type { OrderDesign } from './order-design';
import type { PairedCategories } from './paired-categories';
import type { StandardOrders } from './standard-orders';

export const MAP_THEMES = ['black', 'white', 'cream'] as const;
export type MapTheme = (typeof MAP_THEMES)[number];

/** The settings of a board's maps; on the root board also the home of all element records. */
export interface MainmapDocument {
  version: 1;
  theme: MapTheme;
  /** Node ids on this board. */
  centerId?: string;
  profileElementId?: string;
  /** The sub-board that holds the draft of the public map. */
  publicMapId?: string;
  profileName?: string;
  profileBio?: string;
  ownerName?: string;
  /** What was chosen for the map: elements of the whole tree, and items by id. */
  elementRefs?: readonly ElementRef[];
  elementIds?: readonly string[];
  homeItems?: readonly string[];
  profileItems?: readonly string[];
  priorityScopes?: Readonly<Record<string, PriorityScope>>;
  spatial?: SpatialLayout;
  /** Names in place of the titles of system items. */
  labels?: Readonly<Record<string, string>>;
  appearance?: Readonly<Partial<Record<MapSurface, OrderDesign>>>;
  functionalWorkspace?: FunctionalWorkspace;
  standardOrders?: StandardOrders;
  pairedCategories?: PairedCategories;
  cleanStart?: CleanStart;
}

export const MAP_SURFACES = ['inner', 'profile', 'elements'] as const;
export type MapSurface = (typeof MAP_SURFACES)[number];

/** The members of one category or selection, in the person's order. */
export interface PriorityScope {
  refs: readonly ElementRef[];
  ids: readonly string[];
}

export interface SpatialLayout {
  /** The cell on which the map is centred. */
  origin?: GridCell;
  background?: string;
  hidden?: readonly string[];
  /** By item id, relative to the origin. */
  positions?: Readonly<Record<string, GridCell>>;
}
