import { describe, expect, test } from 'vitest';
import {
  checkWorkPass,
  isAllowedImageSize,
  newWorkPass,
  newWorkPassStep,
  parseWorkPass,
  serializeWorkPass,
  WORK_PASS_MAX_BYTES,
} from './work-pass';

const work = { ...newWorkPass(), title: 'Boot', artist: 'Ada' };
const step = { ...newWorkPassStep(), title: 'Skizze', body: 'Kohle' };
const original = { name: '', mime: 'image/png', size: WORK_PASS_MAX_BYTES, sha256: '0'.repeat(64) };

describe('work pass', () => {
  test.each<[string, object]>([
    ['a version written as text', { version: '1' }],
    ['a short id', { id: 'a'.repeat(7) }],
    ['a missing text', { rights: undefined }],
    ['a 29 February without a leap year', { createdOn: '2023-02-29' }],
    ['a date with a time', { createdOn: '2024-02-29T00:00' }],
    ['an unreadable time stamp', { updatedAt: 'gestern' }],
    ['one step twice', { steps: [step, step] }],
    ['eleven steps', { steps: Array.from({ length: 11 }, newWorkPassStep) }],
    ['minutes written as text', { steps: [{ ...step, minutes: '5' }] }],
    ['an empty file', { original: { ...original, size: 0 } }],
    ['no file where one is named', { original: null }],
    [
      'a record too long for the body',
      {
        rights: '"'.repeat(600),
        steps: Array.from({ length: 10 }, () => ({ ...newWorkPassStep(), body: '"'.repeat(500) })),
      },
    ],
  ])('refuses %s', (_, parts) => {
    expect(parseWorkPass({ ...work, ...parts })).toBeUndefined();
  });

  test('is equal after parsing its text', () => {
    const full = { ...work, createdOn: '2024-02-29', steps: [{ ...step, minutes: 0 }], original };
    const mixed = JSON.stringify(Object.fromEntries(Object.entries({ ...full, colour: 1 }).reverse()));
    expect(serializeWorkPass(mixed)).toBe(serializeWorkPass(full));
    expect(Object.keys(parseWorkPass(mixed) ?? {}).slice(0, 3)).toEqual(['version', 'id', 'title']);
    expect(serializeWorkPass(mixed)).not.toContain('colour');
    expect(parseWorkPass(`${JSON.stringify(full)}${' '.repeat(9000)}`)).toBeUndefined();
  });

  test('reports missing fields', () => {
    const documented = { ...work, review: 'documented' };
    expect(checkWorkPass('{')).toBe('invalid');
    expect(checkWorkPass(newWorkPass())).toBe('title');
    expect(checkWorkPass({ ...work, artist: ' ' })).toBe('artist');
    expect(checkWorkPass({ ...documented, steps: [{ ...step, body: ' ' }] })).toBe('documented');
    expect(checkWorkPass({ ...documented, steps: [newWorkPassStep(), step] })).toBeUndefined();
    expect(() => serializeWorkPass(newWorkPass())).toThrow('dopus-invalid');
  });

  test.each([
    [5000, 5000, true],
    [5000, 5001, false],
    [12_001, 1, false],
    [0, 10, false],
    [10.5, 10, false],
  ])('a preview of %d by %d pixels', (width, height, allowed) => {
    expect(isAllowedImageSize(width, height)).toBe(allowed);
  });
});
