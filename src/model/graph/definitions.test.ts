/*
 * Covers two kinds of checks on words and concepts: how a node gets its definition, and which
 * snapshots and word models are accepted. The fixtures are valid, and the faulty cases are made by
 * changing a copy in one place. The expected code then shows which check refused it.
 */
import { expect, test } from 'vitest';
import { METAMODEL_CONCEPTS } from '../../content/concepts/metamodel-concepts';
import { resolveNodeDefinition } from './definitions';
import { wordClassOf } from './word-classes';
import {
  emptyWordModel,
  graphKindOfWordClass,
  validateLexicalSnapshot,
  validateWordModel,
  wiktionaryUrl,
} from './word-model';

/**
 * `word` and `form` differ in case on purpose: the title comes from the form, the address from the
 * word.
 */
const snapshot = {
  dataset: 'de-0.2',
  entry: 7,
  word: 'guter Rat',
  form: 'Guter Rat',
  pos: 'phrase',
  sense: 0,
  meaning: 'Ein Hinweis, der hilft.',
  senseLabel: '',
  excerpt: false,
};
const boundary = 'ruv-metamodel-v1:grenze';

test('a node gets its meaning from its only source', () => {
  // The locale 1 selects the second text of each translation, which is the English one. Without a
  // locale, as in the next case, index 0 gives the German text.
  expect(resolveNodeDefinition({ officialDefinitionId: boundary, definitionLocale: 1 })).toMatchObject({
    title: 'Boundary',
    definition: METAMODEL_CONCEPTS.find(({ id }) => id === boundary)?.definition[1],
    role: 'boundary',
    status: 'official',
  });
  expect(resolveNodeDefinition({ functionModelId: 'geduld' })).toMatchObject({ title: 'Geduld', role: 'time' });
  expect(resolveNodeDefinition({ dictra: snapshot })).toEqual({
    title: 'Guter Rat',
    definition: 'Ein Hinweis, der hilft.',
    role: 'order',
    source: 'https://de.wiktionary.org/wiki/guter_Rat#Deutsch',
    language: 0,
    status: 'lexical-snapshot',
  });
  // An empty id counts as no id, so the node has no definition instead of a faulty one.
  expect(resolveNodeDefinition({ officialDefinitionId: '' })).toBeUndefined();
});

test.each([
  [{ dictra: snapshot, officialDefinitionId: boundary }, 'invalid-dictra'],
  [{ officialDefinitionId: boundary, functionModelId: 'geduld' }, 'invalid-definition'],
  [{ officialDefinitionId: boundary, definitionLocale: 6 }, 'invalid-definition'],
  [{ officialDefinitionId: 'constructor' }, 'invalid-definition'],
  [{ functionModelId: 'constructor' }, 'invalid-function-model'],
])('%j is refused with %s', (node, code) => {
  // A node with two sources is refused even if each is valid alone. Texts exist in six languages
  // with the indexes 0 to 5, so 6 is just past the end.
  expect(() => resolveNodeDefinition(node)).toThrow(code);
});

test('a snapshot has exactly nine fields in order', () => {
  const checked = validateLexicalSnapshot({ extra: 1, ...snapshot });
  // Comparing the JSON also checks the order of the fields, which `toEqual` would ignore. The
  // extra field comes first in the input and has to be gone.
  expect(JSON.stringify(checked)).toBe(JSON.stringify(snapshot));
  for (const fault of [{ entry: 1_016_949 }, { word: ' ' }, { pos: 'noums' }, { excerpt: 'no' }, { sense: 0.5 }]) {
    expect(() => validateLexicalSnapshot({ ...snapshot, ...fault })).toThrow('invalid-dictra');
  }
});

test('word classes have a role in the graph; unknown ones get that of an unspecified word', () => {
  // "constructor" is a property that plain objects inherit. It has to end as "element", like a
  // class that isn't known.
  expect(['conj', 'verb', 'phrase', 'noun', 'constructor'].map(graphKindOfWordClass)).toEqual([
    'relation',
    'effect',
    'order',
    'element',
    'element',
  ]);
  expect(wordClassOf('toString').id).toBe('unknown');
  // Half of a surrogate pair makes `encodeURIComponent` throw, so the address has to be built
  // without passing such a word on as it is.
  expect(() => wiktionaryUrl('half \ud83c')).not.toThrow();
});

const lexical = {
  entry: 1,
  sense: '1',
  corpus: 'Dictra-Deutsch-0.2',
  pos: 'noun',
  definition: '',
  url: 'https://de.wiktionary.org/wiki/Rat',
  license: 'CC-BY-SA-4.0',
};
const entry = {
  id: 'w',
  kind: 'element',
  form: 'Rat',
  meaning: '',
  context: '',
  source: '',
  aliases: ['Tipp'],
  lexical,
};
/**
 * The field `x` is unknown to the model, and the next test expects it to survive.
 */
const wordModel = {
  ...emptyWordModel(),
  entries: [entry],
  utterances: [{ id: '', text: '', at: '', context: '' }],
  x: 1,
};

test('a valid word model is unchanged', () => {
  const checked = validateWordModel(wordModel);
  expect(checked).toEqual(wordModel);
  // `toBe` asks for the same object: a model that has been validated once comes back without being
  // copied.
  expect(validateWordModel(checked)).toBe(checked);
});

test.each([
  ['another version', { version: 2 }, 'word-model'],
  ['101 utterances before a faulty entry', { entries: [{}], utterances: new Array(101).fill({}) }, 'word-model'],
  ['31 aliases', { entries: [{ ...entry, aliases: new Array(31).fill('a') }] }, 'word-entry'],
  ['a word named twice', { entries: [entry, entry] }, 'word-entry'],
  ['another licence', { entries: [{ ...entry, lexical: { ...lexical, license: 'MIT' } }] }, 'word-lexical'],
  [
    'an address elsewhere',
    { entries: [{ ...entry, lexical: { ...lexical, url: 'https://a.example/wiki/' } }] },
    'word-lexical',
  ],
  ['an utterance without a time', { utterances: [{ id: '', text: '', context: '' }] }, 'word-utterance'],
])('a word model with %s is refused', (_, change, code) => {
  // The case with 101 utterances also has an empty entry, yet expects "word-model". The limits are
  // thus checked before the entries; otherwise the code would be "word-entry".
  expect(() => validateWordModel({ ...wordModel, ...change })).toThrow(code);
});
