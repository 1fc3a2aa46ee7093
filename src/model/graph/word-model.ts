import {
  integerIn,
  isBoolean,
  listOf,
  notBlank,
  oneOf,
  optional,
  readFields,
  required,
  type Test,
  text,
} from '../../base/checks';
import { isPlainObject, withChecked } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { DEFINITION_ROLE_ORDER, type DefinitionRole } from '../../content/concepts/definition-roles';
import { WORD_CLASSES } from '../../content/concepts/word-classes';
import { indexById, readList, recordReader } from './record-list';

/** A copy of a dictionary entry, taken when it was added to an element. */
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
  /** The meaning is an excerpt of a longer definition. */
  excerpt: boolean;
}

/** The words used in a project, each with its role in the graph. */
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

/** The source of a word's meaning. */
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

const WIKTIONARY_ARTICLES = 'https://de.wiktionary.org/wiki/';

/** The address of a word in the German Wiktionary. */
export function wiktionaryUrl(word: string): string {
  const page = word.replaceAll(' ', '_').replace(/\p{Surrogate}/gu, '\ufffd');
  return `${WIKTIONARY_ARTICLES}${encodeURIComponent(page)}#Deutsch`;
}

const isWordClass: Test = (value) => WORD_CLASSES.some((wordClass) => wordClass.id === value);
const snapshot = (field: string, test: Test) => required(field, test, 'invalid-dictra');

const SNAPSHOT_RULES = [
  snapshot('dataset', oneOf(['de-0.2'])),
  snapshot('entry', integerIn(1, 1_016_948)),
  snapshot('word', notBlank(1000)),
  snapshot('form', notBlank(1000)),
  snapshot('pos', isWordClass),
  snapshot('sense', integerIn(0, 10_000)),
  snapshot('meaning', text(4000)),
  snapshot('senseLabel', text(100)),
  snapshot('excerpt', isBoolean),
];

export const validateLexicalSnapshot: (value: unknown) => LexicalSnapshot = memoizeValidator((value) =>
  isPlainObject(value) ? readFields<LexicalSnapshot>(value, SNAPSHOT_RULES) : refuse('invalid-dictra'),
);

export function emptyWordModel(): WordModel {
  return { version: 1, entries: [], utterances: [] };
}

const lexical = (field: string, test: Test) => required(field, test, 'word-lexical');

const readLexicalOrigin = recordReader<LexicalOrigin>(
  [
    lexical('entry', integerIn(1, Number.MAX_SAFE_INTEGER)),
    lexical('sense', text(80, 1)),
    lexical('corpus', oneOf(['Dictra-Deutsch-0.2'])),
    lexical('pos', text(80)),
    lexical('definition', text(4000)),
    lexical('url', (value) => text(2000)(value) && (value as string).startsWith(WIKTIONARY_ARTICLES)),
    lexical('license', oneOf(['CC-BY-SA-4.0'])),
  ],
  'word-lexical',
);

const entry = (field: string, test: Test) => required(field, test, 'word-entry');

const readEntry = recordReader<WordEntry>(
  [
    entry('id', text(150, 1)),
    entry('kind', oneOf(DEFINITION_ROLE_ORDER)),
    entry('form', notBlank(120)),
    entry('meaning', text(4000)),
    entry('context', text(150)),
    entry('source', text(2000)),
    entry('aliases', listOf(notBlank(120), 30)),
    optional('lexical', () => true, 'word-lexical', readLexicalOrigin),
  ],
  'word-entry',
);

const utterance = (field: string, test: Test) => required(field, test, 'word-utterance');

const readUtterance = recordReader<Utterance>(
  [
    utterance('id', text(150)),
    utterance('text', text(10_000)),
    utterance('at', text(Number.POSITIVE_INFINITY)),
    utterance('context', text(150)),
  ],
  'word-utterance',
);

export const validateWordModel: (value: unknown) => WordModel = memoizeValidator((value) => {
  const isModel = isPlainObject(value) && value.version === 1;
  if (!isModel || !listOf(isAnything, 1000)(value.entries) || !listOf(isAnything, 100)(value.utterances)) {
    return refuse('word-model');
  }
  const entries = readList(value.entries, 1000, readEntry);
  indexById(entries, 'word-entry');
  const utterances = readList(value.utterances, 100, readUtterance);
  return withChecked<WordModel>(value, { version: 1, entries, utterances });
});

function isAnything(): boolean {
  return true;
}
