import { expect, test } from 'vitest';
import type { BoardNode, NodeKind } from '../../model/board/types';
import { element } from '../../testing/boards';
import { cardContent, listItems, tableRows, toggleListItem } from './card-content';

const RECORD = JSON.stringify({
  version: 1,
  type: 'ruv-language-comparison',
  origin: 'own',
  meaningKeys: ['m-1'],
  mappingKeys: [],
});
const BOUND = { officialDefinitionId: 'ruv-metamodel-v1:zeit' };

test.each<[kind: NodeKind, fields: Partial<BoardNode>, hasFile: boolean, card: string]>([
  ['note', {}, false, 'note'],
  ['note', { body: RECORD }, false, 'structured'],
  ['note', { ...BOUND, body: RECORD }, false, 'structured'],
  ['map', BOUND, false, 'concept'],
  ['task', BOUND, false, 'task'],
  ['note', { officialDefinitionId: 'constructor' }, false, 'note'],
  ['image', { body: RECORD }, true, 'image'],
  ['image', {}, false, 'missing-file'],
  ['file', {}, false, 'missing-file'],
])('a %s with %j and file %s shows the card "%s"', (kind, fields, hasFile, card) => {
  expect(cardContent(element('a', fields, kind), hasFile)).toBe(card);
});

test('a tap on an item changes its line and removes blank ones', () => {
  const body = '[x]Brot\n\n[ ]  Butter\r\nMilch';
  expect(listItems(body)).toEqual([
    { text: 'Brot', checked: true },
    { text: 'Butter', checked: false },
    { text: 'Milch', checked: false },
  ]);
  expect(toggleListItem(body, 0)).toBe('[ ] Brot\n[ ]  Butter\nMilch');
  expect(toggleListItem(body, 2)).toBe('[x]Brot\n[ ]  Butter\n[x] Milch');
});

test('a table shows its first 20 lines and that there are more, or all of them, and its title when it has none', () => {
  const table = element('a', { body: `Topf | Sorte\nallein\n${'x\n'.repeat(22)}Ende` });
  const rows = tableRows(table);
  expect(rows).toHaveLength(21);
  expect(rows.slice(0, 2)).toEqual([['Topf', 'Sorte'], ['allein']]);
  expect(rows.slice(-2)).toEqual([['x'], ['…']]);
  expect(tableRows(table, true)).toHaveLength(25);
  expect(tableRows(table, true).at(-1)).toEqual(['Ende']);
  expect(tableRows(element('a', { text: 'eins|zwei' }))).toEqual([['eins', 'zwei']]);
});
