import { JUVRA_ENTRY_ID } from '../model/records/legal-module';

/** The element with which an address opens the page. The page of the legal module leads back with "item=juvra". */
export const initialElementOf = (search: string): string | undefined =>
  new URLSearchParams(search).get('item') === 'juvra' ? JUVRA_ENTRY_ID : undefined;
