import { setText } from './set-blocks.mjs';

const RUNNING = { face: 'sans-bold', size: 0.66, align: 'start', colour: 'faint' };

/**
 * Puts every line of a page in its place and adds running lines and the page's number.
 * Afterwards `page.lines` holds them in reading order, each with x and its baseline y in points.
 */
export function placeLines(book) {
  book.pages.forEach((page, index) => {
    const number = index + 1;
    const { look } = page;
    const isBare = index === 0 || look?.bare;
    const head = isBare ? [] : runningLines(book, page, number, 'head');
    const foot = isBare ? [] : runningLines(book, page, number, 'foot');
    const filled = page.filled * book.unit;
    const top = book.top + (look?.low ? book.body - filled : 0);
    const body = page.rows.flatMap((row, at) =>
      row.lines.map((line) => ({
        ...(at === 0 && book.flushTop ? withoutIndent(line) : line),
        row,
        y: top + (row.top + line.depth + line.leading / 2) * book.unit + line.size * 0.34,
      })),
    );
    page.rules = page.rows.filter(({ rule }) => rule).map((row) => top + row.top * book.unit - 0.12 * book.unit);
    page.lines = [...head, ...(look?.words ?? []).flatMap((word) => placeWord(word, book)), ...body, ...foot];
  });
}

/** The first line of a page begins at the edge, even where a paragraph begins with it. */
function withoutIndent(line) {
  const blanks = line.text.split(' ').length - 1;
  return line.indent
    ? { ...line, indent: 0, x: line.x - line.indent, stretch: line.stretch && line.stretch + line.indent / blanks }
    : line;
}

/** Words that a page's look puts in a place of their own; those with one `block` are one line of the page text. */
function placeWord({ text, x = 0, y, size, block, spaced, ...style }, book) {
  const look = { align: 'start', colour: 'ink', ...style, size: size / book.size };
  return setText(text, look, book, { block, left: x, width: book.measure - x }).map((line) => ({ ...line, y, spaced }));
}

/** The page's number is the last thing at the foot, or the first at the head. */
function runningLines(book, page, number, place) {
  const { running = {}, numbers = 'foot', firstNumber = 1, measure } = book;
  const y = place === 'head' ? (book.head ?? book.top - 14) : book.height - book.foot;
  const texts = [];
  const words = [running[place], place === 'head' && page.running].filter(Boolean).join(' ');
  if (words) texts.push({ text: words, align: 'start' });
  if (numbers === place) {
    const text = String(number + firstNumber - 1).padStart(book.numberDigits ?? 1, '0');
    texts.push({ text, align: words ? 'end' : 'center' });
  }
  const block = { file: book.key, line: 0, type: `running ${place}` };
  return texts.flatMap(({ text, align }) =>
    setText(text, { ...RUNNING, align }, book, { block, left: 0, width: measure }).map((line) => ({ ...line, y })),
  );
}
