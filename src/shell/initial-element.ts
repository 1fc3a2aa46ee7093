import { JUVRA_ENTRY_ID } from '../model/records/legal-module';

/** The element to open, from the page's address. The legal module links back with "item=juvra". */
export const initialElementOf = (search: string): string | undefined =>
  new URLSearchParams(search).get('item') === 'juvra' ? JUVRA_ENTRY_ID : undefined;
