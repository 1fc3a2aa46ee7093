/*
 * Lists file names and declared types with the type that `uploadMimeType` keeps; an empty result
 * is a refusal.
 */
import { expect, test } from 'vitest';
import { uploadMimeType } from './uploads';

test.each([
  ['report.PDF', '', 'application/pdf'],
  ['README', 'text/plain', 'text/plain'],
  ['README', '', ''],
  ['bild.png', 'IMAGE/PNG', 'image/png'],
  ['film.mov', 'video/quicktime', ''],
  ['seite.html', 'text/plain', ''],
  ['notiz.txt', 'text/html', ''],
  ['bild.png', 'image/svg+xml', ''],
  ['liste.csv', 'text/javascript', ''],
  ['termine.ics', 'text/calendar', 'text/plain'],
  ['termine.ics', '', 'text/plain'],
  ['liste.csv', 'application/vnd.ms-excel', 'text/csv'],
  ['liste.csv', 'text/comma-separated-values', 'text/csv'],
  ['tabelle.xls', 'application/vnd.ms-excel', 'application/vnd.ms-excel'],
  ['aufnahme.m4a', 'audio/x-m4a', 'audio/mp4'],
  ['PTT-20261231.opus', 'audio/opus', 'audio/ogg'],
  ['datei.constructor', '', ''],
])('%s, declared as "%s", is kept as "%s"', (name, type, kept) => {
  // A name without a dot is its own extension, so "README" depends on its declared type.
  // "constructor" must not find an inherited property in the table of extensions.
  expect(uploadMimeType({ name, type })).toBe(kept);
});
