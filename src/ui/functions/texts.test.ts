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
  [1 / 3, new Intl.NumberFormat(undefined, { minimumFractionDigits: 6 }).format(0.333333)],
  [[1, 2], '[1,2]'],
  [null, 'null'],
])('the result %j is shown as %s', (value, text) => expect(formatOperationValue(value)).toBe(text));

test.each([
  [{ action: 'share', method: 'clipboard' }, 'In die Zwischenablage kopiert.'],
  [{ action: 'export', format: 'ruv-project', status: 'saved' }, 'Als Datei gespeichert.'],
  [{ action: 'constructor' }, undefined],
  ['share', undefined],
])('the outcome %j reads “%s”', (outcome, text) => expect(outcomeText(outcome)?.[0]).toBe(text));
