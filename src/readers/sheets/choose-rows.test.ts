import { expect, test } from 'vitest';
import type { RowPart } from '../../model/files/file-part';
import { filledColumns, rowsAtOnce } from './choose-rows';

const row = (...cells: string[]): RowPart => ({ kind: 'row', number: 1, body: cells.join('\t'), locator: 'row:1' });

test('columns without content are left out, and of very wide tables fewer rows are shown at once', () => {
  const far = Array.from({ length: 16_000 }, (_, column) => (column === 0 || column === 15_000 ? 'x' : ''));
  expect(filledColumns([row(...far), row('', 'b', '', '')])).toEqual([0, 1, 15_000]);
  expect(rowsAtOnce([row(...far)])).toBe(100);
  expect(rowsAtOnce([row(...Array<string>(5000).fill('1'))])).toBe(4);
  expect(rowsAtOnce([])).toBe(100);
});
