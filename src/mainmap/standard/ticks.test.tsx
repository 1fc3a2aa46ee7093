import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardDocument } from '../../model/board/types';
import { elementEntries } from '../../model/edit/element-index';
import { setStandardRecord } from '../../model/element/standard-record';
import type { StandardRecord } from '../../model/records/standard-record';
import { isInStandardOrder } from '../../model/standard-orders/standard-orders';
import { boardOf, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { StandardOrderScreen } from './standard-order-screen';

/** What the lists know of all elements, without the times of changes. A missing tick is none. */
const known = (root: BoardDocument) =>
  elementEntries(root).map((entry) => {
    const { updatedAt, lastCompletedAt, createdAt, ...standard } = entry.standard;
    const isIn = (['inbox', 'notes', 'places', 'messages'] as const).filter((key) =>
      isInStandardOrder(root, key, entry),
    );
    const facts = JSON.parse(JSON.stringify(standard, (_, value) => value || undefined));
    return { node: entry.node, record: entry.record, facts, isIn };
  });

test.each<[StandardOrderKey, StandardRecord]>([
  ['tasks', { categories: ['tasks'], waiting: true }],
  ['finance', { finance: { amount: 12, currency: 'EUR' } }],
  ['places', { categories: ['places'] }],
  ['places', { place: { address: 'Hof 1', visited: true } }],
  ['messages', { categories: ['messages'] }],
  ['projects', { milestones: [{ id: 'a', title: 'Packen', done: false }] }],
])('a box in the list "%s" that is pressed twice leaves all as it was: %o', async (categoryKey, record) => {
  const root = setStandardRecord(
    boardOf('home', [element('x', { text: 'Hof' })]),
    { boardId: 'home', nodeId: 'x' },
    record,
  );
  const { show, getRoot } = studioFor(root);
  show(({ rootBoard, ...project }) => (
    <StandardOrderScreen
      {...{ categoryKey, project }}
      root={rootBoard}
      plane="order"
      onOpen={() => {}}
      onImport={() => {}}
    />
  ));
  await page.getByRole('button', { name: 'Alle', exact: true }).click();
  const box = () => document.querySelector<HTMLElement>('.entry .k-check')!;
  const before = known(getRoot());
  const wasTicked = box().ariaPressed;
  box().click();
  await vi.waitFor(() => expect(box().ariaPressed).not.toBe(wasTicked));
  expect(known(getRoot())).not.toEqual(before);
  box().click();
  await vi.waitFor(() => expect(box().ariaPressed).toBe(wasTicked));
  expect(known(getRoot())).toEqual(before);
});
