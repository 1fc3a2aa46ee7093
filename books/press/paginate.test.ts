/*
 * Checks pagination with hand-made rows, nearly all one line high, on pages of 20 lines, so that
 * counting the rows of a page also tells how full it is. Most cases go through `sizes`. The
 * columns case looks at the placed lines instead, and the last test goes through `paginateToFit`,
 * which changes the `lines` of the book it is given.
 */
import { expect, test } from 'vitest';
import { paginateToFit } from './fit.mjs';
import { paginate } from './paginate.mjs';

const text = (count: number) =>
  Array.from({ length: count }, () => ({ height: 1, lines: [], block: { type: 'text' } }));
const heading = (type: string) => ({ height: 1, lines: [], block: { type }, isHeading: true, keepsNext: true });
const chapter = () => ({ ...heading('h1'), newPage: true });
const book = { lines: 20, least: 4, refuse: () => {} };
const sizes = (flow: object[], own = {}) =>
  paginate(flow, { ...book, ...own }).map(({ rows }: { rows: object[] }) => rows.length);

// A heading needs four lines: after 17 rows it would reach 21 and moves on, after 16 it reaches
// exactly 20 and stays. In the last case the chapter finds the page that the command opened still
// empty, so no blank page comes between.
test.each([
  ['fills a page before the next', [...text(45)], [20, 20, 5]],
  ['takes a heading along when too little room is left below it', [...text(17), heading('h2'), ...text(6)], [17, 7]],
  ['leaves a heading that has room', [...text(16), heading('h2'), ...text(6)], [20, 3]],
  ['begins chapters on a page of their own', [chapter(), ...text(3), chapter(), ...text(2)], [4, 3]],
  ['ends a page where it was asked to', [...text(3), { command: 'page' }, chapter(), ...text(2)], [3, 3]],
])('%s', (_, flow, pages) => {
  expect(sizes(flow)).toEqual(pages);
});

test('a chapter’s last page gets lines from the page before where a volume asks for it', () => {
  // The second page would hold 2 rows; 5 more bring it to the 7 asked for and leave 15 on the
  // first.
  expect(sizes([chapter(), ...text(21), chapter(), ...text(3)], { tail: 7 })).toEqual([15, 7, 4]);
  // What is kept together stays so, and a table keeps its place.
  const pair = text(2).map((row, index) => ({ ...row, keepsNext: index === 0 }));
  // Handing over 5 rows would split the pair, so the cut moves up and 6 go.
  expect(sizes([...text(14), ...pair, ...text(6)], { tail: 7 })).toEqual([14, 8]);
  // The table is among the last 5 rows, and only running text may move.
  expect(sizes([...text(18), { height: 1, lines: [], block: { type: 'table' } }, ...text(3)], { tail: 7 })).toEqual([
    20, 2,
  ]);
});

test('a table that goes on shows its head again', () => {
  const tableHead = { height: 1, lines: [], block: { type: 'table' } };
  const rows = text(24).map((row) => ({ ...row, tableHead }));
  // The head and 19 rows fill the first page; the other 5 stand below a second head.
  expect(sizes([tableHead, ...rows])).toEqual([20, 6]);
});

test('entries in columns fill a page before the next, and share out what is left', () => {
  const entry = (name: number) => ({ height: 1, before: 0, lines: [{ name, x: 0, depth: 0 }] });
  const entries = Array.from({ length: 47 }, (_, name) => entry(name));
  const pages = paginate([chapter(), { height: 3, lines: [], entries, step: 100, block: { type: 'verse' } }], book);
  const placed = pages.map(({ rows }: { rows: { lines: { name: number; x: number }[] }[] }) => rows.at(-1)!.lines);
  // Below the heading 19 lines are left, which hold 38 entries in two columns. The other 9 are
  // split into 5 and 4.
  expect(placed.map((lines: object[]) => lines.length)).toEqual([38, 9]);
  // The second column goes on where the first ends.
  expect(placed.map((lines: { name: number; x: number }[]) => lines.find(({ x }) => x === 100)!.name)).toEqual([
    19, 43,
  ]);
});

test('the number of lines gives way until the works begin on their pages', () => {
  const refuse = (_: unknown, reason: string) => problems.push(reason);
  const problems: string[] = [];
  const flow = () => [...text(5), chapter(), ...text(43), chapter(), ...text(21)];
  const fitted = { ...book, refuse, chapterPages: [2, 4], pages: 4 };
  expect(paginateToFit(flow(), fitted)).toHaveLength(4);
  // The first chapter has 44 rows and must fit on pages 2 and 3, which takes 22 lines a page.
  expect([fitted.lines, problems]).toEqual([22, []]);

  // Only some of the headings get more room below them where all would take too many pages.
  const sections = Array.from({ length: 8 }, () => [heading('h2'), ...text(6)]).flat();
  const lengths = [3, 4, 5, 6].map((pages) => paginateToFit(sections, { ...book, refuse, pages }).length);
  expect([lengths, problems]).toEqual([[3, 4, 5, 6], []]);

  // The first chapter would have to fill the five pages from 2 to 6, too many for its 44 rows.
  paginateToFit(flow(), { ...fitted, chapterPages: [2, 7], pages: 8 });
  expect(problems).toEqual([expect.stringMatching(/takes 3 pages, not 5: about \d+ more lines/)]);
});
