import { refuse } from '../../base/refuse';

/** Parses XML from a stranger's file. Documents that declare entities are refused, so that none is ever expanded. */
export function parseGuardedXml(bytes: Uint8Array): Document {
  const text = new TextDecoder().decode(bytes);
  if (/<!(DOCTYPE|ENTITY)/i.test(text)) refuse('parts-format');
  const xml = new DOMParser().parseFromString(text, 'application/xml');
  if (xmlElementsByName(xml, 'parsererror').length > 0) refuse('parts-format');
  return xml;
}

/** All elements below a place that have this name, whatever their prefix. */
export function xmlElementsByName(place: Document | Element, name: string): Element[] {
  return [...place.getElementsByTagNameNS('*', name)];
}

/** The text of all elements of a name below a place. */
export const xmlText = (place: Element, name: string): string =>
  xmlElementsByName(place, name)
    .map(({ textContent }) => textContent)
    .join('');
