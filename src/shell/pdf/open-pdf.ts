import type { PDFDocumentLoadingTask, PDFDocumentProxy, PDFWorker } from 'pdfjs-dist';
import PdfWorker from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?worker';
import { resolveAssetUrl } from '../files/assets';

export type { PDFDocumentProxy };

/**
 * Opens a document of unknown origin: its scripts don't run, and `signal` closes it at any time. Documents with a
 * password are refused. The bytes are transferred to the worker.
 */
export async function openPdf(
  source: { data: Uint8Array<ArrayBuffer> } | { url: string },
  signal: AbortSignal,
): Promise<PDFDocumentProxy> {
  const library = await loadLibrary();
  signal.throwIfAborted();
  const place = takeWaiting() ?? startWorker(library.PDFWorker);
  const files = resolveAssetUrl('/pdf/');
  const task = library.getDocument({
    ...source,
    worker: place.worker,
    verbosity: library.VerbosityLevel.ERRORS,
    isEvalSupported: false,
    enableXfa: false,
    cMapUrl: `${files}cmaps/`,
    standardFontDataUrl: `${files}standard_fonts/`,
    wasmUrl: `${files}wasm/`,
    iccUrl: `${files}iccs/`,
  });
  return new Promise((resolve, reject) => {
    signal.addEventListener('abort', () => {
      close(task, place);
      reject(signal.reason);
    });
    place.port.addEventListener('error', reject, { signal });
    task.promise.then(resolve, reject);
  });
}

const loadLibrary = () => import('pdfjs-dist/legacy/build/pdf.mjs');

/**
 * Loads the library and starts its worker. Await it before a time limit for a document begins: on a slow phone that alone
 * takes as long.
 */
export async function preparePdf(): Promise<void> {
  const { PDFWorker } = await loadLibrary();
  waiting ??= startWorker(PDFWorker);
  const place = waiting;
  try {
    await place.start;
    if (waiting === place) keepWaiting(place);
  } catch (error) {
    end(place);
    throw error;
  }
}

/** Each worker reads one document at a time, so that it can be terminated with it. */
interface Workplace {
  port: Worker;
  worker: PDFWorker;
  /** Resolves when it has started. */
  start: Promise<unknown>;
  timer?: number;
}

/** Starting a worker takes longer than reading an invoice, so the last one is kept for a while. */
let waiting: Workplace | undefined;
const WAITING_TIME = 10_000;
/** A worker that is stuck in a document doesn't respond, so it is terminated after this time. */
const CLOSING_TIME = 1000;

function startWorker(Library: typeof PDFWorker): Workplace {
  const port = new PdfWorker();
  const start = new Promise((resolve, reject) => {
    // The first message says that it is ready.
    port.addEventListener('message', resolve, { once: true });
    port.addEventListener('error', reject, { once: true });
  });
  // Not all who start a worker wait for this.
  start.catch(() => {});
  return { port, worker: Library.create({ port }), start };
}

function takeWaiting(): Workplace | undefined {
  const place = waiting;
  waiting = undefined;
  clearTimeout(place?.timer);
  return place;
}

function keepWaiting(place: Workplace): void {
  waiting = place;
  clearTimeout(place.timer);
  place.timer = window.setTimeout(end, WAITING_TIME, place);
}

function end(place: Workplace): void {
  if (waiting === place) waiting = undefined;
  place.worker.destroy();
  place.port.terminate();
}

function close(task: PDFDocumentLoadingTask, place: Workplace): void {
  const timer = setTimeout(end, CLOSING_TIME, place);
  task.destroy().then(
    () => {
      clearTimeout(timer);
      if (place.worker.destroyed) return;
      if (waiting) end(place);
      else keepWaiting(place);
    },
    () => end(place),
  );
}
