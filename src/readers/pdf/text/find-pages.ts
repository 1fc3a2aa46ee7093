import { pause } from '../../../base/pause';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { textOfPage } from './page-text';

const ARABIC_MARKS = /[\u064b-\u0652]/g;

/** Normalises case, presentation forms and white space for comparing texts. Nobody types Arabic vowel marks. */
export const comparable = (text: string): string =>
  text.normalize('NFKC').replace(ARABIC_MARKS, '').replaceAll('İ', 'i').toLowerCase().replace(/\s+/g, ' ').trim();

/** Number of pages after which the page may handle input. */
const PAGES_AT_ONCE = 8;

/** The numbers of all pages that contain a text. Rejects when aborted. */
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
