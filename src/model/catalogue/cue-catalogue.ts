/*
 * Prepares the topics of the catalogue for recognition by words. The first index brings the topic
 * tags into the form of categories with cues, and the second derives the folded search terms from
 * it. Both are functions that compute their map at the first call and then reuse it.
 */
import type { LocalizedText } from '../../base/languages';
import { once } from '../../base/memoize';
import { CATALOGUE_TOPIC_TAGS } from '../../content/catalogue/catalogue-vocabulary';
import { cueTerms } from './cue-terms';

interface CueCategory {
  id: string;
  label: LocalizedText;
  /** Words that hint at the category. */
  cues: string;
  /**
   * Empty for the topics built here, so their lists of child terms are empty as well.
   */
  children: readonly CueCategory[];
}

interface CueEntry {
  id: string;
  categories: readonly CueCategory[];
}

/** Computed at first use. */
export const CUE_ENTRIES_BY_ID = once((): ReadonlyMap<string, CueEntry> => {
  // The keywords are joined into one text because `cueTerms` splits it into words again.
  const categories = CATALOGUE_TOPIC_TAGS.map(({ id, title, keywords }) => ({
    id,
    label: title,
    cues: keywords.join(' '),
    children: [],
  }));
  return new Map([['topics', { id: 'topics', categories }]]);
});

/** The search terms of each category and of its special parts, by catalogue. */
export const CUE_CATEGORY_TERMS = once(
  () =>
    new Map(
      [...CUE_ENTRIES_BY_ID()].map(([id, { categories }]) => [
        id,
        categories.map((category) => ({
          category,
          terms: cueTerms(category),
          children: category.children
            .filter((child) => child.id !== 'general')
            .map((child) => ({ child, terms: cueTerms(child) })),
        })),
      ]),
    ),
);
