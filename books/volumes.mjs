/**
 * How each volume is printed; title, language and address stand in the app's catalogue (src/content/library).
 *
 * form          size of the pages and look of the blocks (press/forms.mjs)
 * from          the manuscripts it is made of, in texts/; without it the one of its own key
 * pages         how many pages it must have
 * chapterPages  the pages on which its chapters (#) must begin, in order
 * fixedPages    the same for other headings of a book with `fit`, by file and text
 * fit           true: the press looks for the number of lines on a page with which all that comes out right
 * tail          how many lines a chapter's last page has at least, if the page before can spare some
 * lines         lines on a page, where the form's own number doesn't fit
 * numbers       where page numbers stand: "head", "foot" or nowhere (false); `firstNumber` is that of the first page
 * running       what stands at the head or foot of every page
 * hyphenate     false: words stay whole
 * justified     true: lines end at the same place; "text": only in the page text, in print they end with their words
 * flushTop      true: a paragraph that begins a page has no indent
 * cover         false: begins with its title page instead of its cover
 * listed        which headings the printed contents and the page text's contents list
 * text          the constant that holds its page texts in the app, and its file in src/content/books;
 *               `levels`: the headings in its contents, where those aren't all that are listed
 * textForm      how printed lines are written down there (press/page-text.mjs); `entryLines`: lines of a contents entry
 * styles        looks that differ from the form's
 */
const collected = (language, constant, pages, works, fixedPages) => ({
  form: 'pocket',
  cover: false,
  pages,
  chapterPages: works,
  fixedPages,
  fit: true,
  tail: 7,
  styles: { title: { size: 1.7, leading: 1.6 } },
  listed: ['h1', 'h2', 'h3'],
  text: { constant, file: `collected-edition-${language}`, levels: ['h1', 'h2'] },
  from: ['ruv-gesamt', 'velkar', 'tamiren', 'ruv-review'].map((text) =>
    language === 'de' ? text : `${text}-${language}`,
  ),
  ...(language === 'ar' && { entryLines: 2 }),
});

const VOLUMES = {
  'ruv-gesamt': collected('de', 'COLLECTED_EDITION_DE', 448, [10, 157, 184, 347], {
    'books/texts/tamiren/91-nachwort.md: Nachwort': 331,
  }),
  'ruv-gesamt-en': collected('en', 'COLLECTED_EDITION_EN', 418, [10, 145, 170, 325], {
    'books/texts/tamiren-en/91-nachwort.md: Afterword': 309,
  }),
  // Turkish and Arabic take fewer letters than German or English, so they can be larger.
  'ruv-gesamt-tr': {
    ...collected('tr', 'COLLECTED_EDITION_TR', 411, [10, 146, 170, 320], {
      'books/texts/tamiren-tr/91-nachwort.md: Sonsöz': 304,
    }),
    size: 11,
  },
  'ruv-gesamt-ar': {
    ...collected('ar', 'COLLECTED_EDITION_AR', 407, [11, 143, 165, 326], {
      'books/texts/tamiren-ar/20-knoten.md: 15 المفصلة': 196,
    }),
    size: 13.8,
    styles: {
      title: { size: 1.5, leading: 1.6 },
      h1: { size: 1.25 },
      entry: { size: 0.53 },
      table: { size: 0.68 },
      columns: { size: 0.7, leading: 0.7 },
    },
  },
  'ruv-buch-eins': {
    form: 'a5',
    cover: false,
    pages: 59,
    chapterPages: [4, 6, 8, 10, 12, 14, 16, 19, 21, 23, 25, 27, 29, 31, 33, 35, 37, 39, 41, 44, 45, 51, 56, 57, 59],
    numbers: 'head',
    hyphenate: false,
    text: { constant: 'BOOK_ONE_DE', file: 'book-one' },
    textForm: 'marked',
  },
  // Each of its short sections has a page of its own.
  velkar: { form: 'pocket', pages: 32, least: 20, listed: ['h1', 'h2'] },
  tamiren: { form: 'pocket', pages: 168, fit: true, tail: 7, listed: ['h1', 'h2'] },
  'buch-der-wege': {
    form: 'a5',
    cover: false,
    pages: 72,
    numbers: false,
    justified: 'text',
    hyphenate: false,
    text: { constant: 'BALANCE_BOOK', file: 'balance-book' },
    textForm: 'typed',
    flushTop: true,
    lines: 28,
    size: 12.6,
    most: 53,
    styles: { text: { first: 16, after: 1 }, h2: { before: 2 } },
  },
  sittra: {
    form: 'magazine',
    cover: false,
    pages: 80,
    hyphenate: false,
    listed: ['topic'],
    running: { head: 'SITTRA', foot: 'SERIE 01 / AUSGABE 01' },
    numberDigits: 2,
    text: { constant: 'MAGAZINE_ISSUE_TEXT', file: 'magazine-issue', id: 'sittra-s01-e01' },
    textForm: 'blocks',
    pictures: 'sittra/pages',
  },
  'ruv-lektueren': {
    form: 'a5',
    cover: false,
    pages: 18,
    chapterPages: [4, 7, 10, 13, 16],
    numbers: 'head',
    hyphenate: false,
    text: { constant: 'READINGS_DE', file: 'readings' },
    textForm: 'marked',
  },
  'ruv-review': {
    fit: true,
    tail: 7,
    form: 'pocket',
    cover: false,
    pages: 102,
    firstNumber: 347,
    running: { foot: 'Prüfung und Ergänzung' },
    listed: [],
    text: { constant: 'REVIEW_VOLUME_DE', file: 'review-volume' },
  },
  // The words of a group stay together, with what tells them apart.
  dictra: { form: 'a5', styles: { word: { face: 'serif', keep: true }, source: { before: 0.1 } } },
  'dictra-bewegung': {
    form: 'a5',
    // The function models name these pages.
    chapterPages: [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13],
    from: ['src/content/concepts/function-models.ts', 'src/content/word-motion/index.ts', 'dictra-bewegung'],
    styles: {
      small: { before: 0, keep: true },
      table: { size: 0.78, leading: 0.8, whole: true },
      columns: { size: 0.66, leading: 0.63, before: 0, after: 0 },
    },
  },
};

/** Manuscripts and dictionaries. */
const PLAIN = { form: 'a5', justified: true };

/** Short texts in large letters, one section a page. The German ones are also records of the app. */
const readingEdition = (key, language) => ({
  form: 'a5',
  size: 14,
  lines: 26,
  most: 54,
  ...(language === 'de' && { from: [`src/content/reading-editions/${key}.ts`, 'reading-edition'] }),
});

export const rowOf = ({ key, language, category }) => ({
  key,
  language,
  from: [key],
  ...(VOLUMES[key] ?? (category === 'Zov' ? readingEdition(key, language) : PLAIN)),
});
