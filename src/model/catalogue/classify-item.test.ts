/*
 * Runs items through the classification in different categories and checks kind, content type,
 * facts, fields and categories. The table covers the choice between payment, product, link, table
 * and note, and the last test follows the amount of a single payment.
 */
import { expect, test } from 'vitest';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { ProductLineItem } from '../records/product-line';
import { classifyProducerItem } from './classify-item';

/**
 * The defaults have no value, address or text, so each row names only what affects its result.
 */
const item = (fields: Partial<ProductLineItem>): ProductLineItem => ({
  ...{ id: 'i', title: 'Ding', body: '', source: 'Bank', group: '' },
  ...fields,
});

// Rows differ in one condition at a time: the id `web:1` turns a payment into plain data, and the
// unit `kg` does the same to a product.
test.each<[FunctionalCategory, Partial<ProductLineItem>, kind: string, contentType: string, categories: string[]]>([
  ['finance', { value: -12.5, unit: 'EUR' }, 'transaction', 'transaction', ['finance']],
  ['finance', { id: 'web:1', value: 9, unit: 'EUR' }, 'data', 'table', ['finance']],
  ['shopping', { value: 9, unit: 'EUR' }, 'data', 'product', ['shopping']],
  ['shopping', { value: 9, unit: 'EUR', url: 'https://a.example/' }, 'link', 'product', ['shopping', 'websites']],
  ['shopping', { value: 2, unit: 'kg' }, 'data', 'table', ['shopping']],
  ['notes', { value: 9, unit: 'EUR' }, 'data', 'table', ['notes']],
  ['notes', { url: 'https://a.example/', body: 'x' }, 'link', 'source', ['notes', 'websites', 'bib']],
  ['notes', {}, 'text', 'note', ['notes']],
])('in "%s", %o is %s, %s', (category, fields, kind, contentType, categories) => {
  const found = classifyProducerItem(item(fields), { category });
  // Spreading the set into an array also checks the order of the categories.
  expect({ ...found, categories: [...found.categories] }).toMatchObject({ kind, contentType, categories });
  // Money yields two facts, the amount or price and the currency; everything else yields none.
  expect(found.facts.length).toBe(['transaction', 'product'].includes(contentType) ? 2 : 0);
});

test('a payment has its amount without a sign, and is open', () => {
  const { facts, fields } = classifyProducerItem(item({ value: -12.5, unit: 'EUR', date: '2026-01-02' }), {
    category: 'finance',
  });
  // `value` keeps its sign while `amount` loses it.
  expect(fields).toEqual({
    ...{ sourceDate: '2026-01-02', value: -12.5, unit: 'EUR', amount: 12.5, currency: 'EUR' },
    uncertain: true,
  });
  expect(facts.map(({ property, value, unit }) => [property, value, unit])).toEqual([
    ['amount', 12.5, 'EUR'],
    ['currency', 'EUR', undefined],
  ]);
});
