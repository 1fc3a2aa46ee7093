import { type MapEntry, mapEntryOf, withMapEntry } from '../../ui/map-entry';
import { pageHistory } from '../../ui/overlay/history';
import type { MapHandle } from '../state/map-handle';

/** What the map shows now, for its step in the history. */
export function entryNow({ store, host }: MapHandle): MapEntry {
  const { level, facet, openItemId, openFrameId, lineBehind, timeOpen, folderPath, publicPath, projectSlug } =
    store.getState();
  return {
    board: host().board.id,
    level,
    facet,
    functionId: openItemId,
    ...(openFrameId && { frame: openFrameId }),
    ...(lineBehind && { behind: lineBehind }),
    timeOpen,
    folderPath,
    publicPath,
    ...(projectSlug && { projectSlug }),
  };
}

/** A step of its own for what the map shows now. Call it after the change. */
export function pushMapHistory(map: MapHandle): void {
  if (map.host().practice) return;
  const entry = entryNow(map);
  pageHistory.whenKnown(() => pageHistory.push(withMapEntry(pageHistory.current().state, entry)));
}

/** What has closed, or was changed in place, is no step: the present one tells it from now on. */
export function rewriteMapHistory(map: MapHandle): void {
  if (map.host().practice) return;
  const entry = entryNow(map);
  pageHistory.whenKnown(() => {
    const { state } = pageHistory.current();
    // By then the person may be on another board, or in the workspace.
    if (mapEntryOf(state)?.board === entry.board) pageHistory.replace(withMapEntry(state, entry));
  });
}

/** Goes back to what the map showed in the step before. False: this map has no steps. */
export function leaveMapStep(map: MapHandle): boolean {
  if (map.host().practice) return false;
  pageHistory.afterStep(() => pageHistory.back());
  return true;
}
