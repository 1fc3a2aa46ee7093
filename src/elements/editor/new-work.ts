import { generateId } from '../../base/ids';
import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../../model/board/types';
import { type CreationPlace, parentAt } from '../../model/collection/intake-orders';
import { editRoot } from '../../model/edit/edit-root';
import { findElement } from '../../model/edit/element-index';
import { addEditorElement } from '../../model/editor/editor-element';
import { followRefs } from '../../model/element/kept-refs';
import type { ElementRef } from '../../model/records/element-ref';

/** A work in which nothing is written yet. It becomes a part of the project together with its first change. */
export interface NewWork {
  ref: ElementRef;
  /** The project with the work in it. */
  addTo(root: BoardDocument): BoardDocument;
}

/** Throws when there is no room for it. */
export function newWork(root: BoardDocument, title: string, place: CreationPlace): NewWork {
  const id = generateId();
  const add = memoizeWeak((before: BoardDocument) => {
    const { root: prepared, ref: parent } = parentAt(before, place);
    return editRoot(prepared, (draft) => addEditorElement(draft, { id, title, parent, isFolder: true }));
  });
  const { value: ref } = add(root);
  const addTo = (newest: BoardDocument): BoardDocument => {
    // It may have been moved since.
    if (findElement(newest, followRefs(newest, ref))) return newest;
    try {
      return add(newest).root;
    } catch {
      // Another window has removed its parent or filled the project.
      return newest;
    }
  };
  return { ref, addTo };
}
