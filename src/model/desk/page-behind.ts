import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import type { ElementStandard } from '../records/element-standard';
import { placeOfThought } from './desk-store';
import { resolvePageSource } from './pdf-pages';

export interface PageBehind {
  /** The standard of a saved page. */
  page: ElementStandard;
  /** The words that were taken from it. */
  quote?: string;
}

/** The page that an element stands for, or beside which it was noted. The work of a saved page may be gone. */
export function pageBehind(root: BoardDocument, element: ElementStandard): PageBehind | undefined {
  if (element.originSource === PDF_PAGE_SOURCE) return { page: element };
  const place = placeOfThought(element);
  return place && resolvePageSource(root, place.page) && place;
}
