import type { BoardNode } from './types';

interface StoredTexts {
  body: string;
  personalNotes?: string;
}

/**
 * The texts of a node, or of a change to one, as they are written: for what stores, compares or changes them. What an element
 * says is more than these, or something else: ask `element/text`.
 */
export const storedTexts = <Fields extends Partial<BoardNode>>(
  fields: Fields,
): Fields & Pick<StoredTexts, keyof Fields & keyof StoredTexts> =>
  fields as Fields & Pick<StoredTexts, keyof Fields & keyof StoredTexts>;
