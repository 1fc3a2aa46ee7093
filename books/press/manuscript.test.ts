/*
 * Tests how parseManuscript divides Markdown into blocks. Short sources are compared through read,
 * which reduces each block to a small array; tables and verses are checked on the blocks
 * themselves, with their line numbers.
 */
import { expect, test } from 'vitest';
import { parseManuscript } from './manuscript.mjs';

type Block = { type: string; text?: string; marker?: string; command?: string; line: number };
/**
 * Undefined fields drop out, so a heading gives two parts and an item three. A command's argument
 * isn't compared.
 */
const read = (source: string) =>
  parseManuscript(source, 'book.md').map(({ type, marker, command, text }: Block) =>
    [type, marker ?? command, text].filter((part) => part !== undefined),
  );

test.each([
  ['Am\n14. Oktober begann es.', [['text', 'Am 14. Oktober begann es.']]],
  ['14\\. Oktober', [['text', '14. Oktober']]],
  [
    '1. eins\n2. zwei,\nund mehr',
    [
      ['item', '1.', 'eins'],
      ['item', '2.', 'zwei, und mehr'],
    ],
  ],
  [
    'Text\n# Kapitel {unlisted}\nWeiter',
    [
      ['text', 'Text'],
      ['h1', 'Kapitel'],
      ['text', 'Weiter'],
    ],
  ],
  ['{lead} Zuerst\nund dann', [['lead', 'Zuerst und dann']]],
  ['{stored  zwei Blanks}', [['command', 'stored']]],
  [
    'Ende\r\n\r\n---\r\n',
    [
      ['text', 'Ende'],
      ['command', 'page'],
    ],
  ],
  ['> Ein Satz', [['quote', 'Ein Satz']]],
])('reads %j', (source, blocks) => {
  expect(read(source)).toEqual(blocks);
});

test('tables and lines that stay as they stand keep their place in the file', () => {
  const [table, verse, last] = parseManuscript(
    '| a | b |\n| -- | - |\n| 1 | 2 |\n\n```\nDAS\n\n   BUCH\n```\nEnde',
    'book.md',
  );
  expect(table).toMatchObject({
    shares: [2, 1],
    rows: [
      { cells: ['a', 'b'], line: 1 },
      { cells: ['1', '2'], line: 3 },
    ],
  });
  expect(verse).toMatchObject({ type: 'verse', rows: ['DAS', '', '   BUCH'] });
  // Both fences and the empty line within the verse count as lines too.
  expect(last).toMatchObject({ text: 'Ende', line: 10 });

  expect(parseManuscript('```title\nDAS\n```', 'book.md')).toMatchObject([{ rows: ['DAS'], look: 'title' }]);
});
