import { nodesById } from '../board/board-path';
import type { BoardDocument, BoardNode } from '../board/types';
import type { BlockOperation } from '../graph/operation';
import { incomingOf, neededInputs } from './connected';
import { hasOutput } from './inputs';
import { getBlock } from './registry';
import { runBlock } from './run-block';
import { isSame } from './values';

const known = new WeakMap<BoardDocument, Map<string, boolean>>();

/** Whether a block would have another result now, because something that it depends on has changed. */
export function isOutOfDate(board: BoardDocument, id: string): boolean {
  const answers = known.get(board) ?? new Map<string, boolean>();
  known.set(board, answers);
  const answer = answers.get(id);
  if (answer !== undefined) return answer;
  // For loops that lead back to this block.
  answers.set(id, false);
  const node = nodesById(board.nodes).get(id);
  const result =
    node?.operation !== undefined &&
    hasOutput(node.operation) &&
    (incomingOf(board, id).some(({ from }) => isOutOfDate(board, from)) || hasOtherResult(board, node, node.operation));
  answers.set(id, result);
  return result;
}

/** Their results also depend on when they ran, and how often. */
const NEVER_SAME = new Set(['trigger', 'feedback', 'repeat']);

function hasOtherResult(board: BoardDocument, node: BoardNode, operation: BlockOperation): boolean {
  const { type, outputs } = operation;
  if (getBlock(type)?.manual || NEVER_SAME.has(type)) return false;
  try {
    const context = { now: Date.now(), node, inputs: neededInputs(board, node.id), action: 'run' };
    const { out } = runBlock(operation, context).data.outputs;
    return !isSame(out, outputs.out);
  } catch {
    return true;
  }
}
