import { expect, test } from 'vitest';
import { isAllowedMediaDataUrl, uploadMimeType } from './uploads';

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
  ['datei.constructor', '', ''],
])('%s, declared as "%s", is kept as "%s"', (name, type, kept) => {
  expect(uploadMimeType({ name, type })).toBe(kept);
});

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
