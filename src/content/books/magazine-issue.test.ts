import { expect, test } from 'vitest';
import { MAGAZINE_ISSUE_TEXT } from './magazine-issue';

const blocksOf = (page: number) => MAGAZINE_ISSUE_TEXT.pages[page - 1]!.split('\n\n');
const PICTURE_PAGES = [8, 24, 40, 56];
const BARE_PAGES = [1, ...PICTURE_PAGES, 80];

test('every block is one line, and all pages but covers and pictures end with their number', () => {
  MAGAZINE_ISSUE_TEXT.pages.forEach((text, index) => {
    const page = index + 1;
    expect(text.split('\n\n').filter((block) => !block.trim() || block.includes('\n'))).toEqual([]);
    const last = blocksOf(page).at(-1)!;
    expect(last.endsWith(` ${String(page).padStart(2, '0')}`), `page ${page}`).toBe(!BARE_PAGES.includes(page));
  });
  expect(blocksOf(1)[1]).toBe('SERIE 01     AUSGABE 01     ERSTAUSGABE');
});

test('twenty-eight topics follow each other: an opener, then its essay', () => {
  const { contents } = MAGAZINE_ISSUE_TEXT;
  expect(contents).toHaveLength(28);
  contents.forEach(({ title, page }, index) => {
    const [number, ...words] = title.split(' ');
    expect(page).toBe(10 + index * 2 + Math.floor(index / 7) * 2);
    expect(blocksOf(page).slice(1, 3)).toEqual([number, words.join(' ').toUpperCase()]);
    expect(blocksOf(3)).toContain(`${title} ${page}`);
    const essay = blocksOf(page + 1);
    expect(essay).toHaveLength(9);
    expect(essay[5]).toBe(essay[5]!.toUpperCase());
  });
});

test('no sentence of eight words is repeated', () => {
  const sentences = MAGAZINE_ISSUE_TEXT.pages.flatMap((text) =>
    text.split(/\n\n|(?<=[.!?]) /).filter((sentence) => sentence.split(' ').length >= 8),
  );
  expect(sentences.filter((sentence, index) => sentences.indexOf(sentence) !== index)).toEqual([]);
});
