import { NO_TAGS, normalizeTagList, type WordTag } from '../../model/catalogue/word-tags';
import { readStoredJson } from '../stored';
import { readAtlasUserTags } from './atlas-user-tags';

/** Storage key of the selected atlas categories; the scope is the project's id. */
export const atlasCategoriesKey = (scope: string): string => `korvo:atlas-categories:1:${scope}`;

/** Defaults to the words that the person has used as tags in the atlas. */
export function readAtlasCategories(scope: string): readonly WordTag[] {
  const stored = normalizeTagList(readStoredJson<unknown>(atlasCategoriesKey(scope), undefined));
  if (stored) return stored;
  const words = readAtlasUserTags(scope).filter(({ wordId }) => wordId);
  return normalizeTagList(words.map(({ name }) => ({ word: name }))) ?? NO_TAGS;
}
