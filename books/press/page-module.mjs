/*
 * Writes the source of a TypeScript module that exports a volume's page texts as a typed constant.
 * One constant gets a record with title and author; others get an id, the pages and the contents
 * with their page numbers.
 */
import { plainText } from './manuscript.mjs';

/** The module that gives a volume's page texts to the app. */
export function pageModule(book, pages, author) {
  const { constant, id = textIdOf(book), levels } = book.text;
  const note = '// Generated from books/texts: edit the manuscript and print it again.\n';
  if (constant === 'BALANCE_BOOK') {
    const record = {
      title: 'Das Buch der Wege',
      subtitle: 'Vom Gehen und Ankommen',
      author,
      year: 2026,
      edition: 'Erstausgabe',
      pages,
    };
    return `${note}import type { BookRecord } from './book-text';\n\nexport const ${constant}: BookRecord = ${JSON.stringify(record)};\n`;
  }
  // Without levels every listed heading stays; a block's entry takes precedence over its text.
  const contents = book.contents
    .filter(({ block }) => levels?.includes(block.type) ?? true)
    .map(({ block, page }) => ({ title: block.entry ?? plainText(block.text), page }));
  return `${note}import type { BookText } from './book-text';\n\nexport const ${constant}: BookText = ${JSON.stringify({ id, pages, contents })};\n`;
}

/** "ruv-gesamt-en" is the text "ruv-en", "ruv-buch-eins" is "ruv-buch-eins-de". */
function textIdOf({ key, language }) {
  // The word boundary keeps longer parts whole: "-en" goes, "-ende" would stay.
  const work = key.replace(/-(gesamt|en|tr|ar)\b/g, '');
  return `${work}-${language}`;
}
