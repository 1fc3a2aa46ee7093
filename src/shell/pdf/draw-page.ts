import type { Size } from '../../base/geometry';
import type { PageBox } from '../../model/records/desk-state';
import type { PDFDocumentProxy } from './open-pdf';

const WIDEST = 2400;
/** Larger canvases exceed the memory of phones. */
const MOST_PIXELS = 16_000_000;
const LONGEST_SIDE = 16_384;

/** The scale at which a page is drawn for a width in CSS pixels. */
export function pictureScale(page: Size, width: number, pixelRatio: number): number {
  return Math.min(
    Math.min(WIDEST, width * Math.min(2, pixelRatio || 1)) / page.width,
    Math.sqrt(MOST_PIXELS / (page.width * page.height)),
    LONGEST_SIDE / page.height,
  );
}

const WHOLE_PAGE: PageBox = { x: 0, y: 0, w: 1, h: 1 };

interface DrawOptions {
  area?: PageBox;
  /** "print" also draws while the window is hidden. */
  intent?: 'display' | 'print';
}

/** Draws a page, or an area of it, into a new canvas. Page numbers start at 1. */
export async function drawPage(
  pdf: PDFDocumentProxy,
  number: number,
  width: number,
  signal: AbortSignal,
  { area: { x, y, w, h } = WHOLE_PAGE, intent = 'display' }: DrawOptions = {},
): Promise<HTMLCanvasElement> {
  const page = await pdf.getPage(number);
  signal.throwIfAborted();
  const whole = page.getViewport({ scale: 1 });
  const area = { width: whole.width * w, height: whole.height * h };
  const scale = pictureScale(area, width, window.devicePixelRatio);
  const viewport = page.getViewport({
    scale,
    offsetX: -x * whole.width * scale,
    offsetY: -y * whole.height * scale,
  });
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.floor(area.width * scale));
  canvas.height = Math.max(1, Math.floor(area.height * scale));
  const drawing = page.render({ canvas, viewport, intent });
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
