import { WORDS } from '../../content/texts/words';

/** Followed by an arrow. */
export const OPEN_PAGE_LABEL = WORDS.open;
