import {
  anything,
  integerIn,
  isBoolean,
  listOf,
  oneOf,
  optional,
  type RulesFor,
  readFields,
  required,
  text,
} from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { MAPPING_KINDS, type MappingKind } from '../../content/texts/kinds/structured-body-labels';
import { isPrefixedId } from '../../model/element/text/structured-body';

/** The languages of meanings, in the order of every choice. */
export const COMPARISON_LANGUAGES = ['de', 'en', 'tr', 'ar', 'fr', 'es'] as const;
export type ComparisonLanguage = (typeof COMPARISON_LANGUAGES)[number];

export const COMPARISON_LIMITS = { meanings: 36, mappings: 36, bytes: 300_000 } as const;

/** The lengths of the texts of a comparison. */
export const COMPARISON_LENGTHS = { title: 120, expression: 120, definition: 4000, other: 1000 } as const;

/** Meanings of words in several languages for one case, and how they correspond. */
export interface MeaningComparison {
  version: 1;
  title: string;
  origin: 'own' | 'example';
  meanings: readonly Meaning[];
  mappings: readonly MeaningMapping[];
}

export interface Meaning {
  /** Empty while the meaning isn't part of the comparison. */
  id: string;
  language: ComparisonLanguage;
  expression: string;
  definition: string;
  context: string;
  source: string;
  /** How the word is used in the person's own model. */
  modelUse: string;
  /** The entry of the dictionary that a German meaning comes from. */
  lexical?: LexicalSource;
}

export interface LexicalSource {
  dataset: 'de-0.2';
  entry: number;
  sense: number;
  expression: string;
  definition: string;
  label: string;
  source: string;
  license: 'CC BY-SA 4.0';
  /** The entry was longer than these fields. */
  excerpt: boolean;
}

export interface MeaningMapping {
  id: string;
  from: string;
  /** Missing when the target language has no counterpart. */
  to?: string;
  targetLanguage: ComparisonLanguage;
  kind: MappingKind;
  note: string;
}

const REFUSED = 'language-data';

/** Lengths count before the text is trimmed. */
const typed = (max: number, isRequired = false) =>
  required(text(max), REFUSED, (value: string) => value.trim() || (isRequired ? refuse(REFUSED) : ''));

const id = (prefix: 'm' | 'r') => required((value) => isPrefixedId(value, prefix), REFUSED);

const LEXICAL_RULES: RulesFor<LexicalSource> = {
  dataset: required(oneOf(['de-0.2']), REFUSED),
  entry: required(integerIn(1, 1_016_948), REFUSED),
  sense: required(integerIn(0, 10_000), REFUSED),
  expression: typed(COMPARISON_LENGTHS.expression, true),
  definition: typed(COMPARISON_LENGTHS.definition, true),
  label: typed(100),
  source: typed(500, true),
  license: required(oneOf(['CC BY-SA 4.0']), REFUSED),
  excerpt: required(isBoolean, REFUSED),
};

const MEANING_RULES: RulesFor<Meaning> = {
  id: id('m'),
  language: required(oneOf(COMPARISON_LANGUAGES), REFUSED),
  expression: typed(COMPARISON_LENGTHS.expression, true),
  definition: typed(COMPARISON_LENGTHS.definition, true),
  context: typed(COMPARISON_LENGTHS.other),
  source: typed(COMPARISON_LENGTHS.other),
  modelUse: typed(COMPARISON_LENGTHS.other),
  lexical: optional(isPlainObject, REFUSED, (source) => readFields(source, LEXICAL_RULES)),
};

const MAPPING_RULES: RulesFor<MeaningMapping> = {
  id: id('r'),
  from: id('m'),
  to: optional(
    (value) => value === '' || isPrefixedId(value, 'm'),
    REFUSED,
    (to: string) => to || undefined,
  ),
  targetLanguage: required(oneOf(COMPARISON_LANGUAGES), REFUSED),
  kind: required(oneOf(MAPPING_KINDS), REFUSED),
  note: typed(COMPARISON_LENGTHS.other),
};

const readAll =
  <T>(rules: RulesFor<T>) =>
  (entries: readonly unknown[]): T[] =>
    entries.map((entry) => (isPlainObject(entry) ? readFields(entry, rules) : refuse(REFUSED)));

const COMPARISON_RULES: RulesFor<MeaningComparison> = {
  version: required(oneOf([1]), REFUSED),
  title: typed(COMPARISON_LENGTHS.title, true),
  origin: required(oneOf(['own', 'example']), REFUSED),
  meanings: required(listOf(anything, COMPARISON_LIMITS.meanings), REFUSED, readAll(MEANING_RULES)),
  mappings: required(listOf(anything, COMPARISON_LIMITS.mappings), REFUSED, readAll(MAPPING_RULES)),
};

/** Reads a comparison of any origin. Refuses it with "language-data" if any part is invalid. */
export function validateComparison(value: unknown): MeaningComparison {
  const comparison = isPlainObject(value) ? readFields(value, COMPARISON_RULES) : refuse(REFUSED);
  const { meanings, mappings } = comparison;
  const languages = new Map(meanings.map((meaning) => [meaning.id, meaning.language]));
  const isSound =
    languages.size === meanings.length &&
    new Set(mappings.map((mapping) => mapping.id)).size === mappings.length &&
    new Set(mappings.map(pairOf)).size === mappings.length &&
    meanings.every(({ lexical, language }) => !lexical || language === 'de') &&
    mappings.every((mapping) => isSoundMapping(mapping, languages));
  const { length } = new TextEncoder().encode(JSON.stringify(comparison));
  return isSound && length <= COMPARISON_LIMITS.bytes ? comparison : refuse(REFUSED);
}

/** Two meanings are only mapped once, and a missing counterpart is only noted once for a language. */
const pairOf = ({ from, to, targetLanguage }: MeaningMapping): string => `${from}|${to ?? `${targetLanguage}|none`}`;

function isSoundMapping(
  { from, to, targetLanguage, kind, note }: MeaningMapping,
  languages: ReadonlyMap<string, ComparisonLanguage>,
): boolean {
  if (!languages.has(from) || languages.get(from) === targetLanguage) return false;
  return kind === 'none' ? to === undefined && note !== '' : languages.get(to ?? '') === targetLanguage;
}

export const newComparison = (): MeaningComparison => ({
  version: 1,
  title: 'Dictra',
  origin: 'own',
  meanings: [],
  mappings: [],
});

export const emptyMeaning = (language: ComparisonLanguage): Meaning => ({
  id: '',
  language,
  expression: '',
  definition: '',
  context: '',
  source: '',
  modelUse: '',
});

/** Takes out a meaning, with every mapping from or to it. */
export const removeMeaning = (comparison: MeaningComparison, meaning: string): MeaningComparison => ({
  ...comparison,
  meanings: comparison.meanings.filter((other) => other.id !== meaning),
  mappings: comparison.mappings.filter(({ from, to }) => from !== meaning && to !== meaning),
});
