import { type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { once } from '../../base/memoize';
import type { DefinitionRole } from '../../content/concepts/definition-roles';
import { AUTHORED_FUNCTION_MODELS } from '../../content/concepts/function-models';
import { METAMODEL_CONCEPTS } from '../../content/concepts/metamodel-concepts';
import type { DefinedNode } from './definitions';

/** A concept or model to which an element can be bound. */
export interface FunctionDefinition {
  id: string;
  /** A short German word such as "beziehung"; also the name of the drawing. */
  key: string;
  title: LocalizedText;
  definition: LocalizedText;
  role: DefinitionRole;
  source: string;
  status: 'official' | 'authored-model';
  /** The model that works with this concept. */
  modelId?: string;
  fill: string;
  color: string;
}

/** Alternating background and text colours for the tiles of definitions. */
const DEFINITION_COLOR_PAIRS = [
  ['#e4eddf', '#345743'],
  ['#e5e2f1', '#67538d'],
  ['#f0e3d3', '#93633b'],
  ['#ddebed', '#39656e'],
  ['#eee7d8', '#806d41'],
  ['#eadfe7', '#80556f'],
] as const;

const colorsAt = (index: number) => DEFINITION_COLOR_PAIRS[index % DEFINITION_COLOR_PAIRS.length]!;

/** The official concepts, followed by the models that belong to no concept. */
export const functionDefinitions = once((): readonly FunctionDefinition[] => {
  const concepts = METAMODEL_CONCEPTS.map((concept, index): FunctionDefinition => {
    const key = concept.id.slice(concept.id.lastIndexOf(':') + 1);
    const model = AUTHORED_FUNCTION_MODELS.find(({ id }) => id === key);
    const [fill, color] = colorsAt(index);
    return { ...concept, key, status: 'official', ...(model && { modelId: model.id }), fill, color };
  });
  const known = new Set(concepts.map(({ key }) => key));
  const models = AUTHORED_FUNCTION_MODELS.map(
    ({ id, title, summary, role, source, color }, index): FunctionDefinition => ({
      id: `ruv-function-v1:${id}`,
      key: id,
      title,
      definition: summary,
      role,
      source,
      status: 'authored-model',
      modelId: id,
      fill: colorsAt(index)[0],
      color,
    }),
  );
  return [...concepts, ...models.filter(({ key }) => !known.has(key))];
});

export function definitionOfNode({
  officialDefinitionId,
  functionModelId,
}: DefinedNode): FunctionDefinition | undefined {
  if (officialDefinitionId) return functionDefinitions().find(({ id }) => id === officialDefinitionId);
  if (!functionModelId) return undefined;
  return functionDefinitions().find(
    ({ modelId, status }) => modelId === functionModelId && status === 'authored-model',
  );
}

const LONGEST_SUMMARY = 115;
const CUT_AT = 110;

/** The first sentence of a definition. */
export function definitionSummary({ definition }: FunctionDefinition, locale: Locale): string {
  const [sentence = ''] = textForLocale(definition, locale).split(/(?<=[.!?])\s+/);
  const characters = [...sentence];
  if (characters.length <= LONGEST_SUMMARY) return sentence;
  return `${characters
    .slice(0, CUT_AT)
    .join('')
    .replace(/\s+\S*$/, '')}…`;
}
