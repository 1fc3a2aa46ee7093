import { useContext, useMemo, useSyncExternalStore } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import { notesByBook } from '../../../model/desk/desk-folders';
import { findElement } from '../../../model/edit/element-index';
import type { DeskNote } from '../../../model/records/desk-state';
import { parseElementKey } from '../../../model/records/element-ref';
import { MarkedProject } from '../../../ui/files/marked-project';
import { deskBookDocumentUrl } from '../../desk/desk-book';

const NONE: readonly DeskNote[] = [];
const neverChanges = () => () => {};

/** What the person has marked in a document. `src` is that of `PdfViewer`. */
export function useMarks(src: string): readonly DeskNote[] {
  const project = useContext(MarkedProject);
  const root = useSyncExternalStore(project?.subscribe ?? neverChanges, () => project?.getRoot());
  return useMemo(() => (root ? marksIn(root, src) : NONE), [root, src]);
}

/** The same document may belong to several elements, and the library opens its volumes without any. */
const marksIn = (root: BoardDocument, src: string): readonly DeskNote[] =>
  [...notesByBook(root)].flatMap(([book, notes]) => {
    const element = book === undefined ? undefined : findElement(root, parseElementKey(book));
    return element && deskBookDocumentUrl(element) === src ? notes : NONE;
  });
