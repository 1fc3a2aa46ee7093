import { expect, test } from 'vitest';
import '../blocks/titles';
import { translatedTitle } from './shown-title';

test.each([
  ['خريطتي', 'de', 'Meine Karte'],
  ['Meine Karte', 'tr', 'Haritam'],
  ['Ohne Titel', 'en', 'Untitled'],
  ['ملاحظة', 'de', 'Notiz'],
  ['Aufgabe', 'ar', 'مهمة'],
  ['Messen 2', 'ar', 'قياس 2'],
  ['Sammlung', 'ar', 'مجموعة'],
  ['Sammlung', 'tr', 'Koleksiyon'],
  // A German may have written about money or a grade.
  ['Note', 'de', 'Note'],
  ['Garten', 'ar', 'Garten'],
] as const)('"%s", which the app may have named, is shown in "%s" as "%s"', (title, locale, shown) => {
  expect(translatedTitle(title, locale)).toBe(shown);
});
