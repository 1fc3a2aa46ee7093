import { type Locale, textForLocale } from '../../base/languages';
import { cutText } from '../../base/text';
import { STRUCTURED_BODY_LABELS } from '../../content/texts/kinds/structured-body-labels';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import type { ToolResult, ToolResultChild } from '../../model/tool-records/tool-result';
import { meaningOrigin } from '../../model/tool-records/word-tiles';
import { type Meaning, type MeaningComparison, type MeaningMapping, validateComparison } from './comparison';

/** A comparison as a map: one element for each meaning and each mapping. */
export function comparisonToolResult(typed: MeaningComparison, locale: Locale): ToolResult {
  const { title, origin, meanings, mappings } = validateComparison(typed);
  const expressions = new Map(meanings.map(({ id, expression }) => [id, expression]));
  const kindOf = ({ kind }: MeaningMapping) => textForLocale(STRUCTURED_BODY_LABELS[kind], locale);
  const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id);
  return {
    title,
    body: JSON.stringify({
      version: 1,
      type: 'ruv-language-comparison',
      origin,
      meaningKeys: idsOf(meanings),
      mappingKeys: idsOf(mappings),
    }),
    source: 'korvo:language:comparison',
    kind: 'map',
    category: 'knowledge',
    tags: 'Dictra, Sprachvergleich',
    children: [
      ...meanings.map((meaning) => meaningChild(meaning, locale)),
      ...mappings.map((mapping) => mappingChild(mapping, expressions)),
    ],
    // The note stands on the mapping's own card: long labels would cover those of the connections beside them.
    relations: mappings.flatMap((mapping) => {
      const { from, to } = mapping;
      return to ? [{ from, to, label: kindOf(mapping) }] : [];
    }),
  };
}

function meaningChild(meaning: Meaning, locale: Locale): ToolResultChild {
  const { id, expression, definition, language, source } = meaning;
  const word = { form: expression, meaning: definition, language, source: cutText(source, 500) };
  return { key: id, title: expression, body: describeMeaning(meaning, locale), word };
}

/** The record of the dictionary stays English, as it is passed on with its license. */
function describeMeaning({ language, context, modelUse, source, lexical }: Meaning, locale: Locale): string {
  const label = (word: 'language' | 'context' | 'model' | 'citation') => textForLocale(TEXTS[word], locale);
  const blocks = [
    `${label('language')}: ${language.toUpperCase()}`,
    context && `${label('context')}:\n${context}`,
    modelUse && `${label('model')}:\n${modelUse}`,
    source && `${label('citation')}:\n${source}`,
  ];
  if (lexical) {
    const { dataset, entry, sense, expression, definition, label, source: origin, license, excerpt } = lexical;
    blocks.push(
      `Original dictionary record · ${meaningOrigin(label)} · ${license}`,
      `Dataset: ${dataset} · entry: ${entry} · sense: ${sense}`,
      `Original expression: ${expression}`,
      `Original definition${excerpt ? ' (excerpt)' : ''}:\n${definition}`,
      `Original label: ${label}`,
      `Original source: ${origin}`,
    );
  }
  return blocks.filter(Boolean).join('\n\n');
}

/** Named after its words: what lies in a comparison is also listed without its connections. The body says the kind. */
function mappingChild(mapping: MeaningMapping, expressions: ReadonlyMap<string, string>): ToolResultChild {
  const { id, from, to } = mapping;
  const words = [from, to].map((meaning) => (meaning && expressions.get(meaning)) ?? '∅');
  return {
    key: id,
    title: cutText(words.join(' ↔ '), 120),
    body: JSON.stringify(mapping),
    source: 'korvo:language:relation',
  };
}
