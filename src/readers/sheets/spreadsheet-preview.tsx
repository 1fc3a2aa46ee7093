import { useEffect, useRef, useState } from 'react';
import { isIsoDate } from '../../base/dates';
import { dateLanguage, type Locale } from '../../base/languages';
import type { BoardAsset } from '../../model/board/types';
import { decodeAssetBytes } from '../../model/files/board-asset';
import type { FilePart, RowPart, SheetPart } from '../../model/files/file-part';
import { isTableFile } from '../../model/files/file-type';
import { decodeText, readTextParts } from '../../model/files/read-text-parts';
import { useLocale } from '../../shell/language/locale';
import { Loading } from '../../ui/pieces/loading';
import type { SpreadsheetPreviewProps } from '../reader-props';
import { plainNumber } from './cell-numbers';
import { cellsOf, filledColumns, rowAt, rowsAtOnce, rowsOf, sheetOf } from './choose-rows';
import { readXlsxParts } from './read-xlsx-parts';
import { SHEET_TEXTS } from './sheet-texts';
import './sheets.css';

/** The rows of a spreadsheet or CSV file; nothing for other files. */
export function SpreadsheetPreview({ asset, locator = '' }: SpreadsheetPreviewProps) {
  if (!isTableFile(asset.mime)) return null;
  return (
    <section className="k-sheet-preview" aria-label={asset.name}>
      <Table key={asset.id + locator} asset={asset} locator={locator} />
    </section>
  );
}

function readParts(asset: BoardAsset, locale: Locale): FilePart[] {
  const bytes = decodeAssetBytes(asset);
  if (asset.mime === 'text/csv') return readTextParts(decodeText(bytes), 'csv');
  const half = new Intl.NumberFormat(locale, { numberingSystem: 'latn' }).formatToParts(0.5);
  return readXlsxParts(bytes, half.find(({ type }) => type === 'decimal')?.value);
}

function Table({ asset, locator }: Required<SpreadsheetPreviewProps>) {
  const { p, locale } = useLocale();
  const [parts, setParts] = useState<readonly FilePart[] | 'failed'>();
  useEffect(() => {
    // Reading a large file blocks the page, so the panel is painted first.
    const timer = setTimeout(() => {
      try {
        setParts(readParts(asset, locale));
      } catch {
        setParts('failed');
      }
    });
    return () => {
      clearTimeout(timer);
      setParts(undefined);
    };
  }, [asset, locale]);
  if (!parts) return <Loading />;
  if (parts === 'failed') return <p role="status">{p(SHEET_TEXTS.failed)}</p>;
  return <Rows name={asset.name} parts={parts} locator={locator} />;
}

interface View {
  sheet: SheetPart | undefined;
  target?: RowPart;
  /** The number of rows. */
  shown: number;
}

function openAt(parts: readonly FilePart[], locator: string): View {
  const sheet = sheetOf(parts, locator);
  const rows = rowsOf(parts, sheet);
  const target = rowAt(rows, locator);
  return { sheet, target, shown: Math.max(rowsAtOnce(rows), target ? rows.indexOf(target) + 1 : 0) };
}

function Rows({ name, parts, locator }: { name: string; parts: readonly FilePart[]; locator: string }) {
  const { p, locale } = useLocale();
  const [{ sheet, target, shown }, setView] = useState(() => openAt(parts, locator));
  const sheets = parts.filter((part) => part.kind === 'sheet');
  const rows = rowsOf(parts, sheet);
  const shownRows = rows.slice(0, shown);
  const columns = filledColumns(shownRows);
  // Other files have days as somebody has written them.
  const days = sheet && new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'medium', timeZone: 'UTC' });
  const targetRow = useRef<HTMLTableRowElement>(null);
  useEffect(() => void targetRow.current?.scrollIntoView({ block: 'nearest' }), []);

  return (
    <>
      {sheet && (
        <label className="k-field">
          <span>{p(SHEET_TEXTS.sheet)}</span>
          <select value={sheet.locator} onChange={({ target }) => setView(openAt(parts, target.value))}>
            {sheets.map((one) => (
              <option key={one.locator} value={one.locator}>
                {one.name}
              </option>
            ))}
          </select>
        </label>
      )}
      {rows.length > 0 && (
        // biome-ignore lint/a11y/noNoninteractiveTabindex: keys scroll it too
        <div className="rows" dir="ltr" tabIndex={0}>
          <table aria-label={name}>
            <tbody>
              {shownRows.map((row) => (
                <tr
                  key={row.locator}
                  ref={row === target ? targetRow : undefined}
                  aria-current={row === target || undefined}
                >
                  <th scope="row">{row.number}</th>
                  <Cells {...{ row, columns, days }} />
                </tr>
              ))}
            </tbody>
          </table>
        </div>
      )}
      {rows.length > shown && (
        <button
          type="button"
          className="k-button quiet"
          onClick={() => setView({ sheet, target, shown: shown + rowsAtOnce(rows) })}
        >
          {p(SHEET_TEXTS.more)}
        </button>
      )}
    </>
  );
}

interface CellsProps {
  row: RowPart;
  columns: readonly number[];
  /** The form of days. */
  days: Intl.DateTimeFormat | undefined;
}

function Cells({ row, columns, days }: CellsProps) {
  const cells = cellsOf(row);
  return columns
    .filter((column) => column < cells.length)
    .map((column) => (
      <td key={column} dir="auto">
        {cellText(cells[column]!, days)}
      </td>
    ));
}

function cellText(cell: string, days: Intl.DateTimeFormat | undefined): string {
  const day = cell.slice(0, 10);
  return days && isIsoDate(day) ? days.format(new Date(day)) + cell.slice(10) : plainNumber(cell);
}
