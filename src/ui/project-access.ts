import type { BoardDocument } from '../model/board/types';

/** "immediate" saves at once and returns the promise of that save; otherwise the change is saved with the next ones. */
export type DocumentChangeMode = 'immediate';

/** What a screen needs to change the project, see `changeProject`. Screens never keep a root in their own state. */
export interface ProjectAccess {
  /** The newest root at the time of the call. Every change must start from it. */
  getRoot(): BoardDocument;
  /**
   * Commits a new root. The undo key "join" adds the change to the previous step. Returns false when it was refused,
   * and a notice says why; with "immediate" the promise rejects with the code.
   */
  onDocumentChange(root: BoardDocument, mode?: undefined, undoKey?: string): false | undefined;
  onDocumentChange(root: BoardDocument, mode: DocumentChangeMode, undoKey?: string): Promise<void>;
}

/** For screens that also offer to undo their changes. */
export interface ProjectAccessWithUndo extends ProjectAccess {
  onUndo(): void;
}
