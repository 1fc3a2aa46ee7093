import { errorCode } from '../base/refuse';
import type { BoardDocument } from '../model/board/types';
import { type ElementRef, elementKey } from '../model/records/element-ref';
import { showRefusal } from './notices/refusal';
import type { ProjectAccess } from './project-access';

/**
 * The undo key for what the app does by itself, and for places such as an open page: it is no step of the person, so undo
 * and redo leave it as it is. What is made for an element, such as the contents of a packet, names it, and goes with it.
 */
export const noStep = (madeFor?: ElementRef): string => (madeFor ? `no-step:${elementKey(madeFor)}` : 'no-step');

interface ChangeOptions {
  /**
   * Successive changes with the same key are one undo step. "join" adds the change to the previous step. `noStep` is for
   * what the app does by itself.
   */
  undoKey?: string;
  /** Saves the change at once and passes on the promise of that save. See `confirmStored`. */
  onSaving?(stored: Promise<void>): void;
  /** Handles the refusal in the screen itself, instead of showing a notice. */
  onRefused?(code: string, refusal: unknown): void;
}

/**
 * Runs an operation of the model on the newest root and commits the result. Returns the operation's result, or
 * undefined when it was refused: then a notice says why, and the project is unchanged.
 */
export function changeProject<T extends BoardDocument | { root: BoardDocument }>(
  { getRoot, onDocumentChange }: ProjectAccess,
  operation: (root: BoardDocument) => T,
  { undoKey, onSaving, onRefused }: ChangeOptions = {},
): T | undefined {
  const before = getRoot();
  let result: T;
  try {
    result = operation(before);
  } catch (refusal) {
    if (onRefused) onRefused(errorCode(refusal), refusal);
    else showRefusal(refusal, before, { getRoot, onDocumentChange });
    return undefined;
  }
  const root: BoardDocument = 'format' in result ? (result as BoardDocument) : result.root;
  // Without a change there is nothing to confirm, and "undo" would take back an earlier one.
  if (!onSaving || root === before) return onDocumentChange(root, undefined, undoKey) === false ? undefined : result;
  const stored = onDocumentChange(root, 'immediate', undoKey);
  // `stored` also rejects for a refused change, but only later: the root shows it at once.
  if (getRoot() === before) return undefined;
  onSaving(stored);
  return result;
}
