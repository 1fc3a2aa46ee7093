import type { PDFDocumentProxy } from 'pdfjs-dist';
import PdfWorker from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?worker';
import { resolveAssetUrl } from '../assets';

export type { PDFDocumentProxy };

/**
 * Opens a document that may come from anywhere: nothing in it runs, and it has a worker of its own, which ends with
 * the signal whatever it is doing. One that asks for a password is refused. The bytes go over to the worker.
 */
export async function openPdf(
  source: { data: Uint8Array<ArrayBuffer> } | { url: string },
  signal: AbortSignal,
): Promise<PDFDocumentProxy> {
  const { getDocument, PDFWorker, VerbosityLevel } = await import('pdfjs-dist/legacy/build/pdf.mjs');
  signal.throwIfAborted();
  const port = new PdfWorker();
  const worker = PDFWorker.create({ port });
  const files = resolveAssetUrl('/pdf/');
  const task = getDocument({
    ...source,
    worker,
    verbosity: VerbosityLevel.ERRORS,
    isEvalSupported: false,
    enableXfa: false,
    cMapUrl: `${files}cmaps/`,
    standardFontDataUrl: `${files}standard_fonts/`,
    wasmUrl: `${files}wasm/`,
    iccUrl: `${files}iccs/`,
  });
  return new Promise((resolve, reject) => {
    signal.addEventListener('abort', () => {
      task.destroy().catch(() => {});
      worker.destroy();
      port.terminate();
      reject(signal.reason);
    });
    port.addEventListener('error', reject);
    task.promise.then(resolve, reject);
  });
}
