import { describe, expect, it } from 'vitest';
import { layOutPages, type PageItem, TEXT_WIDTH, type WorkPassPdfInput } from './page-layout';
import { wrapText } from './wrap-text';
import { type PdfPageImage, writeWorkPassPdf } from './write-pdf';

/** The head of a JPEG, as far as the writer reads it. */
function jpeg(width = 1240, height = 1754, components = 3, precision = 8): PdfPageImage {
  const two = (value: number) => [value >> 8, value & 255];
  const comment = [0xff, 0xfe, 0, 4, 1, 2];
  const frame = [0xff, 0xc2, 0, 17, precision, ...two(height), ...two(width), components, ...new Array(9).fill(0)];
  return { bytes: Uint8Array.from([0xff, 0xd8, ...comment, ...frame, 0xff, 0xda, 0, 2, 0xff, 0xd9]), width, height };
}

describe('the PDF file', () => {
  it('names the place of every object', () => {
    const file = writeWorkPassPdf([jpeg(), jpeg()]);
    const text = new TextDecoder('latin1').decode(file);
    expect(text.startsWith('%PDF-1.4\n%\xe2\xe3\xcf\xd3\n1 0 obj\n')).toBe(true);
    expect(text).toContain('/Count 2 /Kids [3 0 R 6 0 R]');
    const table = Number(/startxref\n(\d+)\n%%EOF\n$/.exec(text)![1]);
    const [, , free, ...entries] = text.slice(table, text.indexOf('trailer')).split('\n');
    expect([free, text.slice(table, table + 4)]).toEqual(['0000000000 65535 f ', 'xref']);
    const starts = entries.filter(Boolean).map((entry) => Number(entry.slice(0, 10)));
    expect(starts.map((start) => text.slice(start, start + 7))).toEqual(
      Array.from({ length: 8 }, (_, index) => `${index + 1} 0 obj`),
    );
  });

  it.each<[string, PdfPageImage[], string]>([
    ['no page', [], 'pages'],
    ['a seventh page', Array.from({ length: 7 }, () => jpeg()), 'pages'],
    ['a grey picture', [jpeg(10, 10, 1)], 'image'],
    ['a picture with 12 bits', [jpeg(10, 10, 3, 12)], 'image'],
    ['a picture lying on its side', [{ ...jpeg(1754, 1240), width: 1240, height: 1754 }], 'image'],
    ['a picture that is too large', [jpeg(6000, 3001)], 'image'],
    ['something else', [{ bytes: new Uint8Array(40), width: 1, height: 1 }], 'image'],
  ])('refuses %s', (_, pages, code) => {
    expect(() => writeWorkPassPdf(pages)).toThrow(`workpass-pdf-${code}`);
  });
});

const byLength = (text: string) => text.length * 10;

it.each([
  ['eins zwei drei', ['eins zwei', 'drei']],
  ['eins\n\n  zwei ', ['eins', '', '  zwei']],
  ['Donaudampfschiff', ['Donaudampf', 'schiff']],
  ['👩‍👩‍👧‍👧👩‍👩‍👧‍👧', ['👩‍👩‍👧‍👧', '👩‍👩‍👧‍👧']],
])('wraps %j', (text, lines) => {
  expect(wrapText(text, text.startsWith('👩') ? 110 : 100, byLength)).toEqual(lines);
});

describe('the pages', () => {
  const lines = (count: number) => Array.from({ length: count }, (_, line) => `Zeile ${line}`).join('\n');
  const layOut = (input: Partial<WorkPassPdfInput>, size?: { width: number; height: number }) =>
    layOutPages({ title: 'Krug', fields: [], ...input }, () => byLength, size);
  const texts = (page: readonly PageItem[]) => page.flatMap((item) => (item.kind === 'text' ? item.text : []));

  it('repeat their head and count', () => {
    const pages = layOut({ steps: [1, 2, 3].map(() => ({ title: 'Drehen', body: lines(25) })) });
    expect(pages.length).toBeGreaterThan(1);
    for (const [index, page] of pages.entries()) {
      expect(texts(page)).toEqual(expect.arrayContaining(['dOPUS', 'Krug', `dOPUS · ${index + 1}`]));
      expect(
        Math.max(...page.filter((item) => item.kind !== 'text' || item.style.size > 18).map(({ y }) => y)),
      ).toBeLessThan(1631);
    }
  });

  it('print a dash for an empty value, and the picture in the middle', () => {
    const [page] = layOut({ fields: [{ label: 'Rechte', value: '' }] }, { width: 2000, height: 1000 });
    expect(texts(page!)).toContain('-');
    expect(page!.find(({ kind }) => kind === 'image')).toMatchObject({ x: 200, width: 840, height: 420 });
  });

  it('end at the sixth, and leave room below a long title', () => {
    expect(() => layOut({ steps: [{ title: 'a', body: lines(300) }] })).toThrow('workpass-pdf-pages');
    expect(() => layOut({ title: lines(27) })).not.toThrow();
    expect(() => layOut({ title: lines(28) })).toThrow('workpass-pdf-text');
    expect(TEXT_WIDTH).toBe(1064);
  });
});
