import { patched } from '../../base/patched';
import { mapBoards } from '../board/map-boards';
import type { BoardDocument } from '../board/types';
import { elementKey } from '../records/element-ref';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { mapEntries } from '../records/map/map-references';

/**
 * Works were formerly stored as checklists, so that each line of their introduction had a box to tick. Those in which
 * somebody has ticked one lose the mark.
 */
export function worksAsNotes(root: BoardDocument): BoardDocument {
  const { records } = functionalWorkspaceOf(root);
  return mapBoards(root, (board) =>
    patched(board, {
      nodes: mapEntries(board.nodes, (node) => {
        const isWork =
          node.kind === 'list' && records[elementKey({ boardId: board.id, nodeId: node.id })]?.personalCategory;
        return isWork ? { ...node, kind: 'note', body: node.body.replace(/^\[[x ]\] ?/gm, '') } : node;
      }),
    }),
  );
}
