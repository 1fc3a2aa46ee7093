import { COLUMN, widthOf } from './fonts.mjs';
import { plainText } from './manuscript.mjs';
import { breakLines, readInline, runsOf, textWidth } from './typeset.mjs';

/**
 * Turns a block into rows: what stays together when a page ends. A row is { height, lines, … } with heights in lines
 * of the page; each of its lines has x, a depth in the row, its runs and, for the page text, `block` and `end`.
 */
export function setBlock(block, book) {
  if (!book.styles[block.type]) book.refuse(block, `the form "${book.form}" has no "${block.type}"`);
  const style = book.styles[block.type] ?? book.styles.text;
  if (block.type === 'table') return setTable(block, style, book);
  if (block.look === 'columns') return setColumns(block, book.styles.columns, book);
  if (block.type === 'verse') return setVerse(block, verseStyle(block, style, book), book);
  const { leading = 1, indent = 0 } = style;
  const lines = setText(block.text, style, book, { block, left: indent, width: book.measure - indent });
  const rows = lines.map((line) => ({ height: leading, lines: [line], block }));
  if (block.marker) {
    // The marker stands on the first line, but is a line of its own in the page text.
    const [marker] = setText(block.marker, { ...style, align: 'start' }, book, { block, left: 0, width: indent });
    rows[0].lines.unshift({ ...marker, end: 'end' });
  }
  if (block.tail) {
    // What stands at the other end of the last line, such as a page.
    const place = { block, left: 0, width: book.measure };
    rows.at(-1).lines.push(...setText(block.tail, { ...style, align: 'end' }, book, place));
  }
  return keepTogether(rows, style);
}

/** No single line alone at the top or the foot of a page; headings stay with what follows. */
function keepTogether(rows, { before = 0, after = 0, keep = false, whole = false, newPage, isHeading }) {
  rows.forEach((row, index) => {
    const left = rows.length - index - 1;
    row.keepsNext = left ? whole || keep || index === 0 || left === 1 : keep;
  });
  Object.assign(rows[0], { before, newPage, isHeading });
  rows.at(-1).after = after;
  return rows;
}

/** Breaks a text into the lines of a column. */
export function setText(source, style, book, { block, left, width }) {
  const size = book.size * (style.size ?? 1);
  const { face, align = book.justified ? 'justify' : 'start', colour = 'ink' } = style;
  const first = (block.followsText && style.first) || 0;
  const characters = readInline(style.capitals ? source.toUpperCase() : source, face, (reason) =>
    book.refuse(block, reason),
  );
  // Titles and headings keep their words whole.
  const hyphenate = book.hyphenate && !style.balanced ? book.hyphenate : (word) => word;
  const most = style.size === undefined || style.size === 1 ? book.most : undefined;
  return breakLines(characters, {
    width,
    size,
    hyphenate,
    most,
    first,
    face,
    even: align !== 'justify' || book.justified === 'text',
    balanced: style.balanced,
  }).map((line, index) => {
    const room = width - line.width - (index ? 0 : first);
    if (room < -0.5) {
      const text = line.characters.map(({ text }) => text).join('');
      book.refuse(block, `"${text}" is wider than its column by ${Math.ceil(-room)} points`);
    }
    const blanks = line.characters.filter(({ text }) => text === ' ').length;
    const isFull = line.end !== 'end' && line.end !== 'forced';
    const shift = align === 'center' ? room / 2 : align === 'end' ? room : 0;
    return {
      x: left + (index ? 0 : first) + shift,
      width: line.width,
      indent: index ? 0 : first,
      depth: 0,
      leading: style.leading ?? 1,
      size,
      colour,
      runs: runsOf(line.characters),
      // Blanks grow until the line is full, but never so far that it falls apart.
      stretch: align === 'justify' && isFull && blanks ? Math.min(room / blanks, size * 0.5) : 0,
      text: line.characters.map(({ text }) => text).join(''),
      end: line.end,
      block,
    };
  });
}

/** Typed lines can look like another kind of block; then they also stand right below each other. */
function verseStyle({ look }, style, { styles }) {
  if (!look) return style;
  const { face, size, leading, colour } = styles[look];
  return { face, size, leading, colour };
}

/** Lines that stay as they are typed, with their blanks at the start and the empty lines between them. */
function setVerse(block, style, book) {
  const column = COLUMN * book.size * (style.size ?? 1);
  const rows = [];
  let before = style.before ?? 0;
  for (const [index, typed] of block.rows.entries()) {
    const text = typed.trimStart();
    if (!text) {
      before += 1;
      continue;
    }
    const left = (typed.length - text.length) * column;
    const place = { block: { ...block, line: block.line + index + 1 }, left, width: book.measure - left };
    const lines = setText(text, { ...style, align: 'start' }, book, place);
    rows.push({ height: style.leading ?? 1, lines, block, before, keepsNext: true });
    before = 0;
  }
  Object.assign(rows.at(-1), { after: style.after, keepsNext: false });
  return rows;
}

const GAP = 10;

