/*
 * Pins down how the two readers of evidence differ: the lenient one replaces faulty fields one by
 * one, while the strict one throws at the first fault it meets.
 */
import { expect, test } from 'vitest';
import { type Evidence, normalizeEvidence, validateEvidence } from './evidence';

const fallback: Evidence = { source: 'Import', location: 'Element 1', confidence: null, status: 'unresolved' };

test('stored evidence is repaired if possible', () => {
  const stored = { source: 7, location: 'S. 3', confidence: 1.5, status: 'sure', note: 'kept' };
  // Confidence 1.5 lies outside 0 to 1 and becomes null, and 'sure' becomes 'unresolved'. Both are
  // fixed defaults that merely agree with this fallback.
  expect(normalizeEvidence(stored, fallback)).toEqual({ ...fallback, location: 'S. 3', note: 'kept' });
  expect(normalizeEvidence('Brockhaus', fallback)).toBe(fallback);
  expect(() => normalizeEvidence({ source: 'a'.repeat(501) }, fallback)).toThrow('Zeichenbegrenzung');
});

test('strict validation repairs nothing', () => {
  const sound: Evidence = { source: '', location: '', confidence: 0, status: 'confirmed' };
  expect(validateEvidence({ ...sound, note: 'dropped' })).toEqual(sound);
  for (const fault of [{ confidence: 1.5 }, { source: 7 }, { status: 'sure' }, { confidence: undefined }]) {
    expect(() => validateEvidence({ ...sound, ...fault })).toThrow('invalid');
  }
});
