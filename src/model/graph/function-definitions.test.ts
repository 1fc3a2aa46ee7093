/*
 * Pins how definitions are looked up, searched and shortened, using the real content lists rather
 * than made-up ones. A change to those lists can therefore break these tests.
 */
import { expect, test } from 'vitest';
import { definitionOfNode, definitionSummary, functionDefinitions } from './function-definitions';
import { searchFunctionDefinitions } from './search-definitions';

test('a model that belongs to a concept is found only by the concept', () => {
  const keys = functionDefinitions().map(({ key }) => key);
  expect(new Set(keys).size).toBe(keys.length);
  const relation = definitionOfNode({ officialDefinitionId: 'ruv-metamodel-v1:beziehung' });
  expect(relation).toMatchObject({ key: 'beziehung', status: 'official', modelId: 'beziehung' });
  // The concept with this key replaces the model in the list, and a lookup by model id accepts
  // authored models only.
  expect(definitionOfNode({ functionModelId: 'beziehung' })).toBeUndefined();
  expect(definitionOfNode({ functionModelId: 'geduld' })).toMatchObject({ key: 'geduld', status: 'authored-model' });
  expect(definitionOfNode({})).toBeUndefined();
});

test('definitions match every word, in any language and without accents', () => {
  const keysFor = (query: string) => searchFunctionDefinitions(query).map(({ key }) => key);
  expect(keysFor('RUCKKOPPLUNG')).toEqual(['rueckkopplung']);
  expect(keysFor('geri bildirim')).toContain('rueckkopplung');
  expect(keysFor('geri unsinn')).toEqual([]);
  expect(keysFor(' ')).toHaveLength(functionDefinitions().length);
});

test('a summary is the first sentence, cut between words when it is long', () => {
  const say = (text: string) => {
    const [any] = functionDefinitions();
    return definitionSummary({ ...any!, definition: [text, '', '', '', '', ''] }, 'de');
  };
  expect(say('Kurz. Und noch mehr.')).toBe('Kurz.');
  // 22 times 5 characters and "Ende." make 115, the longest summary that stays whole.
  expect(say(`${'Wort '.repeat(22)}Ende.`)).toBe(`${'Wort '.repeat(22)}Ende.`);
  // This one has 120 characters. The first 110 end in a space, which is removed before the
  // ellipsis is added.
  expect(say(`${'Wort '.repeat(23)}Ende.`)).toBe(`${'Wort '.repeat(21)}Wort…`);
});
