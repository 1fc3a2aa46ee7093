import { refuse } from '../../base/refuse';
import { nodesById } from '../board/board-path';
import type { BoardDocument, BoardNode } from '../board/types';

/** Adds a thought about an element, or about the whole board. */
export function addAnnotation(
  board: BoardDocument,
  node: BoardNode,
  anchorId: string | undefined,
  label: string,
): BoardDocument {
  const noteFor = { board: board.id, ...(anchorId && { element: anchorId }) };
  const nodes = [...board.nodes, { ...node, ruvKind: 'thought', noteFor }];
  if (!anchorId) return { ...board, nodes };
  if (anchorId === node.id || !nodesById(board.nodes).has(anchorId)) refuse('note-anchor');
  const thread = {
    id: `note-${node.id}`,
    from: node.id,
    to: anchorId,
    label,
    effect: '',
    source: '',
    date: '',
    style: 'thread',
    color: '#9b8261',
    width: 1,
    ruvEvidence: { source: '', location: 'Plexa · annotation', confidence: null, status: 'proposed' },
  } as const;
  return { ...board, nodes, edges: [...board.edges, thread] };
}
