import { useEffect, useState } from 'react';
import { memoizeWeak } from '../../../base/memoize';
import { MAGAZINE_PAGE_SIZE } from '../../../content/library/magazine';
import { magazinePageImage } from '../../../model/pictures/magazine';
import { resolveAssetUrl } from '../../../shell/files/assets';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { PdfPageCanvas } from '../../pdf/drawing/pdf-page-canvas';

/** Width divided by height of a page in DIN proportions. */
const USUAL_SHAPE = Math.SQRT1_2;

const shapesOf = memoizeWeak((_pdf: PDFDocumentProxy) => new Map<number, number>());

/** Width divided by height of a page. */
function usePageShape(pdf: PDFDocumentProxy, pages: readonly number[], page: number): number {
  const shapes = shapesOf(pdf);
  const [, setKnown] = useState(0);
  const wanted = pages.join();
  useEffect(() => {
    let isShown = true;
    for (const number of wanted.split(',').map(Number)) {
      if (shapes.has(number)) continue;
      pdf.getPage(number).then(
        (found) => {
          const { width, height } = found.getViewport({ scale: 1 });
          shapes.set(number, width / height);
          if (isShown) setKnown((count) => count + 1);
        },
        // The page itself shows the failure.
        () => {},
      );
    }
    return () => {
      isShown = false;
    };
  }, [pdf, shapes, wanted]);
  return shapes.get(page) ?? USUAL_SHAPE;
}

const withNeighbours = (page: number, count: number): number[] =>
  [page - 1, page, page + 1].filter((number) => number >= 1 && number <= count);

interface PagesProps {
  page: number;
  count: number;
}

/** The current page of a document. Its neighbours are drawn ahead, so that turning shows them at once. */
export function PdfPaper({ pdf, page, count }: PagesProps & { pdf: PDFDocumentProxy }) {
  const pages = withNeighbours(page, count);
  const shape = usePageShape(pdf, pages, page);
  return (
    <div className="pages" style={{ aspectRatio: shape }}>
      {pages.map((number) => (
        <div key={number} data-ahead={number !== page || undefined}>
          <PdfPageCanvas document={pdf} page={number} />
        </div>
      ))}
    </div>
  );
}

/** The same for the magazine, whose pages are pictures. */
export function MagazinePaper({ page, count, label }: PagesProps & { label: string }) {
  return (
    <div className="pages" style={{ aspectRatio: MAGAZINE_PAGE_SIZE.width / MAGAZINE_PAGE_SIZE.height }}>
      {withNeighbours(page, count).map((number) => (
        <div key={number} data-ahead={number !== page || undefined}>
          <img
            src={resolveAssetUrl(magazinePageImage(number))}
            alt={`${label} ${number}`}
            decoding="sync"
            draggable={false}
          />
        </div>
      ))}
    </div>
  );
}
