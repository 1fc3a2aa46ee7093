import { useCallback } from 'react';
import { memoizeWeak } from '../../../base/memoize';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import type { PdfPageCanvasProps } from '../../reader-props';
import { createTurns } from './drawing-turns';
import { type LendPdf, PageLeaf } from './page-leaf';
import '../pdf.css';

/** Each document draws one page at a time, so that the visible one appears first. */
const turnsOf = memoizeWeak((_pdf: PDFDocumentProxy) => createTurns(1));

/** A page of an open document; see `usePdf`. */
export function PdfPageCanvas({ document, page, children }: PdfPageCanvasProps) {
  const lend: LendPdf = useCallback(
    (draw, place, signal) => turnsOf(document)(() => draw(document), place, signal),
    [document],
  );
  return (
    <PageLeaf lend={lend} page={page}>
      {children}
    </PageLeaf>
  );
}
