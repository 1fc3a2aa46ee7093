import type { Point } from '../../base/geometry';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { mapBoards } from '../board/all-boards/map-boards';
import { strandedBoards, withoutLostBoards } from '../board/all-boards/tidy-project';
import { findBoard, listBoards, nodesById } from '../board/board-path';
import { CARD_GAP } from '../board/free-place';
import { type Box, boardBounds } from '../board/geometry';
import { lastCards, withAllCards } from '../board/order-cards';
import type { BoardDocument } from '../board/types';
import { withStrokes } from '../convert/move-nodes';
import { type Draft, editRoot } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { bringTo } from '../edit/move-elements';
import { layOutCards } from '../edit/placing/lay-out-cards';
import { boardWithRoom } from '../edit/placing/place-node';
import { roomOn } from '../edit/placing/room';
import { addStorageBoard } from '../edit/placing/storage';
import { withParts } from '../edit/work-parts';
import { isOnPublicPage } from '../map/for-others';
import { type ElementKey, type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import { BOARD_LIMITS } from '../records/limits';
import { removeFromTables } from './leave-tables';
import { passOnFacts } from './pass-on-facts';
import { removeWithDeskFolders } from './removed-desk-folders';

// An order consists of a board and the element that opens it. When that element is removed, nobody can reach the board
// any more, so what lies on it has to go too, or to move to the board around it.

/** What becomes of the elements in a removed order. */
export type OrderContents = 'remove' | 'keep';

/** The other elements in the orders that these ones open, at any depth. */
export function contentsOfOrders(root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] {
  const own = new Set(refs.map(elementKey));
  return uniqueRefs(openedBoards(root, refs).flatMap(refsOn)).filter((ref) => !own.has(elementKey(ref)));
}

/**
 * The elements that lie in orders which nothing opens any more when these ones are gone, with all that was written in them:
 * the paragraphs of a work that was filed may lie elsewhere.
 */
export const contentsLostWith = (root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] =>
  withParts(root, contentsOfOrders(root, lastCards(root, refs)));

/** Of these, what comes to the board around the orders when it is kept. */
export const contentsToKeep = (root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] =>
  lastCards(root, refs).flatMap((card) => openedBoards(root, [card]).slice(0, 1).flatMap(refsOn));

/** The boards that these elements open, with all boards in them. */
export const openedBoards = (root: BoardDocument, refs: readonly ElementRef[]): readonly BoardDocument[] =>
  refs.flatMap(({ boardId, nodeId }) => {
    const board = findBoard(root, boardId);
    const opened = nodesById(board?.nodes ?? []).get(nodeId)?.submapId;
    const map = board?.maps?.find(({ id }) => id === opened);
    return map ? listBoards(map) : [];
  });

const refsOn = ({ id, nodes }: BoardDocument): ElementRef[] => nodes.map((node) => ({ boardId: id, nodeId: node.id }));

const removeAll = (root: BoardDocument, refs: readonly ElementRef[]): BoardDocument =>
  removeFromTables(root, refs, (emptied) => removeWithDeskFolders(emptied, refs));

/** Removes elements, and what lies in them if they are orders. What can't be removed is kept. */
export function removeElements(
  before: BoardDocument,
  refs: readonly ElementRef[],
  contents: OrderContents,
): BoardDocument {
  const root = passOnFacts(before, refs);
  if (contents === 'keep') return gatherLostContents(removeAll(root, refs), root);
  const removed = removeAll(root, uniqueRefs([...refs, ...contentsLostWith(root, refs)]));
  const opened = new Set(openedBoards(root, refs).map(({ id }) => id));
  const lost = new Set([...strandedBoards(removed).values()].flatMap((boards) => boards.map(({ id }) => id)));
  const withoutDrawings = mapBoards(removed, (board) =>
    opened.has(board.id) && lost.has(board.id) ? { ...board, strokes: [] } : board,
  );
  return gatherLostContents(withoutDrawings);
}

/** Removes all that lies in an order whose card will open it no more, unless another card does. Refuses to leave something. */
export function emptyOrder(root: BoardDocument, card: ElementRef): BoardDocument {
  const [last] = lastCards(root, [card]);
  if (!last) return root;
  const removed = removeAll(root, contentsLostWith(root, [last]));
  // A locked element would be left on a board that nothing opens.
  const [left] = contentsOfOrders(removed, [last]);
  if (left) refuse(findElement(removed, left)?.node.locked ? 'standard-locked' : 'has-thought', left);
  const emptied = new Set(openedBoards(root, [last]).map(({ id }) => id));
  return mapBoards(removed, (board) => (emptied.has(board.id) ? patched(board, { strokes: [] }) : board));
}

/**
 * Moves what lies in orders that were removed to the board around each, or where there is room. `before` still has the cards of
 * these orders: their contents take the places of them.
 */
export function gatherLostContents(
  root: BoardDocument,
  before = root,
  placeFor = (hostId: string) => hostId,
): BoardDocument {
  const lost = strandedBoards(root);
  if (lost.size === 0) return root;
  return editRoot(root, (draft) => {
    for (const [hostId, boards] of lost) {
      const cards = findBoard(before, hostId)?.nodes ?? [];
      const opened = new Map(cards.flatMap((card) => (card.submapId ? [[card.submapId, card]] : [])));
      bringInto(draft, boards, placeFor(hostId), opened);
    }
  }).root;
}

/** The same as a project opens. What somebody once removed from the public page comes back where nobody else sees it. */
export const gatherFormerContents = (root: BoardDocument): BoardDocument =>
  gatherLostContents(root, root, (hostId) => (isOnPublicPage(root, hostId) ? root.id : hostId));

function bringInto(
  draft: Draft,
  boards: readonly BoardDocument[],
  hostId: string,
  cards: ReadonlyMap<string, Box>,
): void {
  // What was written elsewhere lies in a column until the canvas shows it.
  for (const { id } of boards) draft.changeBoard(id, layOutCards);
  const lost = boards.map(({ id }) => findBoard(draft.tree, id)!);
  const refs = lost.flatMap(refsOn);
  const places = new Map<ElementKey, ElementRef>();
  let target = hostId;
  while (places.size < refs.length) {
    const left = refs.filter((ref) => !places.has(elementKey(ref)));
    const coming = asManyAs(draft.tree, left, roomOn(draft.tree, findBoard(draft.tree, target)!));
    const taken = target === hostId ? { cards } : {};
    const arrived = coming.length > 0 ? bringTo(draft, coming, target, { together: true, ...taken }) : [];
    for (const [key, place] of arrived) places.set(key, place);
    if (places.size === refs.length) break;
    // The boards that are empty now make room for another one.
    draft.replaceRoot(withoutLostBoards(draft.root));
    // An order with many cards needs a new board where a few single ones would still find room.
    target = coming.length > 0 ? boardWithRoom(draft) : addStorageBoard(draft);
  }
  for (const board of lost) {
    const former = refs.find(({ boardId }) => boardId === board.id);
    const first = former && places.get(elementKey(former));
    // What was drawn on the cards has gone with them.
    const { strokes } = findBoard(draft.tree, board.id) ?? { strokes: [] };
    if (strokes.length > 0) bringDrawing(draft, { ...board, strokes }, first, hostId);
  }
}

/** The first of these elements for which there is room with all cards of their orders. */
function asManyAs(root: BoardDocument, refs: readonly ElementRef[], room: number): readonly ElementRef[] {
  const fitting = refs.slice(0, room);
  while (withAllCards(root, fitting).length > room) fitting.pop();
  return fitting;
}

/** A drawing goes with the cards around which it was drawn. On a board without room for it, it stays where it is. */
function bringDrawing(draft: Draft, from: BoardDocument, first: ElementRef | undefined, hostId: string): void {
  const host = findBoard(draft.tree, first?.boardId ?? hostId)!;
  if (host.strokes.length + from.strokes.length > BOARD_LIMITS.strokes) return;
  const card = first && draft.find(first)!.node;
  const [before, now] = card ? [from.nodes[0]!, card] : [boardBounds(from), belowAll(host)];
  const strokes = from.strokes.map((stroke) => ({
    ...stroke,
    points: stroke.points.map(({ x, y }) => ({ x: x + now.x - before.x, y: y + now.y - before.y })),
  }));
  draft.changeBoard(host.id, (board) => withStrokes(board, strokes));
  draft.changeBoard(from.id, (board) => ({ ...board, strokes: [] }));
}

function belowAll(board: BoardDocument): Point {
  if (board.nodes.length + board.strokes.length === 0) return { x: 0, y: 0 };
  const { x, y, h } = boardBounds(board);
  return { x, y: y + h + CARD_GAP };
}
