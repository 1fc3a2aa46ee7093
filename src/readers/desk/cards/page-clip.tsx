/*
 * Cuts the marked area out of a page, either through PageSheet itself or, for a magazine, by
 * shifting an enlarged page inside the clip.
 */
import { MAGAZINE_PAGE_SIZE } from '../../../content/library/magazine';
import type { DeskNote, PageBox } from '../../../model/records/desk-state';
import type { DeskBook } from '../desk-book';
import { useDeskLabels } from '../use-desk-labels';
import { PageSheet } from './page-sheet';

interface PageClipProps {
  book: DeskBook;
  note: DeskNote & { box: PageBox };
}

/** The marked area of a page. */
export function PageClip({ book, note: { box, sourcePage = 1 } }: PageClipProps) {
  const t = useDeskLabels();
  const alt = `${t('Seite')} ${sourcePage}`;
  const { x, y, w, h } = box;
  const { width, height } = MAGAZINE_PAGE_SIZE;
  if (book.kind !== 'magazine') {
    return (
      <div className="clip">
        <PageSheet src={book.src} page={sourcePage} area={box} alt={alt} />
      </div>
    );
  }
  // The box is in fractions of the page. With w = 0.5 and x = 0.25 the page is 200% wide and moves
  // left by 25% of itself, which is half the clip.
  return (
    <div className="clip picture" style={{ aspectRatio: (w * width) / (h * height) }}>
      <div style={{ width: `${100 / w}%`, translate: `${-100 * x}% ${-100 * y}%` }}>
        <PageSheet src={undefined} page={sourcePage} alt={alt} />
      </div>
    </div>
  );
}
