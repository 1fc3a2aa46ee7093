import { generateId } from '../../base/ids';
import { cutText } from '../../base/text';
import { wiktionaryUrl } from '../../model/graph/word-model';
import type { DictionaryEntryRow } from '../../shell/dictionary/data-set';
import {
  COMPARISON_LENGTHS,
  type ComparisonLanguage,
  emptyMeaning,
  type Meaning,
  type MeaningComparison,
  type MeaningMapping,
  newComparison,
  removeMeaning,
  validateComparison,
} from './comparison';
import { EXAMPLE_COMPARISON } from './example-comparison';
import { LanguagePairView } from './pair-view';

/** All that the tool for comparing languages holds, but for the dictionary's answers. */
export interface ComparisonState {
  comparison: MeaningComparison;
  /** One step back. */
  previous?: MeaningComparison;
  source: ComparisonLanguage;
  target: ComparisonLanguage;
  /** The meaning that is being written; missing while its editor is closed. */
  meaning?: Meaning;
  mapping: MeaningMapping;
  /** The last action failed. */
  invalid: boolean;
}

const newMapping = (targetLanguage: ComparisonLanguage): MeaningMapping => ({
  id: '',
  from: '',
  targetLanguage,
  kind: 'contextual',
  note: '',
});

export const openComparison = (comparison = newComparison()): ComparisonState => ({
  comparison,
  source: 'de',
  target: 'en',
  mapping: newMapping('en'),
  invalid: false,
});

export type ComparisonAction =
  | { type: 'title'; title: string }
  | { type: 'languages'; source: ComparisonLanguage; target: ComparisonLanguage }
  | { type: 'write'; meaning: Meaning }
  | {
      type: 'save-meaning' | 'close-meaning' | 'save-mapping' | 'reset-mapping' | 'example' | 'clear' | 'undo' | 'fail';
    }
  | { type: 'remove-meaning' | 'remove-mapping'; id: string }
  | { type: 'edit-mapping'; mapping: MeaningMapping }
  | { type: 'set-mapping'; fields: Partial<MeaningMapping> }
  | { type: 'add-sense'; entry: DictionaryEntryRow; sense: number }
  | { type: 'import'; value: unknown };

/** Validates a new comparison and makes it the current one; a refused one changes nothing but `invalid`. */
function apply(state: ComparisonState, next: unknown, fields: Partial<ComparisonState> = {}): ComparisonState {
  try {
    const comparison = validateComparison(next);
    return { ...state, previous: state.comparison, comparison, invalid: false, ...fields };
  } catch {
    return { ...state, invalid: true };
  }
}

/** Replaces the record with the same id, or adds it at the end. */
function put<T extends { id: string }>(records: readonly T[], record: T): readonly T[] {
  const index = records.findIndex(({ id }) => id === record.id);
  return index < 0 ? [...records, record] : records.with(index, record);
}

