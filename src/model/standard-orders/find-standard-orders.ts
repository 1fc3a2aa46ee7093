import { readQuery, searchForm } from '../../base/search-text';
import { STANDARD_ORDER_DEFINITIONS, type StandardOrderDefinition } from '../../content/categories/standard-orders';

/** The built-in lists that a query names, in any language. */
export function findStandardOrders(query: string): readonly StandardOrderDefinition[] {
  const isFound = readQuery(query);
  if (!query.trim()) return [];
  return STANDARD_ORDER_DEFINITIONS.filter(({ title }) => title.some((name) => isFound(searchForm(name))));
}
