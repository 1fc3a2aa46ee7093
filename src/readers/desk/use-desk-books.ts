import { useMemo, useState, useSyncExternalStore } from 'react';
import type { BoardDocument } from '../../model/board/types';
import type { CategoryItem } from '../../model/collection/category-items';
import { notesFromBook } from '../../model/desk/desk-folders';
import { nameOfThought } from '../../model/desk/desk-store';
import { elementEntry, elementsOf, findElement } from '../../model/edit/element-index';
import { assetUrl } from '../../model/files/board-asset';
import type { DeskNote, DeskState } from '../../model/records/desk-state';
import { type ElementKey, elementKey, parseElementKey } from '../../model/records/element-ref';
import { entryOfImportId } from '../../model/records/import-id';
import { MAGAZINE_PAGE_EVENT, readMagazinePage } from '../../shell/magazine-page';
import { createBookDescriptions, type DeskBook } from './desk-book';

/** The books of a desk, and those from which its notes were taken. */
export function useDeskBooks(root: BoardDocument, items: readonly CategoryItem[], desk: DeskState) {
  // Notes are elements as well, and packets are read elsewhere.
  const shownItems = useMemo(() => {
    const notes = new Set(desk.notes.flatMap(({ ref }) => (ref ? elementKey(ref) : [])));
    const isPacket = (importId = '') => entryOfImportId(importId)?.startsWith('bib-packet:');
    return items.filter(({ ref, record }) => !notes.has(elementKey(ref)) && !isPacket(record.element?.importId));
  }, [items, desk.notes]);
  const [describe] = useState(createBookDescriptions);
  const [describeOthers] = useState(createBookDescriptions);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the items change with the elements of the project
  const books = useMemo(() => describe(root, shownItems), [describe, shownItems]);
  const otherBooks = useMemo(() => {
    const keys = new Set(desk.notes.flatMap(({ book }) => (book === undefined || books.has(book) ? [] : book)));
    const entries = [...keys].flatMap((key) => elementEntry(root, parseElementKey(key)) ?? []);
    return describeOthers(root, entries);
  }, [describeOthers, root, desk.notes, books]);
  const magazinePage = useSyncExternalStore(subscribeToMagazine, readMagazinePage);
  const bookOf = (key: ElementKey | undefined): DeskBook | undefined =>
    key === undefined ? undefined : (books.get(key) ?? otherBooks.get(key));
  return {
    shownItems,
    books: [...books.values()],
    bookOf,
    /** The cover of a thought, which is the marked area that it had in a book that is gone. */
    clipOf({ ref, book }: DeskNote): string | undefined {
      const found = ref && !bookOf(book) ? findElement(root, ref) : undefined;
      return found && assetUrl(found.node.elementPresentation?.cover?.assetId ?? '', found.board);
    },
    nameOf: (note: DeskNote): string => nameOfThought(elementsOf(root), note),
    notesOf: ({ key }: DeskBook) => notesFromBook(root, key),
    /** The magazine has one page for all its readers. */
    pageOf: ({ key, kind }: DeskBook) => (kind === 'magazine' ? magazinePage : (desk.books[key]?.page ?? 1)),
  };
}

function subscribeToMagazine(listener: () => void): () => void {
  window.addEventListener(MAGAZINE_PAGE_EVENT, listener);
  return () => window.removeEventListener(MAGAZINE_PAGE_EVENT, listener);
}
