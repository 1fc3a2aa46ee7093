import type { Locale } from '../../base/languages';
import { spaceParagraphs } from '../../base/text';
import { partHeading } from '../editor/part-heading';
import { structuredBodySummary } from '../element/text/structured-body';
import { recoverWorkPass } from '../element/text/work-pass';
import type { ElementPackageFile, ElementPackageItem } from './package-file';
import { type ShownPart, shownLine } from './shown-line';

/** What a part of a work says below its name. */
export const partText = ({ body }: Pick<ElementPackageItem, 'body'>, locale: Locale): string =>
  spaceParagraphs(structuredBodySummary({ source: '', body, ...recoverWorkPass(body) }, locale));

/** The words of a work, from top to bottom, as its public page shows them. Names of files say nothing without the files. */
export function workText(work: Pick<ElementPackageFile, 'items' | 'root'>, locale: Locale): string {
  const { title, ...top } = work.items.find(({ id }) => id === work.root)!;
  const textsOf = ({ item, contents }: ShownPart): string[] => [
    item.asset ? '' : partHeading(item.title, item.body),
    partText(item, locale),
    ...contents.flatMap(textsOf),
  ];
  return [title, partText(top, locale), ...shownLine(work).flatMap(textsOf)].filter(Boolean).join('\n\n');
}
