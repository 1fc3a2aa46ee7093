import { isPlainObject } from '../../base/json';

/** A dictionary word used as a category name in the atlas. */
export interface WordTag {
  word: string;
}

/** A shared empty list, so that its identity stays the same. */
export const NO_TAGS: readonly WordTag[] = [];

const LONGEST_WORD = 1000;
const VIEW_PREFIX = 'word:';

const clean = (word: string): string => word.trim().normalize('NFC');

/** "#Zeit" and "Zeit" are the same tag; "zeit" is another one. */
export const tagForm = (word: string): string => clean(word).replace(/^#/, '');

export const sameTag = (one: string, other: string): boolean => tagForm(one) === tagForm(other);

export const wordViewKey = (word: string) => `${VIEW_PREFIX}${clean(word)}` as const;

export const wordOfViewKey = (key: string): string =>
  key.startsWith(VIEW_PREFIX) ? key.slice(VIEW_PREFIX.length) : '';

/** Reads a stored list; returns null for other values. */
export function normalizeTagList(value: unknown): readonly WordTag[] | null {
  if (!Array.isArray(value)) return null;
  const seen = new Set(['']);
  const tags: WordTag[] = [];
  for (const entry of value) {
    if (!isPlainObject(entry) || typeof entry.word !== 'string') continue;
    const word = clean(entry.word);
    const form = tagForm(word);
    if (word.length > LONGEST_WORD || seen.has(form)) continue;
    seen.add(form);
    tags.push({ word });
  }
  return tags;
}

export function toggleTag(tags: readonly WordTag[], word: string): readonly WordTag[] {
  if (!word.trim()) return tags;
  const others = tags.filter((tag) => !sameTag(tag.word, word));
  return others.length < tags.length ? others : [...tags, { word: clean(word) }];
}

export function moveTag(tags: readonly WordTag[], word: string, offset: number): readonly WordTag[] {
  const from = tags.findIndex((tag) => sameTag(tag.word, word));
  const [tag, other] = [tags[from], tags[from + offset]];
  return tag && other ? tags.with(from, other).with(from + offset, tag) : tags;
}
