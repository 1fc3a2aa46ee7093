/*
 * Checks which source orders are accepted and which code the others get. Rows start from a valid
 * event or fact and override a few fields; an expected object is the record as it should be
 * returned.
 */
import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { validateSourceOrder } from './source-order';

/**
 * Valid with an empty level and effect only because its direction is open.
 */
const event = { kind: 'event', end: '', participant: 'A', context: '', level: '', direction: 'open', effect: '' };
const fact = { kind: 'fact', issuer: 'Archiv', locator: 'S. 12', sourceDate: '', medium: 'document' };

// Many rows contain a second fault to show which field is checked first, such as the direction
// before the end date. A wrong date and a missing one have different codes.
test.each<[string, unknown, unknown]>([
  ['no record', [], 'source-order'],
  ['an unknown level', { kind: 'place' }, 'source-kind'],
  ['a topic is only that', { kind: 'topic', end: 1 }, { kind: 'topic' }],
  ['an open event says neither level nor effect', event, event],
  ['any other direction needs a level', { ...event, direction: 'mixed' }, 'source-level'],
  ['the direction is looked at first', { ...event, direction: 'up', end: '2026-02-30' }, 'source-direction'],
  ['a day that doesn’t exist', { ...event, end: '2026-02-30', participant: '' }, 'source-end'],
  ['a fact without a date field', { ...fact, sourceDate: undefined, medium: 'rumour' }, 'source-sourceDate'],
  ['a fact with a wrong date', { ...fact, sourceDate: 'gestern' }, 'source-evidence'],
  ['an unknown medium', { ...fact, medium: 'rumour', review: 1 }, 'source-evidence'],
  ['an unknown review', { ...fact, review: 'ok', issuer: '' }, 'source-review'],
  ['a carriage return', { ...fact, issuer: 'A\r' }, 'source-issuer'],
  ['texts are trimmed', { ...fact, issuer: ' Archiv ', colour: 1 }, fact],
])('source order: %s', (_, value, result) => {
  expect(outcome(() => validateSourceOrder(value))).toStrictEqual(result);
});
