import { utcText } from '../../base/dates';
import { errorCode, refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { nodesById } from '../board/board-path';
import { createEdge } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import { type BlockOperation, validateOperation } from '../graph/operation';
import { BOARD_LIMITS } from '../records/limits';
import type { BlockContext, BlockLink } from './block';
import { incomingOf, missingInputs, neededInputs } from './connected';
import { blockInputs } from './inputs';
import { runBlock } from './run-block';
import { selectBlocks } from './select-blocks';

export interface PipelineResult {
  board: BoardDocument;
  /** Ids of the elements whose blocks have run, in order. */
  executed: string[];
  /** Ids of the elements without a result: they need to be started by a person, lack an input, or have failed. */
  waiting: string[];
}

/**
 * Runs a block and every block that depends on it once, in order of dependency, after those whose results they lack.
 * Errors are stored in their elements. Doesn't validate the returned board.
 */
export function runPipeline(
  start: BoardDocument,
  startId: string,
  action = 'run',
  now = Date.now(),
  hostResult?: unknown,
): PipelineResult {
  const { selected: open, waiting } = selectBlocks(start, startId);
  const unstarted = new Set(waiting);
  const executed: string[] = [];
  let board = start;

  const attempt = (id: string, step: () => BoardDocument, failure?: string): boolean => {
    try {
      board = step();
      return true;
    } catch (error) {
      const node = nodeOf(board, id);
      const code = failure ?? (cutText(errorCode(error), 200) || 'block-error');
      board = replaceNode(board, {
        ...node,
        operation: { ...node.operation, error: code, outputs: {}, at: utcText(now) },
      });
      waiting.add(id);
      return false;
    }
  };

  while (open.size > 0) {
    const before = open.size;
    for (const id of open) {
      const incoming = incomingOf(board, id);
      if (incoming.some(({ from }) => open.has(from))) continue;
      const hasRun = attempt(id, () => {
        const isWaiting = missingInputs(board, id).length > 0 || incoming.some(({ from }) => unstarted.has(from));
        if (id === startId) return runStarted(board, id, { now, action, hostResult }, isWaiting);
        return isWaiting ? refuse('input-waiting') : runElement(board, id, { now, action: 'run' });
      });
      if (hasRun) executed.push(id);
      open.delete(id);
    }
    if (open.size === before) {
      for (const id of open) attempt(id, () => refuse('cycle-needs-feedback'));
      open.clear();
    }
  }

  const ended = board;
  for (const id of executed) attempt(id, () => keepFeedback(board, id, ended), 'feedback-input');
  return { board, executed, waiting: [...waiting] };
}

type BlockNode = BoardNode & { operation: BlockOperation };

/** Only for elements with a block. */
const nodeOf = ({ nodes }: BoardDocument, id: string) => nodesById(nodes).get(id) as BlockNode;

const replaceNode = (board: BoardDocument, changed: BoardNode): BoardDocument => ({
  ...board,
  nodes: board.nodes.map((node) => (node.id === changed.id ? changed : node)),
});

const isFeedback = ({ operation }: BlockNode) => operation.type === 'feedback';

type Start = Pick<BlockContext, 'now' | 'action' | 'hostResult'>;

/** The started block can do without an input if its own parameters are enough. */
function runStarted(board: BoardDocument, id: string, start: Start, isWaiting: boolean): BoardDocument {
  try {
    return runElement(board, id, start);
  } catch (error) {
    if (isWaiting && errorCode(error).endsWith('-required')) refuse('input-waiting');
    throw error;
  }
}

function runElement(board: BoardDocument, id: string, start: Start): BoardDocument {
  const node = nodeOf(board, id);
  const result = runBlock(node.operation, { ...start, node, inputs: neededInputs(board, id) });
  const connected = result.links.reduce(connect, board);
  // What a lock keeps, no block changes.
  return replaceNode(connected, { ...node, ...(!node.locked && result.node), operation: result.data });
}

const CONNECTION_SOURCE = 'Plexa · Verbinden';

function connect(board: BoardDocument, { from, to }: BlockLink): BoardDocument {
  const nodes = nodesById(board.nodes);
  if (from === to || !nodes.has(from) || !nodes.has(to)) refuse('connection');
  if (board.edges.some((edge) => edge.from === from && edge.to === to)) return board;
  if (board.edges.length >= BOARD_LIMITS.edges) refuse('edge-limit');
  const edge = createEdge(from, to, {
    label: '↔',
    source: CONNECTION_SOURCE,
    style: 'arrow',
    color: '#9b8261',
    ruvEvidence: { source: CONNECTION_SOURCE, location: 'Plexa', confidence: null, status: 'proposed' },
  });
  return { ...board, edges: [...board.edges, edge] };
}

/** Stores the value at the end of a loop as the next start value of its feedback block. */
function keepFeedback(board: BoardDocument, id: string, ended: BoardDocument): BoardDocument {
  const node = nodeOf(board, id);
  if (!isFeedback(node)) return board;
  const input = blockInputs(ended, id)[0];
  if (!input?.known || input.value === null) return board;
  const operation = { ...node.operation, state: { ...node.operation.state, previous: input.value } };
  // The value is stored twice when it is passed on: a value that is too large for that would stop the block for good.
  validateOperation({ ...operation, outputs: { out: input.value } });
  return replaceNode(board, { ...node, operation: validateOperation(operation) });
}
