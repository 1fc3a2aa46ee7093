import { createContext, useContext } from 'react';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import type { Draft } from '../../model/edit/edit-root';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';
import type { ProjectAccess, Step } from '../../ui/project-access';
import type { EditorEvent, EditorState } from './editor-state';
import type { FilePurpose } from './picked-files';

/** The work that is open, as it is now. */
export interface OpenWork {
  ref: ElementRef;
  item: ElementTreeItem;
  node: BoardNode;
  /** The data of the picture behind it. */
  wallpaper?: string;
  /** Made here, and not installed: it can be changed. */
  isOwn: boolean;
}

/** What the parts of the editor share. */
export interface Editor {
  state: EditorState;
  send(event: EditorEvent): void;
  root: BoardDocument;
  /** All elements of the project. */
  items: ReadonlyMap<ElementKey, ElementTreeItem>;
  /** Missing on pages without a work, and when it was undone. */
  work: OpenWork | undefined;
  /**
   * Changes the project in one step. Returns undefined when the change was refused; the editor shows why. Changes with
   * the same undo key that follow each other closely are one step to undo.
   */
  change<T>(operation: (draft: Draft) => T, undoKey?: string): { value: T; step: Step | undefined } | undefined;
  /** Opens a file picker, and uses the files for the purpose. */
  pick(purpose: FilePurpose): void;
  /** For components that change the project themselves. */
  project: ProjectAccess;
  onUndo(): void;
  onRedo(): void;
  canUndo: boolean;
  canRedo: boolean;
}

export const EditorContext = createContext<Editor | null>(null);

export const useEditor = (): Editor => useContext(EditorContext)!;
