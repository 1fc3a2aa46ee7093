import { fillColumns } from './columns.mjs';
import { plainText } from './manuscript.mjs';

/**
 * Fills pages with rows. A page is { rows, look, running, endsBy }, each row with its place `top` in lines;
 * `endsBy` tells why the page ended: "room", "chapter", "command" or "end".
 * A heading needs `least` lines on its page, the first `wider` headings one more.
 */
export function paginate(flow, book) {
  const pages = [];
  let headings = 0;
  let page;
  const open = (look = {}) => {
    page = { rows: [], filled: 0, ...look };
    pages.push(page);
  };
  const close = (endsBy) => {
    if (page) page.endsBy ??= endsBy;
  };
  const put = (row) => {
    const { before = 0 } = row;
    const gap = page.rows.length ? Math.max(before, page.rows.at(-1).after ?? 0) : 0;
    page.rows.push({ ...row, top: page.filled + gap });
    page.filled += gap + row.height;
  };
  /** Entries in columns go on from page to page. */
  const putColumns = ({ entries, step, ...row }) => {
    for (let left = entries; left.length; ) {
      const gap = page.rows.length ? Math.max(row.before ?? 0, page.rows.at(-1).after ?? 0) : 0;
      const { taken, ...filled } = fillColumns(left, book.lines - page.filled - gap, step);
      if (taken) put({ ...row, ...filled });
      left = left.slice(taken);
      if (!left.length) return;
      close('room');
      open({ look: page.look, running: page.running });
    }
  };
  /** What follows the rows that are already there, up to the first place where a page may end. */
  const groupFrom = (at) => {
    const group = [];
    for (let row = flow[at]; row && !row.command; row = flow[++at]) {
      if (group.length && row.newPage) break;
      group.push(row);
      if (!row.keepsNext) break;
    }
    return group;
  };
  const heightOf = (group) => {
    let last = page.rows.at(-1);
    let height = 0;
    for (const row of group) {
      height += (last ? Math.max(row.before ?? 0, last.after ?? 0) : 0) + row.height;
      last = row;
    }
    return height;
  };

  for (let at = 0; at < flow.length; ) {
    const row = flow[at];
    if (row.command === 'page') {
      close('command');
      open(row.look);
      at++;
      continue;
    }
    if (row.command === 'room') {
      if (!page) open();
      page.filled += row.lines;
      at++;
      continue;
    }
    if (!page) open();
    if (row.newPage && page.rows.length) {
      close('chapter');
      open();
    }
    const group = groupFrom(at);
    let least = heightOf(group);
    if (row.isHeading) {
      const wanted = book.least + (headings++ < (book.wider ?? 0) ? 1 : 0);
      if (page.rows.length) least = Math.max(row.block.unlisted ? 4 : wanted, wanted, least);
    }
    if (page.rows.length && page.filled + least > book.lines + 0.01) {
      close(row.isHeading ? 'chapter' : 'room');
      open({ look: page.look, running: page.running });
      // A table that goes on shows its head again.
      if (row.tableHead) put({ ...row.tableHead, before: 0 });
    }
    if (heightOf(group) > book.lines + 0.01) book.refuse(row.block, 'this can’t be kept together on one page');
    for (const one of group) one.entries ? putColumns(one) : put(one);
    at += group.length;
  }
  close('end');
  if (book.tail) fillTails(pages, book.tail);
  return pages;
}

/** What can go on from one page to the next anywhere. */
const isRunning = ({ block }) => ['text', 'item', 'source'].includes(block?.type);

/** A chapter doesn't end with a few lines alone on a page: the page before hands some of its own over. */
function fillTails(pages, tail) {
  for (const [index, page] of pages.entries()) {
    const before = pages[index - 1];
    if (before?.endsBy !== 'room' || page.endsBy === 'room' || page.filled >= tail || !isRunning(page.rows[0]))
      continue;
    const heightFrom = (at) => before.filled - before.rows[at].top;
    // Where the page before may end as well, with enough left on it.
    const at = before.rows.findLastIndex(
      ({ top }, row) =>
        row > 0 && !before.rows[row - 1].keepsNext && page.filled + heightFrom(row) >= tail && top > tail,
    );
    if (at < 0 || !before.rows.slice(at).every(isRunning)) continue;
    const start = before.rows[at].top;
    const height = heightFrom(at) + Math.max(page.rows[0].before ?? 0, before.rows.at(-1).after ?? 0);
    const moved = before.rows.splice(at).map((row) => ({ ...row, top: row.top - start }));
    page.rows = [...moved, ...page.rows.map((row) => ({ ...row, top: row.top + height }))];
    page.filled += height;
    before.filled = start;
  }
}

/** Each page must be worth turning to: half full, unless it ends a chapter or its end was asked for. */
export function refuseEmptyPages(pages, book) {
  for (const [index, { filled, endsBy, rows }] of pages.entries()) {
    if (endsBy === 'room' && filled < book.lines / 2) {
      book.refuse(rows.at(-1).block, `page ${index + 1} is less than half full`);
    }
  }
}

/** Chapters that have a fixed page begin there, and the book has as many pages as its row says. */
export function refuseWrongPlaces(pages, book) {
  const headings = pages.flatMap(({ rows }, index) =>
    rows
      .filter(({ block, isHeading }) => isHeading && block.type === 'h1' && !block.unlisted)
      .map(({ block }) => [block, index + 1]),
  );
  const free = (from, to) =>
    Math.round(pages.slice(from - 1, to - 1).reduce((sum, { filled }) => sum + book.lines - filled, 0));
  for (const [index, [block, page]] of headings.entries()) {
    const wanted = book.chapterPages?.[index];
    if (!wanted || wanted === page) continue;
    const before = headings[index - 1]?.[1] ?? 1;
    const lines = Math.abs(wanted - page) * book.lines;
    const advice =
      page < wanted
        ? `${lines - book.lines + 1 + free(before, page)} to ${lines + free(before, page)} more lines are needed before it`
        : `at least ${lines - free(before, page)} lines before it must go`;
    // Later chapters only move along with this one.
    book.refuse(block, `"${plainText(block.text)}" begins on page ${page}, not ${wanted}: ${advice}`);
    return;
  }
  if (book.pages && pages.length !== book.pages) {
    const last = pages.at(-1).rows.at(-1)?.block;
    book.refuse(last, `the book has ${pages.length} pages, not ${book.pages}`);
  }
}
