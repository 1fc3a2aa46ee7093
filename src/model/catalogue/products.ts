import { type Locale, type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { once } from '../../base/memoize';
import { isOnSite, readAddress } from '../../base/web-address';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { ProductRow } from '../../content/products/product-row';
import { PRODUCT_ROWS } from '../../content/products/products';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardNode } from '../board/types';
import { resolveCoverUrl } from '../pictures/covers';
import { bareEntryId } from '../records/import-id';
import type { ProductLineItem } from '../records/product-line';
import type { AtlasEntry } from './atlas-entry';

/** One of the maker's tools. */
export interface Product extends ProductRow {
  id: string;
  cover: string;
  /** German examples. A line with only these items is a demonstration. */
  samples: readonly ProductLineItem[];
}

export const products = once((): readonly Product[] => PRODUCT_ROWS.map(defineProduct));

function defineProduct(row: ProductRow): Product {
  const id = `atlas-product-${row.slug}`;
  const cover = resolveCoverUrl(id, `/plexa/assets/products/${row.slug}.webp`);
  return { ...row, id, cover, samples: productSampleItems(row) };
}

const productsByName = once((): ReadonlyMap<string, Product> => {
  return new Map(products().flatMap((product) => [[product.id, product] as const, [product.slug, product] as const]));
});

/** Finds a product by its id or its slug. */
export const findProduct = (name: string): Product | undefined => productsByName().get(name);

export const productOfCategory = (category: FunctionalCategory): Product | undefined =>
  products().find((product) => product.category === category);

const APP_PATH = '/plexa/app';

/** The product of an element, by its source or by the address that opens the product. */
export function productOfEntry({ source, url }: Pick<BoardNode, 'source' | 'url'>): Product | undefined {
  const named = findProduct(bareEntryId(source));
  if (named) return named;
  const address = readAddress(url, 'published');
  const isProductPage = address && isOnSite(address, SITE_ORIGIN) && address.pathname === APP_PATH;
  return isProductPage ? findProduct(address.searchParams.get('product') ?? '') : undefined;
}

const SAMPLE_SOURCE = localizedText(
  'Beispielquelle',
  'Example source',
  'Source d’exemple',
  'مصدر للمثال',
  'Örnek kaynak',
  'Fuente de ejemplo',
);
const PIECES = localizedText('Stk.', 'pcs', 'pcs', 'قطع', 'adet', 'uds.');

/** Sample items of a product without collected ones. */
export function productSampleItems(
  { slug, summary, groups, sampleSpecs }: ProductRow,
  locale: Locale = 'de',
): ProductLineItem[] {
  const translated = (text: LocalizedText) => textForLocale(text, locale);
  return sampleSpecs.map(({ title, body, group, value, unit }, index) => ({
    id: `${slug}-sample-${index + 1}`,
    title: translated(title),
    body: translated(body ?? summary),
    source: `${translated(SAMPLE_SOURCE)} ${'ABC'[index % 3]}`,
    group: translated(groups[group]!),
    date: `2026-11-${14 + index}`,
    ...(value !== undefined && { value }),
    ...(unit && { unit: unit === 'Stk' ? translated(PIECES) : unit }),
  }));
}

export function productAtlasEntry(product: Product, locale: Locale = 'de'): AtlasEntry {
  const { id, name, slug, summary, benefit, category, cover } = product;
  const url = `${SITE_ORIGIN}${APP_PATH}?product=${slug}`;
  return {
    id,
    title: name,
    body: `${textForLocale(summary, locale)}\n${textForLocale(benefit, locale)}`,
    url,
    sourceURI: url,
    source: 'Korvo Mirel',
    visibility: 'public',
    category,
    kind: 'tool',
    language: locale,
    image: cover,
  };
}
