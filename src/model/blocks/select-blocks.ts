import { refuse } from '../../base/refuse';
import { nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { getBlock } from './registry';

const MOST_BLOCKS = 64;

interface Selection {
  /** Ids of the elements whose blocks a start runs, from the started one on. */
  selected: Set<string>;
  /** Ids of dependent elements that a person has to start. */
  waiting: Set<string>;
}

export function selectBlocks({ nodes, edges }: BoardDocument, startId: string): Selection {
  const selected = new Set<string>();
  const waiting = new Set<string>();
  const queue = [startId];
  for (const id of queue) {
    const operation = nodesById(nodes).get(id)?.operation;
    if (!operation || selected.has(id) || waiting.has(id)) continue;
    const block = getBlock(operation.type);
    if (id !== startId && (block?.manual || block?.host)) {
      waiting.add(id);
      continue;
    }
    selected.add(id);
    if (selected.size > MOST_BLOCKS) refuse('pipeline-limit');
    for (const { from, to } of edges) if (from === id) queue.push(to);
  }
  return { selected, waiting };
}
