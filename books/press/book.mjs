import { paginateToFit } from './fit.mjs';
import { FORMS } from './forms.mjs';
import { paginate, refuseEmptyPages, refuseWrongPlaces } from './paginate.mjs';
import { fillEntry, setBlock, setEntry } from './set-blocks.mjs';
import { hyphenatorFor } from './typeset.mjs';

/**
 * Lays out a whole volume. `row` is its row in volumes.mjs, `blocks` its manuscript.
 * Returns the book with `pages`; what can't be printed as it is written stands in `problems`.
 */
export function layOut(row, blocks) {
  const form = FORMS[row.form];
  const { language } = row;
  const problems = [];
  const book = {
    least: 4,
    ...form,
    ...row,
    measure: form.width - form.left - form.right,
    rtl: language === 'ar',
    styles: stylesOf(form, row),
    hyphenate: row.hyphenate === false ? undefined : hyphenatorFor(language),
    problems,
    refuse(block, reason) {
      const problem = `${block ? `${block.file}:${block.line}` : row.key}: ${reason}`;
      if (!problems.includes(problem)) problems.push(problem);
    },
  };

  const listed = blocks.filter(
    ({ type, unlisted, quiet }) => !unlisted && !quiet && (row.listed ?? ['h1']).includes(type),
  );
  const flow = [];
  for (const [index, block] of blocks.entries()) {
    if (block.command === 'stored') blocks[index - 1].stored = block.argument.replaceAll('␣', ' ');
    else if (block.type === 'command') flow.push(...commandRows(block, listed, book));
    else {
      block.followsText = ['text', 'item'].includes(blocks[index - 1]?.type);
      flow.push(...setBlock(block, book));
    }
  }

  const pages = book.fit ? paginateToFit(flow, book) : paginate(flow, book);
  book.unit = form.body / book.lines;
  const pageOf = new Map();
  pages.forEach(({ rows }, index) => {
    for (const { block, entry } of rows) if (!entry && !pageOf.has(block)) pageOf.set(block, index + 1);
  });
  for (const entryRow of pages.flatMap(({ rows }) => rows.filter(({ entry }) => entry))) {
    fillEntry(entryRow, pageOf.get(entryRow.entry), book);
  }
  refuseEmptyPages(pages, book);
  if (!book.fit) refuseWrongPlaces(pages, book);
  const contents = listed.map((block) => ({ block, page: pageOf.get(block) }));
  return Object.assign(book, { pages, contents });
}

/** A volume's own styles only name what differs. */
const stylesOf = ({ styles }, { styles: own = {} }) => ({
  ...styles,
  ...Object.fromEntries(Object.entries(own).map(([type, style]) => [type, { ...styles[type], ...style }])),
});

/** What stands in braces. Commands with a meaning only for one volume are turned into others by its manuscript. */
function commandRows({ command, argument, look, ...place }, listed, book) {
  if (command === 'page') return [{ command: 'page', look: { look, running: argument || undefined } }];
  if (command === 'body') return [];
  if (command === 'room') return [{ command: 'room', lines: Number(argument) || 1 }];
  if (command === 'lines') {
    // Lines to write on.
    const row = { height: 1.35, lines: [], rule: true, block: place };
    return [{ command: 'room', lines: 0.6 }, ...Array.from({ length: Number(argument) || 1 }, () => ({ ...row }))];
  }
  if (command === 'contents') {
    // The number of entries on each page but the last; without them pages fill up.
    const counts = argument.split(' ').filter(Boolean).map(Number);
    let left = counts.shift();
    return listed.flatMap((heading) => {
      const row = setEntry(heading, book);
      if (left === undefined || left-- > 0) return [row];
      left = (counts.shift() ?? Infinity) - 1;
      return [{ command: 'page' }, row];
    });
  }
  book.refuse(place, `there is no command "${command}"`);
  return [];
}
