import { loadPdfBytes } from './load-pdf-bytes';
import { openPdf, type PDFDocumentProxy, preparePdf } from './open-pdf';

interface SharedPdf {
  document: Promise<PDFDocumentProxy>;
  life: AbortController;
  holders: number;
}

const shared = new Map<string, SharedPdf>();

export interface BorrowedPdf {
  document: Promise<PDFDocumentProxy>;
  /** Whatever is still being read of the document then fails, unless somebody else holds it. */
  giveBack(): void;
}

/** Opens a document, or shares it with those who read it already: each one costs a worker and all its bytes. */
export function borrowPdf(source: string): BorrowedPdf {
  const pdf = shared.get(source) ?? open(source);
  pdf.holders += 1;
  let isHeld = true;
  return {
    document: pdf.document,
    giveBack() {
      if (!isHeld) return;
      isHeld = false;
      pdf.holders -= 1;
      // A moment later, so that whoever replaces the last holder on the screen still finds it open.
      setTimeout(() => pdf.holders === 0 && close(source, pdf));
    },
  };
}

export const isPdfOpen = (source: string): boolean => shared.has(source);

function open(source: string): SharedPdf {
  const life = new AbortController();
  const pdf: SharedPdf = { document: read(source, life.signal), life, holders: 0 };
  shared.set(source, pdf);
  // The next one who asks tries again.
  pdf.document.catch(() => close(source, pdf));
  return pdf;
}

async function read(source: string, signal: AbortSignal): Promise<PDFDocumentProxy> {
  const [data] = await Promise.all([loadPdfBytes(source), preparePdf()]);
  signal.throwIfAborted();
  return openPdf(data ? { data } : { url: source }, signal);
}

function close(source: string, pdf: SharedPdf): void {
  if (shared.get(source) === pdf) shared.delete(source);
  pdf.life.abort();
}
