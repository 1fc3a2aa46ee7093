/*
 * Chooses what a book's card shows, from the most specific picture to a plain symbol; the order of
 * the tests decides.
 */
import type { DeskNote } from '../../../model/records/desk-state';
import { SymbolIcon } from '../../../ui/icons/system-icon';
import { ElementImage } from '../../../ui/tiles/element-image';
import { PageMarks } from '../../pdf/marks/page-marks';
import { type DeskBook, isReadable } from '../desk-book';
import { SavedPageLeaf } from '../page/saved-page';
import { PageSheet } from './page-sheet';

interface BookFaceProps {
  book: DeskBook;
  page: number;
  /** The book was opened before, so it shows its page instead of the cover. */
  isOpened: boolean;
  notes: readonly DeskNote[];
}

/** The picture on a book's card. */
export function BookFace({ book, page, isOpened, notes }: BookFaceProps) {
  const { kind, src, cover, title, isPdf } = book;
  if (book.page) return <SavedPageLeaf source={book.page} title={title} />;
  // An unopened PDF at page 1 falls through to its cover, while one at page 3 shows that page even
  // if it isn't marked as opened. The notes are drawn as marks on the sheet.
  if (isReadable(book) && isPdf && (isOpened || page > 1)) {
    return (
      <PageSheet src={kind === 'magazine' ? undefined : src} page={page} alt="" failure={<BookSymbol name="book" />}>
        <PageMarks notes={notes} page={page} />
      </PageSheet>
    );
  }
  if (cover) return <ElementImage source={cover} />;
  if (kind === 'document') return <PdfCoverThumb src={src} />;
  return <BookSymbol name={kind === 'folder' ? 'folder' : 'book'} />;
}

/**
 * Stands in for a missing cover with the first page, without marks.
 */
const PdfCoverThumb = ({ src }: { src: string }) => (
  <PageSheet src={src} page={1} alt="" failure={<BookSymbol name="book" />} />
);

const BookSymbol = ({ name }: { name: string }) => (
  <span className="symbol">
    <SymbolIcon name={name} />
  </span>
);