export function changeComparison(state: ComparisonState, action: ComparisonAction): ComparisonState {
  const { comparison, source, target, mapping, meaning } = state;
  const closed = { meaning: undefined, mapping: newMapping(target) };
  switch (action.type) {
    case 'title':
      // Typing isn't checked, and is no step of its own.
      return { ...state, comparison: { ...comparison, title: action.title } };
    case 'languages': {
      const { kind, note } = mapping;
      const { source: from, target: to } = action;
      return { ...state, source: from, target: to, mapping: { ...newMapping(to), kind, note } };
    }
    case 'write':
      return { ...state, meaning: action.meaning, invalid: false };
    case 'close-meaning':
      return { ...state, meaning: undefined };
    case 'save-meaning': {
      if (!meaning) return state;
      const written = { ...meaning, id: meaning.id || `m-${generateId()}` };
      return apply(state, { ...comparison, meanings: put(comparison.meanings, written) }, { meaning: undefined });
    }
    case 'remove-meaning': {
      const isMapped = mapping.from === action.id || mapping.to === action.id;
      return apply(state, removeMeaning(comparison, action.id), {
        ...(meaning?.id === action.id && { meaning: undefined }),
        ...(isMapped && { mapping: newMapping(target) }),
      });
    }
    case 'set-mapping':
      return { ...state, mapping: { ...mapping, ...action.fields } };
    case 'reset-mapping':
      return { ...state, mapping: newMapping(target) };
    case 'save-mapping': {
      const isKnown = comparison.mappings.some(({ id }) => id === mapping.id);
      const { from, to } = endsOf(state);
      const { kind, note } = mapping;
      const id = isKnown ? mapping.id : `r-${generateId()}`;
      const written: MeaningMapping = { id, from, ...(kind !== 'none' && { to }), targetLanguage: target, kind, note };
      return apply(
        state,
        { ...comparison, mappings: put(comparison.mappings, written) },
        { mapping: newMapping(target) },
      );
    }
    case 'edit-mapping': {
      const from = comparison.meanings.find(({ id }) => id === action.mapping.from);
      if (!from) return state;
      const { targetLanguage } = action.mapping;
      return { ...state, source: from.language, target: targetLanguage, mapping: action.mapping, invalid: false };
    }
    case 'remove-mapping':
      return apply(state, { ...comparison, mappings: comparison.mappings.filter(({ id }) => id !== action.id) });
    case 'add-sense': {
      const sense = senseMeaning(action.entry, action.sense);
      const isGerman = source === 'de' || target === 'de';
      const next = { ...comparison, meanings: [...comparison.meanings, sense] };
      return apply(state, next, isGerman ? {} : { source: 'de' });
    }
    case 'import':
      return apply(state, action.value, closed);
    case 'example':
      return apply(state, EXAMPLE_COMPARISON(), {
        source: 'de',
        target: 'en',
        meaning: undefined,
        mapping: newMapping('en'),
      });
    case 'clear':
      return apply(state, newComparison(), closed);
    case 'undo':
      return { ...state, comparison: state.previous ?? comparison, previous: undefined, invalid: false };
    case 'fail':
      return { ...state, invalid: true };
  }
}

/** The meanings that the mapping editor has chosen; else the first ones of both languages. */
export function endsOf({ comparison, source, target, mapping }: ComparisonState): { from: string; to: string } {
  const { sources, targets } = LanguagePairView(comparison, source, target);
  const choose = (records: readonly Meaning[], id?: string) =>
    (records.find((record) => record.id === id) ?? records[0])?.id ?? '';
  return { from: choose(sources, mapping.from), to: choose(targets, mapping.to) };
}

/** Whether a sense of the dictionary is part of the comparison. */
export const hasSense = ({ meanings }: MeaningComparison, [entry, word]: DictionaryEntryRow, sense: number): boolean =>
  // Entry numbers belong to one build of the dictionary, so the word counts too.
  meanings.some(
    ({ lexical }) =>
      lexical?.entry === entry &&
      lexical.sense === sense &&
      lexical.expression === cutText(word, COMPARISON_LENGTHS.expression).trim(),
  );

function senseMeaning([entry, word, , senses]: DictionaryEntryRow, sense: number): Meaning {
  const [meaning = '', label = ''] = senses[sense] ?? [];
  const expression = cutText(word, COMPARISON_LENGTHS.expression);
  const definition = cutText(meaning, COMPARISON_LENGTHS.definition);
  const context = cutText(label, 100);
  const source = cutText(wiktionaryUrl(word), 500);
  const excerpt = expression !== word || definition !== meaning || context !== label;
  return {
    ...emptyMeaning('de'),
    id: `m-${generateId()}`,
    expression,
    definition,
    context,
    source,
    lexical: {
      dataset: 'de-0.2',
      entry,
      sense,
      expression,
      definition,
      label: context,
      source,
      license: 'CC BY-SA 4.0',
      excerpt,
    },
  };
}
