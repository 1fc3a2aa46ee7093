/*
 * Decides what an item of a tool becomes when it is turned into an element. `classifyProducerItem`
 * first asks `moneyOf` whether the value is a sum of money; that answer and the product's category
 * then determine the kind, the facts and the fields.
 */
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { ContentType, ElementKind } from '../../content/vocabulary/element-vocabulary';
import { sourceFact } from '../../content/vocabulary/source-fact';
import type { ElementFact } from '../records/element-fact';
import type { FunctionalRecord } from '../records/functional-record';
import type { ProductLineItem } from '../records/product-line';
import type { Product } from './products';

/** The kind of element that an item of a tool becomes. */
export interface ProducerItemClass {
  kind: ElementKind;
  contentType: ContentType;
  facts: readonly ElementFact[];
  /**
   * Absent values are left out as keys, not stored as `undefined`.
   */
  fields: Pick<FunctionalRecord, 'sourceDate' | 'value' | 'unit' | 'amount' | 'currency' | 'uncertain'>;
  /**
   * Starts with the product's category; an address adds `websites`, and an address with text also
   * adds `bib`.
   */
  categories: ReadonlySet<FunctionalCategory>;
}

export function classifyProducerItem(
  item: ProductLineItem,
  { category }: Pick<Product, 'category'>,
): ProducerItemClass {
  const { value, unit, date, url, body, source } = item;
  const money = moneyOf(item, category);
  // The same sum is a payment in `finance` and a price in `shopping`.
  const isPayment = money !== undefined && category === 'finance';
  return {
    ...typeOf(item, money !== undefined, isPayment),
    facts: money
      ? [
          sourceFact(isPayment ? 'amount' : 'price', money.amount, source, undefined, money.currency),
          sourceFact('currency', money.currency, source),
        ]
      : [],
    fields: {
      ...(date && { sourceDate: date }),
      ...(value !== undefined && { value, ...(unit && { unit }) }),
      ...money,
      ...(isPayment && { uncertain: true }),
    },
    categories: new Set([
      category,
      ...(url ? (['websites'] as const) : []),
      ...(url && body.trim() ? (['bib'] as const) : []),
    ]),
  };
}

/** Numbers read from web pages are never payments. */
function moneyOf({ id, value, unit = '' }: ProductLineItem, category: FunctionalCategory) {
  const isPriced = category === 'finance' || category === 'shopping';
  // The unit must be exactly three capital letters: `EUR` passes, `kg` does not, and a missing
  // unit counts as empty and fails too.
  if (!isPriced || id.startsWith('web:') || value === undefined || !/^[A-Z]{3}$/.test(unit)) return undefined;
  // -12.5 EUR gives the amount 12.5; the sign survives only in the `value` field.
  return { amount: Math.abs(value), currency: unit };
}

function typeOf(
  { url, value }: ProductLineItem,
  isMoney: boolean,
  isPayment: boolean,
): Pick<ProducerItemClass, 'kind' | 'contentType'> {
  // Must come first, because a payment is also money and would otherwise become a product.
  if (isPayment) return { kind: 'transaction', contentType: 'transaction' };
  if (isMoney) return { kind: url ? 'link' : 'data', contentType: 'product' };
  if (url) return { kind: 'link', contentType: 'source' };
  // Compares with `undefined`, so that a value of 0 still counts as data.
  return value === undefined ? { kind: 'text', contentType: 'note' } : { kind: 'data', contentType: 'table' };
}
