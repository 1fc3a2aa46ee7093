import { expect, test } from 'vitest';
import { element } from '../../testing/boards';
import type { WordEntry } from '../graph/word-model';
import { matchesSearch } from './matches-search';

const word: WordEntry = {
  id: 'w',
  form: 'Kai',
  meaning: 'Ufermauer',
  kind: 'element',
  aliases: ['Pier'],
  context: 'dada-4711',
  source: '',
};
const node = element('a', { text: 'Café am Hafen', body: 'Öffnet um acht', tags: 'Essen, IŞIK', word });

test.each([
  ['', true],
  ['CAFE offnet', true],
  ['hafen pier', true],
  ['ufermauer essen', true],
  ['hafen abends', false],
  ['dada', false],
])('"%s" finds the element: %s', (query, isFound) => {
  expect(matchesSearch(node, query, 'de')).toBe(isFound);
});

test('case is folded by the rules of the language', () => {
  expect([matchesSearch(node, 'ışık', 'tr'), matchesSearch(node, 'ışık', 'de')]).toEqual([true, false]);
});
