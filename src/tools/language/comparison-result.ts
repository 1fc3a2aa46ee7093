import { cutText } from '../../base/text';
import type { ToolResult, ToolResultChild } from '../../model/tool-records/tool-result';
import { meaningOrigin } from '../../model/tool-records/word-tiles';
import { type Meaning, type MeaningComparison, type MeaningMapping, validateComparison } from './comparison';

/** A comparison as a map: one element for each meaning and each mapping. */
export function comparisonToolResult(typed: MeaningComparison): ToolResult {
  const { title, origin, meanings, mappings } = validateComparison(typed);
  const expressions = new Map(meanings.map(({ id, expression }) => [id, expression]));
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
      ...meanings.map(meaningChild),
      ...mappings.map((mapping) => mappingChild(mapping, expressions.get(mapping.from) ?? '')),
    ],
    relations: mappings.flatMap(({ from, to, kind, note }) =>
      to ? [{ from, to, label: note ? `${kind} · ${cutText(note, 85)}` : kind }] : [],
    ),
  };
}

function meaningChild(meaning: Meaning): ToolResultChild {
  const { id, expression, definition, language, source } = meaning;
  const word = { form: expression, meaning: definition, language, source: cutText(source, 500) };
  return { key: id, title: expression, body: describeMeaning(meaning), word };
}

/** English in every language: the text belongs to the stored record. */
function describeMeaning({ language, context, modelUse, source, lexical }: Meaning): string {
  const blocks = [
    `Language: ${language}`,
    context && `Context:\n${context}`,
    modelUse && `Use in Ruv:\n${modelUse}`,
    source && `Source:\n${source}`,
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

const mappingChild = (mapping: MeaningMapping, expression: string): ToolResultChild => ({
  key: mapping.id,
  title: cutText(mapping.kind === 'none' ? `∅ · ${expression}` : mapping.kind, 120),
  body: JSON.stringify(mapping),
  source: 'korvo:language:relation',
});
