import { anything, integerIn, isBoolean, listOf, oneOf, optional, readFields, required, text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { MAPPING_KINDS, type MappingKind } from '../../content/texts/kinds/structured-body-labels';
import { isPrefixedId } from '../../model/tool-records/structured-body';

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
const typed = (field: string, max: number, isRequired = false) =>
  required(field, text(max), REFUSED, (value: string) => value.trim() || (isRequired ? refuse(REFUSED) : ''));

const id = (field: string, prefix: 'm' | 'r') => required(field, (value) => isPrefixedId(value, prefix), REFUSED);

const LEXICAL_RULES = [
  required('dataset', oneOf(['de-0.2']), REFUSED),
  required('entry', integerIn(1, 1_016_948), REFUSED),
  required('sense', integerIn(0, 10_000), REFUSED),
  typed('expression', COMPARISON_LENGTHS.expression, true),
  typed('definition', COMPARISON_LENGTHS.definition, true),
  typed('label', 100),
  typed('source', 500, true),
  required('license', oneOf(['CC BY-SA 4.0']), REFUSED),
  required('excerpt', isBoolean, REFUSED),
];

const MEANING_RULES = [
  id('id', 'm'),
  required('language', oneOf(COMPARISON_LANGUAGES), REFUSED),
  typed('expression', COMPARISON_LENGTHS.expression, true),
  typed('definition', COMPARISON_LENGTHS.definition, true),
  typed('context', COMPARISON_LENGTHS.other),
  typed('source', COMPARISON_LENGTHS.other),
  typed('modelUse', COMPARISON_LENGTHS.other),
  optional('lexical', isPlainObject, REFUSED, (source) => readFields(source, LEXICAL_RULES)),
];

const MAPPING_RULES = [
  id('id', 'r'),
  id('from', 'm'),
  optional(
    'to',
    (value) => value === '' || isPrefixedId(value, 'm'),
    REFUSED,
    (to: string) => to || undefined,
  ),
  required('targetLanguage', oneOf(COMPARISON_LANGUAGES), REFUSED),
  required('kind', oneOf(MAPPING_KINDS), REFUSED),
  typed('note', COMPARISON_LENGTHS.other),
];

const readAll =
  <T>(rules: typeof MEANING_RULES) =>
  (entries: readonly unknown[]): T[] =>
    entries.map((entry) => (isPlainObject(entry) ? readFields<T>(entry, rules) : refuse(REFUSED)));

const COMPARISON_RULES = [
  required('version', oneOf([1]), REFUSED),
  typed('title', COMPARISON_LENGTHS.title, true),
  required('origin', oneOf(['own', 'example']), REFUSED),
  required('meanings', listOf(anything, COMPARISON_LIMITS.meanings), REFUSED, readAll<Meaning>(MEANING_RULES)),
  required('mappings', listOf(anything, COMPARISON_LIMITS.mappings), REFUSED, readAll<MeaningMapping>(MAPPING_RULES)),
];

/** Reads a comparison of any origin. Refuses it with "language-data" if any part is invalid. */
export function validateComparison(value: unknown): MeaningComparison {
  const comparison = isPlainObject(value) ? readFields<MeaningComparison>(value, COMPARISON_RULES) : refuse(REFUSED);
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
