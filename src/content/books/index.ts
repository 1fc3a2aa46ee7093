import { BALANCE_BOOK } from './balance-book';
import { BOOK_ONE_DE } from './book-one';
import type { BookText } from './book-text';
import { COLLECTED_EDITION_AR } from './collected-edition-ar';
import { COLLECTED_EDITION_DE } from './collected-edition-de';
import { COLLECTED_EDITION_EN } from './collected-edition-en';
import { COLLECTED_EDITION_TR } from './collected-edition-tr';
import { MAGAZINE_ISSUE_TEXT } from './magazine-issue';
import { READINGS_DE } from './readings';
import { REVIEW_VOLUME_DE } from './review-volume';

const TEXTS: readonly BookText[] = [
  COLLECTED_EDITION_DE,
  COLLECTED_EDITION_EN,
  COLLECTED_EDITION_TR,
  COLLECTED_EDITION_AR,
  BOOK_ONE_DE,
  READINGS_DE,
  REVIEW_VOLUME_DE,
  MAGAZINE_ISSUE_TEXT,
  { id: 'balance', pages: BALANCE_BOOK.pages, contents: [] },
];

/** The page texts of the printed works, by their ids. More than a megabyte: import it only where it is needed. */
export const BOOK_TEXTS: ReadonlyMap<string, BookText> = new Map(TEXTS.map((text) => [text.id, text]));
