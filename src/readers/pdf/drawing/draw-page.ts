import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';

const WIDEST = 2400;
/** Larger canvases exceed the memory of phones. */
const MOST_PIXELS = 16_000_000;
const LONGEST_SIDE = 16_384;

interface Size {
  width: number;
  height: number;
}

/** The scale at which a page is drawn for a width in CSS pixels. */
export function pictureScale(page: Size, width: number, pixelRatio: number): number {
  return Math.min(
    Math.min(WIDEST, width * Math.min(2, pixelRatio || 1)) / page.width,
    Math.sqrt(MOST_PIXELS / (page.width * page.height)),
    LONGEST_SIDE / page.height,
  );
}

/** Draws a page into a new canvas. Page numbers start at 1. */
export async function drawPage(
  pdf: PDFDocumentProxy,
  number: number,
  width: number,
  signal: AbortSignal,
): Promise<HTMLCanvasElement> {
  const page = await pdf.getPage(number);
  signal.throwIfAborted();
  const viewport = page.getViewport({
    scale: pictureScale(page.getViewport({ scale: 1 }), width, window.devicePixelRatio),
  });
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.floor(viewport.width));
  canvas.height = Math.max(1, Math.floor(viewport.height));
  const drawing = page.render({ canvas, viewport });
  const cancel = () => drawing.cancel();
  signal.addEventListener('abort', cancel);
  try {
    await drawing.promise;
    return canvas;
  } catch (error) {
    freeCanvas(canvas);
    throw error;
  } finally {
    signal.removeEventListener('abort', cancel);
    page.cleanup();
  }
}

/** Frees the pixels immediately, instead of at the next garbage collection. */
export function freeCanvas(canvas: HTMLCanvasElement): void {
  canvas.width = 0;
  canvas.height = 0;
}
