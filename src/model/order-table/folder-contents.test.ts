/*
 * Checks that contentsOf finds what lies in elements of several kinds, while filedIn leaves out
 * what only lies on a board.
 */
import { expect, test } from 'vitest';
import { everyKind } from '../../testing/every-kind';
import { elementEntry } from '../edit/element-index';
import { contentsOf, filedIn, openedItem, withContents } from './folder-contents';

test('whoever opens something sees what lies in it, however it was put there', async () => {
  const { root, refs } = await everyKind();
  const itemOf = (name: string) => openedItem(root, elementEntry(root, refs[name]!)!);
  const titlesIn = (name: string, contents = contentsOf) => contents(root)(itemOf(name)).map(({ title }) => title);
  // The last name is the empty case, which gives an empty list.
  expect(['Gartenhaus', 'Post', 'Reisebericht', 'Unterlagen', 'Rezept'].map((name) => titlesIn(name))).toEqual([
    ['Bauplan'],
    ['Brief.txt'],
    ['Der erste Tag'],
    ['Zeugnis'],
    [],
  ]);
  // Lists of the collection show what lies on a board in its own place.
  expect(titlesIn('Gartenhaus', filedIn)).toEqual([]);
  // The children come from contentsOf, so the item that filedIn just left out is counted here.
  expect(withContents(root, itemOf('Gartenhaus')).children).toHaveLength(1);
});
