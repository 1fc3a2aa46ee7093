/** The files of the German dictionary, as its generator writes them and the loader reads them. */
export interface DictionaryIndex {
  version: 1;
  dataset: 'de-0.2';
  /** Day of the source dump, or null when the sources have none. */
  sourceDump: string | null;
  /** Entry numbers run from 1 to this one. */
  entries: number;
  senses: number;
  lookupLinks: number;
  entryChunkSize: number;
  /** The best rows of short prefixes, at most 32 each. */
  branches: Readonly<Record<string, readonly DictionarySearchRow[]>>;
  /** The prefixes that have a search file. */
  leaves: readonly string[];
  files?: Readonly<Record<string, { bytes: number; sha256: string }>>;
  packed?: DictionaryPack;
}

/** Files that are read from ranges of larger release files. */
export interface DictionaryPack {
  parts: readonly { file: string; size: number }[];
  /** Method 0 is stored, 8 is raw deflate. */
  entries: Readonly<Record<string, { offset: number; bytes: number; method: number }>>;
}

/** Folded form, form as written, entry number, and 1 when the form is the entry's headword. */
export type DictionarySearchRow = readonly [key: string, form: string, entry: number, primary: 0 | 1];

export type DictionaryEntryRow = readonly [
  entry: number,
  word: string,
  /** Id of a word class. */
  pos: string,
  senses: readonly DictionarySense[],
];

export type DictionarySense = readonly [meaning: string, label?: string];

/** The folder of the data set on the app's own site. */
export const DICTIONARY_FOLDER = 'plexa/dictra/de-0.2/';

/** The name of a prefix's search file, without folder and ending. */
export function dictionarySearchFileName(prefix: string): string {
  return Array.from(prefix, (sign) => sign.codePointAt(0)!.toString(16)).join('-') || 'empty';
}

export const searchFile = (prefix: string): string => `search/${dictionarySearchFileName(prefix)}.json.gz`;

export const entryFile = (chunk: number): string => `entries/${chunk}.json.gz`;
