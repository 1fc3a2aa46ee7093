import { expect, test } from 'vitest';
import type { ElementTreeItem } from './element-tree-item';
import { rowPicture, type ShelfFilter, shelfRows } from './shelf-rows';

const item = (title: string, fields: Partial<ElementTreeItem> = {}): ElementTreeItem =>
  ({ key: title, title, kind: 'text', isCategory: false, children: [], ...fields }) as ElementTreeItem;
const folder = (title: string, ...children: ElementTreeItem[]) => item(title, { isCategory: true, children });
const childrenOf = ({ children }: ElementTreeItem) => children;

const photo = item('photo', { kind: 'image', cover: 'photo.webp' });
const note = item('note');
const shelf = [folder('Reise', folder('Tag 1', photo, note), note), folder('Texte', note), photo, folder('leer')];

test.each<[ShelfFilter, Record<string, string[]>]>([
  ['all', { Reise: ['Tag 1', 'note'], Texte: ['note'], photo: [], leer: [] }],
  ['media', { Reise: ['photo'], photo: [] }],
  ['documents', { Reise: ['note'], Texte: ['note'] }],
  ['apps', {}],
])('the filter %s shows what passes, with the folders that hold it', (filter, rows) => {
  const shown = shelfRows(shelf, childrenOf, filter);
  expect(Object.fromEntries(shown.map((row) => [row.item.title, row.members.map(({ title }) => title)]))).toEqual(rows);
});

test('a folder takes the picture of what lies in it, else one that fits its title', () => {
  const pictureOf = (top: ElementTreeItem) =>
    rowPicture(shelfRows([top], childrenOf, 'all')[0]!, { 'ruv-buch': 'book' });
  expect(pictureOf(folder('Meine Bücher', note, photo))).toBe('photo.webp');
  expect(pictureOf(folder('Meine Bücher', note))).toBe('book');
  expect(pictureOf(folder('Post'))).toBeUndefined();
  expect(pictureOf(item('Bücher'))).toBeUndefined();
});
