import { pause } from '../../../base/pause';
import { readPhrase, searchedPhrase, searchForm, withWholeWords } from '../../../base/search-text';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { textOfPage } from './cached-page-text';

/** The form in which texts are compared: as in every search, and with the words whole that a line break divides. */
export const comparable = (text: string): string => searchForm(withWholeWords(text)).replace(/\s+/g, ' ').trim();

/** Tells whether the text of a page contains what was typed. */
export function readPdfQuery(query: string): (text: string) => boolean {
  const isIn = readPhrase(comparable(searchedPhrase(query)));
  return (text) => isIn(comparable(text));
}

/** Number of pages after which the page may handle input. */
const PAGES_AT_ONCE = 8;

/** The numbers of all pages that contain a text. Rejects when aborted. */
export async function findPdfPages(pdf: PDFDocumentProxy, query: string, signal: AbortSignal): Promise<number[]> {
  const isFound = readPdfQuery(query);
  const hits: number[] = [];
  for (let number = 1; number <= pdf.numPages; number++) {
    const text = await textOfPage(pdf, number);
    if (number % PAGES_AT_ONCE === 0) await pause();
    signal.throwIfAborted();
    if (isFound(text)) hits.push(number);
  }
  return hits;
}
