/*
 * Fixes the category names and derives types and runtime guards from the same lists, so that both
 * change together.
 */
import { oneOf } from '../../base/checks';

/** The fixed categories into which elements are filed. */
export const FUNCTIONAL_CATEGORIES = [
  'time',
  'tasks',
  'projects',
  'notes',
  'shopping',
  'finance',
  'inventory',
  'bib',
  'movies',
  'music',
  'images',
  'contacts',
  'messages',
  'places',
  'learning',
  'routines',
  'health',
  'history',
  'language',
  'art',
  'kalkora',
  'files',
  'social',
  'sustainability',
  'games',
  'websites',
  'apps',
  'law',
] as const;
export type FunctionalCategory = (typeof FUNCTIONAL_CATEGORIES)[number];

/** The main categories: first the personal ones, from "bib" on knowledge and media. */
export const PRIMARY_FUNCTIONAL_CATEGORIES = [
  'social',
  'time',
  'projects',
  'notes',
  'shopping',
  'finance',
  'health',
  'bib',
  'history',
  'language',
  'sustainability',
  'kalkora',
  'art',
  'music',
  'movies',
  'images',
  'games',
  'websites',
  'apps',
] as const satisfies readonly FunctionalCategory[];
/**
 * The satisfies clause above rejects a name missing from the full list, yet keeps the literals
 * this union needs.
 */
export type PrimaryFunctionalCategory = (typeof PRIMARY_FUNCTIONAL_CATEGORIES)[number];

/**
 * Needed before a string from elsewhere is used as a key of the category tables.
 */
export const isFunctionalCategory = oneOf(FUNCTIONAL_CATEGORIES);

export function isPrimaryFunctionalCategory(value: unknown): value is PrimaryFunctionalCategory {
  // The cast only satisfies the compiler. The comparison is strict, so a number or null gives
  // false.
  return PRIMARY_FUNCTIONAL_CATEGORIES.includes(value as PrimaryFunctionalCategory);
}
