import { keptCopy } from '../../shell/files/kept-copies';
import { pageFile } from '../../shell/pdf/page-file';

/** A small picture of the first page of a PDF, from its data URL. */
export const firstPage = (src: string, longestSide: number): Promise<Blob> =>
  keptCopy(src, longestSide, () => pageFile({ src, page: 1, width: longestSide / 2, type: 'image/webp' }));
