import type { TextContent, TextItem } from 'pdfjs-dist/types/src/display/api';

/**
 * The text of a page in lines. A page holds pieces and where they stand: a word may be several of them, a row of a table
 * any order of them, and Arabic is stored as it looks, from left to right.
 */
export function pageText({ items }: Pick<TextContent, 'items'>): string {
  const lines: TextItem[][] = [[]];
  for (const item of items) {
    if (!('str' in item)) continue;
    if (item.str) lines.at(-1)!.push(item);
    if (item.hasEOL) lines.push([]);
  }
  return lines.map(lineText).join('\n');
}

const RIGHT_TO_LEFT = /[\p{Script=Arabic}\p{Script=Hebrew}]/u;

function lineText(line: readonly TextItem[]): string {
  const pieces = line.toSorted((one, other) => leftOf(one) - leftOf(other));
  const isReversed = pieces.some(({ str }) => kindOf(str) === 'R');
  const text = (isReversed ? inReadingOrder(pieces) : pieces).reduce(
    (before, piece, at, all) => before + (at > 0 && isApart(all[at - 1]!, piece) ? ' ' : '') + piece.str,
    '',
  );
  // Arabic letters are stored by their shape within the word.
  return isReversed ? text.normalize('NFKC') : text;
}

const leftOf = ({ transform }: TextItem): number => transform[4];

/** A fifth of the letters' height between two pieces is a blank; less is the room between letters. */
function isApart(one: TextItem, other: TextItem): boolean {
  if (/\s$/.test(one.str) || /^\s/.test(other.str)) return false;
  const gap = Math.max(leftOf(one), leftOf(other)) - Math.min(leftOf(one) + one.width, leftOf(other) + other.width);
  return gap > 0.2 * Math.max(one.height, other.height);
}

/** Right to left, but Latin words and the digits of a number among themselves from left to right. */
function inReadingOrder(pieces: readonly TextItem[]): TextItem[] {
  const kinds = pieces.map(({ str }) => kindOf(str)).join('');
  return [...kinds.matchAll(/L(?:[^R]*L)?|D(?:S?D)*|./g)]
    .reverse()
    .flatMap(({ 0: { length }, index }) => pieces.slice(index, index + length));
}

/** A letter for what a piece holds: right-to-left or left-to-right letters, digits, signs within numbers, none of them. */
function kindOf(text: string): 'R' | 'L' | 'D' | 'S' | 'N' {
  if (RIGHT_TO_LEFT.test(text.replace(/[\p{N}\p{P}]/gu, ''))) return 'R';
  if (/\p{L}/u.test(text)) return 'L';
  if (/\p{N}/u.test(text)) return 'D';
  return /^[.,:/٫٬]$/.test(text) ? 'S' : 'N';
}
