import { groupBy } from '../../base/group-by';
import { generateId } from '../../base/ids';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { mapBoards } from '../board/all-boards/map-boards';
import { mapElementRefs } from '../board/all-boards/map-element-refs';
import { renameBoards } from '../board/all-boards/rename-boards';
import { findBoard } from '../board/board-path';
import { BOARD_REACH, movedStroke } from '../board/geometry';
import { cardOf } from '../board/ink-on-cards';
import { chosenItemIds } from '../board/item-ids';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { deskFoldersOf } from '../desk/desk-folders';
import { editRoot } from '../edit/edit-root';
import { withParts } from '../edit/work-parts';
import { withNewPassId } from '../element/text/work-pass';
import { buildOrderBoard, mayLieByItself } from '../order-table/order-board';
import { writeTablePlacement } from '../order-table/table-placement';
import { type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import { BOARD_LIMITS } from '../records/limits';
import { contentsOfOrders, openedBoards } from '../removing/removed-orders';
import { type Copies, copyOf, copyRecords } from './copy-records';
import { makeWayForCards } from './make-way';

const OFFSET = 32;

export interface Duplicates {
  root: BoardDocument;
  /** Ids of the copies, in board order. */
  ids: readonly string[];
}

/** Copies elements with all that lies in them and their records, and places the copies beside them. */
export function duplicateNodes(full: BoardDocument, boardId: string, ids: readonly string[]): Duplicates {
  const { nodes } = findBoard(full, boardId) ?? refuse('invalid');
  const originals = nodes.flatMap(({ id }) => (ids.includes(id) ? { boardId, nodeId: id } : []));
  const { root } = editRoot(full, (draft) => {
    const needed = wholeOf(full, originals);
    for (const [id, { length }] of groupBy(needed, (ref) => ref.boardId)) makeWayForCards(draft, id, length, needed);
  });
  const whole = wholeOf(root, originals);
  const boards = new Map(openedBoards(root, whole).map(({ id }) => [id, generateId()]));
  const beside = groupBy(
    whole.filter((ref) => !boards.has(ref.boardId)),
    (ref) => ref.boardId,
  );
  const copies: Copies = {
    nodes: new Map([...beside].map(([id, refs]) => [id, new Map(refs.map(({ nodeId }) => [nodeId, generateId()]))])),
    boards,
  };
  const changed = mapBoards(root, (board) => withCopies(board, copies));
  // Elements on copied boards keep their ids. From now on, a mere id would no longer say which one was chosen.
  const chosen = { homeItems: chosenItemIds(root, 'homeItems'), profileItems: chosenItemIds(root, 'profileItems') };
  const mainmap = changed.mainmap && copyRecords(patched(changed.mainmap, chosen), copies);
  const copied = validateBoardTree(patched(changed, { mainmap }));
  const copyAt = (ref: ElementRef) => copyOf(ref, copies)!;
  return { root: offTable(copied, whole.map(copyAt)), ids: originals.map((ref) => copyAt(ref).nodeId) };
}

/** Some elements lie on the order table by themselves. Whoever copies a card has laid nothing there. */
function offTable(root: BoardDocument, copies: readonly ElementRef[]): BoardDocument {
  // The table of a full project takes longer than all else here.
  if (!copies.some((ref) => mayLieByItself(root, ref))) return root;
  const { nodes } = buildOrderBoard(root);
  const lying = copies.filter((ref) => nodes.has(elementKey(ref)));
  if (lying.length === 0) return root;
  return editRoot(root, (draft) => {
    for (const ref of lying) writeTablePlacement(draft, ref, null, { hidden: true });
  }).root;
}

/**
 * Elements with what lies in their orders, what was written in them, and the maps and thoughts of folders of the reading
 * desk: otherwise their copies would share it.
 */
function wholeOf(root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] {
  const folders = deskFoldersOf(root, refs).flatMap(({ ref, mapRef, thoughts }) => [ref, mapRef, ...thoughts]);
  const whole = uniqueRefs([...withParts(root, refs), ...contentsOfOrders(root, refs), ...folders]);
  return whole.length > refs.length ? wholeOf(root, whole) : refs;
}

/** A board with the copies of its elements, and of the connections and strokes between and on them. */
function withCopies(board: BoardDocument, copies: Copies): BoardDocument {
  const copied = copies.nodes.get(board.id);
  if (!copied) return board;
  const originals = board.nodes.filter(({ id }) => copied.has(id));
  const opened = new Set(originals.map(({ submapId }) => submapId));
  const maps = (board.maps ?? []).filter(({ id }) => opened.has(id));
  const edges = board.edges.filter(({ from, to }) => copied.has(from) && copied.has(to));
  const strokes = board.strokes.filter((stroke) => copied.has(cardOf(stroke, board.nodes)));
  const isFull =
    board.nodes.length + originals.length > BOARD_LIMITS.nodes ||
    board.edges.length + edges.length > BOARD_LIMITS.edges ||
    board.strokes.length + strokes.length > BOARD_LIMITS.strokes;
  if (isFull) refuse('limit');
  const idOf = (id: string) => copied.get(id)!;
  return {
    ...board,
    nodes: [
      ...board.nodes,
      ...originals.map((node) => ({
        ...copyNode(node, copies),
        id: idOf(node.id),
        group: copied.get(node.group) ?? '',
      })),
    ],
    edges: [
      ...board.edges,
      ...edges.map((edge) => ({ ...edge, id: generateId(), from: idOf(edge.from), to: idOf(edge.to) })),
    ],
    strokes: [
      ...board.strokes,
      ...strokes.map((stroke) => ({
        ...movedStroke(stroke, { x: OFFSET, y: OFFSET }),
        id: generateId(),
        card: idOf(cardOf(stroke, board.nodes)),
      })),
    ],
    ...(maps.length > 0 && { maps: [...board.maps!, ...maps.map((map) => copySubBoardTree(map, copies))] }),
  };
}

/** What a copy doesn't share with its original: the ids within the element itself, and its place on the profile. */
const ownRecords = (node: BoardNode) => ({
  word: node.word && { ...node.word, id: generateId() },
  ...withNewPassId(storedTexts(node)),
  elementPresentation:
    node.elementPresentation?.surface === 'profile'
      ? { ...node.elementPresentation, surface: 'inner' as const }
      : node.elementPresentation,
});

function copyNode(node: BoardNode, copies: Copies): BoardNode {
  const { noteFor, submapId } = node;
  const anchor = noteFor?.element ? copyOf({ boardId: noteFor.board, nodeId: noteFor.element }, copies) : undefined;
  return patched(node, {
    x: Math.min(node.x + OFFSET, BOARD_REACH),
    y: Math.min(node.y + OFFSET, BOARD_REACH),
    locked: false,
    ...ownRecords(node),
    submapId: submapId && (copies.boards.get(submapId) ?? refuse('invalid')),
    noteFor: anchor ? { board: anchor.boardId, element: anchor.nodeId } : noteFor,
  });
}

/** Elements on copied boards keep their ids; references to copied elements are updated. */
function copySubBoardTree(map: BoardDocument, copies: Copies): BoardDocument {
  const renamed = renameBoards(map, (id) => copies.boards.get(id) ?? id);
  const followed = mapElementRefs(renamed, (ref) => copyOf(ref, copies) ?? ref);
  return mapBoards(followed, (board) =>
    patched(board, {
      isTemplate: false,
      // Lists and screens tell elements apart by their records.
      nodes: board.nodes.map((node) => patched({ ...node }, ownRecords(node))),
    }),
  );
}
