import { sameJson } from '../../../base/reuse-if-equal';
import { keepRefs } from '../../../model/element/kept-refs';
import { pageItemKey } from '../../../model/map/map-grid';
import { isMagazineSource } from '../../../model/pictures/magazine';
import { DEFAULT_ELEMENT_PRESENTATION, elementPresentationOf } from '../../../model/records/element-presentation';
import { pageLocale } from '../../../shell/language/page-locale';
import { findItem, openItem } from '../../items/find-item';
import { levelItems } from '../../items/level-items';
import { type MapItem, refOfItem } from '../../items/map-item';
import { SYSTEM_ITEM_IDS, systemItemOfNode } from '../../items/system-items';
import { lineSteps } from '../../line/line-metrics';
import { saveReadPosition, storedPosition } from '../../line/read-position';
import type { MapHandle } from '../../state/map-handle';
import type { MapState } from '../../state/map-state';
import { select } from '../../state/selector';
import { leaveMapStep, pushMapHistory, rewriteMapHistory } from '../map-history';
import { clearPendingTap } from '../pending-tap';
import { markLearned } from '../settings';
import { clearTextSelection } from '../text-selection';
import { changesElement, closedLine } from '../view-steps';

/**
 * Opens the line of an item, or closes it if it is open, unless `stays` is set. Closing it returns to the line of
 * `behind`.
 */
export function openItemLine(map: MapHandle, item: MapItem, stays = false, behind: string | null = null): void {
  clearTextSelection(map);
  const meant = systemItemBehind(map, item);
  if (meant.system === 'tutorial') {
    map.host().onStartTutorial?.();
    return;
  }
  if (isMagazine(meant)) {
    map.store.setState({ ...closedLine, openItemId: behind, magazineReaderOpen: true });
    map.host().onInteraction?.({ type: 'strip', id: meant.id });
    return;
  }
  const { openItemId, openFrameId } = map.store.getState();
  const isOpen = openItemId === meant.id && openFrameId === meant.frameId;
  if (isOpen && !stays) {
    closeLine(map);
    return;
  }
  saveReadPosition(map);
  markLearned(map, 'tap');
  const { node, board, motif } = meant;
  const { axis, steps } = node ? elementPresentationOf(node) : DEFAULT_ELEMENT_PRESENTATION;
  const position = storedPosition(map, meant);
  map.store.setState({
    openItemId: meant.id,
    openFrameId: meant.frameId,
    timeOpen: false,
    readRestore: { id: meant.id, value: position },
    lineCard: position.card,
    lineBehind: behind,
    listPlace: null,
    lineSize: (steps - 1) / 2,
    // Keeps the card when the line is enlarged, unless it was opened from another line.
    lineRestored: openItemId === null,
    connectTarget: '',
    connectLabel: '',
    createFill: node?.fill ?? '#f39853',
    createMotif: motif,
    createAxis: axis,
    createSteps: steps,
  });
  // The form for a new element is done once that is there: a step back leads to what was open before.
  if (openItemId === SYSTEM_ITEM_IDS.create) rewriteMapHistory(map);
  else if (!isOpen) pushMapHistory(map);
  const { host } = map;
  host().onInteraction?.({ type: 'strip', id: meant.id });
  host().onSelection(node && board?.id === host().board.id ? [node.id] : []);
}

/** The magazine opens in its reader and has no line. */
export const isMagazine = ({ publicElement, node }: MapItem): boolean =>
  publicElement?.id.startsWith('sittra') || (node !== undefined && isMagazineSource(node.source, node.url));

function systemItemBehind(map: MapHandle, item: MapItem): MapItem {
  const linked = item.node && systemItemOfNode(item.node, pageLocale());
  return linked ? (findItem(map.store.getState(), map.host(), linked.id) ?? linked) : item;
}

/** Opens the line at its smallest, where it only says which element it is. A tap shows more. */
export function openSmallLine(map: MapHandle, item: MapItem): void {
  openItemLine(map, item, true);
  map.store.setState({ lineSize: 0 });
}

/** Opens the line at its first card, as large as the screen. */
export function openFullLine(map: MapHandle, item: MapItem): void {
  openItemLine(map, item, true);
  map.store.setState({ lineCard: 0, lineSize: select(map, lineSteps) - 1, readRestore: null });
}

/** Opens the line of a part of the map without a tile, such as "@element-design". `fields` name its element. */
export function openSystemLine(map: MapHandle, id: string, fields: Partial<MapState> = {}): void {
  const { store } = map;
  const wasOpen = store.getState().openItemId !== null;
  saveReadPosition(map);
  clearTextSelection(map);
  store.setState({ ...fields, openItemId: id, openFrameId: undefined, toolPanel: null, lineCard: 0 });
  store.setState({ readRestore: null, lineSize: select(map, lineSteps) - 1 });
  if (wasOpen) rewriteMapHistory(map);
  else pushMapHistory(map);
}

export function closeLine(map: MapHandle): void {
  const item = select(map, openItem);
  const { lineBehind, panelNodeId } = map.store.getState();
  saveReadPosition(map);
  clearPendingTap(map);
  if (lineBehind === null || !leaveMapStep(map)) {
    map.store.setState({ ...closedLine, openItemId: lineBehind });
    rewriteMapHistory(map);
  }
  map.host().onInteraction?.({ type: 'leave' });
  // The line behind takes the focus itself.
  if (lineBehind !== null) return;
  const isAboutElement = item && changesElement(item.id);
  focusTile(map, () => (isAboutElement ? select(map, levelItems).find(({ node }) => node?.id === panelNodeId) : item));
}

/** Focuses a tile when what lies above it is gone. Without a tile the map gets the focus. */
export function focusTile(map: MapHandle, find: () => MapItem | undefined): void {
  requestAnimationFrame(() => {
    const { root, tiles } = map.elements;
    const shown = find();
    const tile = shown && tiles.get(pageItemKey(shown));
    if (tile) tile.focus({ preventScroll: true });
    else if (document.activeElement === document.body) root?.focus({ preventScroll: true });
  });
}

/** Notes which element the open line is about, before it may be moved. */
export function noteOpenElement(map: MapHandle): void {
  const { openItemId: id, openElement: before } = map.store.getState();
  const item = select(map, openItem);
  const ref = item && refOfItem(item);
  const openElement = id !== null && ref ? { id, ref: keepRefs(map.host().rootBoard, ref) } : undefined;
  if (!sameJson(openElement, before)) map.store.setState({ openElement });
}

/** The open element is gone: it was deleted, or the step that made it was taken back. Shows the line behind it. */
export function closeLostLine(map: MapHandle): void {
  const { openItemId, lineBehind, toolPanel } = map.store.getState();
  if (openItemId === null || select(map, openItem)) return;
  // A panel above the line is about the same element. Its form stays: what was typed there can be saved as a new one.
  const hasForm = toolPanel === 'form';
  const panels = hasForm ? { travelSearch: false } : { toolPanel: null };
  map.store.setState({ ...closedLine, openItemId: lineBehind, ...panels });
  // A step back would close the form.
  if (hasForm || lineBehind === null || !leaveMapStep(map)) rewriteMapHistory(map);
}

/** Enlarges the line to the whole screen. A line that was restored keeps its card. */
export function enlargeLine(map: MapHandle): void {
  const { lineRestored, lineCard } = map.store.getState();
  const card = lineRestored ? lineCard : 0;
  map.store.setState({ lineCard: card, lineSize: select(map, lineSteps) - 1 });
}
