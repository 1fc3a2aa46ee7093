import type { FunctionalCategory } from '../../content/functional-categories';
import type { DeskState } from './desk-state';
import type { ElementKey, ElementRef } from './element-ref';

/** Gathers elements under one category: a folder of the reading desk, a map of a project, any group. */
export interface FunctionalMap {
  version: 1;
  profile: FunctionalCategory;
  /** The element, often itself a map, in which this map lies. */
  context?: ElementRef;
  members?: readonly ElementRef[];
  excluded?: readonly ElementRef[];
  /** Set aside: not listed, and takes no members. */
  detached?: boolean;
  views?: Readonly<Record<ElementKey, FunctionalMapView>>;
  groups?: readonly string[];
  /** Only of reading maps. */
  deskState?: DeskState;
}

/** A member's place in the map. */
export interface FunctionalMapView {
  group?: string;
  position?: number;
  x?: number;
  y?: number;
  width?: number;
}
