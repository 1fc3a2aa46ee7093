import { useEffect, useState } from 'react';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { textOfPage } from '../../pdf/text/cached-page-text';
import { usePdf } from '../../pdf/use-pdf';
import type { DeskBook } from '../desk-book';

interface PdfDocument {
  pdf?: PDFDocumentProxy;
  /** The text of the page; works without a PDF have only this. */
  text: string;
  error: boolean;
}

/** Opens the PDF of a work and reads a page of it. */
export function usePdfDocument({ src, isPdf, text }: DeskBook, page: number, enabled = true): PdfDocument {
  const { document: pdf, error } = usePdf(isPdf && enabled ? src : undefined);
  const [read, setRead] = useState<{ pdf: PDFDocumentProxy; page: number; text: string }>();
  useEffect(() => {
    if (!pdf || page > pdf.numPages) return;
    let isShown = true;
    void textOfPage(pdf, page).then((words) => isShown && setRead({ pdf, page, text: words }));
    return () => {
      isShown = false;
    };
  }, [pdf, page]);
  if (!isPdf) return { text, error: !text };
  const isCurrent = read?.pdf === pdf && read?.page === page;
  return { pdf, text: isCurrent ? read.text : '', error: error !== undefined };
}
