import { refuse } from '../../base/refuse';

/** A piece of a stored file. Its locator stays the same, so that statements can name it. Numbers count from 1. */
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
  /** The cells, with a TAB between them. */
  body: string;
  locator: string;
  /** The locator of its sheet; a CSV file has none. */
  parent?: string;
}

export interface SectionPart {
  kind: 'section';
  number: number;
  body: string;
  locator: string;
}

/** Sheets, rows and sections of one file together. */
export const MAX_FILE_PARTS = 12_000;
export const LONGEST_PART = 10_000;

/** The body of a row, or empty when nothing can be seen in it. Cells may be missing; a TAB in one would make it two. */
export function joinRowCells(cells: readonly (string | undefined)[]): string {
  const body = Array.from(cells, (cell = '') => cell.replaceAll('\t', ' ')).join('\t');
  if (body.length > LONGEST_PART) refuse('parts-limit');
  return body.trim() && body;
}
