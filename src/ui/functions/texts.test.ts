import { expect, test } from 'vitest';
import { formatOperationValue } from './format-value';
import { blockErrorText, FUNCTION_TILE_TEXTS, outcomeText } from './texts';

test('an unknown error asks to check the inputs', () => {
  expect(blockErrorText('cycle-needs-feedback')[0]).toBe('Kreis braucht Rückkopplung');
  for (const code of ['media', 'constructor']) expect(blockErrorText(code)).toBe(FUNCTION_TILE_TEXTS.error);
});

test.each([
  [undefined, ''],
  ['Regen', 'Regen'],
  [1 / 3, '0,333333'],
  [[1, true], '1 · Ja'],
  [null, '–'],
  [{ yes: 107.95, no: null }, 'Ja: 107,95'],
  [[{ index: 1, id: 'a', label: 'Miete', value: 800 }], 'Miete: 800'],
  [[{ id: 'a', label: 'Miete', status: 'open', value: { label: 'Miete', text: '' } }], 'Miete'],
  [
    [
      { step: 0, value: 10 },
      { step: 1, value: 12.5 },
    ],
    'Schritt 1: 12,5',
  ],
])('the result %j is shown as %s', (value, text) => expect(formatOperationValue(value, 'de')).toBe(text));

test.each([
  [{ action: 'share', method: 'clipboard' }, 'In die Zwischenablage kopiert.'],
  [{ action: 'export', format: 'ruv-project', status: 'saved' }, 'Als Datei gespeichert.'],
  [{ action: 'constructor' }, undefined],
  ['share', undefined],
])('the outcome %j reads “%s”', (outcome, text) => expect(outcomeText(outcome)?.[0]).toBe(text));
