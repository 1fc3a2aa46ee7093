import { clamp } from '../base/clamp';
import { MAGAZINE_PAGE_COUNT } from '../content/library/magazine';
import { readStoredText, writeStoredText } from './stored';

const MAGAZINE_PAGE_KEY = 'korvo_sittra_read_page';

/** Dispatched on the window when another page was stored. */
export const MAGAZINE_PAGE_EVENT = 'korvo-sittra-page';

/** The last page read in the magazine. */
export function readMagazinePage(): number {
  const page = Number(readStoredText(MAGAZINE_PAGE_KEY));
  return Number.isInteger(page) ? clamp(page, 1, MAGAZINE_PAGE_COUNT) : 1;
}

export function storeMagazinePage(page: number): void {
  if (!Number.isInteger(page) || page < 1 || page > MAGAZINE_PAGE_COUNT) return;
  writeStoredText(MAGAZINE_PAGE_KEY, String(page));
  window.dispatchEvent(new Event(MAGAZINE_PAGE_EVENT));
}
