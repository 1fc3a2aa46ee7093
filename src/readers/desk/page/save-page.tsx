/*
 * Offers a button that opens a sheet with a title field and places to keep the page in. Choosing a
 * place saves at once, without a further step to confirm. The change is accepted or refused
 * immediately, which closes the sheet or shows an error in it; the receipt beside the button
 * follows later, when the change has been stored. The title being typed is kept under a key of its
 * own until a save is accepted.
 */
import { useRef, useState } from 'react';
import { cutText } from '../../../base/text';
import { functionalCategoryDefinition } from '../../../content/categories/category-definitions';
import { FUNCTIONAL_CATEGORIES, type FunctionalCategory } from '../../../content/categories/functional-categories';
import type { BoardDocument } from '../../../model/board/types';
import { listDeskFolders } from '../../../model/desk/desk-folders';
import { type PageDestination, savePdfPageElement } from '../../../model/desk/pdf-pages';
import { lastingKey } from '../../../model/element/kept-refs';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { PanelField } from '../../../ui/fields/panel-field';
import { useKeptState } from '../../../ui/fields/use-kept-state';
import { Icon } from '../../../ui/icons/icon';
import { Sheet } from '../../../ui/overlay/sheet';
import { Fold } from '../../../ui/pieces/fold';
import type { ProjectAccess } from '../../../ui/project-access';
import type { DeskBook } from '../desk-book';
import { SAVE_PAGE_LABELS as LABELS } from './save-page-labels';

/**
 * These stand in the open, together with the folders of the desk; the other categories are folded
 * away.
 */
const MAIN_CATEGORIES: readonly FunctionalCategory[] = ['bib', 'notes', 'projects', 'history'];
/**
 * Derived from the full list, so a category added there turns up in the fold without a change
 * here.
 */
const OTHER_CATEGORIES = FUNCTIONAL_CATEGORIES.filter((category) => !MAIN_CATEGORIES.includes(category));

/**
 * Limits both the typed title and the suggested one.
 */
const LONGEST_TITLE = 120;

interface SavePageDialogProps extends ProjectAccess {
  root: BoardDocument;
  book: DeskBook;
  page: number;
}

/** A button that keeps a page of a work as an element. Use book and page as its key. */
export function SavePageDialog({ root, book, page, ...project }: SavePageDialogProps) {
  const { locale, p } = useLocale();
  const [isOpen, setOpen] = useState(false);
  // The key holds work and page, so a draft for page 3 doesn't appear on page 4. An empty title
  // means that there is no draft.
  const [title, setTitle] = useKeptState(`page:${lastingKey(root, book.ref)}:${page}`, '');
  // Besides being read out as a status, a receipt turns the plus of the button into a check mark.
  const [receipt, setReceipt] = useState('');
  const [hasFailed, setFailed] = useState(false);
  /** A second press may come before the dialog has closed. */
  const isSaved = useRef(false);
  // The title of the book is cut first, so that a long one can't push out the page number: of 120
  // characters, 100 go to the book and 20 remain for the separator, the word and the number.
  const usualTitle = cutText(`${cutText(book.title, 100)} · ${p(LABELS.page)} ${page}`, LONGEST_TITLE);

  // Keeps a draft from before, but drops the receipt and error of the last attempt. Without the
  // reset of `isSaved`, a page could be saved just once while the button is mounted.
  const open = () => {
    if (!title) setTitle(usualTitle);
    setReceipt('');
    setFailed(false);
    isSaved.current = false;
    setOpen(true);
  };
  const save = (destination: PageDestination, name: string) => {
    if (isSaved.current) return;
    // The change is applied to the newest project that is handed in, not to the `root` of this
    // render. A title of nothing but spaces falls back to the usual one.
    const saved = changeProject(
      project,
      (newest) => savePdfPageElement(newest, book.ref, page, title.trim() || usualTitle, destination),
      {
        // Nothing to do here, since the return value below already leads to the error in the
        // sheet.
        onRefused: () => {},
        // If it can't be stored, the studio says so.
        onSaving: (stored) =>
          void stored.then(
            () => setReceipt(`${p(LABELS.saved)} ${name}`),
            () => {},
          ),
      },
    );
    // After a refusal the sheet stays open with its title, and another press can try again.
    setFailed(!saved);
    if (!saved) return;
    isSaved.current = true;
    // Ends the draft, so the next opening suggests the usual title.
    setTitle('');
    setOpen(false);
  };
  const categoryButton = (category: FunctionalCategory) => {
    const name = functionalCategoryDefinition(category, locale).title;
    return (
      <button key={category} type="button" className="k-chip" onClick={() => save({ category }, name)}>
        {name}
      </button>
    );
  };

  return (
    <>
      <button
        type="button"
        className="k-button quiet"
        aria-haspopup="dialog"
        aria-label={p(LABELS.action)}
        title={p(LABELS.action)}
        onClick={open}
      >
        <Icon name={receipt ? 'check' : 'plus'} size={20} />
        {p(LABELS.action)}
      </button>
      <span role="status" className="k-small">
        {receipt}
      </span>
      <Sheet open={isOpen} onClose={() => setOpen(false)} title={p(LABELS.action)} className="save-page">
        <div data-desk-page-picker data-pdf-page-picker>
          <PanelField label={p(LABELS.title)}>
            <input
              dir="auto"
              maxLength={LONGEST_TITLE}
              placeholder={usualTitle}
              value={title}
              onChange={({ target }) => setTitle(target.value)}
            />
          </PanelField>
          <fieldset aria-label={p(LABELS.destination)}>
            <span>{p(LABELS.destination)}</span>
            <div className="places">
              {MAIN_CATEGORIES.map(categoryButton)}
              {listDeskFolders(root).map((folder) => (
                <button
                  key={folder.mapRef.nodeId}
                  type="button"
                  className="k-chip"
                  onClick={() => save({ category: 'bib', folder: folder.mapRef }, folder.title)}
                >
                  <Icon name="group" size={20} />
                  <bdi>{folder.title}</bdi>
                </button>
              ))}
            </div>
          </fieldset>
          <Fold title={p(LABELS.more)}>
            <div className="places">{OTHER_CATEGORIES.map(categoryButton)}</div>
          </Fold>
          {hasFailed && <p role="alert">{p(LABELS.error)}</p>}
        </div>
      </Sheet>
    </>
  );
}
