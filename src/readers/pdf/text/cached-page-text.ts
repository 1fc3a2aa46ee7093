import { memoizeWeak } from '../../../base/memoize';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { readPageText } from '../../../shell/pdf/page-text';

const textsOf = memoizeWeak((_pdf: PDFDocumentProxy) => new Map<number, Promise<string>>());

/** The text of a page, cached per document. Page numbers start at 1. Unreadable pages have an empty text. */
export function textOfPage(pdf: PDFDocumentProxy, number: number): Promise<string> {
  const texts = textsOf(pdf);
  const text = texts.get(number) ?? readText(pdf, number).catch(() => '');
  texts.set(number, text);
  return text;
}

async function readText(pdf: PDFDocumentProxy, number: number): Promise<string> {
  return readPageText(await pdf.getPage(number));
}
