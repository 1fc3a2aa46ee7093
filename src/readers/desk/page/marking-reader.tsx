/*
 * Opens a single PDF element in the desk's page reader without showing the desk, and stores what
 * is marked there. The element determines the desk, whose state is read and changed through
 * useDeskChanges. For an excerpt, the book is placed first, then addExcerpt writes it, and a
 * notice appears only if it was kept.
 */
import { useState } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import { categoryListItems } from '../../../model/collection/category-items';
import { deskOfBook, notesFromBook } from '../../../model/desk/desk-folders';
import { cardsOnDesk } from '../../../model/desk/desk-layout';
import { firstDeskCamera } from '../../../model/desk/desk-view';
import { elementEntry } from '../../../model/edit/element-index';
import { type ElementRef, sameElementRef } from '../../../model/records/element-ref';
import { changeProject, noStep } from '../../../ui/change-project';
import { showNotice } from '../../../ui/notices/notices';
import type { ProjectAccess } from '../../../ui/project-access';
import { createBookDescriptions } from '../desk-book';
import { placeNewBooks } from '../first-places';
import { useDeskChanges } from '../use-desk-changes';
import { useDeskLabels } from '../use-desk-labels';
import { writeOnDesk } from '../write-on-desk';
import { DeskPageReader } from './page-reader';

interface MarkingReaderProps {
  root: BoardDocument;
  /** The element of a PDF. */
  element: ElementRef;
  page: number;
  project: ProjectAccess;
  onClose(): void;
}

/** The reader of the desk above any other screen that shows a PDF. What is marked comes to the desk on which the book lies. */
export function MarkingReader({ root, element, page, project, onClose }: MarkingReaderProps) {
  const t = useDeskLabels();
  // Passed as an initializer, so it runs once per mounted reader and every render uses the same
  // describe function.
  const [describe] = useState(createBookDescriptions);
  const scope = deskOfBook(root, element);
  const { read, change, hasFailed } = useDeskChanges(project, scope);
  const entry = elementEntry(root, element);
  const [book] = entry ? describe(root, [entry]).values() : [];
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!book) return null;

  // Gives writeOnDesk what it needs of a surface. The functions read the state and window size at
  // each call, and look does nothing because no desk is on screen to move.
  const desk = {
    camera: () => read().camera ?? firstDeskCamera(innerWidth),
    size: () => ({ width: innerWidth, height: innerHeight }),
    occupied: () => cardsOnDesk(read()),
    look() {},
  };
  const { addExcerpt } = writeOnDesk({ project, read, change, surface: { current: desk }, books: [] });
  /** The desk does the same when it opens. */
  const placeBook = () => {
    const isBook = ({ ref }: { ref: ElementRef }) => sameElementRef(ref, element);
    // Works on the newest root handed to the callback, not on the one from the last render, and
    // offers placeNewBooks no book but this one.
    changeProject(
      project,
      (newest) => placeNewBooks(newest, categoryListItems(newest, 'bib').filter(isBook), scope, innerWidth),
      { undoKey: noStep(), onRefused: () => {} },
    );
  };
  return (
    <DeskPageReader
      {...project}
      {...{ root, book, page, hasFailed, onClose }}
      isMarking
      hasHistory
      isLookedUp
      notes={notesFromBook(root, book.key)}
      onPage={() => {}}
      onTurn={() => {}}
      onExcerpt={(excerpt) => {
        placeBook();
        const isKept = addExcerpt(book, excerpt, t('Ausschnitt'));
        if (isKept) showNotice({ text: t('Liegt jetzt auf dem Lesetisch und unter deinen Notizen.') });
        return isKept;
      }}
    />
  );
}
