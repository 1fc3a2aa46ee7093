import { checkFields, notBlank, oneOf, optional, type RulesFor, readFields, required, text } from '../../base/checks';
import { generateId } from '../../base/ids';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardAsset, BoardNode } from '../board/types';
import { LONGEST_BODY } from '../records/limits';

/** What all records of a tool have in common: an element on its own, or a part of one. */
export interface ToolRecord {
  title: string;
  body: string;
  source?: string;
  tags?: string;
  word?: ToolWord;
  asset?: ToolAsset;
}

/** An element as a tool hands it over. */
export interface ToolResult extends ToolRecord {
  /** "knowledge" if missing. */
  category?: StandardOrderKey;
  /** "map" makes a map even without children. */
  kind?: string;
  children?: readonly ToolResultChild[];
  relations?: readonly ToolRelation[];
}

export interface ToolResultChild extends ToolRecord {
  /** Its position, if missing. */
  key?: string;
}

/** Connects two children, by their keys. */
export interface ToolRelation {
  from: string;
  to: string;
  label: string;
}

export interface ToolWord {
  form: string;
  meaning: string;
  /** A language code such as "de". */
  language: string;
  source?: string;
}

export interface ToolAsset {
  name: string;
  mime: string;
  /** A data address. */
  src: string;
}

export const TOOL_PICTURE_TYPES: readonly string[] = ['image/png', 'image/jpeg', 'image/webp'];

/** Characters of a picture's address. */
const LONGEST_ASSET = 16 * 1024 * 1024;

const DRAFT = 'tool-draft';

/** Returns the text, or refuses one that is too long, or blank though required. */
export function checkToolText(value: unknown, max: number, isRequired = false): string {
  return (isRequired ? notBlank(max) : text(max))(value) ? (value as string) : refuse(DRAFT);
}

const WORD_RULES: RulesFor<ToolWord> = {
  form: required(notBlank(120), DRAFT),
  meaning: required(notBlank(4000), DRAFT),
  language: required(notBlank(20), DRAFT),
  source: optional(text(500), DRAFT),
};

const RECORD_RULES: RulesFor<ToolRecord> = {
  title: required(notBlank(120), DRAFT),
  body: required(text(LONGEST_BODY), DRAFT),
  source: optional(text(500), DRAFT),
  // With the language of its word the tags stay below the 1,000 characters of an element.
  tags: optional(text(950), DRAFT),
  word: optional(isPlainObject, DRAFT, (word) => readFields(word, WORD_RULES)),
  asset: optional(isToolAsset, 'tool-asset'),
};

/** Whether a picture has an allowed type, and an address of that type. Its data isn't checked. */
export function isToolAsset(value: unknown): boolean {
  return (
    isPlainObject(value) &&
    oneOf(TOOL_PICTURE_TYPES)(value.mime) &&
    text(LONGEST_ASSET)(value.src) &&
    (value.src as string).startsWith(`data:${value.mime};base64,`)
  );
}

/** Refuses a record that can't become an element. */
export function checkToolDraft(record: ToolRecord): void {
  checkFields({ ...record }, RECORD_RULES);
}

/** The fields of the element that a record becomes. */
export function toolNodeFields({ title, body, source, tags, word }: ToolRecord): Partial<BoardNode> {
  const fields: Partial<BoardNode> = {
    text: title,
    body: word?.meaning ?? body,
    source: source || word?.source || '',
    tags: [tags, word && `language:${word.language}`].filter(Boolean).join(' '),
    customElement: true,
    fill: '#fffdf6',
    color: '#214f40',
  };
  if (!word) return fields;
  const { form, meaning, source: origin = '' } = word;
  return {
    ...fields,
    personalNotes: body,
    word: { id: generateId(), form, meaning, kind: 'element', aliases: [], context: '', source: origin },
  };
}

/** Ids of pictures that tools have stored, and may remove again. */
export const TOOL_ASSET_PREFIX = 'tool-';

export const newToolAsset = ({ name, mime, src }: ToolAsset): BoardAsset => ({
  id: TOOL_ASSET_PREFIX + generateId(),
  name,
  mime,
  src,
});
