/*
 * Checks that a stored layout is read without failing, with unusable parts replaced by the usual
 * look or left out.
 */
import { expect, test } from 'vitest';
import { normalizePageLayout } from './page-layout';

const USUAL = { order: [], hidden: [], colors: {}, tileScale: 0.72, coverSize: 'normal' };
/**
 * More than the limit of 1024, so the last row expects the first 1024 ids in their old order.
 */
const ids = Array.from({ length: 1100 }, (_, i) => `p${i}`);

test.each<[unknown, object]>([
  [undefined, USUAL],
  [[], USUAL],
  [
    { tileScale: 2, coverSize: 'large', more: 1 },
    { ...USUAL, tileScale: 0.9, coverSize: 'large' },
  ],
  [{ tileScale: '0.6', coverSize: 'huge' }, USUAL],
  [{ colors: { a: '#ABCDEF', b: 'red', '': '#000000' } }, { ...USUAL, colors: { a: '#abcdef' } }],
  [{ order: ['x', 'x', 'y', 5, '', 'constructor'] }, { ...USUAL, order: ['x', 'y'] }],
  [{ hidden: ids }, { ...USUAL, hidden: ids.slice(0, 1024) }],
])('reads a stored layout (%#)', (stored, expected) => {
  expect(normalizePageLayout(stored)).toEqual(expected);
});
