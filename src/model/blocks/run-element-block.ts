import { utcText } from '../../base/dates';
import { cutText } from '../../base/text';
import type { BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import type { NodePatch } from '../edit/node-patch';
import { followStatus } from '../element/done';
import { editElement, knownIn } from '../element/edit-element';
import { recurrenceOf } from '../element/standard-record';
import { validateOperation } from '../graph/operation';
import type { ElementRef } from '../records/element-ref';
import { isReached } from './built-in/progress';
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
  for (const node of nodes) keepNextDate(draft, { boardId, nodeId: node.id }, node);
  followStatus(
    draft,
    nodes.map((node) => ({ ref: { boardId, nodeId: node.id }, node })),
  );
});

/**
 * A goal that is reached finishes one date of what repeats. That is open again at once, for its next date, and stays so in all
 * further runs until the goal has been missed and is reached again.
 */
function keepNextDate(draft: Draft, ref: ElementRef, { operation, status }: BoardNode): void {
  const wasReached = operation?.type === 'goal' && isReached(operation.state);
  if (!wasReached || recurrenceOf(knownIn(draft, ref)) === 'none') return;
  if (draft.find(ref)!.node.status === 'done') draft.adjustNode(ref, { status });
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
