import { type Locale, textForLocale } from '../../base/languages';
import { readQuery, searchForm } from '../../base/search-text';
import { STANDARD_ORDER_DEFINITIONS, type StandardOrderDefinition } from '../../content/categories/standard-orders';

/** Shorter words stand in most sentences. */
const SHORTEST_WORD = 4;

/**
 * The built-in lists that a query names, in any language. If there are none, those that say in the person's language that
 * they are for it: nobody knows by name which list takes what is to be bought.
 */
export function findStandardOrders(query: string, locale: Locale): readonly StandardOrderDefinition[] {
  const wanted = query.trim();
  if (!wanted) return [];
  const named = STANDARD_ORDER_DEFINITIONS.filter((order) => isNamed(order, query));
  if (named.length > 0 || wanted.length < SHORTEST_WORD) return named;
  const isFound = readQuery(query);
  return STANDARD_ORDER_DEFINITIONS.filter(({ description }) =>
    isFound(searchForm(textForLocale(description, locale))),
  );
}

/** Whether a query names a built-in list. One that is only meant comes after what the person has called so. */
export function isNamed({ title }: StandardOrderDefinition, query: string): boolean {
  const isFound = readQuery(query);
  return title.some((name) => isFound(searchForm(name)));
}
