import { pageItemKey } from '../../../model/map/map-grid';
import { normalizeCatalogueFilter } from '../../../model/public-map/catalogue-filter';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { showPressed } from '../pending-tap';
import { toggleSelection } from '../selection';
import { changeSettings } from '../settings';
import { openItemLine } from './open-line';
import { showElementsPlane } from './planes';

/** Marks the elements that hold a filter of the public catalogue. */
export const FILTER_SOURCE = 'korvo-filter:';

/** A tap on a tile opens its line; while something is selected, it selects. */
export function tapItem(map: MapHandle, item: MapItem): void {
  const { interactive } = map.host();
  if (!interactive) return;
  if (item.node?.source.startsWith(FILTER_SOURCE)) {
    applyFilter(map, item.node.source.slice(FILTER_SOURCE.length));
    return;
  }
  if (map.store.getState().selection.length > 0) {
    toggleSelection(map, item);
    return;
  }
  openItemLine(map, item);
  showPressed(map, pageItemKey(item));
}

function applyFilter(map: MapHandle, text: string): void {
  let filter: unknown;
  try {
    filter = JSON.parse(decodeURIComponent(text));
  } catch {
    return;
  }
  changeSettings(map, { publicFilter: normalizeCatalogueFilter(filter) });
  showElementsPlane(map);
}
