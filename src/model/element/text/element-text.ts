import { type Locale, textForLocale } from '../../../base/languages';
import { isDefinitionBound } from '../../board/node-definition';
import { storedTexts } from '../../board/stored-texts';
import type { BoardNode } from '../../board/types';
import { recognizedSum } from '../../files/recognition/sum-from-file';
import { definitionOfNode } from '../../graph/function-definitions';
import { hasStructuredBody, structuredBodySummary } from './structured-body';

// What an element says lies in several fields and records: the text that somebody has written, the meaning of a word or a
// concept and what the person has noted beside it, the record of a tool. These functions know all of them. The words that were
// taken from a page are its `quoteOf`. `searchWords` knows these, too, and `editElement` writes each where it belongs.

/** Whether the text is that of a definition or of a tool, which nobody changes by hand. */
export const hasFixedText = (node: BoardNode): boolean => isDefinitionBound(node) || hasStructuredBody(node);

/** The text as a form shows it. */
export function formText(node: BoardNode, locale: Locale): string {
  const definition = definitionOfNode(node);
  return definition ? textForLocale(definition.definition, locale) : structuredBodySummary(node, locale);
}

/** What everybody reads below the name. A short thought is its name already. */
export function textBelowName(node: BoardNode, locale: Locale): string {
  const text = formText(node, locale);
  if (text.trim() === node.text.trim()) return '';
  return node.kind === 'list' && !hasFixedText(node) ? withBoxes(text) : text;
}

/** The lines of a check list. Only its card draws the boxes. */
const withBoxes = (body: string): string =>
  body
    .split(/\r?\n/)
    .filter((line) => line.trim())
    .map((line) => `${line.startsWith('[x]') ? '☑' : '☐'} ${line.replace(/^\[[x ]\]\s*/, '')}`)
    .join('\n');

/**
 * What only the person reads below the name: what they have noted about a word or a concept comes first. Nothing that others
 * get may contain that.
 */
export const ownTextBelowName = (node: BoardNode, locale: Locale): string =>
  [ownNotes(node), textBelowName(node, locale)].filter(Boolean).join('\n\n');

/** The sum that the text of a payment names, where it was read in a file. Empty for other texts. */
export const sumInText = (node: BoardNode, locale: Locale): string => recognizedSum(storedTexts(node).body, locale);

/** What the person has noted beside the text. */
export const ownNotes = (node: BoardNode): string => storedTexts(node).personalNotes ?? '';

/** Whether there is a field for that. Tools and programs write into it, too. */
export const hasOwnNotes = (node: BoardNode): boolean => isDefinitionBound(node) || ownNotes(node) !== '';
