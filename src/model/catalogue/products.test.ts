import { expect, test } from 'vitest';
import { LOCALES } from '../../base/languages';
import { PRIMARY_FUNCTIONAL_CATEGORIES } from '../../content/categories/functional-categories';
import { SITE_ORIGIN } from '../../content/settings';
import { validateProductLine } from '../records/product-line';
import { validateAtlasEntry } from './atlas-entry';
import {
  findProduct,
  productAtlasEntry,
  productOfCategory,
  productOfEntry,
  productSampleItems,
  products,
} from './products';

test('each category has a tool, whose samples are valid in every language', () => {
  expect(PRIMARY_FUNCTIONAL_CATEGORIES.filter((category) => !productOfCategory(category))).toEqual([]);
  for (const product of products()) {
    expect(product.sampleSpecs.length, product.name).toBeGreaterThanOrEqual(4);
    for (const locale of LOCALES) {
      const items = productSampleItems(product, locale);
      const groups = [...new Set(items.map(({ group }) => group))];
      expect(validateProductLine({ version: 1, groupBy: 'group', groups, items }).items).toEqual(items);
      const entry = productAtlasEntry(product, locale);
      expect(validateAtlasEntry(entry)).toEqual({ ...entry, image: SITE_ORIGIN + entry.image });
    }
  }
});

test('samples are dated one by one and come from three sources in turn', () => {
  const items = productSampleItems(findProduct('shopping')!, 'en');
  expect(items.map(({ date, source }) => [date, source])).toEqual([
    ['2026-11-14', 'Example source A'],
    ['2026-11-15', 'Example source B'],
    ['2026-11-16', 'Example source C'],
    ['2026-11-17', 'Example source A'],
    ['2026-11-18', 'Example source B'],
  ]);
  expect(items[0]).toMatchObject({ id: 'shopping-sample-1', title: 'Weekly shop', value: 42.8, unit: 'EUR' });
  expect(items[1]).toMatchObject({ value: 10, unit: 'pcs' });
});

test.each([
  ['catalogue:atlas-product-time', '', 'time'],
  ['notes', '', 'notes'],
  ['', `${SITE_ORIGIN}/plexa/app?product=music`, 'music'],
  ['', `${SITE_ORIGIN}/plexa/app?product=constructor`, undefined],
  ['', `${SITE_ORIGIN}/other?product=music`, undefined],
  ['', 'https://example.org/plexa/app?product=music', undefined],
  ['Verlag', 'no address', undefined],
])('an element from "%s" at "%s" belongs to the tool %s', (source, url, slug) => {
  expect(productOfEntry({ source, url })?.slug).toBe(slug);
});
