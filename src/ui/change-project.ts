import { errorCode } from '../base/refuse';
import type { BoardDocument } from '../model/board/types';
import { showRefusal } from './refusal';
import type { DocumentChangeMode, TilesViewProps } from './tiles-view-props';

interface ChangeOptions {
  /** Changes of one key that follow each other closely are one undo step; "join" belongs to the step before. */
  undoKey?: string;
  mode?: DocumentChangeMode;
  /** Tells the refusal's code in a place of the screen's own, instead of a notice. */
  onRefused?(code: string): void;
}

/**
 * Runs an operation of the model on the newest project and hands the result over. Gives what the operation gave, or
 * nothing when it was refused; the person then knows why, and the project is as before.
 */
export function changeProject<T extends BoardDocument | { root: BoardDocument }>(
  { getRoot, onDocumentChange }: Pick<TilesViewProps, 'getRoot' | 'onDocumentChange'>,
  operation: (root: BoardDocument) => T,
  { undoKey, mode, onRefused }: ChangeOptions = {},
): T | undefined {
  const before = getRoot();
  let result: T;
  try {
    result = operation(before);
  } catch (refusal) {
    if (onRefused) onRefused(errorCode(refusal));
    else showRefusal(refusal, before);
    return undefined;
  }
  const root: BoardDocument = 'format' in result ? (result as BoardDocument) : result.root;
  if (!mode) return onDocumentChange(root, undefined, undoKey) === false ? undefined : result;
  void onDocumentChange(root, mode, undoKey);
  // Its answer is that of the store, which comes later; the project has changed at once, or not at all.
  return root !== before && getRoot() === before ? undefined : result;
}
