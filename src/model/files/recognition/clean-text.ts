import { cutText, foldText } from '../../../base/text';

export const EXTRACTED_TEXT_LIMIT = 16_000;

/** Converts a value from a file to one line of text; empty if it isn't a text. */
export function cleanFileText(value: unknown, limit = 2000): string {
  if (typeof value !== 'string') return '';
  // biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
  return cutText(value.replace(/[\0-\x1f]/g, ' ').trim(), limit);
}

/** "Due Date" and "due_date" are equal, "Fälligkeits-Datum" and "faelligkeits datum" aren't. */
export function foldHeaderName(name: string): string {
  return foldText(name).replace(/[\s_-]/g, '');
}
