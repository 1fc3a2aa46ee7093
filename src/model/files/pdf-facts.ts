import { cutText } from '../../base/text';
import type { ElementFact } from '../records/element-fact';

/** The metadata of a PDF as its reader returns it: values may have any type. */
export interface PdfInformation {
  Title?: unknown;
  Author?: unknown;
}

/** Converts a value from a file to one line of text; empty if it isn't a text. */
export function cleanFileText(value: unknown, limit = 2000): string {
  if (typeof value !== 'string') return '';
  // biome-ignore lint/suspicious/noControlCharactersInRegex: finding them is its purpose
  return cutText(value.replace(/[\0-\x1f]/g, ' ').trim(), limit);
}

/** Whether a title is a path or an address: some printer drivers write the source file there. */
const isAddress = (title: unknown): boolean =>
  typeof title === 'string' && /^\s*(?:[a-z][a-z\d+.-]*:\/\/|[a-z]:[\\/]|\\\\|~?\/\S|about:|www\.)/i.test(title);

export function pdfMetadataFacts(
  information: PdfInformation,
  pageCount: number,
  language?: unknown,
): { facts: ElementFact[]; title?: string } {
  const isPageCount = Number.isInteger(pageCount) && pageCount >= 1 && pageCount <= 5000;
  const values = {
    pages: isPageCount ? pageCount : '',
    author: cleanFileText(information.Author),
    language: cleanFileText(language, 80),
  };
  const title = isAddress(information.Title) ? '' : cleanFileText(information.Title, 120);
  return {
    facts: (Object.keys(values) as (keyof typeof values)[])
      .filter((property) => values[property] !== '')
      .map((property) => ({ property, value: values[property], origin: 'file', confirmed: true })),
    ...(title && { title }),
  };
}
