import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { decodeText, readTextParts } from './read-text-parts';

const rows = (text: string) => readTextParts(text, 'csv').map((part) => [part.number, 'body' in part && part.body]);

test('rows keep their numbers, and a TAB in a cell doesn’t create another one', () => {
  expect(rows('a;b\n\n;;\n"x;y\tz";"1\n2"')).toEqual([
    [1, 'a\tb'],
    [4, 'x;y z\t1\n2'],
  ]);
});

test('the line that tells Excel the delimiter is no row', () => {
  expect(rows('\ufeffsep=;\r\na,b,c;d')).toEqual([[1, 'a,b,c\td']]);
});

test('sections end at blank lines and before headings', () => {
  const text = 'Eins\r\n \r\n\r\n\r\nZwei\n#kein Titel\n## Drei\nmehr';
  expect(readTextParts(text, 'text')).toMatchObject([
    { kind: 'section', number: 1, body: 'Eins', locator: 'section:1' },
    { body: 'Zwei\n#kein Titel' },
    { body: '## Drei\nmehr' },
  ]);
});

test.each([
  ['a row too many', 'a\n'.repeat(12_001), 'csv', 'parts-limit'],
  ['as many as allowed', 'a\n'.repeat(12_000), 'csv', undefined],
  ['an open quote', 'a;"b', 'csv', 'parts-format'],
  ['a long row', 'a'.repeat(10_001), 'csv', 'parts-limit'],
  ['a long section', 'a'.repeat(10_001), 'text', 'parts-limit'],
  ['a long file', ' '.repeat(2_097_153), 'text', 'parts-limit'],
])('%s', (_, text, kind, code) => {
  expect(outcome(() => void readTextParts(text, kind))).toBe(code);
});

test('old encodings are decoded', () => {
  expect(decodeText(new Uint8Array([0x4d, 0xfc, 0x6c, 0x6c, 0x65, 0x72]))).toBe('Müller');
  expect(decodeText(new Uint8Array([0xdd, 0x7a, 0x6d, 0x69, 0x72]))).toBe('İzmir');
  expect(decodeText(new Uint8Array([0xd3, 0xe1, 0xc7, 0xe3]))).toBe('سلام');
  const letters = 'Größe, Müller: die Umlaute äöüÄÖÜ';
  expect(decodeText(Uint8Array.from(letters, (letter) => letter.charCodeAt(0)))).toBe(letters);
  expect(decodeText(new Uint8Array([0xff, 0xfe, 0xfc, 0x00]))).toBe('ü');
  expect(decodeText(new Uint8Array([0xfe, 0xff, 0x00, 0xfc]))).toBe('ü');
  expect(decodeText(new TextEncoder().encode('Müller ☀'))).toBe('Müller ☀');
});
