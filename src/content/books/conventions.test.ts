import { expect, test } from 'vitest';
import { BALANCE_BOOK } from './balance-book';
import { BOOK_ONE_DE } from './book-one';
import type { BookText } from './book-text';
import { COLLECTED_EDITION_AR } from './collected-edition-ar';
import { COLLECTED_EDITION_DE } from './collected-edition-de';
import { COLLECTED_EDITION_EN } from './collected-edition-en';
import { COLLECTED_EDITION_TR } from './collected-edition-tr';
import { READINGS_DE } from './readings';
import { REVIEW_VOLUME_DE } from './review-volume';

/** Where the printed number of a page stands, and the pages on which the entries of the contents begin. */
interface Conventions {
  text: BookText;
  number: (lines: string[]) => string | undefined;
  pages: number;
  chapters: number[];
}

const first = (lines: string[]) => lines[0];

const TEXTS: Conventions[] = [
  {
    text: BOOK_ONE_DE,
    number: first,
    pages: 59,
    chapters: [4, 6, 8, 10, 12, 14, 16, 19, 21, 23, 25, 27, 29, 31, 33, 35, 37, 39, 41, 44, 45, 51, 56, 57, 59],
  },
  { text: READINGS_DE, number: first, pages: 18, chapters: [4, 7, 10, 13, 16] },
];

const linesOf = (page: string) => page.replace(/\n$/, '').split('\n');
/** Lines whose sentence goes on end with a blank; the others end a heading, a paragraph or a cell. */
const paragraphsOf = ({ pages }: BookText) =>
  pages
    .flatMap((page, index) => linesOf(page).slice(index ? 1 : 0))
    .join('\n')
    .replaceAll(' \n', ' ')
    .split('\n');

test.each(TEXTS.map((row) => [row.text.id, row] as const))('%s is written down as agreed', (_, row) => {
  const { pages, contents } = row.text;
  expect(pages).toHaveLength(row.pages);
  expect(contents.map(({ page }) => page)).toEqual(row.chapters);
  for (const [index, page] of pages.entries()) {
    expect(page).toMatch(/[^\n]\n$/);
    // biome-ignore lint/suspicious/noControlCharactersInRegex: none of them may stand in a page
    expect(page).not.toMatch(/\n\n|\n |[\u0000-\u0009\u000b-\u001f\u00a0\u200b-\u200f\u202a-\u202e]/);
    const number = row.number(linesOf(page));
    if (index) expect(number).toBe(String(index + 1));
    else expect(number).not.toMatch(/^\d+$/);
  }
  for (const { title, page } of contents) {
    expect(
      linesOf(pages[page - 1]!)
        .slice(1, 3)
        .join(' ')
        .replaceAll('  ', ' '),
    ).toContain(title);
    expect(pages[2]).toMatch(new RegExp(`^${title}\\.{3,123}${page}$`, 'm'));
  }
});

test.each(TEXTS.map(({ text }) => [text.id, text] as const))('%s never says the same sentence twice', (_, text) => {
  const sentences = paragraphsOf(text).flatMap((paragraph) =>
    paragraph.split(/(?<=[.!?]“?) /).filter((sentence) => sentence.split(' ').length >= 8),
  );
  expect(sentences.length).toBeGreaterThan(50);
  expect(sentences.filter((sentence, index) => sentences.indexOf(sentence) !== index)).toEqual([]);
});

test('each reading fills three pages: six passages, then questions and sources', () => {
  for (const { page } of READINGS_DE.contents) {
    const last = linesOf(READINGS_DE.pages[page + 1]!);
    const questions = last.indexOf('Fragen an dich');
    expect(questions).toBeLessThanOrEqual(4);
    expect(last.filter((line) => /^[123]\.$/.test(line))).toHaveLength(3);
    expect(last.join('').match(/https:\S+?\.pdf/g)).toHaveLength([7, 16].includes(page) ? 1 : 2);
  }
});

test('the second book keeps its room as on a typewriter', () => {
  const { pages } = BALANCE_BOOK;
  expect(pages).toHaveLength(72);
  expect(pages[0]).toMatch(/^DAS BUCH\n {3}DER WEGE\nVom Gehen und Ankommen\n{5} {6}\S.*\n {4}\S.* 2026$/);
  expect(pages[6]).toMatch(/^I\. ZU FUSS\n\n {10}\S.*\n\n\n\S/);
  const linesOn = (page: number) => pages[page - 1]!.split('\n');
  const isHeading = (line: string) => /^\S/.test(line) && line.length < 25 && !/[.“:]$/.test(line);
  // Chapter I has headings at the foot of two pages and at the top of two others.
  expect([9, 17].map((page) => linesOn(page).at(-1)!).every(isHeading)).toBe(true);
  expect([11, 12].map((page) => linesOn(page)[0]!).every(isHeading)).toBe(true);
  for (const line of pages.flatMap((page) => page.split('\n'))) {
    expect(line).toBe(line.trimEnd());
    expect(line.length).toBeLessThanOrEqual(60);
  }
});

