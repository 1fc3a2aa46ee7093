import { refuse } from '../../base/refuse';
import { nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { incomingOf } from './connected';
import { hasOutput } from './inputs';
import { isOutOfDate } from './out-of-date';
import { getBlock } from './registry';

const MOST_BLOCKS = 64;

interface Selection {
  /** Ids of the elements whose blocks a start runs, from the started one on. */
  selected: Set<string>;
  /** Ids of other elements that a person has to start. */
  waiting: Set<string>;
}

export function selectBlocks(board: BoardDocument, startId: string): Selection {
  const selected = new Set<string>();
  const waiting = new Set<string>();
  const operationOf = (id: string) => nodesById(board.nodes).get(id)?.operation;
  const select = (id: string): boolean => {
    const operation = operationOf(id);
    if (!operation || selected.has(id) || waiting.has(id)) return false;
    const isManual = id !== startId && getBlock(operation.type)?.manual;
    (isManual ? waiting : selected).add(id);
    return !isManual;
  };

  const queue = [startId];
  for (const id of queue) {
    if (!select(id)) continue;
    if (selected.size > MOST_BLOCKS) refuse('pipeline-limit');
    for (const { from, to } of board.edges) if (from === id) queue.push(to);
  }
  // Whatever these blocks need runs first, as long as there is room.
  const dependents = [...selected];
  for (const id of dependents) {
    for (const { from, flowPort } of incomingOf(board, id)) {
      const operation = operationOf(from);
      const lacksResult = operation && (!hasOutput(operation, flowPort) || isOutOfDate(board, from));
      if (lacksResult && selected.size < MOST_BLOCKS && select(from)) dependents.push(from);
    }
  }
  return { selected, waiting };
}
