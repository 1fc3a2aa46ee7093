import { difference } from '../../base/merge-texts';

// Cards of the free canvas may have several lines, and their names are also edited in fields of a single one. Browsers
// would join the lines there without a space.

/** A text as a field of one line shows it. */
export const inOneLine = (text: string): string => text.replace(/[\r\n]/g, ' ');

/** What becomes of a text when its field of one line now shows `typed`: the line breaks around the change stay. */
export function typedIntoLines(text: string, typed: string): string {
  const { start, rest } = difference(inOneLine(text), typed);
  return text.slice(0, start) + typed.slice(start, typed.length - rest) + text.slice(text.length - rest);
}
