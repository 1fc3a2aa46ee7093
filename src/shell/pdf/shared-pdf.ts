import { loadPdfBytes } from './load-pdf-bytes';
import { openPdf, type PDFDocumentProxy, preparePdf } from './open-pdf';

interface SharedPdf {
  document: Promise<PDFDocumentProxy>;
  life: AbortController;
  holders: number;
}

const shared = new Map<string, SharedPdf>();

interface BorrowedPdf {
  document: Promise<PDFDocumentProxy>;
  /** Pending reads then fail, unless the document is used elsewhere. */
  giveBack(): void;
}

/** Opens a document, or shares an open one: each costs a worker and a copy of all bytes. */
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
      // Deferred, so that a component that replaces the last user can reuse the document.
      setTimeout(() => pdf.holders === 0 && close(source, pdf));
    },
  };
}

export const isPdfOpen = (source: string): boolean => shared.has(source);

function open(source: string): SharedPdf {
  const life = new AbortController();
  const pdf: SharedPdf = { document: read(source, life.signal), life, holders: 0 };
  shared.set(source, pdf);
  // A failed document is opened again by the next call.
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
