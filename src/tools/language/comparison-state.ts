import { oneOf, text } from '../../base/checks';
import { generateId } from '../../base/ids';
import { asRecord, isPlainObject } from '../../base/json';
import { sameJson } from '../../base/reuse-if-equal';
import { cutText } from '../../base/text';
import { MAPPING_KINDS } from '../../content/texts/kinds/structured-body-labels';
import { COMPARISON_TEXTS } from '../../content/workshop/comparison-texts';
import { wiktionaryUrl } from '../../model/graph/word-model';
import type { DictionaryEntryRow } from '../../shell/dictionary/data-set';
import { type FormProblems, formProblems, textProblem } from '../public-tool/field-problems';
import { type FieldLimits, takeFields } from '../public-tool/use-stored-form';
import {
  COMPARISON_LANGUAGES,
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
  /** The last whole title, to which an emptied one returns. */
  title: string;
  /** One step back: the comparison, and what else the last change has replaced. */
  previous?: Pick<ComparisonState, 'comparison'> & Partial<ComparisonDraft>;
  source: ComparisonLanguage;
  target: ComparisonLanguage;
  /** The meaning that is being written; missing while its editor is closed. */
  meaning?: Meaning;
  mapping: MeaningMapping;
  /** The last change didn't fit into the comparison. */
  invalid: boolean;
}

/** What is being written, and isn't part of the comparison yet. */
export type ComparisonDraft = Pick<ComparisonState, 'source' | 'target' | 'meaning' | 'mapping'>;

const MEANING_TEXTS = ['expression', 'definition', 'context', 'source', 'modelUse'] as const;

const isLanguage = oneOf(COMPARISON_LANGUAGES);
const isId = text(100);

const MEANING_LIMITS: FieldLimits<Meaning> = {
  id: isId,
  language: isLanguage,
  expression: COMPARISON_LENGTHS.expression,
  definition: COMPARISON_LENGTHS.definition,
  context: COMPARISON_LENGTHS.other,
  source: COMPARISON_LENGTHS.other,
  modelUse: COMPARISON_LENGTHS.other,
  // Belongs to the meaning that is being changed.
  lexical: () => false,
};
const MAPPING_LIMITS: FieldLimits<MeaningMapping> = {
  id: isId,
  from: isId,
  to: isId,
  targetLanguage: isLanguage,
  kind: oneOf(MAPPING_KINDS),
  note: COMPARISON_LENGTHS.other,
};

const newMapping = (targetLanguage: ComparisonLanguage): MeaningMapping => ({
  id: '',
  from: '',
  targetLanguage,
  kind: 'contextual',
  note: '',
});

export const openComparison = (comparison = newComparison(), stored?: unknown): ComparisonState => ({
  comparison,
  title: comparison.title,
  ...readDraft(stored, comparison),
  invalid: false,
});

function readDraft(stored: unknown, { meanings }: MeaningComparison): ComparisonDraft {
  const { meaning, mapping } = asRecord(stored);
  const languages = takeFields<Pick<ComparisonDraft, 'source' | 'target'>>(
    stored,
    { source: 'de', target: 'en' },
    { source: isLanguage, target: isLanguage },
  );
  const { lexical, ...written } = takeFields<Meaning>(meaning, emptyMeaning(languages.source), MEANING_LIMITS);
  return {
    ...languages,
    ...(isPlainObject(meaning) && {
      meaning: { ...written, lexical: meanings.find(({ id }) => id === written.id)?.lexical },
    }),
    mapping: takeFields(mapping, newMapping(languages.target), MAPPING_LIMITS),
  };
}

export type ComparisonAction =
  | { type: 'title'; title: string }
  | { type: 'languages'; source: ComparisonLanguage; target: ComparisonLanguage }
  | { type: 'write'; meaning: Meaning }
  | { type: 'leave-title' | 'save-meaning' | 'close-meaning' | 'save-mapping' | 'reset-mapping' }
  | { type: 'example' | 'clear' | 'undo' }
  | { type: 'remove-meaning' | 'remove-mapping'; id: string }
  | { type: 'edit-mapping'; mapping: MeaningMapping }
  | { type: 'set-mapping'; fields: Partial<MeaningMapping> }
  | { type: 'add-sense'; entry: DictionaryEntryRow; sense: number }
  | { type: 'import'; value: unknown }
  // Another window has changed the same comparison.
  | { type: 'follow'; stored: ComparisonState };

/** Validates a new comparison and makes it the current one; a refused one changes nothing but `invalid`. */
function apply(state: ComparisonState, next: unknown, draft: Partial<ComparisonDraft> = {}): ComparisonState {
  try {
    const comparison = validateComparison(next);
    const replaced = Object.fromEntries(Object.keys(draft).map((name) => [name, state[name as keyof ComparisonDraft]]));
    const previous = { ...replaced, comparison: state.comparison };
    return { ...state, ...draft, previous, comparison, title: comparison.title, invalid: false };
  } catch {
    return { ...state, invalid: true };
  }
}

