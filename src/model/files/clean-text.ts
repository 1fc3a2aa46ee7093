import { cutText, foldText } from '../../base/text';

export const EXTRACTED_TEXT_LIMIT = 16_000;

/** One kind of line break, no control characters, nothing around it. */
export function cleanText(text: string, limit = EXTRACTED_TEXT_LIMIT): string {
  const clean = text
    .replace(/\r\n?/g, '\n')
    // biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
    .replace(/[\0-\x08\x0b\x0c\x0e-\x1f\xa0]/g, ' ');
  return cutText(clean.trim(), limit);
}

/** Writes Arabic-Indic digits and separators as Western ones. */
export function westernDigits(text: string): string {
  return text
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 15))
    .replaceAll('\u066b', '.')
    .replaceAll('\u066c', ',');
}

/** "Fälligkeits-Datum" and "faelligkeits datum" differ, "Due Date" and "due_date" don't. */
export function foldHeaderName(name: string): string {
  return foldText(name).replace(/[\s_-]/g, '');
}

/** What all items agree on. */
export function uniqueValue<T>(items: readonly T[], keyOf: (item: T) => unknown): T | undefined {
  const last = items.at(-1);
  return last !== undefined && items.every((item) => keyOf(item) === keyOf(last)) ? last : undefined;
}
