import { patched } from '../../base/patched';
import type { BoardDocument } from '../board/types';
import type { ProjectGraph } from '../graph/types';
import { mapEntries } from '../records/map/map-references';

/**
 * The boards without the graph. The root is always copied, because a save writes the graph into the root that the
 * screens use.
 */
export function stripProjectCore(root: BoardDocument): BoardDocument {
  const { ruvCore: _, ...board } = root;
  return board.maps ? { ...board, maps: mapEntries(board.maps, stripSubBoard) } : board;
}

function stripSubBoard(board: BoardDocument): BoardDocument {
  const stripped = stripProjectCore(board);
  return board.ruvCore || stripped.maps !== board.maps ? stripped : board;
}

/** The graph without the boards. */
export function projectCore(graph: ProjectGraph): ProjectGraph {
  return patched(graph, { project: graph.project && patched(graph.project, { canvas: undefined }) });
}
