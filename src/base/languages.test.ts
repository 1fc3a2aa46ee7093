import { expect, test } from 'vitest';
import { normalizeLocale, textForLocale } from './languages';

test('only the exact codes of the six languages are accepted; others give German', () => {
  const cases = { ar: 'ar', AR: 'de', 'en-US': 'de', '': 'de', constructor: 'de' };
  for (const [value, locale] of Object.entries(cases)) expect(normalizeLocale(value)).toBe(locale);
  expect(normalizeLocale(undefined)).toBe('de');
  expect(textForLocale(['a', 'b', 'c', 'd', 'e', 'f'], 'tr')).toBe('e');
  expect(textForLocale(['a', 'b', 'c', 'd', 'e', 'f'], 'xx')).toBeUndefined();
});
