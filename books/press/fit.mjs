import { paginate } from './paginate.mjs';

const LINES = [20, 21, 19, 22, 23];
const MOST_LEAST = 18;

/**
 * Fills pages so that every chapter begins where the volume's row says. Two things may give way: the number of lines
 * on all pages, and for each chapter how few lines may be left on a page before a section moves to the next one.
 * Where that isn't enough, the problem says how many lines are missing.
 */
export function paginateToFit(flow, book) {
  const parts = splitAtChapters(flow);
  const starts = [1, ...book.chapterPages, book.pages + 1];
  const wanted = parts.map((_, index) => starts[index + 1] - starts[index]);
  const attempts = LINES.map((lines) => {
    const fitted = parts.map((part, index) => fitPart(part, wanted[index], { ...book, lines, refuse: () => {} }));
    const missing = fitted.reduce((sum, { pages }, index) => sum + Math.abs(pages.length - wanted[index]), 0);
    return { lines, fitted, missing };
  });
  const best = attempts.reduce((one, other) => (other.missing < one.missing ? other : one));
  for (const [index, { pages }] of best.fitted.entries()) {
    const pagesLeft = wanted[index] - pages.length;
    if (!pagesLeft) continue;
    const [first] = parts[index].filter(({ block }) => block);
    const lines = Math.abs(pagesLeft) * best.lines;
    const advice = pagesLeft > 0 ? `about ${lines} more lines are needed` : `about ${lines} lines must go`;
    book.refuse(first?.block, `this takes ${pages.length} pages, not ${wanted[index]}: ${advice}`);
  }
  book.lines = best.lines;
  return best.fitted.flatMap(({ pages }) => pages);
}

/** The way to fill a chapter's pages that comes closest to the wanted number. */
function fitPart(part, wanted, book) {
  let best;
  for (let least = 2; least <= MOST_LEAST; least++) {
    const pages = paginate(part, { ...book, least });
    const distance = Math.abs(pages.length - wanted);
    if (!best || distance < best.distance) best = { pages, distance };
    if (!distance) break;
  }
  return best;
}

/** What stands before the first chapter, then each chapter. */
function splitAtChapters(flow) {
  const parts = [[]];
  for (const row of flow) {
    if (row.isHeading && row.block.type === 'h1' && !row.block.unlisted) parts.push([]);
    parts.at(-1).push(row);
  }
  // A page break right before a chapter would give an empty page of its own.
  for (const part of parts) while (part.at(-1)?.command === 'page') part.pop();
  return parts;
}
