import { JUVRA_ENTRY_ID } from '../model/records/legal-module';

/** The parameters of an address that name an element to open. */
export const ELEMENT_PARAMETERS = ['packet', 'item'] as const;

/** The catalogue entry to open, from the page's address: "packet=ruv", "item=juvra", or an item with its whole id. */
export function initialElementOf(search: string): string | undefined {
  const [packet, item] = ELEMENT_PARAMETERS.map((name) => new URLSearchParams(search).get(name));
  if (packet) return `bib-packet:${packet}`;
  return item === 'juvra' ? JUVRA_ENTRY_ID : item || undefined;
}

/** Whether the front page has been passed: addresses behind it keep the parameter with which the app was entered. */
export const isInsideApp = (): boolean => new URLSearchParams(location.search).has('entry');
