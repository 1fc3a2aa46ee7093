/**
 * Reads a manuscript: Markdown with a few commands in braces becomes a list of blocks.
 * A block is { type, text, file, line, … }; README.md shows every construct.
 */
export function parseManuscript(source, file) {
  const blocks = [];
  const lines = source.replace(/\r\n?/g, '\n').split('\n');
  for (let at = 0; at < lines.length; ) {
    const start = at;
    const first = lines[at++].trimEnd();
    if (!first.trim()) continue;
    const place = { file, line: start + 1 };
    const typed = /^```([a-z0-9]*)$/.exec(first);
    if (typed) {
      while (at < lines.length && lines[at].trimEnd() !== '```') at++;
      const rows = lines.slice(start + 1, at++).map((line) => line.trimEnd());
      blocks.push({ ...place, type: 'verse', rows, ...(typed[1] && { look: typed[1] }) });
      continue;
    }
    const isTable = first.startsWith('|');
    const single = readSingle(first, place);
    if (single) {
      blocks.push(single);
      continue;
    }
    const goesOn = (line) =>
      isTable ? line.startsWith('|') : !BLOCK.test(line) && !(ITEM.test(first) && ITEM.test(line));
    while (lines[at]?.trim() && goesOn(lines[at])) at++;
    const all = lines.slice(start, at);
    blocks.push(isTable ? readTable(all, place) : readText(all, place));
  }
  return blocks;
}

const BLOCK = /^(#{1,3} |\||> |---$|```[a-z0-9]*$|\{[a-z])/;
/** Within a paragraph a line may well begin with a date, such as "14. Oktober". */
const ITEM = /^(-|\d+\.) +(.*)$/;

/** Headings and commands take one line. */
function readSingle(line, place) {
  const heading = /^(#{1,3}) +(.*?)(?: +\{(unlisted)\})?$/.exec(line);
  if (heading) {
    return { ...place, type: `h${heading[1].length}`, text: heading[2], unlisted: Boolean(heading[3]) };
  }
  if (line === '---') return { ...place, type: 'command', command: 'page', argument: '' };
  const command = /^\{([a-z]+)(?: ([^}]*))?\}$/.exec(line);
  if (command) return { ...place, type: 'command', command: command[1], argument: command[2] ?? '' };
}

function readText(lines, place) {
  const text = lines.map((line) => line.trim()).join(' ');
  const item = ITEM.exec(text);
  if (item) return { ...place, type: 'item', marker: item[1] === '-' ? '•' : item[1], text: item[2] };
  const quote = /^> +(.*)$/.exec(text);
  if (quote) return { ...place, type: 'quote', text: quote[1] };
  const styled = /^\{([a-z]+)\} +(.*)$/.exec(text);
  if (styled) return { ...place, type: styled[1], text: styled[2] };
  return { ...place, type: 'text', text: text.replace(/^(\d+)\\\./, '$1.') };
}

/** The line below the head tells each column's share of the width by its number of dashes. */
function readTable(lines, place) {
  const [head, shares, ...rows] = lines.map((line) =>
    line
      .trim()
      .replace(/^\||\|$/g, '')
      .split('|')
      .map((cell) => cell.trim()),
  );
  return {
    ...place,
    type: 'table',
    shares: (shares ?? []).map((dashes) => dashes.length),
    rows: [head, ...rows].map((cells, row) => ({ cells, line: place.line + (row ? row + 1 : 0) })),
  };
}

/** What a reader sees of a text with marks. */
export const plainText = (source) => source.replaceAll(' \\ ', ' ').replaceAll('*', '');
