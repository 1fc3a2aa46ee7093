import { buildFolderRegistry } from '../../../model/map/folder-registry';
import { publicEntryPath } from '../../../model/public-map/public-tree';
import { flyOut } from '../../flights/fly';
import { flyIntoView, itemRect } from '../../flights/fly-into';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { pushMapHistory, rewriteMapHistory } from '../map-history';
import { clearPendingTap } from '../pending-tap';
import { clearedView } from '../view-steps';

type Path = { folderPath: readonly string[] } | { publicPath: readonly string[]; level: 2 };

/** Shows a folder or public entry, as a new history entry. */
function enter(map: MapHandle, path: Path): void {
  show(map, path);
  pushMapHistory(map);
}

/** Shows what lies around it. That is no new step, or the next step back would lead inside again. */
function leave(map: MapHandle, path: Path): void {
  show(map, path);
  rewriteMapHistory(map, true);
  map.host().onInteraction?.({ type: 'leave' });
}

function show(map: MapHandle, path: Path): void {
  clearPendingTap(map);
  map.store.setState({ ...clearedView, selection: [], travelSearch: false, ...path });
}

/** Opens a built-in folder below the one that is open. */
export function enterFolder(map: MapHandle, item: MapItem): void {
  const { folder } = item;
  const { folderPath } = map.store.getState();
  if (!folder || !buildFolderRegistry().has(folder) || folderPath.at(-1) === folder) return;
  const from = itemRect(map, item);
  enter(map, { folderPath: [...folderPath, folder] });
  flyIntoView(map, from);
  map.host().onInteraction?.({ type: 'folder', id: folder });
}

export function leaveFolder(map: MapHandle): void {
  const { folderPath } = map.store.getState();
  if (folderPath.length === 0) return;
  flyOut(map);
  leave(map, { folderPath: folderPath.slice(0, -1) });
}

/** Shows what a public entry holds, on the plane of the elements. */
export function enterPublicEntry(map: MapHandle, id: string): void {
  const path = publicEntryPath(id);
  if (path.length === 0) return;
  map.store.setState({ folderPath: [] });
  enter(map, { publicPath: path, level: 2 });
  map.host().onInteraction?.({ type: 'enter', id });
}

export function leavePublicEntry(map: MapHandle): void {
  const { publicPath } = map.store.getState();
  if (publicPath.length === 0) return;
  leave(map, { publicPath: publicPath.slice(0, -1), level: 2 });
}
