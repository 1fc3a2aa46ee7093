import { refuse } from './refuse';

/** Cuts to a number of UTF-16 units and never leaves half a character at the end. */
export function cutText(text: string, limit: number): string {
  if (text.length <= limit) return text;
  const last = text.charCodeAt(limit - 1);
  return text.slice(0, last >= 0xd800 && last <= 0xdbff ? limit - 1 : limit);
}

/** Folds accents, case and ß away, for search and comparison. */
export function foldText(text: string): string {
  return text.normalize('NFKD').replace(/\p{M}/gu, '').toLowerCase().replaceAll('ß', 'ss');
}

/** Reads a text field of stored data. Nothing is ever cut: a text that is too long is refused. */
export function checkFieldLength(value: unknown, limit = 4000): string {
  const text = typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';
  if (text.length > limit) refuse('Ein Feld überschreitet seine Zeichenbegrenzung. Es wurden keine Inhalte gekürzt.');
  return text;
}
