import { cutText } from '../../../base/text';
import type { ElementFact } from '../../records/element-fact';
import { cleanFileText } from './clean-text';

/** The metadata of a PDF as its reader returns it: values may have any type. */
export interface PdfInformation {
  Title?: unknown;
  Author?: unknown;
}

/** What programs write where a title belongs, although it is none. */
const NO_TITLES: readonly RegExp[] = [
  // The path or address of the source file
  /^(?:[a-z][a-z\d+.-]*:\/\/|[a-z]:[\\/]|\\\\|~?\/\S|about:|www\.)/i,
  // Its name, as in "Microsoft Word - abc.docx"
  /^microsoft (word|excel|powerpoint)\b/i,
  /\.(docx?|xlsx?|pptx?|od[tsp]|rtf|txt|pages|numbers|key|indd|html?|tmp|pdf|dvi|ps|tex|jpe?g|png|tiff?)$/i,
  // That nobody has entered one
  /^(?:untitled|no title|unbenannt|ohne titel|sans titre|sin título)(?!\p{L})/iu,
  /^(?:\(anonymous\)|do[ck]ument ?\d+)$/i,
];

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
  const written = cleanFileText(information.Title);
  const title = NO_TITLES.some((pattern) => pattern.test(written)) ? '' : cutText(written, 120);
  return {
    facts: (Object.keys(values) as (keyof typeof values)[])
      .filter((property) => values[property] !== '')
      .map((property) => ({ property, value: values[property], origin: 'file', confirmed: true })),
    ...(title && { title }),
  };
}
