import { expect, test, vi } from 'vitest';
import { boardOf } from '../../testing/boards';
import { editRoot } from '../edit/edit-root';
import { elementEntry } from '../edit/element-index';
import { assignmentsOf, assignOrders } from './assign-orders';
import { createStandardElement } from './standard-elements';

/** As if former versions of the app didn't know the list of places. */
vi.mock('../../content/categories/standard-order-keys', async (original) => ({
  ...(await original<typeof import('../../content/categories/standard-order-keys')>()),
  isLaterList: (key: string) => key === 'places',
}));

test('what is chosen for a list that came later is in it, though its record doesn’t name that list', () => {
  const { root, ref } = createStandardElement(boardOf('home', []), 'places', { text: 'Am See' });
  const chosenFor = (project: typeof root, ...orders: Parameters<typeof assignOrders>[3]) =>
    editRoot(project, (draft) => assignOrders(draft, ref, assignmentsOf(project, elementEntry(project, ref)!), orders))
      .root;
  const lists = (project: typeof root) => {
    const entry = elementEntry(project, ref)!;
    return [entry.standard.categories, assignmentsOf(project, entry).listed];
  };
  expect(lists(root)).toEqual([[], ['notes', 'places']]);
  const both = chosenFor(root, 'notes', 'places', 'contacts');
  expect(lists(both)).toEqual([['contacts'], ['notes', 'contacts', 'places']]);
  expect(lists(chosenFor(both, 'notes', 'contacts'))).toEqual([['contacts'], ['notes', 'contacts']]);
});
