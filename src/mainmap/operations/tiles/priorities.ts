import { onRoot } from '../../../model/edit/edit-root';
import { chooseForMap, unchooseForMap } from '../../../model/edit/select-elements';
import { changeProject } from '../../../ui/change-project';
import type { MapSearchResult } from '../../items/search-result';
import type { MapHandle } from '../../state/map-handle';
import { itemOfResult } from '../places/search-results';
import { changeSettings } from '../settings';

/**
 * Whether an item is among those that the elements plane shows first. Only the project says so: the list on the device doesn't
 * follow when a choice is undone.
 */
export const isPriority = ({ host }: MapHandle, id: string): boolean =>
  host().rootBoard.mainmap?.elementIds?.includes(id) ?? false;

/** Chooses an item for the elements plane, or no longer. A chosen one shows again where it was hidden. */
export function togglePriority(map: MapHandle, id: string): void {
  const isChosen = isPriority(map, id);
  const change = onRoot(isChosen ? unchooseForMap : chooseForMap);
  if (!changeProject(map.host(), (root) => change(root, [], [id]))) return;
  const { priorities, hiddenMenuItems } = map.store.getState();
  const others = priorities.filter((other) => other !== id);
  changeSettings(map, {
    priorities: isChosen ? others : [...others, id],
    hiddenMenuItems: isChosen ? hiddenMenuItems : hiddenMenuItems.filter((key) => !key.endsWith(`:${id}`)),
  });
}

export function togglePriorityOfResult(map: MapHandle, result: MapSearchResult): void {
  const item = result.systemId || result.element ? itemOfResult(map, result) : undefined;
  if (item) togglePriority(map, item.id);
}
