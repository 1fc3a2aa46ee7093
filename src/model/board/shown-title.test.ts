import { expect, test } from 'vitest';
import '../blocks/titles';
import { shownTitle, titleForms, translatedTitle } from './shown-title';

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

test('a photo and a recording that were made in the app are called by their kind and their time', () => {
  const time = new Date(2026, 11, 26, 9, 34, 5, 120);
  const photo = `Plexa-${time.toISOString().replace(/[:.]/g, '-')}.png`;
  expect(shownTitle(photo, 'de')).toBe('Foto 26.12.2026, 09:34');
  expect(shownTitle(`Plexa-${time.getTime()}.webm`, 'es')).toBe('Grabación 26 dic 2026, 9:34');
  expect(titleForms(photo)).toContain('Photo 26 Dec 2026, 09:34');
  expect(shownTitle('Plexa-2026-99-26T08-34-05-120Z.png', 'de')).toBe('Plexa-2026-99-26T08-34-05-120Z');
});
