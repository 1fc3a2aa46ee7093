import type { Locale } from '../../base/languages';
import type { BoardNode } from '../board/types';

const fold = (text: string, locale: Locale): string =>
  text.toLocaleLowerCase(locale).normalize('NFD').replace(/\p{M}/gu, '');

/** Whether the texts of an element contain every word of the query. */
export function matchesSearch(node: BoardNode, query: string, locale: Locale): boolean {
  const words = fold(query, locale).split(/\s+/).filter(Boolean);
  if (words.length === 0) return true;
  const { text, body, tags, source, word } = node;
  const written = fold([text, body, tags, source, word?.meaning, word?.aliases].join(' '), locale);
  return words.every((part) => written.includes(part));
}
