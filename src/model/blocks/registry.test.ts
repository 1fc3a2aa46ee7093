import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { BLOCK_GROUPS, listBlockGroups } from './block-groups';
import { createOperation, getBlock, listBlocks, registerBlock, searchBlocks } from './registry';

const ids = (blocks: readonly { id: string }[]) => blocks.map(({ id }) => id);

test('all blocks are listed in exactly one group, in its order', () => {
  const offered = listBlockGroups().map(({ modules }) => ids(modules));
  expect(offered.flat().sort()).toEqual(ids(listBlocks()).sort());
  expect(offered.map((modules) => modules.length)).toEqual([8, 8, 8, 7]);
  expect(listBlocks()).toHaveLength(31);
  expect(ids(listBlocks()).slice(0, 8)).toEqual(BLOCK_GROUPS[0]!.types);
});

test('ids of blocks are unique', () => {
  expect(outcome(() => registerBlock(getBlock('timer')!))).toBe('block-duplicate');
  expect(getBlock('constructor')).toBeUndefined();
  expect(outcome(() => createOperation('constructor'))).toBe('block-missing');
});

test.each([
  ['repeat', { interval: 1, unit: 'minute' }],
  ['goal', { value: null, target: 1 }],
  ['check', { operator: '>=', target: 0, targetText: '' }],
  ['import', { content: '', format: 'json' }],
  ['timer', {}],
])('a new operation of "%s" has its initial parameters', (type, params) => {
  expect(createOperation(type)).toEqual({ version: 1, type, params, state: {}, outputs: {} });
});

test.each([
  ['  ', 'de', []],
  ['fortschritt', 'en', ['goal']],
  ['PRÜF', 'es', ['check']],
  ['termin', 'fr', ['done', 'appointment']],
  ['Rechner', 'de', ['calculate']],
  ['formel', 'de', ['calculate']],
  ['mal', 'de', ['calculate']],
  ['Calculadora', 'es', ['calculate']],
  ['Termin', 'de', ['appointment', 'done']],
] as const)('searching for "%s" in %s: exact titles first', (query, locale, found) => {
  expect(ids(searchBlocks(query, locale))).toEqual(found);
});
