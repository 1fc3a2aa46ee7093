import { refuse } from '../../base/refuse';

/** A part of a stored file. Its locator is stable, so that statements can refer to it. Numbers start at 1. */
export type FilePart = SheetPart | RowPart | SectionPart;

export interface SheetPart {
  kind: 'sheet';
  number: number;
  name: string;
  locator: string;
}

export interface RowPart {
  kind: 'row';
  number: number;
  /** The cells, separated by tabs. */
  body: string;
  locator: string;
  /** The locator of its sheet; missing for CSV files. */
  parent?: string;
}

interface SectionPart {
  kind: 'section';
  number: number;
  body: string;
  locator: string;
}

/** Total number of sheets, rows and sections in a file. */
export const MAX_FILE_PARTS = 12_000;
export const LONGEST_PART = 10_000;

/**
 * Joins the cells of a row, or returns an empty text if none is visible. Cells may be missing; tabs in them are
 * replaced, since they separate cells.
 */
export function joinRowCells(cells: readonly (string | undefined)[]): string {
  // Without the separators: rows may have thousands of empty cells. All may show the same long text, so it isn't copied yet.
  if (cells.reduce((length, cell = '') => length + cell.length, 0) > LONGEST_PART) refuse('parts-limit');
  const body = Array.from(cells, (cell = '') => cell.replaceAll('\t', ' ')).join('\t');
  return body.trim() && body;
}
