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
  const isFound = readQuery(query);
  const wanted = query.trim();
  if (!wanted) return [];
  const named = STANDARD_ORDER_DEFINITIONS.filter(({ title }) => title.some((name) => isFound(searchForm(name))));
  if (named.length > 0 || wanted.length < SHORTEST_WORD) return named;
  return STANDARD_ORDER_DEFINITIONS.filter(({ description }) =>
    isFound(searchForm(textForLocale(description, locale))),
  );
}
