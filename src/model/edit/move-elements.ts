import type { Point } from '../../base/geometry';
import { groupBy } from '../../base/group-by';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { openBoards } from '../board/all-boards/open-boards';
import { findBoard, listBoards, nodesById } from '../board/board-path';
import { CARD_GAP, freePlace } from '../board/free-place';
import { type Box, boardBounds, boxAround, movedStroke, strokeBounds, turnedBox } from '../board/geometry';
import { withAllCards } from '../board/order-cards';
import { layoutReactiveGrid, nodeSpan, packGridSlots, spanCells } from '../board/tile-grid';
import type { BoardDocument, BoardNode, GridCell } from '../board/types';
import { moveNodes } from '../convert/move-nodes';
import { type ElementPresentation, elementPresentationOf } from '../records/element-presentation';
import { type ElementKey, type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import { MIDDLE_CELL } from '../records/grid-cell';
import { BOARD_LIMITS } from '../records/limits';
import { patchMainmap } from '../records/map/mainmap-document';
import { mapEntries } from '../records/map/map-references';
import { isStandardDate } from '../records/standard-record';
import { timesMade } from './creation-times';
import { type Draft, editRoot } from './edit-root';
import { findElement } from './element-index';
import { storageBoardIds } from './storage-boards';

type Surface = ElementPresentation['surface'];

/** Boards to offer for an element: those into which it can move, and that one can reach. */
export function moveTargetBoards(root: BoardDocument, ref: ElementRef): readonly BoardDocument[] {
  const open = openBoards(root);
  return possibleBoards(root, ref).filter((board) => open.has(board) || board.id === root.mainmap?.publicMapId);
}

/** All boards except storage boards and those inside the element. A new order may not have its portal yet. */
function possibleBoards(root: BoardDocument, ref: ElementRef): readonly BoardDocument[] {
  const entry = findElement(root, ref);
  if (!entry) return [];
  const storage = storageBoardIds(root);
  const opened = entry.node.submapId && findBoard(root, entry.node.submapId);
  const inside = new Set(opened ? listBoards(opened) : []);
  return listBoards(root).filter((board) => !inside.has(board) && (board === entry.board || !storage.has(board.id)));
}

/** Moves elements to another board, or to another surface of their own board. Returns their new references. */
export function moveToBoard(
  draft: Draft,
  refs: readonly ElementRef[],
  boardId: string,
  surface: Surface = 'inner',
): readonly ElementRef[] {
  const moving = uniqueRefs(refs);
  const newcomers = moving.filter((ref) => ref.boardId !== boardId);
  for (const ref of uniqueRefs([...moving, ...withAllCards(draft.tree, newcomers)])) {
    const isTarget = possibleBoards(draft.tree, ref).some(({ id }) => id === boardId);
    if (!isTarget || draft.find(ref)?.node.locked) refuse('move-target', ref);
  }
  const places = newcomers.length > 0 ? bringTo(draft, newcomers, boardId) : undefined;
  const now = moving.map((ref) => places?.get(elementKey(ref)) ?? ref);
  const ids = new Set(now.map(({ nodeId }) => nodeId));
  draft.changeBoard(boardId, (board) => showOn(surface, board, ids));
  return now;
}

interface BringOptions {
  /** Elements of one board stay as they lie there. */
  together?: boolean;
  /** The cards that have opened their former boards. What lay in one comes to its place on the free canvas. */
  cards?: ReadonlyMap<string, Box>;
}

/**
 * Moves elements without asking whether they may leave their board. Returns the new places of all that has moved, by its
 * former keys: an order goes with all of its cards.
 */
export function bringTo(
  draft: Draft,
  chosen: readonly ElementRef[],
  boardId: string,
  { together = false, cards }: BringOptions = {},
): ReadonlyMap<ElementKey, ElementRef> {
  const refs = withAllCards(draft.tree, chosen);
  if (findBoard(draft.tree, boardId)!.nodes.length + refs.length > BOARD_LIMITS.nodes) refuse('limit');
  const arrived = moveKeepingAge(draft, refs, boardId);
  const ids = arrived.map(({ nodeId }) => nodeId);
  const parts = groupBy(ids.keys(), (index) => (together ? refs[index]!.boardId : `${index}`));
  const groups = Array.from(parts, ([from, part]) => ({
    ids: new Set(part.map((index) => ids[index]!)),
    card: cards?.get(from),
  }));
  draft.changeBoard(boardId, (board) => withPlaces(layOnCanvas(board, groups), new Set(ids)));
  return new Map(refs.map((ref, index) => [elementKey(ref), arrived[index]!]));
}

/** Moves elements to another board. Their place there doesn't tell when they were made, so that is noted before. */
export function moveKeepingAge(draft: Draft, refs: readonly ElementRef[], boardId: string): readonly ElementRef[] {
  const madeAt = timesMade(draft.root);
  for (const ref of refs) {
    const record = draft.standardRecords.get(ref);
    if (record?.createdAt) continue;
    const createdAt = madeAt(draft.find(ref)!);
    if (isStandardDate(createdAt, true)) draft.standardRecords.set(ref, { ...record, createdAt });
  }
  const moved = moveNodes(draft.root, refs, boardId);
  draft.replaceRoot(moved.root);
  return moved.refs;
}

const NOTHING = { x: 0, y: -CARD_GAP, w: 0, h: 0 };

/** Newcomers that stay together, and the card whose place they take. */
interface Group {
  ids: ReadonlySet<string>;
  card: Box | undefined;
}

/**
 * On the free canvas, newcomers lie below what is there, wherever they lay before. Those that take the place of a card lie as
 * near to it as there is room.
 */
function layOnCanvas(board: BoardDocument, groups: readonly Group[]): BoardDocument {
  const newcomers = new Set(groups.flatMap(({ ids }) => [...ids]));
  const others = board.nodes.filter(({ id }) => !newcomers.has(id));
  const strokes = board.strokes.filter(({ card, points }) => points.length > 0 && !(card && newcomers.has(card)));
  const bounds = others.length > 0 ? boardBounds({ ...board, nodes: others, strokes }) : NOTHING;
  // Below them, all others count as one box: comparing each newcomer with every card takes a second on a full board.
  const isAmong = groups.some(({ card }) => card);
  const taken: Box[] = isAmong ? [...others.map(turnedBox), ...strokes.map(strokeBounds)] : [bounds];
  const ways = new Map<string, Point>();
  for (const { ids, card } of groups) {
    const box = boxAround(board.nodes.filter(({ id }) => ids.has(id)));
    const { x, y } = card ?? { x: bounds.x + (bounds.w - box.w) / 2, y: bounds.y + bounds.h + CARD_GAP };
    const place = freePlace({ ...box, x, y }, taken);
    taken.push({ ...box, ...place });
    for (const id of ids) ways.set(id, { x: place.x - box.x, y: place.y - box.y });
  }
  const nodes = board.nodes.map((node) => {
    const way = ways.get(node.id);
    return way ? { ...node, x: node.x + way.x, y: node.y + way.y } : node;
  });
  const moved = mapEntries(board.strokes, (stroke) => {
    const way = stroke.card && ways.get(stroke.card);
    return way ? movedStroke(stroke, way) : stroke;
  });
  return { ...board, nodes, strokes: moved };
}

/** Elements moved to a board get the free cell nearest to this one, beside the centre. */
const BESIDE_CENTRE: GridCell = { col: 1, row: 0 };

/** New elements are added after existing ones, since the order determines the cells of elements without one. */
export function withPlaces(board: BoardDocument, newcomers: ReadonlySet<string>): BoardDocument {
  const others = board.nodes.filter(({ id }) => !newcomers.has(id));
  const around = others.filter(({ id }) => id !== board.mainmap?.centerId);
  const reserved = [MIDDLE_CELL, ...cellsOfParts(board)];
  const taken = layoutReactiveGrid(around, reserved).flatMap(({ slot, span }) => spanCells(slot, span));
  const arrivals = board.nodes
    .filter(({ id }) => newcomers.has(id))
    .map((node) => ({ id: node.id, node, span: nodeSpan(node), slot: BESIDE_CENTRE }));
  const placed = packGridSlots(arrivals, [...reserved, ...taken]);
  return { ...board, nodes: [...others, ...placed.map(({ node, slot }) => ({ ...node, reactiveCell: slot }))] };
}

/** The cells of tiles that are no elements, such as the planner. They keep elements away that want the same cell. */
function cellsOfParts({ nodes, mainmap }: BoardDocument): GridCell[] {
  const elements = nodesById(nodes);
  return Object.entries(mainmap?.spatial?.positions ?? {}).flatMap(([id, cell]) => (elements.has(id) ? [] : cell));
}

/** A profile has no centre, so an element moved there loses that role. */
function showOn(surface: Surface, board: BoardDocument, ids: ReadonlySet<string>): BoardDocument {
  const { mainmap } = board;
  const losesCentre = surface === 'profile' && mainmap?.centerId !== undefined && ids.has(mainmap.centerId);
  return patched(board, {
    nodes: mapEntries(board.nodes, (node) => (ids.has(node.id) ? onSurface(surface, node) : node)),
    mainmap: losesCentre ? patchMainmap(mainmap, { centerId: undefined }) : mainmap,
  });
}

const onSurface = (surface: Surface, node: BoardNode): BoardNode =>
  patched(node, { elementPresentation: patched(elementPresentationOf(node), { surface }) });

interface MovedElements {
  root: BoardDocument;
  refs: readonly ElementRef[];
}

export function moveElementsToOrder(
  root: BoardDocument,
  refs: readonly ElementRef[],
  boardId: string,
  surface?: Surface,
): MovedElements {
  const { root: next, value } = editRoot(root, (draft) => moveToBoard(draft, refs, boardId, surface));
  return { root: next, refs: value };
}

export const moveElementToOrder = (
  root: BoardDocument,
  boardId: string,
  nodeId: string,
  targetId: string,
  surface?: Surface,
): BoardDocument => moveElementsToOrder(root, [{ boardId, nodeId }], targetId, surface).root;
