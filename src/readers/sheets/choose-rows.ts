import { clamp } from '../../base/clamp';
import { westernDigits } from '../../base/text';
import type { FilePart, RowPart, SheetPart } from '../../model/files/file-part';

const ROW = /(?:row|zeile|ligne|fila|satır|صف)[:.\s]+(\d+)/i;

/** The sheet with the locator, else the one with the longest name in the locator, else the first one. */
export function sheetOf(parts: readonly FilePart[], locator: string): SheetPart | undefined {
  const sheets = parts.filter((part) => part.kind === 'sheet');
  const words = locator.toLowerCase();
  const named = sheets.filter(({ name }) => words.includes(name.toLowerCase()));
  return (
    sheets.find((sheet) => locator === sheet.locator || locator.startsWith(`${sheet.locator}/`)) ??
    named.sort((one, other) => other.name.length - one.name.length)[0] ??
    sheets[0]
  );
}

/** The rows of a sheet, or all rows of a file without sheets. */
export const rowsOf = (parts: readonly FilePart[], sheet: SheetPart | undefined): RowPart[] =>
  parts.filter((part) => part.kind === 'row' && part.parent === sheet?.locator) as RowPart[];

/** The row of a locator such as "row:12" or "Zeile 12". */
export function rowAt(rows: readonly RowPart[], locator: string): RowPart | undefined {
  const number = Number(ROW.exec(westernDigits(locator))?.[1]);
  return rows.find((row) => row.number === number);
}

/** Empty cells at the end don't count. */
export const cellsOf = ({ body }: RowPart): readonly string[] => body.replace(/\t+$/, '').split('\t');

/** The columns in which any of the rows has something: some programs write thousands of empty ones. */
export function filledColumns(rows: readonly RowPart[]): readonly number[] {
  const filled = new Set<number>();
  for (const row of rows) {
    for (const [column, cell] of cellsOf(row).entries()) if (cell) filled.add(column);
  }
  return [...filled].sort((one, other) => one - other);
}

const MOST_ROWS = 100;
const MOST_CELLS = 20_000;

/** How many rows are added to a table at once: fewer if they are very wide, or the page would stand still. */
export const rowsAtOnce = (rows: readonly RowPart[]): number =>
  clamp(Math.floor(MOST_CELLS / filledColumns(rows.slice(0, MOST_ROWS)).length), 1, MOST_ROWS);
