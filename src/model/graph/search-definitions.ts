/*
 * Finds function definitions by a text query. Each definition gets one search text made of its
 * titles, its key and the aliases listed for that key, and the query becomes a predicate that is
 * tested against these texts.
 */
import { ownValue } from '../../base/lookup';
import { once } from '../../base/memoize';
import { readQuery, searchForm } from '../../base/search-text';
import { type FunctionDefinition, functionDefinitions } from './function-definitions';

/** Search terms for definitions, beside their titles. */
const DEFINITION_ALIASES: Readonly<Record<string, readonly string[]>> = {
  rekursion: ['Rekursion', 'Recursion', 'Récursion', 'Özyineleme', 'التكرار', 'Recursión'],
  entwicklung: ['Entwicklung', 'Development', 'Développement', 'Gelişim', 'التطور', 'Desarrollo'],
  rueckkopplung: ['Rückkopplung', 'Feedback', 'Geri bildirim'],
};

/**
 * A definition without aliases falls back to an empty list, so it is still found by its titles and
 * key.
 */
const searchTexts = once(() =>
  functionDefinitions().map((definition) => ({
    definition,
    text: searchForm(
      [...definition.title, definition.key, ...(ownValue(DEFINITION_ALIASES, definition.key) ?? [])].join(' '),
    ),
  })),
);

/** Definitions that match every word. */
export function searchFunctionDefinitions(query: string): FunctionDefinition[] {
  const isFound = readQuery(query);
  return searchTexts()
    .filter(({ text }) => isFound(text))
    .map(({ definition }) => definition);
}
