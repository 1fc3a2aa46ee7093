/*
 * Draws one book on the desk as a card with title, face and footer, and passes what the person
 * does to the actions of the parent. The card holds no state: position, page and selection come in
 * as props. While selecting, a toggle takes the place of the read and open buttons.
 */
import { memo } from 'react';
import type { DeskCard, DeskNote } from '../../../model/records/desk-state';
import type { ElementKey } from '../../../model/records/element-ref';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { type DeskBook, isReadable } from '../desk-book';
import { useDeskLabels } from '../use-desk-labels';
import { BookFace } from './book-face';

export interface BookActions {
  /** Opens a book in the page reader, at its own page without another. */
  onRead(key: ElementKey, page?: number): void;
  onActivate(book: DeskBook): void;
  onToggle(key: ElementKey): void;
  onStartSelection(key: ElementKey): void;
}

interface BookCardProps {
  book: DeskBook;
  card: DeskCard;
  page: number;
  /** Notes taken from this book. */
  notes: readonly DeskNote[];
  isSelecting: boolean;
  isSelected: boolean;
  actions: BookActions;
}

/**
 * Re-renders only when a prop changes by identity, so the parent has to pass the same actions and
 * notes while they are unchanged.
 */
export const BookCard = memo((props: BookCardProps) => {
  const { book, card, page, notes, isSelecting, isSelected, actions } = props;
  const { key, title, kind } = book;
  const t = useDeskLabels();
  const isPage = kind === 'page';
  // A saved page gets the read button too, but that button calls onActivate for it instead of
  // onRead.
  const canRead = isReadable(book) || isPage;
  // A saved page shows its own number and a readable book the current page. For anything else this
  // is undefined and the footer leaves the number out.
  const shownPage = isPage ? book.page?.page : isReadable(book) ? page : undefined;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: each card has a button for the same action
    <article
      className="desk-book"
      data-desk-move={key}
      data-desk-selected={isSelected || undefined}
      data-kind={kind}
      style={{ left: card.x, top: card.y, width: card.size }}
      onClick={({ target }) => {
        // Clicks on the buttons bubble up to the card. Without this test, toggling or opening the
        // options would also activate the book.
        if (!(target as Element).closest('button')) actions.onActivate(book);
      }}
    >
      <header>
        <h2 dir="auto" title={title}>
          {title}
        </h2>
        {isSelecting && (
          <button
            type="button"
            className="k-tool toggle"
            aria-pressed={isSelected}
            aria-label={title}
            onClick={() => actions.onToggle(key)}
          >
            <Icon name={isSelected ? 'check' : 'ring'} />
          </button>
        )}
        {!isSelecting && canRead && (
          <IconButton
            name="book"
            label={`${t('Lesen')} · ${title}`}
            onClick={() => (isPage ? actions.onActivate(book) : actions.onRead(key))}
          />
        )}
      </header>
      <div className="face">
        <BookFace {...{ book, page, notes }} isOpened={card.open} />
      </div>
      <footer>
        <span>{shownPage !== undefined && `${t('Seite')} ${shownPage}`}</span>
        {!isSelecting && !canRead && <IconButton name="open" label={title} onClick={() => actions.onActivate(book)} />}
        <IconButton name="more" label={`${t('Optionen')} · ${title}`} onClick={() => actions.onStartSelection(key)} />
      </footer>
    </article>
  );
});
