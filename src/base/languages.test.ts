import { expect, test } from 'vitest';
import { normalizeLocale, textForLocale } from './languages';

test('only the exact codes of the six languages are accepted; others give German', () => {
  const cases = { ar: 'ar', AR: 'de', 'en-US': 'de', '': 'de', constructor: 'de' };
  for (const [value, locale] of Object.entries(cases)) expect(normalizeLocale(value)).toBe(locale);
  expect(normalizeLocale(undefined)).toBe('de');
  expect(textForLocale(['a', 'b', 'c', 'd', 'e', 'f'], 'tr')).toBe('e');
  expect(textForLocale(['a', 'b', 'c', 'd', 'e', 'f'], 'xx')).toBeUndefined();
});

test('French marks stay on the line of their word', () => {
  const text = 'Ouvre « Projet » : qui a fait quoi ?';
  expect(textForLocale([text, text, text, text, text, text], 'fr')).toBe(
    'Ouvre «\u00a0Projet\u00a0»\u00a0: qui a fait quoi\u00a0?',
  );
  expect(textForLocale([text, text, text, text, text, text], 'en')).toBe(text);
});
