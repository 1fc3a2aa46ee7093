import { paginate } from './paginate.mjs';

const LINES = [20, 21, 19, 22, 23];
const MOST_LEAST = 18;

/**
 * Fills pages so that every chapter begins where the volume's row says, or at least the book has its number of pages.
 * Two things may give way: the number of lines on all pages, and for each chapter how few lines may be left on a page
 * before a section moves to the next one. Where that isn't enough, the problem says how many lines are missing.
 */
export function paginateToFit(flow, book) {
  const parts = splitAtFixedPages(flow, book);
  const wanted = parts.map(({ start }, index) => (parts[index + 1]?.start ?? book.pages + 1) - start);
  const attempts = LINES.map((lines) => {
    const fitted = parts.map(({ rows }, index) => fitPart(rows, wanted[index], { ...book, lines, refuse: () => {} }));
    const missing = fitted.reduce((sum, pages, index) => sum + Math.abs(pages.length - wanted[index]), 0);
    return { lines, fitted, missing };
  });
  const best = attempts.reduce((one, other) => (other.missing < one.missing ? other : one));
  for (const [index, pages] of best.fitted.entries()) {
    const pagesLeft = wanted[index] - pages.length;
    if (!pagesLeft) continue;
    const first = parts[index].rows.find(({ block }) => block);
    const lines = Math.abs(pagesLeft) * best.lines;
    const advice = pagesLeft > 0 ? `about ${lines} more lines are needed` : `about ${lines} lines must go`;
    book.refuse(first?.block, `this takes ${pages.length} pages, not ${wanted[index]}: ${advice}`);
  }
  book.lines = best.lines;
  return best.fitted.flat();
}

/** Fills a chapter's pages so that it takes the wanted number, or comes close to it. */
function fitPart(part, wanted, book) {
  const fill = (least, wider = 0) => paginate(part, { ...book, least, wider });
  let least = 2;
  let pages = fill(least);
  for (; pages.length < wanted && least < MOST_LEAST; least++) {
    const next = fill(least + 1);
    if (next.length > wanted) break;
    pages = next;
  }
  // One line more below all headings is too much at once: now only the first ones get it.
  const headings = part.filter(({ isHeading }) => isHeading).length;
  for (let wider = 1; pages.length < wanted && wider < headings; wider++) {
    const next = fill(least, wider);
    if (next.length <= wanted) pages = next;
  }
  return pages;
}

/** What stands before the first heading with a fixed page, then what follows each of them. */
function splitAtFixedPages(flow, { chapterPages = [], fixedPages = {} }) {
  const chapters = [...chapterPages];
  const parts = [{ start: 1, rows: [] }];
  for (const row of flow) {
    if (row.isHeading && !row.block.unlisted) {
      const { type, file, text } = row.block;
      const start = type === 'h1' ? chapters.shift() : fixedPages[`${file}: ${text}`];
      if (start) parts.push({ start, rows: [] });
    }
    parts.at(-1).rows.push(row);
  }
  // A page break right before a chapter would give an empty page of its own.
  for (const { rows } of parts) while (rows.at(-1)?.command === 'page') rows.pop();
  return parts;
}
