import { JUVRA_ENTRY_ID } from '../model/records/legal-module';

/** The parameters of an address that name an element to open. */
export const ELEMENT_PARAMETERS = ['packet', 'item', 'product'] as const;

/** The catalogue entry to open, from the page's address: "packet=ruv", "item=juvra", an item with its whole id,
 * or "product=finance". */
export function initialElementOf(search: string): string | undefined {
  const [packet, item, product] = ELEMENT_PARAMETERS.map((name) => new URLSearchParams(search).get(name));
  if (packet) return `bib-packet:${packet}`;
  if (product) return `atlas-product-${product}`;
  return item === 'juvra' ? JUVRA_ENTRY_ID : item || undefined;
}

/** Whether the front page has been passed: addresses behind it keep the parameter with which the app was entered. */
export const isInsideApp = (): boolean => new URLSearchParams(location.search).has('entry');
