import { refuse } from '../../base/refuse';
import type { PageBox } from '../../model/records/desk-state';
import { drawPage, freeCanvas } from './draw-page';
import { borrowPdf } from './shared-pdf';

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

/** A page of a PDF as a picture file. */
export async function pageFile({ src, page, area, width, type }: PageFileOptions): Promise<Blob> {
  const { document, giveBack } = borrowPdf(src);
  try {
    const { signal } = new AbortController();
    const canvas = await drawPage(await document, page, width, signal, { area, intent: 'print' });
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, 0.85));
    freeCanvas(canvas);
    return picture ?? refuse('media');
  } finally {
    giveBack();
  }
}
