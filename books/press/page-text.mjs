import { COLUMN } from './fonts.mjs';

/** How the lines of a printed page are written down as text. Each volume names one of these in its row. */
const WRITERS = {
  /** Every printed line as it stands. */
  lines: (page, book) => `${joinEntries(page, book.entryLines ?? 3).join('\n')}\n`,

  /** A line whose sentence goes on ends with a blank, unless a hyphen of the text itself ends it. */
  marked: (page) => `${joinEntries(page, 1, markedLine).join('\n')}\n`,

  /** Every block is one line, with an empty line between blocks. */
  blocks: (page) => {
    const blocks = [];
    let last;
    for (const line of page.lines) {
      if (last && last.block === line.block && last.end !== 'forced') {
        blocks[blocks.length - 1] += (last.end === 'nothing' ? '' : (line.spaced ?? ' ')) + line.text;
      } else blocks.push(line.text);
      last = line;
    }
    return blocks.join('\n\n');
  },

  /** As on a typewriter: blanks and empty lines stand for the room on the page. */
  typed: (page) => {
    const lines = [];
    let bottom;
    for (const row of page.rows) {
      if (bottom !== undefined) lines.push(...Array(Math.max(0, Math.round(row.top - bottom))).fill(''));
      lines.push(...page.lines.filter((line) => line.row === row).map(typedLine));
      bottom = row.top + row.height;
    }
    return lines.join('\n');
  },
};

/** A paragraph's first line begins with this. */
const INDENT = '     ';
const MOST_COLUMNS = 60;

/** Room before and within a line in whole blanks; what is left over goes on to the next gap. */
function typedLine({ x, indent, size, stretch, text }) {
  const column = size * COLUMN;
  const start = indent ? INDENT : ' '.repeat(Math.round(x / column));
  let free = MOST_COLUMNS - start.length - text.length;
  let room = 0;
  const spaced = text.replaceAll(' ', () => {
    room += stretch / column;
    const more = Math.max(0, Math.min(Math.round(room), free));
    room -= more;
    free -= more;
    return ' '.repeat(1 + more);
  });
  return start + spaced;
}

const markedLine = ({ text, end }) => (end === 'blank' || end === 'forced' ? `${text} ` : text);

/** A line of the contents has three parts: heading, dots, page. They take one to three lines of text. */
function joinEntries({ lines }, entryLines, write = ({ text }) => text) {
  const written = [];
  for (const line of lines) {
    const joins = line.part > 1 && (entryLines === 1 || (entryLines === 2 && line.part === 3));
    if (joins) written[written.length - 1] += line.text;
    else written.push(write(line));
  }
  return written;
}

/** A line may be stored in another way than it is printed. */
const asStored = (page) => ({
  ...page,
  lines: page.lines.map((line) => ({ ...line, text: line.block.stored ?? line.text })),
});

export const pageTexts = (book) => book.pages.map((page) => WRITERS[book.textForm ?? 'lines'](asStored(page), book));
