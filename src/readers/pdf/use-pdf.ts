import { useEffect, useState } from 'react';
import type { PDFDocumentProxy } from '../../shell/pdf/open-pdf';
import { borrowPdf } from '../../shell/pdf/shared-pdf';

interface PdfOpening {
  document?: PDFDocumentProxy;
  error?: unknown;
}

const LOADING: PdfOpening = {};

/**
 * Opens a PDF, shared by all components with the same `src`. Both fields are missing while it loads, and without an
 * address.
 */
export function usePdf(src: string | undefined): PdfOpening {
  const [opened, setOpened] = useState<PdfOpening & { src: string }>();
  useEffect(() => {
    if (src === undefined) return;
    const { document, giveBack } = borrowPdf(src);
    let isShown = true;
    document.then(
      (document) => isShown && setOpened({ src, document }),
      (error) => isShown && setOpened({ src, error }),
    );
    return () => {
      isShown = false;
      giveBack();
    };
  }, [src]);
  return opened && opened.src === src ? opened : LOADING;
}
