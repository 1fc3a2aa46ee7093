import {
  anything,
  integerIn,
  isBoolean,
  listOf,
  notBlank,
  oneOf,
  optional,
  type RulesFor,
  recordValidator,
  required,
  type Test,
  text,
} from '../../base/checks';
import { isPlainObject, withChecked } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { DEFINITION_ROLE_ORDER, type DefinitionRole } from '../../content/concepts/definition-roles';
import { WORD_ROLES } from '../../content/concepts/word-roles';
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
interface LexicalOrigin {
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

export const MOST_WORDS = 1000;

const WIKTIONARY_ARTICLES = 'https://de.wiktionary.org/wiki/';

/** The address of a word in the German Wiktionary. */
export function wiktionaryUrl(word: string): string {
  const page = word.replaceAll(' ', '_').replace(/\p{Surrogate}/gu, '\ufffd');
  return `${WIKTIONARY_ARTICLES}${encodeURIComponent(page)}#Deutsch`;
}

const isWordClass = oneOf(Object.keys(WORD_ROLES));

/** The role of words of this class in the project graph. */
export function graphKindOfWordClass(id: string): DefinitionRole {
  switch (ownValue<string>(WORD_ROLES, id)) {
    case 'relation':
    case 'junction':
      return 'relation';
    case 'process':
      return 'effect';
    case 'scope':
    case 'composite':
      return 'order';
    default:
      return 'element';
  }
}

const snapshot = (test: Test) => required(test, 'invalid-dictra');

const SNAPSHOT_RULES: RulesFor<LexicalSnapshot> = {
  dataset: snapshot(oneOf(['de-0.2'])),
  entry: snapshot(integerIn(1, 1_016_948)),
  word: snapshot(notBlank(1000)),
  form: snapshot(notBlank(1000)),
  pos: snapshot(isWordClass),
  sense: snapshot(integerIn(0, 10_000)),
  meaning: snapshot(text(4000)),
  senseLabel: snapshot(text(100)),
  excerpt: snapshot(isBoolean),
};

export const validateLexicalSnapshot = recordValidator(SNAPSHOT_RULES, 'invalid-dictra');

export function emptyWordModel(): WordModel {
  return { version: 1, entries: [], utterances: [] };
}

const lexical = (test: Test) => required(test, 'word-lexical');

const readLexicalOrigin = recordReader<LexicalOrigin>(
  {
    entry: lexical(integerIn(1, Number.MAX_SAFE_INTEGER)),
    sense: lexical(text(80, 1)),
    corpus: lexical(oneOf(['Dictra-Deutsch-0.2'])),
    pos: lexical(text(80)),
    definition: lexical(text(4000)),
    url: lexical((value) => text(2000)(value) && (value as string).startsWith(WIKTIONARY_ARTICLES)),
    license: lexical(oneOf(['CC-BY-SA-4.0'])),
  },
  'word-lexical',
);

const entry = (test: Test) => required(test, 'word-entry');

const readEntry = recordReader<WordEntry>(
  {
    id: entry(text(150, 1)),
    kind: entry(oneOf(DEFINITION_ROLE_ORDER)),
    form: entry(notBlank(120)),
    meaning: entry(text(4000)),
    context: entry(text(150)),
    source: entry(text(2000)),
    aliases: entry(listOf(notBlank(120), 30)),
    lexical: optional(anything, 'word-lexical', readLexicalOrigin),
  },
  'word-entry',
);

const utterance = (test: Test) => required(test, 'word-utterance');

const readUtterance = recordReader<Utterance>(
  {
    id: utterance(text(150)),
    text: utterance(text(10_000)),
    at: utterance(text(Number.POSITIVE_INFINITY)),
    context: utterance(text(150)),
  },
  'word-utterance',
);

export const validateWordModel: (value: unknown) => WordModel = memoizeValidator((value) => {
  const isModel = isPlainObject(value) && value.version === 1;
  if (!isModel || !listOf(anything, MOST_WORDS)(value.entries) || !listOf(anything, 100)(value.utterances)) {
    return refuse('word-model');
  }
  const entries = readList(value.entries, MOST_WORDS, readEntry);
  indexById(entries, 'word-entry');
  const utterances = readList(value.utterances, 100, readUtterance);
  return withChecked<WordModel>(value, { version: 1, entries, utterances });
});
