import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument, BoardNode } from '../board/types';
import { placeOfThought } from '../element/text/place-of-thought';
import type { ElementStandard } from '../records/element-standard';
import { resolvePageSource } from './pdf-pages';

export interface PageBehind {
  /** The standard of a saved page. Undefined when the work of an excerpt is gone. */
  page?: ElementStandard;
  /** The words that were taken from it, unless they are the element's name. */
  quote?: string;
}

/** The page that an element stands for, or beside which it was noted. The work of a saved page may be gone. */
export function pageBehind(
  root: BoardDocument,
  { text }: Pick<BoardNode, 'text'>,
  element: ElementStandard,
): PageBehind | undefined {
  if (element.originSource === PDF_PAGE_SOURCE) return { page: element };
  const place = placeOfThought(element);
  if (!place) return undefined;
  const page = resolvePageSource(root, place.page) ? place.page : undefined;
  const quote = place.quote.trim() === text ? '' : place.quote;
  return page || quote ? { page, quote } : undefined;
}
