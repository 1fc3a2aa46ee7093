import { expect, test } from 'vitest';
import { sameText } from '../../base/languages';
import { cellKey } from '../records/grid-cell';
import {
  type FolderEntry,
  folderHeadEntry,
  layoutFolderEntries,
  type MapFolder,
  validateFolderPath,
} from './folder-path';

const title = sameText('');
const opening = (id: string): FolderEntry => ({ id: `@folder:${id}`, title, motif: 'order', folder: id });
const folder = (id: string, ...entries: FolderEntry[]): [string, MapFolder] => [
  id,
  { id, title, motif: 'order', entries },
];
const registry = new Map([
  folder('root', opening('design')),
  folder('notes'),
  folder('apps'),
  folder('folders', opening('notes')),
  folder('toolbox'),
  folder('design'),
]);

test.each([
  [['apps'], ['apps']],
  [['design'], ['design']],
  [
    ['folders', 'notes', 'x'],
    ['folders', 'notes'],
  ],
  [['notes'], []],
  [['apps', 'folders'], ['apps']],
  [['folders', 'notes', 'apps', 'apps', 'apps'], []],
  ['apps', []],
])('of the stored path %j, %j is valid', (path, expected) => {
  expect(validateFolderPath(path, registry)).toEqual(expected);
});

test('entries surround their folder, or form a row on the top level', () => {
  const wide = { cols: 2, rows: 1 };
  const groups = ['a', 'b', 'c', 'd'].map((id) => ({ ...opening(id), span: wide }));
  const functions: MapFolder = { id: 'functions', title, motif: 'order', entries: groups };
  const slots = (withHead: boolean) => layoutFolderEntries(functions, withHead).map(({ slot }) => cellKey(slot));
  expect(slots(true)).toEqual(['-1,-1', '1,-1', '1,0', '-1,1']);
  expect(slots(false)).toEqual(['0,0', '1,0', '2,0', '3,0']);
});

test('the head of a folder opens it, that of the toolbox shows the person', () => {
  expect(folderHeadEntry(registry.get('notes')!)).toMatchObject({ id: '@folder:notes', folder: 'notes' });
  expect(folderHeadEntry(registry.get('toolbox')!)).toMatchObject({ id: '@profile', system: 'profile', view: 1 });
});
