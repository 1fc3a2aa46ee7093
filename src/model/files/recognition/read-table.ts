import { cleanText } from '../../../base/text';
import { isPaperType } from '../file-category';
import { parseCsv } from '../parse-csv';
import { CURRENCY_CODES, parseAmount } from './amounts';
import { foldHeaderName } from './clean-text';
import type { Findings } from './findings';
import { parseDate } from './parse-date';

const MOST_COLUMNS = 40;

/** A table with a single row below its header may be an invoice or payment exported by another program. */
export function readTable(text: string): Findings {
  const [names = [], cells = [], ...more] = parseCsv(text);
  const isOneRow = more.length === 0 && cells.length === names.length && names.length <= MOST_COLUMNS;
  if (!isOneRow) return { contentType: 'table', found: [] };

  const columns = new Map(names.map((name, at) => [foldHeaderName(name), cells[at]!]));
  const cellOf = (...columnNames: string[]): string => columnNames.map((name) => columns.get(name)).find(Boolean) ?? '';

  const direction = ['income', 'expense'].find((word) => word === cellOf('direction').toLowerCase());
  const type = cellOf('type', 'contenttype').toLowerCase();
  if (!isPaperType(type) && !direction) return { contentType: 'table', found: [] };
  const contentType = isPaperType(type) ? type : 'transaction';

  const amount = parseAmount(cellOf('amount', 'betrag', 'price', 'preis'));
  const unit = CURRENCY_CODES.find((code) => code === cellOf('currency', 'wahrung').toUpperCase());
  const isMoney = amount !== undefined && unit !== undefined;
  return {
    contentType,
    found: [
      {
        property: contentType === 'product' ? 'price' : 'amount',
        value: isMoney ? amount : undefined,
        line: `CSV: ${names.join(' | ')}`,
        unit,
      },
      { property: 'currency', value: isMoney ? unit : undefined, line: 'CSV: currency' },
      { property: 'direction', value: direction, line: 'CSV: direction' },
      { property: 'dueAt', value: parseDate(cellOf('dueat', 'duedate', 'falligkeit')), line: 'CSV: dueat' },
      { property: 'issuedAt', value: parseDate(cellOf('issuedat', 'invoicedate')), line: 'CSV: issuedat' },
      { property: 'product', value: cleanText(cellOf('product', 'produkt'), 500), line: 'CSV: product' },
    ],
  };
}