/** Typed lines as short entries in two columns, with some room where a line is empty. */
function setColumns(block, style, book) {
  const { leading, indent } = style;
  const width = (book.measure - GAP) / 2;
  const entries = [];
  let before = 0;
  for (const [index, text] of block.rows.entries()) {
    if (!text) {
      before = leading / 2;
      continue;
    }
    // Only the first line of an entry begins at the edge.
    const place = { ...block, line: block.line + index + 1, followsText: true };
    const look = { ...style, first: -indent };
    const set = setText(
      text,
      look,
      { ...book, hyphenate: undefined },
      { block: place, left: indent, width: width - indent },
    );
    const lines = set.map((line, row) => ({ ...line, depth: row * leading }));
    entries.push({ height: lines.length * leading, before, lines });
    before = 0;
  }
  // At least this much of it stands below a heading.
  return [
    { height: 3 * leading, block, before: style.before, after: style.after, entries, step: width + GAP, lines: [] },
  ];
}

function setTable(block, style, book) {
  const columns = block.rows[0].cells.length;
  const shares = Array.from({ length: columns }, (_, column) => block.shares[column] ?? 1);
  const room = book.measure - GAP * (columns - 1);
  const { leading = 1 } = style;
  const widths = columnWidths(block.rows, shares, room, style, book);
  const rows = block.rows.map(({ cells, line }, row) => {
    if (cells.length !== columns) book.refuse({ ...block, line }, `this row has ${cells.length} cells, not ${columns}`);
    let left = 0;
    let height = 0;
    const lines = cells.flatMap((cell, column) => {
      const width = widths[column];
      const look = { ...style, align: 'start', ...(row ? {} : { face: `${style.face}-bold`, colour: 'accent' }) };
      // Each cell is a block of its own in the page text.
      const set = setText(cell, look, book, { block: { ...block, line, cell: `${row}/${column}` }, left, width });
      set.forEach((one, index) => {
        one.depth = index * leading;
      });
      height = Math.max(height, set.length * leading);
      left += width + GAP;
      return set;
    });
    return { height: height + 0.3, lines, block: { ...block, line }, rule: row > 0 };
  });
  const [head, ...others] = rows;
  for (const row of others) row.tableHead = head;
  const last = rows.length - 1;
  return keepTogether(rows, style).map((row, index) => ({
    ...row,
    keepsNext: style.whole ? index < last : index === 0,
  }));
}

/** The dashes share out the width, but a column takes its longest word whole; the widest one gives way for it. */
function columnWidths(rows, shares, room, style, book) {
  const total = shares.reduce((sum, share) => sum + share, 0);
  const widths = shares.map((share) => (room * share) / total);
  const size = book.size * (style.size ?? 1);
  const longest = shares.map((_, column) =>
    Math.max(
      ...rows.flatMap(({ cells }, row) =>
        plainText(cells[column] ?? '')
          .split(' ')
          .map((word) => textWidth(word, row ? style.face : `${style.face}-bold`) * size),
      ),
    ),
  );
  const widest = widths.indexOf(Math.max(...widths));
  for (const [column, width] of longest.entries()) {
    const missing = width + 0.5 - widths[column];
    if (column === widest || missing <= 0 || widths[widest] - missing < longest[widest]) continue;
    widths[column] += missing;
    widths[widest] -= missing;
  }
  return widths;
}

/** A line of the printed contents; its page is filled in when all pages are known. */
export function setEntry(heading, book) {
  const style = book.styles.entry;
  const { leading = 1 } = style;
  return { height: leading, entry: heading, lines: [], block: heading, style };
}

/** The heading, as many dots as there is room for, and the page. */
export function fillEntry(row, page, book) {
  const { style, entry } = row;
  const size = book.size * (style.size ?? 1);
  const at = (text, x) => ({
    x,
    depth: 0,
    leading: style.leading ?? 1,
    size,
    colour: 'ink',
    stretch: 0,
    text,
    block: entry,
  });
  const plain = plainText(entry.text);
  const runs = (text) => runsOf(readInline(text, style.face, (reason) => book.refuse(entry, reason)));
  const width = (text) => runs(text).reduce((sum, run) => sum + widthOf(run.text, run.face) * size, 0);
  const titleWidth = width(plain);
  const pageWidth = width(String(page));
  const dot = width('.');
  const dots = Math.floor((book.measure - titleWidth - pageWidth - 6) / dot);
  if (dots < 3) book.refuse(entry, `"${plain}" is too long for a line of the contents`);
  const leader = '.'.repeat(Math.max(3, dots));
  const end = book.measure - pageWidth;
  row.lines = [
    { ...at(plain, 0), runs: runs(plain), width: titleWidth, end: 'end' },
    { ...at(leader, end - 3 - leader.length * dot), runs: runs(leader), width: leader.length * dot, end: 'end' },
    { ...at(String(page), end), runs: runs(String(page)), width: pageWidth, end: 'end' },
  ].map((line, part) => ({ ...line, part: part + 1 }));
}
