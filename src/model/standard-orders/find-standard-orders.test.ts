import { expect, test } from 'vitest';
import type { Locale } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_DEFINITIONS } from '../../content/categories/standard-orders';
import { findStandardOrders } from './find-standard-orders';

const found = (query: string, locale: Locale = 'de') => findStandardOrders(query, locale).map(({ key }) => key);

test('finds each built-in list by its name in every language', () => {
  const missed = STANDARD_ORDER_DEFINITIONS.flatMap((order) =>
    order.title.filter((name) => !findStandardOrders(name.toUpperCase(), 'de').includes(order)),
  );
  expect(missed).toEqual([]);
  expect(found('kontak')).toEqual(['contacts']);
  expect(found('Kontakte Anne')).toEqual([]);
  expect(found(' ')).toEqual([]);
});

test.each<[Locale, string, StandardOrderKey?]>([
  ['de', 'Termin', 'calendar'],
  ['en', 'every week', 'tasks'],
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
    expect(found(query, locale)).toEqual([order]);
  },
);
