import { refuse } from '../../base/refuse';
import { keptCopy } from '../../shell/files/kept-copies';
import { drawPage, freeCanvas } from '../../shell/pdf/draw-page';
import { borrowPdf } from '../../shell/pdf/shared-pdf';

/** A small picture of the first page of a PDF, from its data URL. */
export const firstPage = (source: string, longestSide: number): Promise<Blob> =>
  keptCopy(source, longestSide, () => drawFirstPage(source, longestSide));

async function drawFirstPage(source: string, longestSide: number): Promise<Blob> {
  const { document, giveBack } = borrowPdf(source);
  try {
    // Screens with more pixels draw pages larger.
    const { signal } = new AbortController();
    const canvas = await drawPage(await document, 1, longestSide / 2, signal, { intent: 'print' });
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/webp', 0.85));
    freeCanvas(canvas);
    return picture ?? refuse('media');
  } finally {
    giveBack();
  }
}
