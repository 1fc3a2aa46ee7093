import { utcText } from '../../base/dates';
import { generateId } from '../../base/ids';
import { patched } from '../../base/patched';
import { mapBoards } from '../board/all-boards/map-boards';
import { listBoards } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { mapEntries } from '../records/map/map-references';
import { boardTreeToGraph } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';
import { reidentifyGraph } from './reidentify-graph';

/** Copies a board with all boards below it into a new, unsaved project. */
export function copyProject(board: BoardDocument): BoardDocument {
  const graph = boardTreeToGraph(withoutOuterAnchors(board));
  const copy = graphToBoardTree(reidentifyGraph(graph, generateId()));
  const now = utcText(Date.now());
  return { ...copy, isTemplate: false, createdAt: now, updatedAt: now };
}

/** Removes anchors of notes whose subjects aren't part of the copy. */
function withoutOuterAnchors(root: BoardDocument): BoardDocument {
  const inside = new Set(listBoards(root).map(({ id }) => id));
  return mapBoards(root, (board) =>
    patched(board, {
      nodes: mapEntries(board.nodes, (node) =>
        node.noteFor && !inside.has(node.noteFor.board) ? patched(node, { noteFor: undefined }) : node,
      ),
    }),
  );
}
