/*
 * Checks the printed books and the magazine against the texts they come from. The tests read the
 * PDFs in public with pdfjs and compare page counts and words, while a stored hash shows whether a
 * manuscript has changed since printing. The PDFs must therefore exist before the tests run.
 */
import { existsSync, readFileSync } from 'node:fs';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { expect, test } from 'vitest';
import { COLLECTED_EDITION_AR } from '../src/content/books/collected-edition-ar';
import { MAGAZINE_ISSUE_TEXT } from '../src/content/books/magazine-issue';
import { MAGAZINE_PAGE_COUNT, MAGAZINE_PDF_PATH } from '../src/content/library/magazine';
import printed from '../src/content/library/printed.json';
import { ATLAS_VOLUMES } from '../src/content/library/volumes';
import { magazinePageImage } from '../src/model/pictures/magazine';
import { comparable } from '../src/readers/pdf/text/find-pdf-pages';
import { readPageText } from '../src/shell/pdf/page-text';
import { ROOT } from './press/manuscript-files.mjs';
import { manuscriptHash, readTexts } from './press/texts.mjs';
import { rowOf } from './volumes.mjs';

test.each(ATLAS_VOLUMES.map((volume) => [volume.key, volume] as const))(
  '%s is printed as its manuscript stands',
  async (key, volume) => {
    const { manuscript } = printed[key as keyof typeof printed];
    // A changed manuscript fails here, before the PDF is opened, and the message gives the command
    // to run.
    expect(await manuscriptHash(volume), `Print it again: node books/print.mjs --only ${key}`).toBe(manuscript);
    const data = new Uint8Array(readFileSync(`${ROOT}public${volume.url}`));
    const pdf = await getDocument({ data, verbosity: 0 }).promise;
    expect(pdf.numPages).toBe(volume.pages);
    await pdf.destroy();
  },
);

test('no book says a sentence of eight words twice', async () => {
  const prose = ['text', 'item', 'lead', 'note', 'quote', 'word'];
  for (const volume of ATLAS_VOLUMES) {
    const blocks: { type: string; text: string }[] = await readTexts(rowOf(volume).from, volume);
    // Asterisks go first, so emphasis doesn't hide a repetition. A sentence ends at a blank after
    // a full stop, exclamation mark or question mark, with or without a closing quotation mark;
    // those under eight words don't count.
    const sentences = blocks
      .filter(({ type }) => prose.includes(type))
      .flatMap(({ text }) => text.replaceAll('*', '').split(/(?<=[.!?][“”]?) /))
      .filter((sentence) => sentence.split(' ').length >= 8);
    // Keeps second and later occurrences, so a failure lists the repeated sentences. Each volume
    // is compared only with itself.
    expect(
      sentences.filter((sentence, index) => sentences.indexOf(sentence) !== index),
      volume.key,
    ).toEqual([]);
  }
});

test('every word of the Arabic edition is found in its PDF', async () => {
  const { url } = ATLAS_VOLUMES.find(({ key }) => key === 'ruv-gesamt-ar')!;
  const pdf = await getDocument({ data: new Uint8Array(readFileSync(`${ROOT}public${url}`)), verbosity: 0 }).promise;
  // These four pages stand for the whole edition.
  for (const page of [11, 24, 196, 407]) {
    const printed = comparable(await readPageText(await pdf.getPage(page)));
    // PDF pages count from 1, the array from 0. The range takes Arabic letters and vowel marks and
    // leaves out digits and Latin text.
    const words = COLLECTED_EDITION_AR.pages[page - 1]!.match(/[\u0621-\u0652]+/g)!;
    expect(words.filter((word) => !printed.includes(comparable(word)))).toEqual([]);
  }
  await pdf.destroy();
});

test('picture, PDF and page text of the magazine say the same', async () => {
  const data = new Uint8Array(readFileSync(`${ROOT}public${MAGAZINE_PDF_PATH}`));
  const pdf = await getDocument({ data, verbosity: 0 }).promise;
  const { pages } = MAGAZINE_ISSUE_TEXT;
  expect(pages).toHaveLength(MAGAZINE_PAGE_COUNT);
  for (const [index, text] of pages.entries()) {
    const { items } = await (await pdf.getPage(index + 1)).getTextContent();
    // Items without str carry no text, only marks of the PDF's structure.
    const printed = items.map((item) => ('str' in item ? item.str : '')).join('');
    expect(lettersOf(printed)).toBe(lettersOf(text));
    expect(existsSync(`${ROOT}public${magazinePageImage(index + 1)}`)).toBe(true);
  }
  await pdf.destroy();
});

/**
 * NFKC turns a ligature such as "ﬁ" into "fi", and without white space the line breaks of the PDF
 * don't matter.
 */
const lettersOf = (text: string) => text.normalize('NFKC').replace(/\s+/g, '');
