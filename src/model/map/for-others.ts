import { groupBy } from '../../base/group-by';
import { memoizeWeak } from '../../base/memoize';
import { patched } from '../../base/patched';
import { address } from '../../base/web-address';
import { mapBoards } from '../board/all-boards/map-boards';
import { boardPath, findBoard, listBoards } from '../board/board-path';
import { cardOf } from '../board/ink-on-cards';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import { boardEntries, type ElementEntry, elementEntries, entriesByKey, entryRef } from '../edit/element-index';
import { isHiddenOnMap } from '../edit/hidden-on-map';
import { withoutNodes } from '../edit/removing/remove-nodes';
import { isStorageFrame } from '../edit/storage-boards';
import { withParts } from '../edit/work-parts';
import { isPutAway } from '../element/marks';
import { bodyForOthers } from '../element/text/pass-for-others';
import { type ElementKey, elementKey } from '../records/element-ref';
import { mapEntries } from '../records/map/map-references';
import { isFramePortal } from './order-frames';

/**
 * Not what the person has taken off the map, nor what lies here only because the first board was full. The frame of an order
 * always shows.
 */
const isOnMap = ({ node, board }: ElementEntry): boolean =>
  !isStorageFrame(node) && (isFramePortal(node) || !isHiddenOnMap(board, node.id));

/** The archive also shows what was only taken off the list of elements, and says that nobody else sees what lies there. */
const isPrivate = (entry: ElementEntry): boolean => isPutAway(entry) || !!entry.node.noteFor;

/** Whether others may see an element when they see where it lies. Archived ones and thoughts about others stay private. */
export const isForOthers = (entry: ElementEntry): boolean => isOnMap(entry) && !isPrivate(entry);

/** What is private, with all that was written in it and lies in its orders. */
const privateElements = memoizeWeak((root: BoardDocument): ReadonlySet<ElementKey> => {
  const keys = new Set<ElementKey>();
  const add = (entries: readonly ElementEntry[]): void => {
    for (const ref of withParts(root, entries.map(entryRef))) keys.add(elementKey(ref));
  };
  add(elementEntries(root).filter(isPrivate));
  // The loop also visits what is added during it.
  for (const key of keys) {
    const order = findBoard(root, entriesByKey(root).get(key)!.node.submapId ?? '');
    if (order) add(boardEntries(root, order));
  }
  return keys;
});

/** Whether others may see an element without the order or the work in which it lies: these may be private. */
export const isForOthersAlone = (root: BoardDocument, entry: ElementEntry): boolean =>
  isForOthers(entry) && !privateElements(root).has(entry.key);

const hasNoLogin = address('source');

/**
 * An element without what is in it for the person alone: why it matters to them, the password in an address, and the name of a
 * file.
 */
export const nodeForOthers = (node: BoardNode): BoardNode =>
  patched(node, {
    url: hasNoLogin(node.url) ? node.url : '',
    body: bodyForOthers(storedTexts(node).body),
    elementPresentation: node.elementPresentation && patched(node.elementPresentation, { introPriority: undefined }),
  });

const entriesIn = (root: BoardDocument, board: BoardDocument): readonly ElementEntry[] =>
  listBoards(board).flatMap((map) => boardEntries(root, map));

/** A board of the project with all that lies in it, as far as it may be passed on. */
function boardForOthers(root: BoardDocument, board: BoardDocument): BoardDocument {
  const kept = entriesIn(root, board).flatMap((entry) => (isForOthers(entry) ? [] : entry.ref));
  const ids = groupBy(withParts(root, kept), ({ boardId }) => boardId);
  return mapBoards(board, (map) => {
    const left = withoutPrivate(map, new Set(ids.get(map.id)?.map(({ nodeId }) => nodeId)));
    // The history also tells of what is gone.
    return patched(left, { nodes: mapEntries(left.nodes, nodeForOthers), ruvHistory: undefined });
  });
}

function withoutPrivate(board: BoardDocument, ids: ReadonlySet<string>): BoardDocument {
  if (ids.size === 0) return board;
  const { nodes, strokes, maps, ...left } = withoutNodes(board, ids);
  const opened = new Set(nodes.map(({ submapId }) => submapId));
  return {
    ...left,
    nodes,
    // Older strokes don't know on which card they were drawn.
    strokes: strokes.filter((stroke) => !ids.has(cardOf(stroke, board.nodes))),
    ...(maps && { maps: maps.filter(({ id }) => opened.has(id)) }),
  };
}

const publicMap = (root: BoardDocument) => findBoard(root, root.mainmap?.publicMapId ?? '');

/** Whether a board is the public page or lies in it. */
export const isOnPublicPage = (root: BoardDocument, boardId: string): boolean =>
  boardPath(root, boardId)?.includes(root.mainmap?.publicMapId ?? '') ?? false;

/** The board that the person shows to others, as they will see it. */
export const publicBoard = memoizeWeak((root: BoardDocument): BoardDocument | undefined => {
  const board = publicMap(root);
  return board && boardForOthers(root, board);
});

/** Whether the person sees something on the public page that others don't. */
export function hasPrivateTiles(root: BoardDocument): boolean {
  const board = publicMap(root);
  return !!board && entriesIn(root, board).some((entry) => isOnMap(entry) && isPrivate(entry));
}