/** The collected edition in each language. */
interface CollectedEdition {
  text: BookText;
  pages: number;
  titleLines: number;
  /** How many entries stand on each page of the printed contents from page 3 on, and how many lines each takes. */
  counts: number[];
  entryLines: number;
  entries: [number, string, number][];
}

const LATIN = { counts: [34, 36, 36, 37, 38, 38], entryLines: 3 };
const COLLECTED: CollectedEdition[] = [
  {
    ...LATIN,
    text: COLLECTED_EDITION_DE,
    pages: 448,
    titleLines: 8,
    entries: [
      [1, 'Ruv · Gefüge der Tage', 10],
      [69, 'VELKAR · Ziele, Grenzen, Maß', 157],
      [103, 'TAMIREN · Was verbindet', 184],
      [219, 'Nachwort', 331],
    ],
  },
  {
    ...LATIN,
    text: COLLECTED_EDITION_EN,
    pages: 418,
    titleLines: 9,
    entries: [
      [1, 'Ruv · Fabric of Days', 10],
      [69, 'VELKAR · Goals, Boundaries, Measure', 145],
      [103, 'TAMIREN · What Connects', 170],
      [219, 'Afterword', 309],
    ],
  },
  {
    ...LATIN,
    text: COLLECTED_EDITION_TR,
    pages: 411,
    titleLines: 8,
    entries: [
      [1, 'Ruv · Günlerin Dokusu', 10],
      [69, 'VELKAR · Hedefler, Sınırlar, Ölçü', 146],
      [103, 'TAMIREN · Bağlayan Şeyler', 170],
      [219, 'Sonsöz', 304],
    ],
  },
  {
    text: COLLECTED_EDITION_AR,
    pages: 407,
    titleLines: 8,
    counts: [29, 31, 30, 31],
    entryLines: 2,
    entries: [
      [1, 'Ruv · نسيج الأيام', 11],
      [69, 'VELKAR · أهداف وحدود ومقدار', 143],
      [103, 'TAMIREN · ما الذي يربط', 165],
      [121, '15 المفصلة', 196],
    ],
  },
];

test.each(COLLECTED.map((row) => [row.text.id, row] as const))(
  '%s begins its works on fixed pages and lists them in the printed contents',
  (_, { text, titleLines, counts, entryLines, ...row }) => {
    const { pages, contents } = text;
    expect(pages).toHaveLength(row.pages);
    expect(linesOf(pages[0]!)).toHaveLength(titleLines);
    for (const [index, page] of pages.entries()) {
      if (index) expect(linesOf(page).at(-1)).toBe(String(index + 1));
    }
    // An entry is its heading, then dots and its page.
    const entries = counts.flatMap((count, index) => {
      const lines = linesOf(pages[index + 2]!).slice(index ? 0 : 1, -1);
      expect(lines).toHaveLength(count * entryLines);
      return Array.from({ length: count }, (_, entry) => {
        const [title, ...page] = lines.slice(entry * entryLines, (entry + 1) * entryLines);
        return [title, Number(page.join('').replace(/^\.+/, ''))];
      });
    });
    expect(row.entries.map(([entry]) => [entry, ...entries[entry - 1]!])).toEqual(row.entries);
    // Where a work begins, its page says so.
    for (const [, title, page] of row.entries.slice(0, 3)) {
      expect(contents).toContainEqual(expect.objectContaining({ title, page }));
      expect(pages[page - 1]!.replaceAll('\n', ' ')).toContain(title);
    }
  },
);

test('the Arabic edition stores three of its first lines turned round', () => {
  const [title, note] = COLLECTED_EDITION_AR.pages.map(linesOf);
  expect(title![0]).toBe(linesOf(COLLECTED_EDITION_DE.pages[0]!)[0]);
  expect(title![0]).toHaveLength(43);
  expect(title![1]).toMatch(/^ \S.* · Ruv$/);
  expect(title![6]).toMatch(/^2026 {2}\S+ 14 · 2\.0 \S/);
  expect(note![0]).toMatch(/^2\.0 \S/);
});

test('the review follows in the German collected edition where its own numbers begin', () => {
  expect(COLLECTED_EDITION_DE.contents.find(({ title }) => title.startsWith('Prüfung'))?.page).toBe(347);
});

test('the review numbers its pages on from the collected edition, and its register holds every mark', () => {
  const { pages, contents } = REVIEW_VOLUME_DE;
  expect(pages).toHaveLength(102);
  expect(contents).toEqual([]);
  expect(linesOf(pages[0]!)).toHaveLength(5);
  for (const [index, page] of pages.slice(1).entries()) {
    expect(linesOf(page).slice(-2)).toEqual(['Prüfung und Ergänzung', String(index + 348)]);
  }
  const marks = pages.join('').match(/\[S\d\d\]/g)!;
  for (const mark of new Set(marks)) expect(marks.filter((other) => other === mark).length, mark).toBeGreaterThan(1);
});
