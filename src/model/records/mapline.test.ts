/*
 * Checks which maplines are accepted, with which code the others are refused, and how references
 * inside a formula's inputs follow their elements. Inputs are JSON text within an ordinary field,
 * so the second test compares whole texts.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { remapMaplineInputs, validateMaplineData } from './mapline';

describe('a mapline', () => {
  // Each row has a name, the raw value, and either a refusal code or the mapline returned. A bad
  // role is reported before bad fields.
  test.each<[string, unknown, unknown]>([
    ['a list', [], 'mapline-data'],
    ['an inherited name as role, before bad fields', { role: 'toString', fields: 1 }, 'mapline-role'],
    ['fields in a list', { fields: [] }, 'mapline-fields'],
    ['an unknown field', { fields: { constructor: 'a' } }, 'mapline-field'],
    ['half a season', { fields: { season: 1.5 } }, 'mapline-number'],
    ['a duration in words', { fields: { duration: 'lang' } }, 'mapline-number'],
    ['a text with a control character', { fields: { author: 'a\u0000' } }, 'mapline-text'],
    ['31 April', { fields: { endDate: '2026-04-31' } }, 'mapline-date'],
    ['24:00', { fields: { endTime: '24:00' } }, 'mapline-time'],
    ['an unknown stage', { fields: { stage: 'lost' } }, 'mapline-option'],
    ['an unknown zone', { fields: { timeZone: 'Europe/Atlantis' } }, 'mapline-timezone'],
    [
      'a period that runs backwards',
      { fields: { periodStart: '2026-02-01', periodEnd: '2026-01-31' } },
      'mapline-period',
    ],
    [
      'texts are trimmed, other members dropped',
      { role: 'event', title: 'x', fields: { endTime: ' 23:59 ', duration: 1.5, stage: 'care' } },
      { role: 'event', fields: { endTime: '23:59', duration: 1.5, stage: 'care' } },
    ],
  ])('%s', (_, value, result) => {
    // The strict comparison also fails if the dropped `title` remains as an undefined member.
    expect(outcome(() => validateMaplineData(value))).toStrictEqual(result);
  });

  test('updates the inputs of a formula when their elements move', () => {
    const withInputs = (inputs: string) => validateMaplineData({ role: 'formula', fields: { inputs } });
    const bound = withInputs('{"a":2,"b":{"boardId":"x","nodeId":"n"}}');
    const move = { boardId: 'y', nodeId: 'n' };
    expect(remapMaplineInputs(bound, () => move).fields?.inputs).toBe('{"a":2,"b":{"boardId":"y","nodeId":"n"}}');
    // A reference whose element is gone takes its input with it; the plain number stays.
    expect(remapMaplineInputs(bound, () => null).fields?.inputs).toBe('{"a":2}');
    // Nothing to move: a plain number, a text that isn't JSON, the reserved name `pi`, and a list
    // instead of a table. Each must return the same object.
    for (const untouched of ['{"a":1}', 'a = 1', '{"pi":{"boardId":"x","nodeId":"n"}}', '[]']) {
      const mapline = withInputs(untouched);
      expect(remapMaplineInputs(mapline, () => move)).toBe(mapline);
    }
  });
});
