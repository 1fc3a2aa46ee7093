import { findBoard, nodesById } from '../../model/board/board-path';
import { findTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { followRefs } from '../../model/element/kept-refs';
import { pageItemKey } from '../../model/map/map-grid';
import { listOrderFrames } from '../../model/map/order-frames';
import { parseElementRefId, sameElementRef } from '../../model/records/element-ref';
import type { MapHost } from '../state/map-host';
import type { MapState } from '../state/map-state';
import { derived } from '../state/selector';
import { type ItemSource, itemSource } from './item-source';
import { levelItems } from './level-items';
import { type MapItem, refOfItem } from './map-item';
import { nodeItem } from './node-item';
import { findStandardTool } from './standard-tools';
import { findHiddenSystemItem, findSystemItem, publicElementItem, publicEntryOf } from './system-items';

/**
 * The item with an id, wherever it lies. The tiles on show come first, and among them the one in the given frame: ids
 * repeat in copied boards.
 */
export const findItem = (state: MapState, host: MapHost, id: string, frameId?: string): MapItem | undefined =>
  findAmong(levelItems(state, host), itemSource(state, host), id, frameId);

function findAmong(tiles: readonly MapItem[], source: ItemSource, id: string, frameId?: string): MapItem | undefined {
  const shown = tiles.filter((item) => item.id === id);
  return shown.find((item) => item.frameId === frameId) ?? shown[0] ?? findAnyItem(source, id);
}

/** What an id names when no tile shows it: asks one source after the other. */
export function findAnyItem(source: ItemSource, id: string): MapItem | undefined {
  return (
    findSystemItem(source, id) ??
    findHiddenSystemItem(source, id) ??
    findStandardTool(source, id) ??
    findPublicItem(source, id) ??
    findReference(source, id) ??
    findNode(source, id)
  );
}

function findPublicItem({ siteItems, publicChildren }: ItemSource, id: string): MapItem | undefined {
  const loaded = [...siteItems, ...[...publicChildren.values()].flat()];
  const entry = publicEntryOf(id) ?? loaded.find((known) => `@public:${known.id}` === id);
  return entry && publicElementItem(entry);
}

function findReference({ root, board }: ItemSource, id: string): MapItem | undefined {
  const ref = parseElementRefId(id);
  const home = ref && findBoard(root, ref.boardId);
  const node = home && nodesById(home.nodes).get(ref.nodeId);
  return node && nodeItem(node, home, board.id);
}

function findNode({ root, board }: ItemSource, id: string): MapItem | undefined {
  const here = nodesById(board.nodes).get(id);
  if (here) return nodeItem(here, board);
  const entry = findTreeEntry(root, id);
  return entry && { ...nodeItem(entry.node, entry.board, board.id), id };
}

/** The item whose line is open. */
export const openItem = derived(
  (state, host) => [
    levelItems(state, host),
    itemSource(state, host),
    state.openItemId,
    state.openFrameId,
    state.openElement,
  ],
  (
    tiles: readonly MapItem[],
    source: ItemSource,
    id: string | null,
    frameId: string | undefined,
    element: MapState['openElement'],
  ) => {
    if (id === null) return undefined;
    const item = findAmong(tiles, source, id, frameId);
    if (element?.id !== id) return item;
    const place = followRefs(source.root, element.ref);
    if (item && sameElementRef(refOfItem(item), place)) return item;
    const entry = findElement(source.root, place);
    // It was moved. The line stays as it is.
    return entry && { ...nodeItem(entry.node, entry.board, source.board.id), id };
  },
);

/** The tile or order with a `pageItemKey`, as selections and gestures name it. */
export const findTile = (state: MapState, host: MapHost, key: string): MapItem | undefined =>
  levelItems(state, host).find((item) => pageItemKey(item) === key) ??
  framedOrders(state, host).find((item) => pageItemKey(item) === key);

/** The orders of the board on show, which have a frame instead of a tile. */
const framedOrders = derived(
  ({ level, folderPath }, { practice, board }) => [level === 0 && folderPath.length === 0 && !practice, board],
  (hasFrames: boolean, board: BoardDocument): readonly MapItem[] =>
    hasFrames ? listOrderFrames(board).map(({ portal }) => nodeItem(portal, board)) : [],
);
