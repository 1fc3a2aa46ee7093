import { utcText } from '../../base/dates';
import { compareNumbers } from '../../base/numbers/decimal';
import { cutText } from '../../base/text';
import type { BoardNode } from '../board/types';
import { onRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import type { NodePatch } from '../edit/node-patch';
import { followStatus } from '../element/done';
import { editElement, knownIn } from '../element/edit-element';
import { recurrenceOf } from '../element/standard-record';
import { validateOperation } from '../graph/operation';
import type { ElementRef } from '../records/element-ref';
import { runPipeline } from './run-pipeline';

export interface BlockStart {
  /** "run", or an action of the timer controls. */
  action: string;
  /** The result of the page's task for the block. */
  hostResult?: unknown;
  /** Changes applied to the element before the run. */
  changes?: NodePatch;
}

/** Runs the block of an element, and all blocks that depend on it on the board. */
export const runElementBlock = onRoot((draft, ref: ElementRef, { action, hostResult, changes = {} }: BlockStart) => {
  const { boardId } = ref;
  const nodes = draft.find(ref)?.board.nodes ?? [];
  refuseLocked(draft, ref);
  editElement(draft, ref, changes);
  draft.changeBoard(boardId, (board) => runPipeline(board, ref.nodeId, action, Date.now(), hostResult).board);
  for (const node of nodes) {
    const goal = { boardId, nodeId: node.id };
    // It is open again at once, so each further run would finish its next date, too.
    const isFinished = wasReached(node) && recurrenceOf(knownIn(draft, goal)) !== 'none';
    if (isFinished && draft.find(goal)!.node.status === 'done') draft.adjustNode(goal, { status: node.status });
  }
  followStatus(
    draft,
    nodes.map((node) => ({ ref: { boardId, nodeId: node.id }, node })),
  );
});

/** Whether the last run of a goal has found it reached. */
function wasReached({ operation }: BoardNode): boolean {
  const { current, target } = operation?.type === 'goal' ? operation.state : {};
  return typeof current === 'number' && typeof target === 'number' && compareNumbers(current, target) >= 0;
}

/** Stores on the element why its block has no result. */
export const noteBlockFailure = onRoot((draft, ref: ElementRef, code: string) => {
  const operation = draft.find(ref)?.node.operation;
  if (!operation) return;
  const error = cutText(code, 200) || 'block-error';
  draft.adjustNode(ref, {
    operation: validateOperation({ ...operation, outputs: {}, error, at: utcText(Date.now()) }),
  });
});
