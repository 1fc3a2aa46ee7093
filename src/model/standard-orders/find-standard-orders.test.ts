import { expect, test } from 'vitest';
import type { Locale } from '../../base/languages';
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

test.each<[Locale, string]>([
  ['de', 'Einkaufsliste'],
  ['de', 'Liste'],
  ['en', 'shopping list'],
  ['fr', 'liste de courses'],
  ['ar', 'قائمة تسوق'],
  ['tr', 'alışveriş listesi'],
  ['es', 'lista de la compra'],
])('whoever looks for a list for the shop finds where to write it (%s: %s)', (locale, query) => {
  expect(found(query, locale)).toEqual(['projects']);
});
