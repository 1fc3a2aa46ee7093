import { isPlainObject } from '../../base/json';
import { tagSlug } from '../../base/text';
import { readStoredJson } from '../stored';

/** A tag that the person added to an atlas entry. */
interface AtlasUserTag {
  name: string;
  tag: string;
  /** Set if the tag is a word of the dictionary. */
  wordId?: unknown;
}

/** Returns an empty list for invalid values. */
export function readAtlasUserTags(id: string): AtlasUserTag[] {
  const stored = readStoredJson<unknown>(`korvo:atlas-tags:1:${id}`, []);
  const tags = new Map<string, AtlasUserTag>();
  for (const entry of Array.isArray(stored) ? stored : []) {
    if (isUserTag(entry) && !tags.has(entry.tag)) tags.set(entry.tag, entry);
  }
  return [...tags.values()];
}

function isUserTag(entry: unknown): entry is AtlasUserTag {
  if (!isPlainObject(entry) || typeof entry.name !== 'string' || typeof entry.tag !== 'string') return false;
  return entry.name.trim() !== '' && entry.tag !== '' && entry.tag === tagSlug(entry.tag);
}
