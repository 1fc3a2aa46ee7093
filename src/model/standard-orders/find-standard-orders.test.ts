import { expect, test } from 'vitest';
import { STANDARD_ORDER_DEFINITIONS } from '../../content/categories/standard-orders';
import { findStandardOrders } from './find-standard-orders';

test('finds each built-in list by its name in every language', () => {
  const missed = STANDARD_ORDER_DEFINITIONS.flatMap((order) =>
    order.title.filter((name) => !findStandardOrders(name.toUpperCase()).includes(order)),
  );
  expect(missed).toEqual([]);
  expect(findStandardOrders('kontak').map(({ key }) => key)).toEqual(['contacts']);
  expect(findStandardOrders('Kontakte Anne')).toEqual([]);
  expect(findStandardOrders(' ')).toEqual([]);
});
