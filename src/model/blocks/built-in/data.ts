/*
 * Turns text from a file or a connection into values for the board. The blocks import and
 * data-source share one definition and differ in their symbol; recognize hands its text on
 * unchanged. A missing text or an uneven table ends in refuse with a short code instead of a
 * partial result.
 */
import { refuse } from '../../../base/refuse';
import { parseDelimitedText } from '../../files/parse-delimited';
import type { BlockOperation, PlainRecord, PlainValue } from '../../graph/operation';
import type { BlockBehaviour, BlockBehaviours, BlockContext } from '../block';
import { choiceField, fileField } from '../fields';

const DATA_SOURCE = {
  fields: [fileField('content', 'file'), choiceField('format', 'format', 'json', 'csv')],
  manual: true,
  run: (operation, context) => ({ out: readDataSourceBlock(operation, context), basis: 'reported' }),
} satisfies Partial<BlockBehaviour>;

export const DATA_BLOCKS = {
  import: { symbol: '↙', ...DATA_SOURCE },
  'data-source': { symbol: '▤', ...DATA_SOURCE },
  recognize: {
    symbol: '⌕',
    fields: [],
    run: (_, { inputs }) => {
      const value = inputs[0]?.value;
      return { out: typeof value === 'string' ? value : refuse('text-file-required'), basis: 'reported' };
    },
  },
} satisfies BlockBehaviours;

/** Reads the table or JSON of a data block, from its parameters or its input. */
export function readDataSourceBlock({ params }: BlockOperation, { inputs }: BlockContext): PlainValue {
  // The block's own content comes first; the first input counts only when that is empty.
  const text = sourceText(params.content || inputs[0]?.value);
  if (text.trim() === '') refuse('file-required');
  return params.format === 'csv' ? readTable(text) : JSON.parse(text);
}

function sourceText(source: PlainValue | undefined): string {
  if (!source) return '';
  // String() would turn a record into "[object Object]", which could then be read as a table.
  if (typeof source === 'object') return refuse('json');
  return String(source);
}

/** One record per row, with the cells of the first row as member names. */
function readTable(text: string): PlainRecord[] {
  // A semicolon anywhere in the first line makes it the separator for the whole text: "a;b,c"
  // gives the columns "a" and "b,c".
  const firstLine = text.split('\n', 1)[0]!;
  const [header = [], ...rows] = parseDelimitedText(text, firstLine.includes(';') ? ';' : ',');
  // The names become members of a record, so a repeated one would overwrite the cell before it. A
  // row that is too short would leave members undefined, and the surplus of a long one would be
  // lost.
  const isSound =
    header.length > 0 &&
    header.every((name) => name.trim() !== '') &&
    new Set(header).size === header.length &&
    rows.every((row) => row.length === header.length);
  if (!isSound) refuse('csv');
  return rows.map((row) => Object.fromEntries(header.map((name, at) => [name, row[at]!])));
}
