import type { ComparisonLanguage, Meaning, MeaningComparison, MeaningMapping } from './comparison';

/** How two meanings correspond, seen from the source language. */
export interface PairMapping {
  mapping: MeaningMapping;
  from: Meaning;
  to: Meaning;
  /** The mapping itself leads from the target language to the source language. */
  reversed: boolean;
}

/** What a comparison says about two languages. */
export interface LanguagePair {
  sources: readonly Meaning[];
  targets: readonly Meaning[];
  mappings: readonly PairMapping[];
  /** Meanings for which the target language has no counterpart. */
  none: readonly MeaningMapping[];
}

export function LanguagePairView(
  { meanings, mappings }: MeaningComparison,
  source: ComparisonLanguage,
  target: ComparisonLanguage,
): LanguagePair {
  const sources = meanings.filter(({ language }) => language === source);
  const targets = meanings.filter(({ language }) => language === target);
  const sourceById = new Map(sources.map((meaning) => [meaning.id, meaning]));
  const targetById = new Map(targets.map((meaning) => [meaning.id, meaning]));
  const pairs = mappings.flatMap((mapping): PairMapping[] => {
    const { from, to = '' } = mapping;
    const [start, end] = [sourceById.get(from), targetById.get(to)];
    if (start && end) return [{ mapping, from: start, to: end, reversed: false }];
    const [first, last] = [sourceById.get(to), targetById.get(from)];
    return first && last ? [{ mapping, from: first, to: last, reversed: true }] : [];
  });
  const none = mappings.filter(
    ({ kind, from, targetLanguage }) => kind === 'none' && targetLanguage === target && sourceById.has(from),
  );
  return { sources, targets, mappings: pairs, none };
}
