/*
 * Pins which embedded files are accepted, in which order a file is checked, and that a file
 * already checked is counted again without being scanned again. The callback for the size does
 * nothing, throws or adds up, depending on what a test observes.
 */
import { expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { processorTime } from '../../../testing/processor-time';
import { isAllowedMediaDataUrl, validateBoardAsset } from './validate-asset';

const asset = { id: 'a', name: 'Blatt', mime: 'image/png', src: 'data:image/png;base64,iVBO', more: 1 };
const full = () => {
  throw new Error('limit');
};

// The accepted file keeps its unknown field `more`. The other rows break one rule each.
test.each<[object, string | object]>([
  [{}, asset],
  [{ id: 'b' }, 'invalid'],
  [{ name: undefined }, 'invalid'],
  [{ mime: 'image/gif' }, 'invalid'],
  [{ src: 'data:text/html;base64,iVBO' }, 'invalid'],
])('a file with %j is read or refused', (fields, expected) => {
  expect(outcome(() => validateBoardAsset('a', { ...asset, ...fields }, () => {}))).toEqual(expected);
});

// `full` throws as soon as it is called, so the error shows how far the check got: a wrong type is
// found after the count, empty data before it.
test('the size limit is checked after a file’s data, but before its last details', () => {
  expect(() => validateBoardAsset('a', { ...asset, mime: 'image/gif' }, full)).toThrow('limit');
  expect(() => validateBoardAsset('a', { ...asset, src: '' }, full)).toThrow('invalid');
});

test('a large file is checked once, but counted every time', () => {
  // The data has 28 million characters, so scanning it 1000 times would take far longer than the
  // limit below.
  const src = `data:application/zip;base64,${'QUJD'.repeat(7_000_000)}`;
  const checked = validateBoardAsset('a', { ...asset, mime: 'application/zip', src }, () => {});
  let counted = 0;
  const start = processorTime();
  for (let i = 0; i < 1000; i += 1) {
    const again = validateBoardAsset('a', checked, (characters) => {
      counted += characters;
    });
    if (again !== checked) throw new Error('copied');
  }
  expect(processorTime() - start).toBeLessThan(5000);
  expect(counted).toBe(1000 * src.length);
});

// Line breaks inside the data are accepted, but not a space before the URL.
test.each([
  ['data:image/png;base64,iVBORw0K\r\nGgo=', true],
  ['data:image/png;base64,', false],
  ['data:IMAGE/PNG;base64,iVBO', false],
  ['data:image/png;charset=x;base64,iVBO', false],
  ['data:image/svg+xml;base64,PHN2', false],
  ['data:image/png;base64,iV"onerror', false],
  [' data:image/png;base64,iVBO', false],
])('%j may be embedded: %s', (text, allowed) => {
  expect(isAllowedMediaDataUrl(text)).toBe(allowed);
});
