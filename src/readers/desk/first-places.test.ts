import { expect, test } from 'vitest';
import { collectCategoryItems } from '../../model/collection/category-items';
import { deskStateOf } from '../../model/desk/desk-store';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { projectOf } from '../../testing/boards';
import { placeNewBooks } from './first-places';

test('books that come to the desk by themselves leave the order table as it is', () => {
  const category = { node: { customElement: true }, record: { personalCategory: true } } as const;
  const root = projectOf({ book: { categories: ['bib'] }, one: category, two: category });
  const pointsOn = (project: typeof root) =>
    Object.fromEntries([...buildOrderBoard(project).nodes.values()].map(({ item, point }) => [item.title, point]));
  const after = placeNewBooks(root, collectCategoryItems(root, 'bib'), undefined);
  expect(Object.keys(deskStateOf(after)!.books)).toHaveLength(1);
  expect(pointsOn(after)).toEqual(pointsOn(root));
});
