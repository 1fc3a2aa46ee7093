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

/** Width divided by height of a page, once it is known. Its neighbours' shapes are read ahead. */
export function usePageShape(pdf: PDFDocumentProxy | undefined, page: number): number | undefined {
  const [, setKnown] = useState(0);
  useEffect(() => {
    if (!pdf) return;
    const shapes = shapesOf(pdf);
    let isShown = true;
    for (const number of withNeighbours(page, pdf.numPages)) {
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
  }, [pdf, page]);
  return pdf && shapesOf(pdf).get(page);
}

const withNeighbours = (page: number, count: number): number[] =>
  [page - 1, page, page + 1].filter((number) => number >= 1 && number <= count);

interface PagesProps {
  page: number;
  count: number;
}

interface PdfPaperProps extends Pick<PagesProps, 'page'> {
  pdf: PDFDocumentProxy;
  shape: number | undefined;
}

/** The current page of a document. Its neighbours are drawn ahead, so that turning shows them at once. */
export function PdfPaper({ pdf, page, shape = USUAL_SHAPE }: PdfPaperProps) {
  return (
    <div className="pages" style={{ aspectRatio: shape }}>
      {withNeighbours(page, pdf.numPages).map((number) => (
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
