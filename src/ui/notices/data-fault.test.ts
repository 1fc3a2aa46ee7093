import { expect, test } from 'vitest';
import { dataFaultText } from './data-fault';

test.each([
  ['Film: Medien-Link fehlt.', 'Film: Medien-Link fehlt.', 'Film: falta el enlace del medio.'],
  ['Doppelte Element-ID: {id}', 'Doppelte Element-ID: {id}', /: \{id\}$/],
  [`${'x'.repeat(59)}😀: Medien-Link fehlt.`, `${'x'.repeat(59)}: Medien-Link fehlt.`, /x: falta/],
  ['Das Datum ist ungültig.', 'Das Datum ist ungültig.', 'La fecha no es válida.'],
])('the fault "%s" is shown in the person’s language', (message, german, spanish) => {
  expect(dataFaultText(new Error(message), 'de')).toBe(german);
  expect(dataFaultText(new Error(message), 'es')).toMatch(spanish);
});

test('a short code is no sentence', () => {
  expect(dataFaultText(new Error('limit'), 'de')).toBeUndefined();
  expect(dataFaultText('Das Datum ist ungültig.', 'de')).toBeUndefined();
});
