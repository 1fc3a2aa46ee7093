import { memo } from 'react';
import type { DeskNote } from '../../../model/records/desk-state';
import { IconButton } from '../../../ui/icons/icon';
import { ElementImage } from '../../../ui/tiles/element-image';
import type { DeskBook } from '../desk-book';
import { useDeskLabels } from '../use-desk-labels';
import type { BookActions } from './book-card';
import { PageClip } from './page-clip';

export interface NoteActions extends Pick<BookActions, 'onRead'> {
  onEdit(id: string): void;
  onOptions(id: string): void;
}

interface NoteCardProps {
  note: DeskNote;
  /** The name that the person has given it. */
  name: string;
  /** The book from which it was taken, if that still exists. */
  book: DeskBook | undefined;
  /** The address of its picture, if the book is gone from which that was taken. */
  clip: string | undefined;
  actions: NoteActions;
}

export const NoteCard = memo(({ note, name, book, clip, actions }: NoteCardProps) => {
  const t = useDeskLabels();
  const { id, text, quote, box, sourcePage = 1 } = note;
  return (
    <section className="desk-note" data-desk-move={id} style={{ left: note.x, top: note.y, width: note.size }}>
      <button type="button" className="words" data-desk-grab onClick={() => actions.onEdit(id)}>
        {box && book && <PageClip book={book} note={{ ...note, box }} />}
        {clip && <ElementImage className="clip" source={clip} />}
        {name && <b dir="auto">{name}</b>}
        {/* The picture of an area shows its words. */}
        {quote && (
          <q className={box && book ? 'k-hidden' : 'k-read'} dir="auto">
            {quote}
          </q>
        )}
        <span className="k-read" dir="auto" data-empty={!text || undefined}>
          {text || t('Gedanke')}
        </span>
      </button>
      <footer>
        {book && (
          <button type="button" className="source" onClick={() => actions.onRead(book.key, sourcePage)}>
            <bdi>{book.title}</bdi>{' '}
            <span>
              · {t('Seite')} {sourcePage}
            </span>
          </button>
        )}
        <IconButton name="more" label={t('Notizoptionen')} onClick={() => actions.onOptions(id)} />
      </footer>
    </section>
  );
});
