import { expect, test } from 'vitest';
import type { Locale } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_DEFINITIONS } from '../../content/categories/standard-orders';
import { findStandardOrders } from './find-standard-orders';

const keysOf = (orders: readonly { key: StandardOrderKey }[]) => orders.map(({ key }) => key);
const named = (query: string) => keysOf(findStandardOrders(query, 'de').named);

test('finds each built-in list by its name in every language', () => {
  const missed = STANDARD_ORDER_DEFINITIONS.flatMap((order) =>
    order.title.filter((name) => !named(name.toUpperCase()).includes(order.key)),
  );
  expect(missed).toEqual([]);
  expect(named('kontak')).toEqual(['contacts']);
  expect(named('Kontakte Anne')).toEqual([]);
  expect(named(' ')).toEqual([]);
});

test.each<[Locale, string, StandardOrderKey?]>([
  ['de', 'Termin', 'calendar'],
  ['en', 'every week', 'tasks'],
  ['de', 'Sprachnotiz', 'media'],
  ['de', 'Einkaufsliste'],
  ['de', 'Liste'],
  ['en', 'shopping list'],
  ['fr', 'liste de courses'],
  ['ar', 'قائمة تسوق'],
  ['tr', 'alışveriş listesi'],
  ['es', 'lista de la compra'],
])(
  'whoever doesn’t know a list by its name finds where to write something (%s: %s)',
  (locale, query, order = 'projects') => {
    const orders = findStandardOrders(query, locale);
    expect({ ...orders, meant: keysOf(orders.meant) }).toEqual({ named: [], meant: [order] });
  },
);
