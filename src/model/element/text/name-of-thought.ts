import { cutText } from '../../../base/text';
import { NO_WORDS } from '../../convert/thought-texts';
import { cleanLabel } from '../../edit/naming';

/** What a thought of the reading desk is called until somebody names it: by its words, or by those taken from the page. */
export const nameByWords = (text: string, quote = ''): string => cutText(text.trim() || quote.trim() || NO_WORDS, 120);

/** Whether a thought is still called by its words, or by their first line. */
export function isNamedByWords(name: string, text: string, quote?: string): boolean {
  const words = nameByWords(text, quote);
  return [words, words.split('\n', 1)[0]!].some((known) => cleanLabel(known) === cleanLabel(name));
}
