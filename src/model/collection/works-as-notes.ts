import { patched } from '../../base/patched';
import { mapBoards } from '../board/all-boards/map-boards';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument } from '../board/types';
import { elementKey } from '../records/element-ref';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { mapEntries } from '../records/map/map-references';

/**
 * Works were formerly stored as checklists, so that each line of their introduction had a box to tick. They become notes,
 * unless somebody has used the boxes.
 */
export function worksAsNotes(root: BoardDocument): BoardDocument {
  const { records } = functionalWorkspaceOf(root);
  return mapBoards(root, (board) =>
    patched(board, {
      nodes: mapEntries(board.nodes, (node) => {
        const isPlainList = node.kind === 'list' && !/^\[[x ]\]/m.test(storedTexts(node).body);
        const isWork = isPlainList && records[elementKey({ boardId: board.id, nodeId: node.id })]?.personalCategory;
        return isWork ? { ...node, kind: 'note' } : node;
      }),
    }),
  );
}
