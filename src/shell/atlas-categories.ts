import { NO_TAGS, normalizeTagList, type WordTag } from '../model/catalogue/word-tags';
import { readAtlasUserTags } from './atlas-user-tags';
import { readStoredJson } from './stored';

/** Where the chosen categories of the atlas are stored; the scope is the project's id. */
export const atlasCategoriesKey = (scope: string): string => `korvo:atlas-categories:1:${scope}`;

/** Until a person has chosen, these are the words with which they tagged the atlas. */
export function readAtlasCategories(scope: string): readonly WordTag[] {
  const stored = normalizeTagList(readStoredJson<unknown>(atlasCategoriesKey(scope), undefined));
  if (stored) return stored;
  const words = readAtlasUserTags(scope).filter(({ wordId }) => wordId);
  return normalizeTagList(words.map(({ name }) => ({ word: name }))) ?? NO_TAGS;
}
