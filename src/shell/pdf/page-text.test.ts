import type { PDFPageProxy } from 'pdfjs-dist';
import { expect, test } from 'vitest';
import { processorTime } from '../../testing/processor-time';
import { readPageText } from './page-text';

type Piece = readonly [str: string, left: number, width: number];

/** A page with one line of 12 points, in pieces as browsers print them. */
function pageOf(pieces: readonly Piece[]): PDFPageProxy {
  const items = pieces.map(([str, left, width]) => ({ str, width, height: 12, transform: [12, 0, 0, 12, left, 700] }));
  return { streamTextContent: () => streamOf({ items }) } as unknown as PDFPageProxy;
}

const streamOf = (part: object) =>
  new ReadableStream({
    start(controller) {
      controller.enqueue(part);
      controller.close();
    },
  });

test.each<[string, Piece[]]>([
  [
    'مُرفق هنا',
    [
      ['هنا', 10, 20],
      [' ', 30, 4],
      ['ق', 34, 6],
      ['ف', 40, 6],
      ['ر', 46, 6],
      ['\u064f', 54, 0],
      [' ', 52, 0.3],
      ['م', 52.3, 6],
    ],
  ],
  [
    'شكراً لك',
    [
      ['لك', 10, 20],
      ['\ufe70', 33, 0],
      [' ', 30, 4],
      ['ا', 34, 4],
      ['شكر', 38, 20],
    ],
  ],
  ['بِسمِ الله', [['بِسم ِالله', 10, 60]]],
  [
    'انظر (PDF) هنا',
    [
      ['هنا', 10, 20],
      [' ', 30, 4],
      ['(', 34, 4],
      ['PDF', 38, 20],
      [')', 58, 4],
      [' ', 62, 4],
      ['انظر', 66, 20],
    ],
  ],
  ['f (x) [1]', [['f (x) [1]', 10, 60]]],
  ['Übung größer', [['¨Ubung gr¨oßer', 10, 80]]],
])('%s', async (text, pieces) => {
  expect(await readPageText(pageOf(pieces))).toBe(text);
});

test('a line with thirty thousand blanks is read at once', async () => {
  const text = `ا${' '.repeat(30_000)}ب`;
  const start = processorTime();
  expect(await readPageText(pageOf([[text, 10, 60]]))).toBe(text);
  expect(processorTime() - start).toBeLessThan(2000);
});
