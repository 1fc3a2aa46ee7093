/*
 * Checks that keys and titles are paired by position and that lists of unequal length are refused.
 */
import { expect, test } from 'vitest';
import { defineTagGroup } from './tag-groups';

test('each key of a group gets six titles, and a list that is too short is reported', () => {
  const [, second] = defineTagGroup('haus', 'Räume', 'a|b', 'Küche|Bad', 'Kitchen|Bath', 'C|B', 'م|ح', 'M|B', 'C|B');
  expect(second).toEqual({ id: 'haus-b', parent: 'haus', group: 'Räume', title: ['Bad', 'Bath', 'B', 'ح', 'B', 'B'] });
  // Two keys meet only one German title here.
  expect(() => defineTagGroup('haus', 'Räume', 'a|b', 'Küche', 'K|B', 'C|B', 'م|ح', 'M|B', 'C|B')).toThrow(
    'Invalid tag translations: haus',
  );
});
