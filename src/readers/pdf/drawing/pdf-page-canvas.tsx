import { useCallback } from 'react';
import { memoizeWeak } from '../../../base/memoize';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import type { PdfPageCanvasProps } from '../../reader-props';
import { createTurns } from './drawing-turns';
import { type LendPdf, PageLeaf } from './page-leaf';
import '../pdf.css';

/** A document draws one page after the other, so that the one in sight is there soon. */
const turnsOf = memoizeWeak((_pdf: PDFDocumentProxy) => createTurns(1));

/** A page of a document that its caller keeps open. */
export function PdfPageCanvas({ document, page }: PdfPageCanvasProps) {
  const lend: LendPdf = useCallback(
    (draw, place, signal) => turnsOf(document)(() => draw(document), place, signal),
    [document],
  );
  return <PageLeaf lend={lend} page={page} />;
}
