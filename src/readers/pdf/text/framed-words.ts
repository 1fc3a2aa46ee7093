import type { PageBox } from '../../../model/records/desk-state';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { type PrintedLine, readPrintedLines } from '../../../shell/pdf/page-text';
import { flowingText } from './flowing-text';

/** Some words of a page, and where they begin and end in its flowing text. */
export interface WordRange {
  words: string;
  from: number;
  to: number;
}

/** The lines in a frame that was drawn on a page, as a part of the page's flowing text. */
export async function findFramedWords(
  pdf: PDFDocumentProxy,
  page: number,
  frame: PageBox,
): Promise<WordRange | undefined> {
  return framedWords(await readPrintedLines(await pdf.getPage(page)), frame);
}

export function framedWords(lines: readonly PrintedLine[], { x, y, w, h }: PageBox): WordRange | undefined {
  const isFramed = ({ text, left, right, top, bottom }: PrintedLine) => {
    const middle = (top + bottom) / 2;
    return text.trim() !== '' && middle >= y && middle <= y + h && left < x + w && right > x;
  };
  const first = lines.findIndex(isFramed);
  if (first < 0) return undefined;
  const textOf = (some: readonly PrintedLine[]) => some.map(({ text }) => text).join('\n');
  const flowing = flowingText(textOf(lines));
  const before = countSigns(textOf(lines.slice(0, first)));
  const until = countSigns(textOf(lines.slice(0, lines.findLastIndex(isFramed) + 1)));
  const [from, to] = [placeOfSign(flowing, before), placeOfSign(flowing, until - 1) + 1];
  return { words: flowing.slice(from, to), from, to };
}

/** Only blanks and hyphens change as lines are joined. */
const CHANGING = /[\s\u00ad-]/;
const countSigns = (text: string): number => text.split('').filter((sign) => !CHANGING.test(sign)).length;

function placeOfSign(text: string, number: number): number {
  let left = number;
  for (let at = 0; at < text.length; at++) if (!CHANGING.test(text[at]!) && left-- === 0) return at;
  return text.length;
}
