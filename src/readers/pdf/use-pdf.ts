import { useEffect, useState } from 'react';
import type { PDFDocumentProxy } from '../../shell/pdf/open-pdf';
import { borrowPdf } from '../../shell/pdf/shared-pdf';

export interface OpenedPdf {
  document?: PDFDocumentProxy;
  error?: unknown;
}

const LOADING: OpenedPdf = {};

/** The document of an address, shared by all who show it; neither document nor error while it loads. */
export function usePdf(src: string): OpenedPdf {
  const [opened, setOpened] = useState<OpenedPdf & { src: string }>();
  useEffect(() => {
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
  return opened?.src === src ? opened : LOADING;
}
