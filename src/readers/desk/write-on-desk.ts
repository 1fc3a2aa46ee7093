import type { RefObject } from 'react';
import { generateId } from '../../base/ids';
import { addDeskFrame } from '../../model/desk/desk-drop';
import { addThoughtNote, type DeskScene, type Thought } from '../../model/desk/desk-thoughts';
import type { DeskState } from '../../model/records/desk-state';
import type { ElementKey } from '../../model/records/element-ref';
import type { ProjectAccess } from '../../ui/project-access';
import type { DeskBook } from './desk-book';
import { type DeskEdit, withText } from './desk-sheets';
import type { DeskSurface } from './gestures/desk-surface';
import { keepClip } from './keep-clip';
import type { Excerpt } from './page/page-reader';
import type { DeskChanges } from './use-desk-changes';

interface Desk extends Pick<DeskChanges, 'read' | 'change'> {
  project: ProjectAccess;
  surface: RefObject<Pick<DeskSurface, 'camera' | 'size' | 'occupied' | 'look'> | null>;
  /** The visible books, in the order of the list. */
  books: readonly ElementKey[];
}

/** What the person writes on the desk and takes out of books. Both functions return whether it was saved. */
export function writeOnDesk({ project, read, change, surface, books }: Desk) {
  /** Adds something near what the person sees, and moves the view to it. */
  const addInView = (add: (newest: DeskState, scene: DeskScene) => DeskState): boolean => {
    const { camera, size, occupied } = surface.current!;
    const scene = { camera: camera(), size: size(), occupied: occupied(), books };
    const isSaved = change((newest) => add(newest, scene)) !== undefined;
    const next = read().camera;
    if (isSaved && next) surface.current!.look(next);
    return isSaved;
  };
  const addThought = (thought: Thought, noteHeight?: number): boolean =>
    addInView((newest, scene) => addThoughtNote(newest, thought, { ...scene, noteHeight }));

  return {
    /** `name` is for an area of a page without words, such as a picture. */
    addExcerpt(book: DeskBook, { words, box, page, height }: Excerpt, name: string): boolean {
      const id = generateId();
      const source = { book: book.key, sourcePage: page, sourceVersion: book.version };
      const content = words ? { text: '', quote: words } : { text: name };
      if (!addThought({ id, ...content, ...(box && { box }), ...source }, height)) return false;
      const element = read().notes.find((note) => note.id === id)?.ref;
      // Without the picture, the area is shown as long as its document is there.
      if (box && element && book.kind === 'document') {
        void keepClip(project, element, { src: book.src, page, box, name }).catch(() => {});
      }
      return true;
    },

    saveText({ kind, id }: DeskEdit, text: string): boolean {
      const { notes, frames } = read();
      // Another window may have removed it while the person was writing. Then the text makes a new one.
      const isThere = [...notes, ...frames].some((item) => item.id === id);
      if (id !== undefined && isThere) return change((newest) => withText(newest, { kind, id }, text)) !== undefined;
      if (kind === 'frame') return addInView((newest, scene) => addDeskFrame(newest, generateId(), text, scene));
      return addThought({ id: generateId(), text });
    },
  };
}
