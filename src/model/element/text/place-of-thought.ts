import { PDF_PAGE_SOURCE } from '../../../content/vocabulary/element-provenance';
import type { ElementStandard } from '../../records/element-standard';

const PLACE = /^page:(\d{1,6})(?:;box:\{[^}]*\})?(?:;quote:(.*))?$/s;

/** Whether an element is a thought of the reading desk. */
export const isThought = ({ importId = '' }: ElementStandard): boolean => importId.startsWith('bib-note:');

/** The page beside which a thought was noted, as the standard of a saved page, and the words that were taken from it. */
export function placeOfThought(element: ElementStandard): { page: ElementStandard; quote: string } | undefined {
  const [, number, beginning = ''] = (isThought(element) && PLACE.exec(element.sourceLocator ?? '')) || [];
  return number
    ? {
        page: { ...element, originSource: PDF_PAGE_SOURCE, sourceLocator: `page:${number}` },
        // Earlier versions stored only the beginning, in the locator.
        quote: element.quote ?? beginning,
      }
    : undefined;
}

/** The words that were taken from a page. */
export const quoteOf = (element: ElementStandard | undefined): string =>
  (element && placeOfThought(element)?.quote) ?? '';
