import { errorCode } from '../base/refuse';
import type { BoardDocument } from '../model/board/types';
import { showRefusal } from './refusal';
import type { TilesViewProps } from './tiles-view-props';

interface ChangeOptions {
  /** Changes of one key that follow each other closely are one undo step; "join" belongs to the step before. */
  undoKey?: string;
  /** Saves the change at once, and hears of that save. See `confirmStored`. */
  onSaving?(stored: Promise<void>): void;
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
  { undoKey, onSaving, onRefused }: ChangeOptions = {},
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
  if (!onSaving) return onDocumentChange(root, undefined, undoKey) === false ? undefined : result;
  const stored = onDocumentChange(root, 'immediate', undoKey);
  // A refused change rejects `stored` too, but later: the project itself tells at once.
  if (root !== before && getRoot() === before) return undefined;
  onSaving(stored);
  return result;
}
