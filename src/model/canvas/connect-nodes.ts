import { LINE_INK } from '../../base/colours';
import { refuse } from '../../base/refuse';
import { nodesById } from '../board/board-path';
import { createEdge } from '../board/create';
import type { BoardDocument, BoardEdge } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import { defaultEdgeFactors } from './edge-factors';

type Connection = Pick<BoardEdge, 'from' | 'to' | 'label' | 'effect'>;

/** The connection that already says the same. A second one would lie exactly over it. */
export const equalConnection = (
  { edges }: BoardDocument,
  { from, to, label }: Pick<BoardEdge, 'from' | 'to' | 'label'>,
): BoardEdge | undefined => edges.find((edge) => edge.from === from && edge.to === to && edge.label === label);

/** Connects two elements of a board. An equal connection isn't added twice. */
export const connectNodes = onRoot((draft: Draft, boardId: string, connection: Connection) =>
  draft.changeBoard(boardId, (board) => {
    const { from, to } = connection;
    const nodes = nodesById(board.nodes);
    if (from === to || !nodes.has(from) || !nodes.has(to)) refuse('limit');
    if (equalConnection(board, connection)) return board;
    const edge = createEdge(from, to, {
      ...connection,
      style: 'arrow',
      color: LINE_INK,
      factors: defaultEdgeFactors(),
      ruvEvidence: { source: '', location: 'Korvo Ruv', confidence: null, status: 'proposed' },
    });
    return { ...board, edges: [...board.edges, edge] };
  }),
);
