import { type ComponentProps, type ReactNode, useCallback, useState } from 'react';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { borrowPdf, isPdfOpen } from '../../../shell/pdf/shared-pdf';
import { reportPdfFailure } from '../readable-pdf';
import { createTurns } from './drawing-turns';
import { type LendPdf, PageLeaf } from './page-leaf';

const inTurn = createTurns(2);

interface PagePictureProps extends Pick<ComponentProps<typeof PageLeaf>, 'page' | 'area' | 'enlarged'> {
  src: string;
  /** Throws if the document must not be shown. */
  check?(pdf: PDFDocumentProxy): void;
  /** Shown instead when opening or drawing fails. */
  failure: ReactNode;
}

/**
 * A single page whose document is closed after drawing: dozens may be visible at once, and each open document needs a
 * worker and a copy of all bytes.
 */
export function PagePicture({ src, check, failure, ...leaf }: PagePictureProps) {
  const [failed, setFailed] = useState<LendPdf>();
  const lend: LendPdf = useCallback(
    (draw, place, signal) => {
      const drawPage = async () => {
        const { document, giveBack } = borrowPdf(src);
        signal.addEventListener('abort', giveBack);
        try {
          const pdf = await document;
          check?.(pdf);
          return await draw(pdf);
        } finally {
          giveBack();
        }
      };
      return inTurn(drawPage, place, signal, () => isPdfOpen(src));
    },
    [src, check],
  );
  const onFail = useCallback(
    (error: unknown) => {
      reportPdfFailure(error);
      setFailed(() => lend);
    },
    [lend],
  );
  return failed === lend ? failure : <PageLeaf lend={lend} onFail={onFail} {...leaf} />;
}
