import { expect, test } from 'vitest';
import { formatOperationValue, resultLines } from './format-value';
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
  [{ out: 7 }, ['7']],
  [{ out: [1, 2] }, ['1', '2']],
  [{ out: { yes: 5, no: null }, yes: 5, no: null }, ['Ja: 5']],
  [
    { out: false, left: 5, right: 3.5, difference: 1.5 },
    ['Ergebnis: Nein', 'Erster Wert: 5', 'Zweiter Wert: 3,5', 'Unterschied: 1,5'],
  ],
  [
    { out: 0.8, current: 40, target: 50, percent: 80 },
    ['Ergebnis: 0,8', 'Erreicht: 40', 'Zielwert: 50', 'Anteil: 80\u00a0%'],
  ],
  [{ out: 12, unit: 'kg' }, ['Ergebnis: 12', 'Einheit: kg']],
  [{ out: 12, unit: '' }, ['12']],
  [{ out: true, value: 5, passed: true }, ['Ergebnis: Ja', 'Wert: 5']],
  [{ out: 'bald', intervalMs: 172_800_000 }, ['Ergebnis: bald', 'Abstand: 2 Tage']],
])('the outputs %j are shown line by line', (outputs, lines) => expect(resultLines(outputs, 'de')).toEqual(lines));

test.each([
  [{ action: 'share', method: 'clipboard' }, 'In die Zwischenablage kopiert.'],
  [{ action: 'export', format: 'ruv-project', status: 'saved' }, 'Als Datei gespeichert.'],
  [{ action: 'constructor' }, undefined],
  ['share', undefined],
])('the outcome %j reads “%s”', (outcome, text) => expect(outcomeText(outcome)?.[0]).toBe(text));
