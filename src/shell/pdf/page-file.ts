import { refuse } from '../../base/refuse';
import type { PageBox } from '../../model/records/desk-state';
import { drawPage, freeCanvas } from './draw-page';
import { preparePdf } from './open-pdf';
import { borrowPdf, isPdfOpen } from './shared-pdf';

interface PageFileOptions {
  /** The address of the document. */
  src: string;
  page: number;
  /** Only this part of the page. */
  area?: PageBox;
  /** In CSS pixels: screens with more of them get a larger picture. */
  width: number;
  type: 'image/jpeg' | 'image/webp';
}

/** In milliseconds. A document of 2 kB may have a page that goes on until the memory is full. */
const LONGEST_DRAWING = 20_000;

/** A page of a PDF as a picture file. Fails when the page takes too long. */
export async function pageFile({ src, page, area, width, type }: PageFileOptions): Promise<Blob> {
  if (!isPdfOpen(src)) await preparePdf();
  const { document, giveBack } = borrowPdf(src);
  const signal = AbortSignal.timeout(LONGEST_DRAWING);
  try {
    const canvas = await Promise.race([
      document.then((pdf) => drawPage(pdf, page, width, signal, { area, intent: 'print' })),
      // Such a document may also never open.
      new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(signal.reason))),
    ]);
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, 0.85));
    freeCanvas(canvas);
    return picture ?? refuse('media');
  } finally {
    giveBack();
  }
}
