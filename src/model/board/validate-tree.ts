import { isPlainObject } from '../../base/json';
import { patched } from '../../base/patched';
import { checkAt, refuse } from '../../base/refuse';
import { isGraphId } from '../graph/graph-id';
import { readList } from '../graph/record-list';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { BOARD_LIMITS, BOARD_TREE_LIMITS, STORED_LIMITS } from '../records/limits';
import { checkFunctionalMaps } from '../records/map/functional-map';
import type { BoardDocument } from './types';
import { mediaOf, storedSize } from './validation/stored-size';
import { validateBoard } from './validation/validate-board';

/** Totals of one validation. */
interface ValidationCounters {
  boards: Set<BoardDocument>;
  ids: Set<string>;
  nodes: number;
  edges: number;
  /** The number of characters in the data of all files. */
  characters: number;
}

/**
 * Validates a whole project and normalizes it. Valid records are returned as the same objects and are cached, so that
 * after an edit only the edited records and the boards above them are checked. A validated project can be saved.
 */
export function validateBoardTree(value: unknown): BoardDocument {
  const root = readBranch(value, 0, { boards: new Set(), ids: new Set(), nodes: 0, edges: 0, characters: 0 });
  checkFunctionalMaps(root);
  if (storedSize(root) > STORED_LIMITS.bytes) refuse('limit');
  return root;
}

function readBranch(value: unknown, depth: number, tally: ValidationCounters): BoardDocument {
  if (!isBoardShaped(value)) return refuse('invalid');
  return checkAt({ boardId: value.id }, () => {
    countBoard(value, depth, tally);
    const board = validateBoard(value);
    tally.characters += mediaOf(board.assets);
    if (tally.characters > BOARD_LIMITS.total) refuse('limit');
    // The graph has an order with the same id for every sub-board.
    if (tally.ids.has(board.id) || (depth > 0 && !isGraphId(board.id))) refuse('invalid');
    tally.ids.add(board.id);
    const ruvCore = board.ruvCore && readCore(board.ruvCore);
    const maps = board.maps && readList(board.maps, BOARD_TREE_LIMITS.maps, (map) => readBranch(map, depth + 1, tally));
    checkPortals(board, maps);
    return patched(board, { ruvCore, maps });
  });
}

function isBoardShaped(value: unknown): value is BoardDocument {
  return (
    isPlainObject(value) &&
    value.format === 'plexa' &&
    value.version === 1 &&
    isPlainObject(value.assets) &&
    [value.nodes, value.edges, value.strokes, value.maps ?? []].every(Array.isArray)
  );
}

/** Counts first, so that a project that is too large is refused before its content is read. */
function countBoard(board: BoardDocument, depth: number, tally: ValidationCounters): void {
  const { boards } = tally;
  if (boards.has(board) || depth > BOARD_TREE_LIMITS.depth || boards.size === BOARD_TREE_LIMITS.maps) refuse('limit');
  boards.add(board);
  tally.nodes += board.nodes.length;
  tally.edges += board.edges.length;
  const isFull =
    tally.nodes > BOARD_TREE_LIMITS.nodes ||
    tally.edges > STORED_LIMITS.relations ||
    board.nodes.length > BOARD_LIMITS.nodes ||
    board.edges.length > BOARD_LIMITS.edges ||
    board.strokes.length > BOARD_LIMITS.strokes;
  if (isFull) refuse('limit');
}

/** The project's graph is stored with the root, without the boards, which would repeat the whole project. */
function readCore(core: unknown): ProjectGraph {
  const graph = validateGraph(core);
  return graph.project?.canvas ? refuse('recursive-project') : graph;
}

/** Portals may only open boards directly below their own. */
function checkPortals({ id, nodes }: BoardDocument, maps: BoardDocument['maps']): void {
  const below = new Set(maps?.map((map) => map.id));
  const lost = nodes.find(({ kind, submapId }) => (submapId === undefined ? kind === 'map' : !below.has(submapId)));
  if (lost) refuse('invalid', { boardId: id, nodeId: lost.id });
}
