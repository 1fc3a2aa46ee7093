import { withoutFieldNames } from '../../../base/json';
import type { Locale } from '../../../base/languages';
import { ownValue } from '../../../base/lookup';
import { memoizeLatest } from '../../../base/memoize';
import { searchForm, withWholeWords } from '../../../base/search-text';
import { westernDigits } from '../../../base/text';
import { OWN_WORD_SOURCE } from '../../../content/vocabulary/element-provenance';
import { isRecording, RECORDING_WORDS } from '../../board/captured-title';
import { isDefinitionBound } from '../../board/node-definition';
import { titleForms } from '../../board/shown-title';
import { storedTexts } from '../../board/stored-texts';
import type { BoardNode } from '../../board/types';
import type { ElementEntry } from '../../edit/element-index';
import { elementDisplayName } from '../../edit/naming';
import { definitionOfNode } from '../../graph/function-definitions';
import type { FunctionalRecord } from '../../records/functional-record';
import type { SourceOrder } from '../../records/source-order';
import type { StandardRecord } from '../../records/standard-record';
import { knownFacts } from '../list-facts';
import { formText } from './element-text';
import { quoteOf } from './place-of-thought';
import { readableSource } from './readable-source';

type Found = Pick<ElementEntry, 'node' | 'board' | 'record' | 'standard'>;

/** All words by which an element is found, in the form in which searches compare them. Every search asks for these. */
export const searchWords = (element: Found, locale: Locale = 'de'): string => wordsIn(element, locale);

/** Remembered while one types. */
const wordsIn = memoizeLatest(({ node, board, record, standard }: Found, locale: Locale): string =>
  wordsOf(node, record, standard, elementDisplayName(node, board), ownValue(board.assets, node.assetId)?.name, locale),
);

/** Most elements stay as they are between two searches. */
const wordsOf = memoizeLatest(
  (
    node: BoardNode,
    record: FunctionalRecord,
    standard: StandardRecord,
    name: string,
    file: string | undefined,
    locale: Locale,
  ): string => {
    const { text, body, personalNotes, tags, url, source, word, elementPresentation } = storedTexts(node);
    const { lineWebsite, introPriority } = elementPresentation ?? {};
    const shown = formText(node, locale);
    const isBound = isDefinitionBound(node);
    const words = [
      ...titleForms(name),
      ...(file && isRecording(file) ? RECORDING_WORDS : []),
      // A word or a concept has its own title besides the name that it was given.
      ...(isBound ? (definitionOfNode(node)?.title ?? [text]) : []),
      // Tools keep their data in the text, of which people read a summary.
      ...[withoutFieldNames(body), shown !== body && shown, personalNotes],
      // That of a word is the dictionary, or only says that the person has typed it.
      ...[isBound || source === OWN_WORD_SOURCE ? '' : readableSource(source), tags, url, ...(word?.aliases ?? [])],
      ...[introPriority, ...(lineWebsite?.sections ?? []).flatMap((section) => [section.title, section.body])],
      ...[quoteOf(record.element), file, withWholeWords(record.element?.extractedText ?? '')],
      ...wordsOfSource(record.sourceOrder),
      ...wordsOfRecord(standard),
    ];
    return searchForm(words.filter(Boolean).join(' '));
  },
);

/** What the person has noted about an event or a proof of it. */
function wordsOfSource(order: SourceOrder | undefined): readonly string[] {
  if (order?.kind === 'event') return [order.participant, order.context, order.level, order.effect];
  return order?.kind === 'fact' ? [order.issuer, order.locator] : [];
}

/** What one knows about a project, and what only one list knows about its elements. */
function wordsOfRecord(record: StandardRecord): readonly (string | undefined)[] {
  const { goal, milestones = [] } = record;
  const facts = knownFacts(record).flatMap(({ type, value }) => {
    if (typeof value !== 'string' || type === 'date' || type === 'choice') return [];
    // A number is also found without its blanks.
    return type === 'tel' ? [value, westernDigits(value).replace(/[^+\d]/g, '')] : [value];
  });
  return [goal, ...milestones.map(({ title }) => title), ...facts];
}
