import { memoizeWeak } from '../../base/memoize';
import { nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { incomingOf, neededInputs } from './connected';
import { hasOutput } from './inputs';
import { getBlock } from './registry';
import { runBlock } from './run-block';
import { isSame } from './values';

/** Whether a block would have another result now, because something that it depends on has changed. */
export function isOutOfDate(board: BoardDocument, id: string): boolean {
  const needed = new Set([id]);
  // The loop also visits blocks that are added during it.
  for (const block of needed) {
    const operation = nodesById(board.nodes).get(block)?.operation;
    if (!operation || !hasOutput(operation)) continue;
    if (hasOtherResult(board, block)) return true;
    for (const { from } of incomingOf(board, block)) needed.add(from);
  }
  return false;
}

/** Their results also depend on when they ran, and how often. */
const NEVER_SAME = new Set(['trigger', 'feedback', 'repeat']);

/** Whether a run of this block alone would change its result. */
function hasOtherResult(board: BoardDocument, id: string): boolean {
  const known = knownAnswers(board);
  const answer = known.get(id) ?? !hasSameResult(board, id);
  known.set(id, answer);
  return answer;
}

const knownAnswers = memoizeWeak((_board: BoardDocument) => new Map<string, boolean>());

function hasSameResult(board: BoardDocument, id: string): boolean {
  const node = nodesById(board.nodes).get(id)!;
  const { type, outputs } = node.operation!;
  if (getBlock(type)?.manual || NEVER_SAME.has(type)) return true;
  try {
    const context = { now: Date.now(), node, inputs: neededInputs(board, id), action: 'run' };
    return isSame(runBlock(node.operation!, context).data.outputs.out, outputs.out);
  } catch {
    return false;
  }
}
