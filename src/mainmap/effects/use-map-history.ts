/*
 * Keeps the view of the map and the entries of the page history in step. Entries are checked field
 * by field, turned into state and written to the store, both when the map appears and when the
 * reader arrives at an entry later. An entry of another board starts a flight instead. In the
 * other direction, changes to an open line rewrite the current entry. A practice map neither
 * restores entries nor listens for arrivals.
 */
import { useEffect, useLayoutEffect } from 'react';
import { sameJson } from '../../base/reuse-if-equal';
import { projectWithSlug } from '../../content/projects/profiles';
import { validateFolderPath } from '../../model/map/folder-path';
import { buildFolderRegistry } from '../../model/map/folder-registry';
import { resolvePublicPath } from '../../model/public-map/public-tree';
import { isElementRef } from '../../model/records/element-ref';
import { type MainMapHistoryState, mapEntryOf } from '../../ui/links/map-entry';
import { pageHistory } from '../../ui/overlay/history';
import { flyOut } from '../flights/fly';
import { flyIntoOrder } from '../flights/fly-into';
import { openItem } from '../items/find-item';
import { nodeItem } from '../items/node-item';
import { lineSteps } from '../line/line-metrics';
import { saveReadPosition, storedPosition } from '../line/read-position';
import { entryNow, rewriteMapHistory } from '../operations/map-history';
import { clearPendingTap } from '../operations/pending-tap';
import { closeLostLine } from '../operations/places/open-line';
import { clearedView } from '../operations/view-steps';
import { mapLevel } from '../state/initial-state';
import { useMap } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import type { MapState } from '../state/map-state';
import { select } from '../state/selector';

/** Reads a history entry. Its fields may be invalid or from another release. */
function viewOf({
  level,
  functionId,
  element,
  size,
  changes,
  frame,
  behind,
  timeOpen,
  folderPath,
  publicPath,
  projectSlug,
}: MainMapHistoryState): Partial<MapState> {
  // The id decides about the whole line: without a string here, the element, size, panel and line
  // behind are dropped, however valid they are.
  const isOpen = typeof functionId === 'string';
  // The cleared view comes first, so the fields below replace its values. A size of -1 becomes 0,
  // as does one that is missing or not finite.
  return {
    ...clearedView,
    level: mapLevel(level),
    folderPath: validateFolderPath(folderPath, buildFolderRegistry()),
    publicPath: resolvePublicPath(publicPath),
    openItemId: isOpen ? functionId : null,
    openElement: isOpen && isElementRef(element) ? { id: functionId, ref: element } : undefined,
    openFrameId: typeof frame === 'string' ? frame : undefined,
    lineSize: isOpen && Number.isFinite(size) ? Math.max(0, size!) : 0,
    panelNodeId: isOpen && typeof changes === 'string' ? changes : null,
    lineBehind: isOpen && typeof behind === 'string' ? behind : null,
    timeOpen: timeOpen === true,
    projectSlug: projectWithSlug(projectSlug)?.slug ?? null,
  };
}

/**
 * The order matters. The read position is saved while the old view is still in the store. The new
 * view is then written and a lost line closed, and only the item that is still open afterwards
 * gets its stored position.
 */
function restore(map: MapHandle, entry: MainMapHistoryState): void {
  saveReadPosition(map);
  map.store.setState(viewOf(entry));
  closeLostLine(map);
  const item = select(map, openItem);
  if (item) {
    const value = storedPosition(map, item);
    map.store.setState({ lineCard: value.card, readRestore: { id: item.id, value }, lineRestored: true });
  }
  // A small card shows the picture of an element. The map's own parts have none, and would be empty cards.
  if (item?.system && !item.node) map.store.setState({ lineSize: select(map, lineSteps) - 1 });
}

/** Restores the view of the current history entry, and writes the view of a new map into it. */
export function useMapHistory(): void {
  const map = useMap();
  useEffect(
    () =>
      map.store.subscribe(({ openItemId, lineSize, panelNodeId }, before) => {
        // A step back leads to the card as it was left.
        const isOther = lineSize !== before.lineSize || panelNodeId !== before.panelNodeId;
        // Opening, closing or switching an item doesn't count here. Only a new size or panel on
        // the same item rewrites the entry.
        if (openItemId !== null && openItemId === before.openItemId && isOther) rewriteMapHistory(map);
      }),
    [map],
  );
  useLayoutEffect(() => {
    if (map.host().practice) return;
    const entry = mapEntryOf(pageHistory.current().state);
    // Also stops if there is no map entry at all, because undefined differs from the board's id.
    if (entry?.board !== map.host().board.id) return;
    // An entry without a level holds no view yet, so the map writes its own. Level 0 is a view and
    // gets restored.
    if (entry.level === undefined) rewriteMapHistory(map);
    else restore(map, entry);
  }, [map]);
  useEffect(() => {
    if (map.host().practice) return;
    return pageHistory.onArrival((state, isPageBack) => {
      const entry = mapEntryOf(state);
      const { board } = map.host();
      if (entry?.board !== board.id) {
        // A node that leads to the entry's board makes this a flight into it, and without one the
        // flight goes out. The check for undefined keeps a missing entry from matching nodes that
        // have no submap.
        const portal = board.nodes.find(({ submapId }) => submapId !== undefined && submapId === entry?.board);
        if (portal) flyIntoOrder(map, nodeItem(portal, board));
        else flyOut(map);
        return;
      }
      // Closing a line with its button leaves a second entry with the same view, which is skipped.
      const { left: _, ...view } = entry;
      // Only a step back skips an equal view. Arriving at one in another way restores it as usual.
      if (isPageBack && sameJson(view, entryNow(map))) {
        pageHistory.back();
        return;
      }
      // A tap that is still pending belongs to the view that is about to be replaced.
      clearPendingTap(map);
      restore(map, entry);
    });
  }, [map]);
}
