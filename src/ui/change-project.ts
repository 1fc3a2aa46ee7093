import { errorCode } from '../base/refuse';
import type { BoardDocument } from '../model/board/types';
import { type ElementRef, elementKey } from '../model/records/element-ref';
import { showRefusal } from './notices/refusal';
import type { ProjectAccess, Step } from './project-access';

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
  onSaving?(stored: Promise<void>, step: Step | undefined): void;
  /** Handles the refusal in the screen itself, instead of showing a notice. */
  onRefused?(code: string, refusal: unknown): void;
}

/** The result of an operation, with the step that it was for the person. Without one, nothing has changed. */
type Changed<T> = (T extends BoardDocument ? { root: BoardDocument } : T) & { step: Step | undefined };

/**
 * Runs an operation of the model on the newest root and commits the result. Returns the operation's result with its step,
 * which `offerUndo` takes, or undefined when it was refused: then a notice says why, and the project is unchanged.
 */
export function changeProject<T extends BoardDocument | { root: BoardDocument }>(
  { getRoot, onDocumentChange }: ProjectAccess,
  operation: (root: BoardDocument) => T,
  { undoKey, onSaving, onRefused }: ChangeOptions = {},
): Changed<T> | undefined {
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
  const step = onDocumentChange(root, undefined, undoKey);
  if (step === false) return undefined;
  // Without a change there is nothing to confirm.
  if (onSaving && root !== before) onSaving(onDocumentChange(getRoot(), 'immediate'), step);
  return { ...('format' in result ? { root } : result), step } as Changed<T>;
}
