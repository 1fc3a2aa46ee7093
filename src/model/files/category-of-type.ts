import type { FunctionalCategory } from '../../content/categories/functional-categories';

const OFFICE = 'application/vnd.openxmlformats-officedocument.';
const CATEGORY_OF_TYPE: readonly (readonly [beginning: string, category: FunctionalCategory])[] = [
  ['image/', 'images'],
  ['audio/', 'music'],
  ['video/', 'movies'],
  ['text/csv', 'kalkora'],
  ['application/vnd.ms-excel', 'kalkora'],
  [`${OFFICE}spreadsheetml.`, 'kalkora'],
  ['application/vnd.oasis.opendocument.spreadsheet', 'kalkora'],
  ['application/pdf', 'bib'],
  ['application/msword', 'bib'],
  [`${OFFICE}wordprocessingml.`, 'bib'],
  ['application/vnd.oasis.opendocument.text', 'bib'],
  ['text/', 'notes'],
  ['application/rtf', 'notes'],
];

export function categoryOfMime(mime: string): FunctionalCategory {
  return CATEGORY_OF_TYPE.find(([beginning]) => mime.startsWith(beginning))?.[1] ?? 'files';
}
