import type { BoardDocument } from '../model/board/types';

/** "immediate" saves at once and returns the promise of that save; otherwise the change is saved with the next ones. */
export type DocumentChangeMode = 'immediate';

/** A change of the project that the person has made. */
export interface Step {
  /** Whether nothing else has been changed since. Only then can it be taken back alone. */
  isLast(): boolean;
  /** Takes it back while it is the last one, and nothing otherwise. */
  undo(): void;
}

/** What a screen needs to change the project, see `changeProject`. Screens never keep a root in their own state. */
export interface ProjectAccess {
  /** The newest root at the time of the call. Every change must start from it. */
  getRoot(): BoardDocument;
  /**
   * Commits a new root. The undo key "join" adds the change to the previous step. Returns the step, or nothing when the
   * person has changed nothing. Returns false when it was refused, and a notice says why; with "immediate" the promise
   * rejects with the code.
   */
  onDocumentChange(root: BoardDocument, mode?: undefined, undoKey?: string): Step | false | undefined;
  onDocumentChange(root: BoardDocument, mode: DocumentChangeMode): Promise<void>;
}
