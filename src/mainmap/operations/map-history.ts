import { keepRefs } from '../../model/element/kept-refs';
import { type MainMapHistoryState, mapEntryOf, withMapEntry } from '../../ui/links/map-entry';
import { pageHistory } from '../../ui/overlay/history';
import { openItem } from '../items/find-item';
import { refOfItem } from '../items/map-item';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { changesElement } from './view-steps';

/** What the map shows now, for its step in the history. */
export function entryNow(map: MapHandle): MainMapHistoryState {
  const { store, host } = map;
  const {
    level,
    facet,
    openItemId,
    openFrameId,
    lineSize,
    lineBehind,
    panelNodeId,
    timeOpen,
    folderPath,
    publicPath,
    projectSlug,
  } = store.getState();
  const item = select(map, openItem);
  const element = item && refOfItem(item);
  return {
    board: host().board.id,
    level,
    facet,
    functionId: openItemId,
    ...(element && { element: keepRefs(host().getRoot(), element) }),
    ...(openItemId !== null && lineSize > 0 && { size: lineSize }),
    ...(changesElement(openItemId) && panelNodeId !== null && { changes: panelNodeId }),
    ...(openFrameId && { frame: openFrameId }),
    ...(lineBehind && { behind: lineBehind }),
    timeOpen,
    folderPath,
    publicPath,
    ...(projectSlug && { projectSlug }),
  };
}

/** Adds a history entry for the current view. Call it after the view has changed. */
export function pushMapHistory(map: MapHandle): void {
  if (map.host().practice) return;
  const entry = entryNow(map);
  pageHistory.whenKnown(() => pageHistory.push(withMapEntry(pageHistory.current().state, entry)));
}

/**
 * Updates the current history entry, for changes that aren't steps of their own, such as closing something. `left`: the
 * person has left a folder.
 */
export function rewriteMapHistory(map: MapHandle, left = false): void {
  if (map.host().practice) return;
  const entry = entryNow(map);
  pageHistory.whenKnown(() => {
    const { state } = pageHistory.current();
    // The person may have gone to another board or to the workspace meanwhile.
    const before = mapEntryOf(state);
    if (before?.board !== entry.board) return;
    pageHistory.replace(withMapEntry(state, left || before.left ? { ...entry, left: true } : entry));
  });
}

/** Goes back by one history entry. Returns false for maps without history. */
export function leaveMapStep(map: MapHandle): boolean {
  if (map.host().practice) return false;
  pageHistory.afterStep(() => pageHistory.back());
  return true;
}