/** Replaces the record with the same id, or adds it at the end. */
function put<T extends { id: string }>(records: readonly T[], record: T): readonly T[] {
  const index = records.findIndex(({ id }) => id === record.id);
  return index < 0 ? [...records, record] : records.with(index, record);
}

/** Gives an emptied title its last text back. */
export function withWholeTitle(state: ComparisonState): ComparisonState {
  const { comparison, title } = state;
  return comparison.title.trim()
    ? { ...state, title: comparison.title }
    : { ...state, comparison: { ...comparison, title } };
}

export function changeComparison(typed: ComparisonState, action: ComparisonAction): ComparisonState {
  if (action.type === 'title') return withTitle(typed, action.title);
  if (action.type === 'follow') return action.stored;
  const state = withWholeTitle(typed);
  const { comparison, source, target, mapping, meaning } = state;
  const closed = { meaning: undefined, mapping: newMapping(target) };
  switch (action.type) {
    case 'leave-title':
      return state;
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
        meaning: undefined,
        source: 'de',
        target: 'en',
        mapping: newMapping('en'),
      });
    case 'clear':
      return apply(state, newComparison(), closed);
    case 'undo': {
      // What was begun since then stays.
      const begun = { ...(meaning && { meaning }), ...((mapping.id || mapping.note) && { mapping }) };
      return withWholeTitle({ ...state, ...state.previous, ...begun, previous: undefined, invalid: false });
    }
  }
}

/** Typing isn't checked, and is no step of its own: the step back keeps the title, unless it leads to another one. */
function withTitle(state: ComparisonState, title: string): ComparisonState {
  const { comparison, previous } = state;
  const isSame = previous?.comparison.title === comparison.title;
  return {
    ...state,
    comparison: { ...comparison, title },
    ...(previous && isSame && { previous: { ...previous, comparison: { ...previous.comparison, title } } }),
  };
}

/** Whether an action takes away what somebody has written. */
export function takesAway({ comparison, meaning, mapping }: ComparisonState, { type }: ComparisonAction): boolean {
  const { meanings, mappings } = comparison;
  const saved = meaning && (meanings.find(({ id }) => id === meaning.id) ?? emptyMeaning(meaning.language));
  const isWriting = saved !== undefined && MEANING_TEXTS.some((field) => saved[field] !== meaning![field]);
  const isMapping = mapping.note !== (mappings.find(({ id }) => id === mapping.id)?.note ?? '');
  switch (type) {
    case 'remove-meaning':
    case 'remove-mapping':
      return true;
    case 'write':
    case 'close-meaning':
      return isWriting;
    case 'edit-mapping':
    case 'reset-mapping':
      return isMapping;
    case 'example':
    case 'clear':
    case 'import':
      return isWriting || isMapping || !sameJson(comparison, newComparison());
    default:
      return false;
  }
}

/** The meanings that the mapping editor has chosen; else the first ones of both languages. */
export function endsOf({ comparison, source, target, mapping }: ComparisonState): { from: string; to: string } {
  const { sources, targets } = LanguagePairView(comparison, source, target);
  const choose = (records: readonly Meaning[], id?: string) =>
    (records.find((record) => record.id === id) ?? records[0])?.id ?? '';
  return { from: choose(sources, mapping.from), to: choose(targets, mapping.to) };
}

/** Why the meaning that is being written can't be saved yet. */
export function meaningProblems({ meanings, mappings }: MeaningComparison, meaning: Meaning): FormProblems {
  const { id, expression, definition, language } = meaning;
  const isMapped = mappings.some(({ from, to }) => id !== '' && (from === id || to === id));
  const isTranslated = meanings.some((saved) => saved.id === id && saved.language !== language);
  return formProblems({
    expression: textProblem(expression),
    language: isMapped && isTranslated && { text: COMPARISON_TEXTS.mapped },
    definition: textProblem(definition),
  });
}

/** Why the mapping that is being set can't be saved yet. */
export function mappingProblems(state: ComparisonState): FormProblems {
  const { comparison, target, mapping } = state;
  const { from, to } = endsOf(state);
  const isNone = mapping.kind === 'none';
  const isKnown = comparison.mappings.some(
    (other) =>
      other.id !== mapping.id &&
      other.from === from &&
      (isNone ? other.kind === 'none' && other.targetLanguage === target : other.to === to),
  );
  return formProblems({
    kind: isNone && isKnown && { text: COMPARISON_TEXTS.known },
    to: !isNone && (textProblem(to) ?? (isKnown && { text: COMPARISON_TEXTS.known })),
    note: isNone && textProblem(mapping.note),
  });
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
