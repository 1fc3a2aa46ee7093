import { refuse } from '../../base/refuse';

const DELIMITERS = [',', ';', '\t'] as const;

interface CsvOptions {
  maxRows?: number;
  /** Refuses tables that exceed a limit or have an unclosed quote, instead of cutting them. */
  strict?: boolean;
  keepEmptyRows?: boolean;
}

/** The first line of tables for Excel may be nothing but their delimiter, as in "sep=;". */
const DELIMITER_LINE = /^"?sep=([,;\t])"?\n/i;

/** Parses the first rows of a table. The delimiter is the most frequent one in the first line. */
export function parseCsv(text: string, { maxRows = 4, strict, keepEmptyRows }: CsvOptions = {}): string[][] {
  const whole = text.replace(/^\ufeff/, '').replace(/\r\n?/g, '\n');
  const [line, stated] = DELIMITER_LINE.exec(whole) ?? [''];
  const source = whole.slice(line.length);
  const delimiter = stated ?? delimiterOf(source);
  const rows: string[][] = [];
  let row: string[] = [];
  let cell = '';
  let quoted = false;

  const endRow = () => {
    row.push(cell.trim());
    if (keepEmptyRows || row.some(Boolean)) rows.push(row);
    row = [];
    cell = '';
  };

  for (let at = 0; at < source.length; at += 1) {
    const character = source[at]!;
    if (character === '"') {
      if (quoted && source[at + 1] === '"') {
        cell += '"';
        at += 1;
      } else {
        quoted = !quoted;
      }
    } else if (quoted || (character !== delimiter && character !== '\n')) {
      cell += character;
    } else if (character === delimiter) {
      row.push(cell.trim());
      cell = '';
    } else {
      endRow();
      if (rows.length >= maxRows) {
        if (strict && /\S/.test(source.slice(at))) refuse('parts-limit');
        return rows;
      }
    }
  }
  if (quoted) return strict ? refuse('parts-format') : rows;
  if (source && !source.endsWith('\n')) endRow();
  return rows;
}

function delimiterOf(source: string): string {
  const counts = new Map<string, number>(DELIMITERS.map((delimiter) => [delimiter, 0]));
  let quoted = false;
  for (const character of source) {
    if (character === '"') quoted = !quoted;
    else if (quoted) continue;
    else if (character === '\n') break;
    else if (counts.has(character)) counts.set(character, counts.get(character)! + 1);
  }
  return DELIMITERS.reduce((best, next) => (counts.get(next)! > counts.get(best)! ? next : best));
}
