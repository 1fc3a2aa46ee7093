import { refuse } from '../../base/refuse';
import { type FilePart, joinRowCells, MAX_FILE_PARTS, type RowPart } from '../../model/files/file-part';
import { type NumberStyle, numberStylesOf, plainNumber, shownNumber } from './cell-numbers';
import { parseGuardedXml, type XmlElement, xmlAttributes, xmlElementsByName, xmlText } from './guarded-xml';
import { readArchive } from './read-archive';

const WORKBOOK = 'xl/workbook.xml';
const RELATIONSHIPS = 'xl/_rels/workbook.xml.rels';
const SHARED_STRINGS = 'xl/sharedStrings.xml';
const STYLES = 'xl/styles.xml';
const WORKSHEET = /^xl\/worksheets\/[\w.-]+\.xml$/;

const isWanted = (name: string) =>
  [WORKBOOK, RELATIONSHIPS, SHARED_STRINGS, STYLES].includes(name) || WORKSHEET.test(name);

/** What the cells of all sheets refer to. */
interface Book {
  strings: readonly string[];
  styles: readonly (NumberStyle | undefined)[];
  /** The year in which its days begin. */
  epoch: 1900 | 1904;
  decimalMark: string;
}

/** The sheets of an XLSX workbook, each followed by its rows. Fails with "parts-limit" or "parts-format". */
export function readXlsxParts(bytes: Uint8Array, decimalMark = '.'): FilePart[] {
  const entries = readArchive(bytes, isWanted);
  const xmlOf = (name: string, take?: (element: XmlElement) => boolean) =>
    parseGuardedXml(entries.get(name) ?? refuse('parts-format'), take);
  const worksheets = worksheetTargets(xmlOf(RELATIONSHIPS));
  const workbook = xmlOf(WORKBOOK);
  const { date1904 } = xmlElementsByName(workbook, 'workbookPr').map(xmlAttributes)[0] ?? {};
  const book: Book = {
    strings: entries.has(SHARED_STRINGS)
      ? xmlElementsByName(xmlOf(SHARED_STRINGS), 'si').map((item) => xmlText(item, 't'))
      : [],
    styles: entries.has(STYLES) ? numberStylesOf(xmlOf(STYLES)) : [],
    epoch: date1904 === '1' || date1904 === 'true' ? 1904 : 1900,
    decimalMark,
  };

  const parts: FilePart[] = [];
  xmlElementsByName(workbook, 'sheet').forEach((sheet, at) => {
    const { name, ...attributes } = xmlAttributes(sheet);
    const id = Object.keys(attributes).find((key) => /^(.*:)?id$/.test(key));
    const target = id && worksheets.get(attributes[id]!);
    // Chart sheets have no rows.
    if (target === undefined) return;
    const path = target.startsWith('/') ? target.slice(1) : `xl/${target.replace(/^\.\//, '')}`;
    const locator = `sheet:${path}`;
    parts.push({ kind: 'sheet', number: at + 1, name: name || String(at + 1), locator });
    let position = 0;
    xmlOf(path, (row) => {
      if (row.name !== 'row') return false;
      const part = readRow(row, position, locator, book);
      position += 1;
      if (part.body) parts.push(part);
      if (parts.length > MAX_FILE_PARTS) refuse('parts-limit');
      return true;
    });
  });
  return parts;
}

function worksheetTargets(relationships: XmlElement): Map<string, string> {
  const sheets = xmlElementsByName(relationships, 'Relationship')
    .map(xmlAttributes)
    .filter(({ TargetMode, Type }) => TargetMode !== 'External' && Type?.endsWith('/worksheet'));
  return new Map(sheets.map(({ Id = '', Target = '' }) => [Id, Target]));
}

function readRow(row: XmlElement, position: number, parent: string, book: Book): RowPart {
  const number = Number(xmlAttributes(row).r || position + 1);
  if (!Number.isSafeInteger(number) || number < 1) refuse('parts-format');
  const cells: string[] = [];
  for (const cell of xmlElementsByName(row, 'c')) {
    const { r: reference, t: type, s: style } = xmlAttributes(cell);
    const column = columnOf(reference) ?? cells.length;
    if (column > LAST_COLUMN) refuse('parts-format');
    cells[column] = cellText(cell, type, style, book);
  }
  return { kind: 'row', number, body: joinRowCells(cells), parent, locator: `${parent}/row:${number}` };
}

/** Column XFD. */
const LAST_COLUMN = 16_383;

/** The column index of a cell reference: 2 for "C7". */
function columnOf(reference = ''): number | undefined {
  const letters = /^([A-Z]{1,3})[1-9]\d*$/.exec(reference)?.[1];
  if (!letters) return undefined;
  return Array.from(letters).reduce((column, letter) => column * 26 + letter.charCodeAt(0) - 64, 0) - 1;
}

function cellText(
  cell: XmlElement,
  type: string | undefined,
  style: string | undefined,
  { strings, styles, epoch, decimalMark }: Book,
): string {
  if (type === 'inlineStr') return xmlText(cell, 't');
  const value = xmlElementsByName(cell, 'v')[0]?.text ?? '';
  if (type === 's') return (value && strings[Number(value)]) || '';
  if (value && type !== undefined && type !== 'n') return value;
  // Days and hours have no point.
  if (value) return plainNumber(shownNumber(value, styles[Number(style)], epoch)).replace('.', decimalMark);
  return xmlElementsByName(cell, 'f')
    .map(({ text }) => `=${text}`)
    .join('');
}
