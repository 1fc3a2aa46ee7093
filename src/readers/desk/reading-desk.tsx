import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { changeCard, dropOnDesk, itemOnDesk, pileOnDesk } from '../../model/desk/desk-drop';
import { DESK_LAYOUT } from '../../model/desk/desk-layout';
import { deskStateOrEmpty } from '../../model/desk/desk-store';
import { deskExtent, fitDeskView } from '../../model/desk/desk-view';
import { findElement } from '../../model/edit/element-index';
import { cleanLabel } from '../../model/edit/naming';
import { lastingKey } from '../../model/element/kept-refs';
import { type ElementKey, type ElementRef, elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { storeMagazinePage } from '../../shell/magazine-page';
import { changeProject, noStep } from '../../ui/change-project';
import { isFormKept } from '../../ui/fields/use-kept-form';
import { showNotice } from '../../ui/notices/notices';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { useValidStack } from '../../ui/overlay/use-valid-stack';
import { Empty } from '../../ui/pieces/empty';
import { useSpokenSteps } from '../../ui/pieces/spoken-status';
import { useTellRemoved } from '../../ui/removing/use-tell-removed';
import { useResize } from '../../ui/use-resize';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import { BookCard } from './cards/book-card';
import { FrameArea } from './cards/frame-area';
import { NoteCard } from './cards/note-card';
import { NoteThreads } from './cards/note-threads';
import { type DeskBook, isReadable } from './desk-book';
import { type DeskEdit, deskFormOf, EditorSheet, OptionsSheet } from './desk-sheets';
import { placeNewBooks } from './first-places';
import { useDeskSurface } from './gestures/use-desk-surface';
import { DeskPageReader } from './page/page-reader';
import type { ReadingDeskProps } from './reading-desk-view';
import { DeskSelectionToolbar, RestoreButton } from './selection/selection-toolbar';
import { useDeskSelection } from './selection/use-desk-selection';
import { useSelectionFocus } from './selection/use-selection-focus';
import { listThatShows, tellTakenOff } from './tell-taken-off';
import { useDeskBooks } from './use-desk-books';
import { useDeskChanges } from './use-desk-changes';
import { useDeskLabels } from './use-desk-labels';
import { DeskDrawingContext } from './use-near';
import { writeOnDesk } from './write-on-desk';

/** What is open above the desk. */
type DeskOverlay = { kind: 'book'; key: ElementKey; page?: number } | { kind: 'options'; id: string } | DeskEdit;

export function ReadingDesk(props: ReadingDeskProps) {
  const { root, items, getRoot, onDocumentChange, onOpen, onOpenFunctionalMap, onOrder, scopeRef, upload } = props;
  const project = { getRoot, onDocumentChange };
  const t = useDeskLabels();
  const { p } = useLocale();
  const [spoken, say] = useSpokenSteps();
  const viewport = useRef<HTMLElement>(null);
  const board = useRef<HTMLDivElement>(null);
  const { read, change, hasFailed, setFailed } = useDeskChanges(project, scopeRef);
  const scopeKey = scopeRef ? lastingKey(root, scopeRef) : '';

  const desk = deskStateOrEmpty(root, scopeRef);
  const { shownItems, books, bookOf, notesOf, nameOf, clipOf, pageOf } = useDeskBooks(root, items, desk);
  const visible = books.filter(({ key }) => desk.books[key] && !desk.books[key].hidden);
  const visibleKeys = visible.map(({ key }) => key);

  const groups = shownItems.map(({ ref, record }) => `${elementKey(ref)}:${record.group ?? ''}`).join('|');
  const placeBooks = () => {
    changeProject(project, (newest) => placeNewBooks(newest, shownItems, scopeRef, innerWidth), {
      undoKey: noStep(),
      onRefused: () => setFailed(true),
    });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: new books, and books of other groups, get new places
  useEffect(placeBooks, [groups]);
  // A turned tablet has room for other columns.
  useResize(placeBooks);

  const selection = useDeskSelection(root, scopeRef, books, project, { onOrder, onOpenFunctionalMap });
  useOverlay({ open: selection.active, onClose: selection.clear, inPage: true });

  const isOnDesk = (id: string | undefined) => id === undefined || itemOnDesk(desk, id) !== undefined;
  const isOpenable = (value: DeskOverlay): boolean => {
    if (value.kind === 'book') return bookOf(value.key) !== undefined;
    // What was typed stays when another window removes the note.
    return isOnDesk(value.id) || (value.kind !== 'options' && isFormKept(deskFormOf(value, scopeKey)));
  };
  const { levels, open, close } = useValidStack<DeskOverlay>(root, `desk:${root.id}:${scopeKey}`, true, (value) =>
    isOpenable(value as DeskOverlay) ? (value as DeskOverlay) : undefined,
  );
  const overlay = levels.at(-1);
  const openBook = overlay?.kind === 'book' ? bookOf(overlay.key) : undefined;
  const onClose = () => void close();
  useTellRemoved(root, openBook && findElement(root, openBook.ref));

  // biome-ignore lint/correctness/useExhaustiveDependencies: other items mean other cards
  const pile = useMemo(() => pileOnDesk(desk), [desk, shownItems]);
  const { surface, drawing } = useDeskSurface({
    viewport,
    board,
    stored: desk.camera,
    pile,
    onCamera: (camera) => {
      // After leaving for another project there is nothing to save.
      if (getRoot().id === root.id) change((newest) => ({ ...newest, camera }), noStep());
    },
    desk: read,
    selected: () => selection.keys,
    onSelect: (key) => (selection.active ? selection.toggle(key) : selection.start(key)),
    onMenu({ id, isBook }) {
      if (!isBook) open({ kind: 'options', id });
      else if (!selection.active) selection.start(id);
      else if (!selection.keys.includes(id)) selection.toggle(id);
    },
    onDrop(id, at) {
      const camera = surface.current!.camera();
      change((newest) => ({ ...dropOnDesk(newest, id, at, selection.keys), camera }));
    },
  });

  useSelectionFocus(selection, viewport, surface);

  const writing = writeOnDesk({ project, read, change, surface, books: visibleKeys });
  const savePage = (book: DeskBook, page: number) => {
    if (book.kind === 'magazine') storeMagazinePage(page);
    const card = read().books[book.key];
    if (card?.open && card.page === page) return;
    if (card) change((newest) => changeCard(newest, book.key, { page, open: true }), noStep());
  };

  const activate = (book: DeskBook) => {
    if (selection.active) selection.toggle(book.key);
    else if (book.kind === 'folder') {
      const map = selection.folderMap(book.ref);
      if (map && onOpenFunctionalMap) onOpenFunctionalMap(map);
      else onOpen(book.ref);
    } else if (!isReadable(book)) onOpen(book.ref);
  };
  const actions = useStableCallbacks({
    onRead(key: ElementKey, page?: number) {
      const book = bookOf(key);
      if (!book) return;
      if (book.kind === 'page') return onOpen(book.ref);
      if (page !== undefined) savePage(book, pageOf(book));
      open({ kind: 'book', key, page });
    },
    onActivate: activate,
    onToggle: selection.toggle,
    onStartSelection: selection.start,
    onEdit: (id: string) => open(editOf(id), overlay !== undefined),
    onOptions: (id: string) => open({ kind: 'options', id }),
  });
  const editOf = (id: string): DeskEdit => ({ kind: desk.notes.some((note) => note.id === id) ? 'note' : 'frame', id });

  const { width, height } = deskExtent(desk, visibleKeys);
  const extent = { width: width + DESK_LAYOUT.grid, height: height + DESK_LAYOUT.grid };
  const onAction = useEffectEvent((event: Event) => {
    if (overlay) return;
    const { action } = (event as CustomEvent<WorkspaceActionRequest>).detail ?? {};
    if (action === 'desk-note') open({ kind: 'note' });
    if (action === 'desk-frame') open({ kind: 'frame' });
    if (action !== 'desk-fit') return;
    const { look, size } = surface.current!;
    look(fitDeskView(extent, size()));
  });
  useEffect(() => {
    const listener = (event: Event) => onAction(event);
    window.addEventListener('korvo-workspace-action', listener);
    return () => window.removeEventListener('korvo-workspace-action', listener);
  }, []);

  const isEmpty = books.length === 0 && desk.notes.length === 0 && desk.frames.length === 0;
  return (
    <section className="reading-desk" data-desk-scope={scopeKey} data-kfw-no-gesture>
      <RestoreButton selection={selection} />
      {spoken}
      {hasFailed && (
        <p className="failure" role="alert">
          {t('Tisch konnte nicht gespeichert werden.')}
        </p>
      )}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: keys move and zoom it */}
      <section ref={viewport} className="viewport" aria-label={t('Lesetisch')} dir="ltr" tabIndex={0}>
        <div
          ref={board}
          className="board"
          style={{ width: Math.max(720, extent.width), height: Math.max(720, extent.height) }}
        >
          {desk.frames.map((frame) => (
            <FrameArea key={frame.id} {...{ frame, actions }} />
          ))}
          <NoteThreads {...desk} shown={visibleKeys} />
          <DeskDrawingContext value={drawing}>
            {visible.map((book) => (
              <BookCard
                key={book.key}
                {...{ book, actions }}
                card={desk.books[book.key]!}
                page={pageOf(book)}
                notes={notesOf(book)}
                isSelecting={selection.active}
                isSelected={selection.keys.includes(book.key)}
              />
            ))}
            {desk.notes.map((note) => (
              <NoteCard
                key={note.id}
                {...{ note, actions }}
                name={nameOf(note)}
                book={bookOf(note.book)}
                clip={clipOf(note)}
              />
            ))}
          </DeskDrawingContext>
          <i className="drop" hidden />
        </div>
      </section>
      <DeskSelectionToolbar selection={selection} />
      {isEmpty && (
        <Empty motif="book">
          {t('Hier liegen deine PDFs und Bücher. Lade eines hoch oder nimm eines aus dem Atlas.')}
          {upload}
        </Empty>
      )}

      {overlay?.kind === 'book' && openBook && (
        <DeskPageReader
          key={lastingKey(root, openBook.ref)}
          {...{ root, getRoot, onDocumentChange, onClose, hasFailed }}
          book={openBook}
          page={overlay.page ?? pageOf(openBook)}
          isLookedUp={overlay.page !== undefined}
          notes={notesOf(openBook)}
          onPage={(page) => savePage(openBook, page)}
          // Cards keep the page, so after a reload one reads on there. Books that lie elsewhere have none here.
          onTurn={() => desk.books[openBook.key] && open({ kind: 'book', key: openBook.key }, true)}
          onExcerpt={(excerpt) => {
            const isKept = writing.addExcerpt(openBook, excerpt, t('Ausschnitt'));
            // An area is marked on the page, but words aren't.
            if (isKept && !excerpt.box) showNotice({ text: t('Liegt jetzt neben dem Buch.') });
            return isKept;
          }}
        />
      )}
      {overlay?.kind === 'options' && (
        <OptionsSheet
          {...{ desk, change, onClose }}
          id={overlay.id}
          text={textOf(overlay.id)}
          onEdit={actions.onEdit}
          onTakenOff={({ id, ref }, step) =>
            tellTakenOff(ref && listThatShows(getRoot(), ref, onOrder, 'notes'), step, cleanLabel(textOf(id)))
          }
        />
      )}
      {(overlay?.kind === 'note' || overlay?.kind === 'frame') && (
        <EditorSheet
          key={overlay.id ?? ''}
          {...overlay}
          scopeKey={scopeKey}
          text={textOf(overlay.id)}
          isGone={!isOnDesk(overlay.id)}
          locked={lockedNote(overlay.id)}
          project={project}
          onSave={(text) => {
            const isSaved = writing.saveText(overlay, text);
            if (isSaved && overlay.id === undefined) say(`${p(STANDARD_ORDER_LABELS.captured)} · ${text}`);
            return isSaved;
          }}
          onClose={onClose}
          onReopen={() => open(overlay)}
        />
      )}
    </section>
  );

  function lockedNote(id: string | undefined): ElementRef | undefined {
    const { ref } = desk.notes.find((other) => other.id === id) ?? {};
    return ref && findElement(root, ref)?.node.locked ? ref : undefined;
  }

  function textOf(id: string | undefined): string {
    const note = desk.notes.find((other) => other.id === id);
    return note ? note.text : (desk.frames.find((frame) => frame.id === id)?.name ?? '');
  }
}

/** The detail of the window event "korvo-workspace-action". */
export interface WorkspaceActionRequest {
  action: 'desk-note' | 'desk-frame' | 'desk-fit';
}
