import { type CategoryStripEntry, listCategories } from '../../../model/categories/category-strip';
import { itemsOfCategory } from '../../items/category-items';
import { type ItemSource, itemSource } from '../../items/item-source';
import type { MapItem } from '../../items/map-item';
import type { MapLevel } from '../../state/map-state';
import { derived } from '../../state/selector';

/** A category with its tiles on both planes. */
export interface ArrangedCategory extends CategoryStripEntry {
  collectElements: readonly MapItem[];
  orderElements: readonly MapItem[];
}

/** All categories, the hidden ones too, as the person arranged them. */
export const arrangedCategories = derived(
  (state, host) => [itemSource(state, host)],
  (source: ItemSource): readonly ArrangedCategory[] =>
    listCategories(source.root, true, source.locale).map((category) => {
      const items = itemsOfCategory(source, category);
      return { ...category, collectElements: items[2], orderElements: items[0] };
    }),
);

export const itemsOn = (category: ArrangedCategory, level: MapLevel): readonly MapItem[] =>
  level === 0 ? category.orderElements : category.collectElements;

/** How far a released grip must have gone to move its category by one place, in pixels. */
const STEP = 42;

interface ReleasedGrip {
  id: string;
  /** The category below the pointer. */
  targetId: string;
  dx: number;
  dy: number;
}

/** The category whose place a released one takes: the one below the pointer, else the neighbour on its way. */
export function releaseTarget(ids: readonly string[], { id, targetId, dx, dy }: ReleasedGrip): string | undefined {
  if (targetId !== id) return targetId;
  const isStep = Math.abs(dx) > STEP && Math.abs(dx) > Math.abs(dy);
  return isStep ? neighbourId(ids, id, dx > 0 ? 1 : -1) : undefined;
}

export const neighbourId = (ids: readonly string[], id: string, step: 1 | -1): string | undefined =>
  ids.includes(id) ? ids[ids.indexOf(id) + step] : undefined;
