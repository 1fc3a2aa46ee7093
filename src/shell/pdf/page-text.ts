import type { PDFPageProxy } from 'pdfjs-dist';
import type { TextContent, TextItem } from 'pdfjs-dist/types/src/display/api';

/**
 * The text of a page in lines. The library's own `getTextContent` fails in WebKit, which can't iterate over streams, and it
 * would split Arabic ligatures before it turns the letters round.
 */
export async function readPageText(page: PDFPageProxy): Promise<string> {
  return (await readLines(page)).map(lineText).join('\n');
}

/** A line of that text, and where it is printed, in shares of the page from its upper left corner. */
export interface PrintedLine {
  text: string;
  left: number;
  right: number;
  top: number;
  bottom: number;
}

export async function readPrintedLines(page: PDFPageProxy): Promise<readonly PrintedLine[]> {
  const viewport = page.getViewport({ scale: 1 });
  const lines = await readLines(page);
  return lines.map((line) => {
    const corners = line.flatMap(({ transform: [, , , , x, y], ...piece }) => [
      viewport.convertToViewportPoint(x, y),
      viewport.convertToViewportPoint(x + piece.width, y + piece.height),
    ]);
    const [xs, ys] = [corners.map(([x]) => x / viewport.width), corners.map(([, y]) => y / viewport.height)];
    return {
      text: lineText(line),
      left: Math.min(...xs),
      right: Math.max(...xs),
      top: Math.min(...ys),
      bottom: Math.max(...ys),
    };
  });
}

async function readLines(page: PDFPageProxy): Promise<readonly (readonly TextItem[])[]> {
  const stream = page.streamTextContent({ disableNormalization: true });
  const parts: ReadableStreamDefaultReader<TextContent> = stream.getReader();
  const items: TextContent['items'] = [];
  for (let part = await parts.read(); !part.done; part = await parts.read()) items.push(...part.value.items);
  return inLines(items);
}

/**
 * A PDF page contains pieces of text with positions: a word may consist of several, table rows may be in any order, and
 * Arabic is stored in visual order.
 */
function inLines(items: TextContent['items']): readonly (readonly TextItem[])[] {
  const lines: TextItem[][] = [[]];
  for (const item of items) {
    if (!('str' in item)) continue;
    if (item.str) lines.at(-1)!.push(item);
    if (item.hasEOL) lines.push([]);
  }
  return lines;
}

/** Ligatures, special blanks, and letters that look like others: what the library replaces in Western texts. */
const REPLACED = /[\u00a0\u00b5\u037e\u0eb3\u2000-\u200a\u202f\u2126\ufb00-\ufb06]/g;
/** As in "Mieterh¨ohung": many letters written with LaTeX have the dots of an umlaut as a sign of their own. */
const DOTS_BEFORE_LETTER = /¨([aeiou])/gi;
const RIGHT_TO_LEFT = /[\p{Script=Arabic}\p{Script=Hebrew}]/u;

function lineText(line: readonly TextItem[]): string {
  const isReversed = line.some(({ str }) => kindOf(str) === 'R');
  const pieces = (isReversed ? withVowels(line) : line).toSorted((one, other) => leftOf(one) - leftOf(other));
  const text = (isReversed ? inReadingOrder(pieces) : pieces).reduce(
    (before, piece, at, all) => before + (at > 0 && isApart(all[at - 1]!, piece) ? ' ' : '') + piece.str,
    '',
  );
  // Arabic letters may be stored as presentation forms, and "fi" as one letter.
  if (!isReversed) {
    return text
      .replace(REPLACED, (letter) => letter.normalize('NFKC'))
      .replace(DOTS_BEFORE_LETTER, (_, letter: string) => `${letter}\u0308`.normalize('NFC'));
  }
  // A vowel belongs to the letter before it, also at the end of a word. Long blanks aren't tried from each of their signs.
  return text.normalize('NFKC').replace(/(?<!\s)(\s+)(\p{M}+)/gu, '$2$1');
}

/** Arabic vowels can be pieces without a width, which come before their letter, with narrow blanks around them. */
function withVowels(line: readonly TextItem[]): TextItem[] {
  let vowels = '';
  return line.flatMap((piece) => {
    const sign = piece.str.normalize('NFKC').replace(/[\s\0]/g, '');
    if (piece.width < 0.1 * heightOf(piece) && /^\p{M}*$/u.test(sign)) {
      vowels += sign;
      return [];
    }
    if (sign === '') return piece;
    const str = piece.str + vowels;
    vowels = '';
    return { ...piece, str };
  });
}

const leftOf = ({ transform }: TextItem): number => transform[4];
const heightOf = ({ transform }: TextItem): number => Math.hypot(transform[2], transform[3]);

/** A gap of a fifth of the letters' height is a blank; smaller ones separate letters. */
function isApart(one: TextItem, other: TextItem): boolean {
  if (/\s$/.test(one.str) || /^\s/.test(other.str)) return false;
  const gap = Math.max(leftOf(one), leftOf(other)) - Math.min(leftOf(one) + one.width, leftOf(other) + other.width);
  return gap > 0.2 * Math.max(one.height, other.height);
}

const BRACKETS = '()[]{}«»<>';
/** Brackets are stored as they look, and read from the right, an opening one looks like a closing one. */
const turnBrackets = (piece: TextItem): TextItem => ({
  ...piece,
  str: piece.str.replace(/[()[\]{}«»<>]/g, (bracket) => BRACKETS[BRACKETS.indexOf(bracket) ^ 1]!),
});

/** Right to left, with Latin words and numbers from left to right. */
function inReadingOrder(pieces: readonly TextItem[]): TextItem[] {
  const kinds = pieces.map(({ str }) => kindOf(str)).join('');
  return [...kinds.matchAll(/L(?:[^R]*L)?|D(?:S?D)*|./g)].reverse().flatMap(({ 0: run, index }) => {
    const found = pieces.slice(index, index + run.length);
    return run.startsWith('L') ? found : found.map(turnBrackets);
  });
}

/** The class of a piece of text: right-to-left or left-to-right letters, digits, symbols within numbers, or neutral. */
function kindOf(text: string): 'R' | 'L' | 'D' | 'S' | 'N' {
  if (RIGHT_TO_LEFT.test(text.replace(/[\p{N}\p{P}]/gu, ''))) return 'R';
  if (/\p{L}/u.test(text)) return 'L';
  if (/\p{N}/u.test(text)) return 'D';
  return /^[.,:/٫٬]$/.test(text) ? 'S' : 'N';
}
