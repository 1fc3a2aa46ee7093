/*
 * Tells from its provenance whether an element stands for a page of a PDF, and from its asset or
 * address whether it is a PDF.
 */
import { ownValue } from '../../base/lookup';
import { isPdfAddress } from '../../base/web-address';
import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardTreeEntry } from '../board/tree';
import type { ElementStandard } from '../records/element-standard';

/** The page number of an element that represents a PDF page. */
export function pdfPageOf({ originSource, sourceRef, sourceLocator = '' }: ElementStandard): number | undefined {
  const [, digits] = /^page:([1-9]\d{0,5})$/.exec(sourceLocator) ?? [];
  // Without a match this is NaN, which fails the comparison below, so a malformed locator yields
  // no page.
  const page = Number(digits);
  return originSource === PDF_PAGE_SOURCE && sourceRef && page <= 100_000 ? page : undefined;
}

export function isPdfElement({ node, board }: BoardTreeEntry): boolean {
  return ownValue(board.assets, node.assetId)?.mime === 'application/pdf' || isPdfAddress(node.url);
}
