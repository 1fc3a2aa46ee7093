import { refuse } from '../../base/refuse';
import { type FilePart, joinRowCells, LONGEST_PART, MAX_FILE_PARTS } from './file-part';
import { parseCsv } from './parse-csv';

const LONGEST_TEXT = 2 ** 21;

/** The rows of a CSV file, or the sections of other texts. Fails with "parts-limit" or "parts-format". */
export function readTextParts(text: string, kind: string): FilePart[] {
  if (text.length > LONGEST_TEXT) refuse('parts-limit');
  return kind === 'csv' ? readRows(text) : readSections(text);
}

function readRows(text: string): FilePart[] {
  return parseCsv(text, { maxRows: MAX_FILE_PARTS, strict: true, keepEmptyRows: true }).flatMap((cells, at) => {
    const body = joinRowCells(cells);
    const number = at + 1;
    return body ? { kind: 'row', number, body, locator: `row:${number}` } : [];
  });
}

/** Sections are separated by blank lines, and begin with each heading. */
const BREAK = /\n\s*\n|\n(?=#{1,6}\s)/;

function readSections(text: string): FilePart[] {
  const pieces = text
    .replace(/\r\n?/g, '\n')
    .split(BREAK)
    .map((piece) => piece.trim())
    .filter(Boolean);
  if (pieces.length > MAX_FILE_PARTS || pieces.some((piece) => piece.length > LONGEST_PART)) refuse('parts-limit');
  return pieces.map((body, at) => ({ kind: 'section', number: at + 1, body, locator: `section:${at + 1}` }));
}

/** Tables and texts from other programs are often encoded as Windows-1252 and its relatives, or as UTF-16. */
export function decodeText(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    const [first, second] = bytes;
    const isLittle = first === 0xff && second === 0xfe;
    const isBig = first === 0xfe && second === 0xff;
    return new TextDecoder(isLittle ? 'utf-16le' : isBig ? 'utf-16be' : windowsEncoding(bytes)).decode(bytes);
  }
}

/** The text of a file that a person has picked. */
export const readTextFile = async (file: Blob): Promise<string> => decodeText(new Uint8Array(await file.arrayBuffer()));

/** In the western encoding, Turkish has Icelandic letters, and Arabic looks like "ÇáÓáÇã": its words have no plain letter. */
function windowsEncoding(bytes: Uint8Array): string {
  const text = new TextDecoder('windows-1252').decode(bytes);
  const countOf = (pattern: RegExp) => text.match(pattern)?.length ?? 0;
  if (countOf(/(?<![a-zÀ-ÿ])[À-ÿ]{3,}(?![a-z])/gi) > countOf(/[a-z][À-ÿ]|[À-ÿ][a-z]/gi)) return 'windows-1256';
  return /[ÐÝÞðýþ]/.test(text) ? 'windows-1254' : 'windows-1252';
}
