import { pause } from '../../../base/pause';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { textOfPage } from './page-text';

/** Capitals, shapes of letters and the kind of white space make no difference. */
export const comparable = (text: string): string =>
  text.normalize('NFKC').replaceAll('İ', 'i').toLowerCase().replace(/\s+/g, ' ').trim();

/** The hand is never held up for longer than this many pages take. */
const PAGES_AT_ONCE = 8;

/** The numbers of all pages that hold a text. Fails when the signal ends it. */
export async function findPages(pdf: PDFDocumentProxy, query: string, signal: AbortSignal): Promise<number[]> {
  const wanted = comparable(query);
  const hits: number[] = [];
  for (let number = 1; number <= pdf.numPages; number++) {
    const text = comparable(await textOfPage(pdf, number));
    if (number % PAGES_AT_ONCE === 0) await pause();
    signal.throwIfAborted();
    if (text.includes(wanted)) hits.push(number);
  }
  return hits;
}
