import { expect, test } from 'vitest';
import { collectCategoryItems } from '../../model/collection/category-items';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { projectOf } from '../../testing/boards';
import { placeNewBooks } from './first-places';

test('books that come to the desk leave the tiles of the order table where they are', () => {
  const category = { node: { customElement: true }, record: { personalCategory: true } } as const;
  const root = projectOf({ book: { categories: ['bib'] }, one: category, two: category });
  const pointsOn = (project: typeof root) =>
    Object.fromEntries([...buildOrderBoard(project).nodes.values()].map(({ item, point }) => [item.title, point]));
  const before = pointsOn(root);
  const after = pointsOn(placeNewBooks(root, collectCategoryItems(root, 'bib'), undefined));
  expect(Object.keys(after).sort()).toEqual(['book', 'one', 'two']);
  expect(after).toMatchObject(before);
});
