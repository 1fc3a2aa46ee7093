import type { DefinitionRole } from '../../content/definition-roles';

/** A dictionary entry as it stood when it was put into an element. */
export interface LexicalSnapshot {
  dataset: 'de-0.2';
  entry: number;
  word: string;
  form: string;
  /** Id of a word class. */
  pos: string;
  sense: number;
  meaning: string;
  senseLabel: string;
  /** The meaning was cut from a longer definition. */
  excerpt: boolean;
}

/** The words that a project relies on, each tied to a role in the graph. */
export interface WordModel {
  version: 1;
  entries: readonly WordEntry[];
  utterances: readonly Utterance[];
}

export interface WordEntry {
  id: string;
  kind: DefinitionRole;
  form: string;
  meaning: string;
  /** Id of an order; empty names the root order. */
  context: string;
  source: string;
  aliases: readonly string[];
  lexical?: LexicalOrigin;
}

/** Where a word's meaning was taken from. */
export interface LexicalOrigin {
  entry: number;
  sense: string;
  corpus: 'Dictra-Deutsch-0.2';
  pos: string;
  definition: string;
  url: string;
  license: 'CC-BY-SA-4.0';
}

export interface Utterance {
  id: string;
  text: string;
  at: string;
  context: string;
}
