import { expect, test } from 'vitest';
import { moveTag, normalizeTagList, sameTag, toggleTag, wordOfViewKey, wordViewKey } from './word-tags';

const tags = (...words: string[]) => words.map((word) => ({ word }));

test('a list of word tags is cleaned, changed and sorted', () => {
  const given = [
    ...tags('#Zeit', ' zeit ', 'Zeit', '#', '', 'x'.repeat(1001)),
    { word: 7 },
    null,
    { word: 'Weg', id: 1 },
  ];
  expect(normalizeTagList(given)).toStrictEqual(tags('#Zeit', 'zeit', 'Weg'));
  expect(normalizeTagList({})).toBeNull();

  const list = tags('Zeit', 'Weg');
  expect(toggleTag(list, '#Zeit')).toEqual(tags('Weg'));
  expect(toggleTag(list, ' Ort ')).toEqual(tags('Zeit', 'Weg', 'Ort'));
  expect(toggleTag(list, ' ')).toBe(list);
  expect(moveTag(list, '#Weg', -1)).toEqual(tags('Weg', 'Zeit'));
  for (const [word, offset] of [
    ['Zeit', -1],
    ['Weg', 1],
    ['Ort', 1],
  ] as const)
    expect(moveTag(list, word, offset)).toBe(list);

  expect(sameTag('#Mu\u0308he', 'M\u00fche')).toBe(true);
  expect(wordOfViewKey(wordViewKey(' Mu\u0308he '))).toBe('M\u00fche');
  expect(wordOfViewKey('bib')).toBe('');
});
