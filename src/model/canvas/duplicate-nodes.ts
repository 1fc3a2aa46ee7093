import { generateId } from '../../base/ids';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { boardAtPath, boardPath, listBoards } from '../board/board-path';
import { BOARD_REACH, movedStroke } from '../board/geometry';
import { cardOf } from '../board/ink-on-cards';
import { mapBoards } from '../board/map-boards';
import { mapElementRefs } from '../board/map-element-refs';
import { renameBoards } from '../board/rename-boards';
import { replaceSubBoard } from '../board/replace-sub-board';
import type { BoardDocument, BoardNode, BoardStroke } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { BOARD_LIMITS } from '../records/limits';
import { mapEntries } from '../records/map/map-references';
import { withNewPassId } from '../tool-records/work-pass';
import { type Copies, copyOf, copyRecords } from './copy-records';

const OFFSET = 32;

export interface Duplicates {
  root: BoardDocument;
  /** Ids of the copies, in board order. */
  ids: readonly string[];
}

/** Copies elements with their sub-boards and records, and places the copies beside them. */
export function duplicateNodes(root: BoardDocument, boardId: string, ids: readonly string[]): Duplicates {
  const path = boardPath(root, boardId) ?? refuse('invalid');
  const board = boardAtPath(root, path);
  const originals = board.nodes.filter(({ id }) => ids.includes(id));
  const opened = new Set(originals.map(({ submapId }) => submapId));
  const maps = (board.maps ?? []).filter(({ id }) => opened.has(id));
  const copies: Copies = {
    board: boardId,
    nodes: new Map(originals.map(({ id }) => [id, generateId()])),
    boards: new Map(maps.flatMap(listBoards).map(({ id }) => [id, generateId()])),
  };
  const edges = board.edges.filter(({ from, to }) => copies.nodes.has(from) && copies.nodes.has(to));
  const strokes = board.strokes.filter((stroke) => copies.nodes.has(cardOf(stroke, board.nodes)));
  const isFull =
    board.nodes.length + originals.length > BOARD_LIMITS.nodes ||
    board.edges.length + edges.length > BOARD_LIMITS.edges ||
    board.strokes.length + strokes.length > BOARD_LIMITS.strokes;
  if (isFull) refuse('limit');

  const nodeCopyId = (id: string) => copies.nodes.get(id)!;
  const changed = replaceSubBoard(root, path, {
    ...board,
    nodes: [...board.nodes, ...originals.map((node) => copyNode(node, copies))],
    edges: [
      ...board.edges,
      ...edges.map((edge) => ({ ...edge, id: generateId(), from: nodeCopyId(edge.from), to: nodeCopyId(edge.to) })),
    ],
    strokes: [...board.strokes, ...strokes.map((stroke) => copyStroke(stroke, board.nodes, copies))],
    ...(maps.length > 0 && { maps: [...board.maps!, ...maps.map((map) => copySubBoardTree(map, copies))] }),
  });
  const mainmap = changed.mainmap && copyRecords(changed.mainmap, copies);
  return { root: validateBoardTree(patched(changed, { mainmap })), ids: originals.map(({ id }) => nodeCopyId(id)) };
}

/** What has an id within the element itself. */
const ownRecords = (node: BoardNode) => ({
  word: node.word && { ...node.word, id: generateId() },
  ...withNewPassId(node),
});

function copyNode(node: BoardNode, copies: Copies): BoardNode {
  const { noteFor, submapId, group } = node;
  const anchor = noteFor?.element ? copyOf({ boardId: noteFor.board, nodeId: noteFor.element }, copies) : undefined;
  return patched(node, {
    id: copies.nodes.get(node.id)!,
    x: Math.min(node.x + OFFSET, BOARD_REACH),
    y: Math.min(node.y + OFFSET, BOARD_REACH),
    locked: false,
    group: copies.nodes.get(group) ?? '',
    ...ownRecords(node),
    submapId: submapId && (copies.boards.get(submapId) ?? refuse('invalid')),
    noteFor: anchor ? { board: anchor.boardId, element: anchor.nodeId } : noteFor,
  });
}

function copyStroke(stroke: BoardStroke, nodes: BoardDocument['nodes'], copies: Copies): BoardStroke {
  const card = copies.nodes.get(cardOf(stroke, nodes))!;
  return { ...movedStroke(stroke, { x: OFFSET, y: OFFSET }), id: generateId(), card };
}

/** Elements on copied boards keep their ids; references to copied elements are updated. */
function copySubBoardTree(map: BoardDocument, copies: Copies): BoardDocument {
  const renamed = renameBoards(map, (id) => copies.boards.get(id) ?? id);
  const followed = mapElementRefs(renamed, (ref) => copyOf(ref, copies) ?? ref);
  return mapBoards(followed, (board) =>
    patched(board, {
      isTemplate: false,
      nodes: mapEntries(board.nodes, (node) => patched(node, ownRecords(node))),
    }),
  );
}
