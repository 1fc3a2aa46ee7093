import { type Locale, textForLocale } from '../../base/languages';
import { readQuery, searchForm } from '../../base/search-text';
import { STANDARD_ORDER_DEFINITIONS, type StandardOrderDefinition } from '../../content/categories/standard-orders';

/** Shorter words stand in most sentences. */
const SHORTEST_WORD = 4;

interface FoundOrders {
  /** The query is in their name, in any language. */
  named: readonly StandardOrderDefinition[];
  /**
   * Only when none is named: those that say in the person's language that they are for it. Nobody knows by name which list
   * takes what is to be bought. Show them below what the person has called so.
   */
  meant: readonly StandardOrderDefinition[];
}

/** The built-in lists that a query finds. */
export function findStandardOrders(query: string, locale: Locale): FoundOrders {
  const wanted = query.trim();
  if (!wanted) return { named: [], meant: [] };
  const isFound = readQuery(query);
  const named = STANDARD_ORDER_DEFINITIONS.filter(({ title }) => title.some((name) => isFound(searchForm(name))));
  if (named.length > 0 || wanted.length < SHORTEST_WORD) return { named, meant: [] };
  const isFor = ({ description }: StandardOrderDefinition) => isFound(searchForm(textForLocale(description, locale)));
  return { named, meant: STANDARD_ORDER_DEFINITIONS.filter(isFor) };
}
