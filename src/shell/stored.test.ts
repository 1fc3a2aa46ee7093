import { afterEach, expect, test, vi } from 'vitest';
import { readStoredJson, readStoredText, writeStoredJson, writeStoredText } from './stored';

afterEach(() => vi.unstubAllGlobals());

test('a missing, null or invalid entry returns the fallback', () => {
  const entries: Record<string, string> = { list: '[1]', nothing: 'null', broken: '{broken', zero: '0' };
  vi.stubGlobal('localStorage', { getItem: (key: string) => entries[key] ?? null });
  expect(
    ['list', 'zero', 'nothing', 'broken', 'missing'].map((key) => readStoredJson<unknown>(key, 'fallback')),
  ).toEqual([[1], 0, 'fallback', 'fallback', 'fallback']);
  expect(readStoredText('missing')).toBeUndefined();
});

test('a blocked store causes no errors', () => {
  const refuse = () => {
    throw new DOMException('', 'QuotaExceededError');
  };
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse });
  writeStoredText('a', 'b');
  writeStoredJson('a', {});
  expect(readStoredText('a')).toBeUndefined();
});
