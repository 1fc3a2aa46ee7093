import type { ElementFact } from '../../records/element-fact';
import { cleanFileText } from './clean-text';

/** The metadata of a PDF as its reader returns it: values may have any type. */
export interface PdfInformation {
  Title?: unknown;
  Author?: unknown;
}

/** Whether a title is a path or an address: some printer drivers write the source file there. */
const isAddress = (title: unknown): boolean =>
  typeof title === 'string' && /^\s*(?:[a-z][a-z\d+.-]*:\/\/|[a-z]:[\\/]|\\\\|~?\/\S|about:|www\.)/i.test(title);

/** Whether a title is the name of the file from which a PDF was printed: "Microsoft Word - abc.docx". */
const isFileName = (title: unknown): boolean =>
  typeof title === 'string' &&
  /^\s*microsoft (word|excel|powerpoint)\b|\.(docx?|xlsx?|pptx?|od[tsp]|rtf|txt|pages|numbers|key|indd|html?|tmp|pdf|dvi|ps|tex|jpe?g|png|tiff?)\s*$/i.test(
    title,
  );

/** Whether a title only says that there is none: many programs write that when nobody has entered one. */
const isPlaceholder = (title: unknown): boolean =>
  typeof title === 'string' &&
  /^\s*(?:(?:untitled|no title|unbenannt|ohne titel|sans titre|sin título)(?!\p{L}).*|\(anonymous\)|do[ck]ument ?\d+)\s*$/iu.test(
    title,
  );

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
  const isName = [isAddress, isFileName, isPlaceholder].every((isOther) => !isOther(information.Title));
  const title = isName ? cleanFileText(information.Title, 120) : '';
  return {
    facts: (Object.keys(values) as (keyof typeof values)[])
      .filter((property) => values[property] !== '')
      .map((property) => ({ property, value: values[property], origin: 'file', confirmed: true })),
    ...(title && { title }),
  };
}
