import { utcText } from '../../base/dates';
import { cutText } from '../../base/text';
import type { BoardNode } from '../board/types';
import { onRoot } from '../edit/edit-root';
import { patchElement } from '../edit/patch-element';
import { validateOperation } from '../graph/operation';
import type { ElementRef } from '../records/element-ref';
import { runPipeline } from './run-pipeline';

export interface BlockStart {
  /** "run", or what the controls of a timer ask for. */
  action: string;
  /** What the page has done for the block beforehand. */
  hostResult?: unknown;
  /** What the element takes over before its block looks at it. */
  changes?: Partial<BoardNode>;
}

/** Runs the block of an element, and all that follow from it on the board. */
export const runElementBlock = onRoot((draft, ref: ElementRef, { action, hostResult, changes = {} }: BlockStart) =>
  draft.changeBoard(ref.boardId, (board) => {
    const prepared = patchElement(board, ref.nodeId, changes);
    return runPipeline(prepared, ref.nodeId, action, Date.now(), hostResult).board;
  }),
);

/** Leaves word on the element of why its block has no result. */
export const noteBlockFailure = onRoot((draft, ref: ElementRef, code: string) => {
  const operation = draft.find(ref)?.node.operation;
  if (!operation) return;
  const error = cutText(code, 200) || 'block-error';
  draft.changeNode(ref, {
    operation: validateOperation({ ...operation, outputs: {}, error, at: utcText(Date.now()) }),
  });
});
