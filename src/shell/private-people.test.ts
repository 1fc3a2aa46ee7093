import { expect, test } from 'vitest';
import { sanitizePrivatePeople } from './private-people';

const person = (id: string, name: unknown = id, accounts: unknown = []) => ({ id, name, accounts });
const names = (value: unknown) => sanitizePrivatePeople(value).map(({ name }) => name);

test.each([
  ['no list', { ute: person('ute') }, []],
  ['an id twice', [person('a', 'Ute'), person('a', 'Jonas')], ['Ute']],
  ['no name, no accounts', [person('a', ' '), person('b', 7), person('c', 'Ute', 'x'), null], []],
  ['a long name', [person('a', ` ${'u'.repeat(130)}`)], ['u'.repeat(120)]],
  ['an id of 101 characters', [person('i'.repeat(101), 'Ute')], []],
])('%s', (_what, value, expected) => {
  expect(names(value)).toEqual(expected);
});

test('an account belongs to the first person that has it, and the list ends after 300', () => {
  const [ute, jonas] = sanitizePrivatePeople([
    person('a', 'Ute', ['x', 'x', '', 7, 'y']),
    person('b', 'Jonas', ['y', 'z']),
  ]);
  expect([ute?.accounts, jonas?.accounts]).toEqual([['x', 'y'], ['z']]);
  expect(names(Array.from({ length: 301 }, (_, at) => person(`p${at}`)))).toHaveLength(300);
});
