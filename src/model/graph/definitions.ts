/*
 * Finds the definition of a node in one of three sources: a word snapshot stored in the node, an
 * official concept or an authored model. Nodes without a source have none, and those with several
 * are refused. Concepts and models hold texts in each language and share the check of the index,
 * while a snapshot brings its own text.
 */
import { oneOf } from '../../base/checks';
import { LOCALES, type LocalizedText } from '../../base/languages';
import { refuse } from '../../base/refuse';
import type { DefinitionRole } from '../../content/concepts/definition-roles';
import { AUTHORED_FUNCTION_MODELS } from '../../content/concepts/function-models';
import { METAMODEL_CONCEPTS, type MetamodelConcept } from '../../content/concepts/metamodel-concepts';
import { graphKindOfWordClass, type LexicalSnapshot, validateLexicalSnapshot, wiktionaryUrl } from './word-model';

/** The definition of a node, from any of its sources. */
export interface NodeDefinition {
  title: string;
  definition: string;
  role: DefinitionRole;
  source: string;
  /** Index into `LOCALES`. */
  language: number;
  status: 'lexical-snapshot' | 'official' | 'authored-model';
}

/** The fields that bind a node to a definition. */
export interface DefinedNode {
  dictra?: unknown;
  officialDefinitionId?: unknown;
  functionModelId?: unknown;
  definitionLocale?: unknown;
}

/**
 * Built from the keys of `LOCALES`, so the valid indexes follow the list when a language is added.
 */
export const isLocaleIndex = oneOf([...LOCALES.keys()]);

export function resolveNodeDefinition(node: DefinedNode): NodeDefinition | undefined {
  const { dictra, officialDefinitionId: conceptId, functionModelId: modelId } = node;
  // Compared with `undefined`, so `null` or an empty snapshot is validated and not taken as
  // missing. The two ids count as missing when they are empty.
  if (dictra !== undefined) {
    return conceptId || modelId ? refuse('invalid-dictra') : definitionOfWord(validateLexicalSnapshot(dictra));
  }
  if (!conceptId && !modelId) return undefined;
  // A missing or `null` locale means 0, and "1" works like 1. Other text becomes NaN, which is no
  // index.
  const language = Number(node.definitionLocale ?? 0);
  // After this line exactly one id is set and the index is valid; the lookups below rely on both.
  if ((conceptId && modelId) || !isLocaleIndex(language)) refuse('invalid-definition');
  const inLanguage = (text: LocalizedText) => text[language]!;
  if (conceptId) {
    const { title, definition, role, source } = metamodelConcept(conceptId) ?? refuse('invalid-definition');
    return { title: inLanguage(title), definition: inLanguage(definition), role, source, language, status: 'official' };
  }
  const model = AUTHORED_FUNCTION_MODELS.find(({ id }) => id === modelId) ?? refuse('invalid-function-model');
  const { title, summary, role, source } = model;
  return {
    title: inLanguage(title),
    definition: inLanguage(summary),
    role,
    source,
    language,
    status: 'authored-model',
  };
}

/**
 * The language is fixed at 0, so the node's `definitionLocale` has no effect on words.
 */
function definitionOfWord({ form, meaning, pos, word }: LexicalSnapshot): NodeDefinition {
  return {
    title: form,
    definition: meaning,
    role: graphKindOfWordClass(pos),
    source: wiktionaryUrl(word),
    language: 0,
    status: 'lexical-snapshot',
  };
}

/**
 * Unknown ids give `undefined`, which leaves it to the caller to refuse them.
 */
export function metamodelConcept(id: unknown): MetamodelConcept | undefined {
  return METAMODEL_CONCEPTS.find((concept) => concept.id === id);
}
