import type { DeskCard, DeskState } from '../../../model/records/desk-state';
import type { ElementKey } from '../../../model/records/element-ref';

interface NoteThreadsProps extends Pick<DeskState, 'books' | 'notes'> {
  /** The books that lie on the desk. Archived ones keep their place there. */
  shown: readonly ElementKey[];
}

/** Lines from books to their notes. They end behind the cards, so they needn't know how high those are. */
export function NoteThreads({ books, notes, shown }: NoteThreadsProps) {
  return (
    <svg className="threads" aria-hidden="true">
      {notes.map(({ id, book, ...note }) => {
        const card = book !== undefined && shown.includes(book) && books[book];
        if (!card) return null;
        const [from, to] = [middleOf(card, card.size), middleOf(note, note.size / 2)];
        return <line key={id} className="k-thread" x1={from.x} y1={from.y} x2={to.x} y2={to.y} />;
      })}
    </svg>
  );
}

const middleOf = ({ x, y, size }: Pick<DeskCard, 'x' | 'y' | 'size'>, below: number) => ({
  x: x + size / 2,
  y: y + below,
});
