/*
 * Checks how stored values become categories and an introduction state, with localStorage replaced
 * by a stub that is taken away after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { readAtlasCategories } from './atlas-categories';
import { readReferenceIntroState } from './reference-introduction';

afterEach(() => vi.unstubAllGlobals());

/**
 * The second tag has no wordId, so it is missing wherever the tags stand in for stored categories.
 */
const tags = JSON.stringify([
  { name: 'Wasser', tag: 'wasser', wordId: 'w1' },
  { name: 'Ohne Wort', tag: 'ohne-wort' },
]);

// In the first case " Zeit " and "#Zeit" come down to the same word and count once; the empty word
// and the 5 are dropped.
test.each([
  ['the stored ones', '[{"word":" Zeit "},{"word":"#Zeit"},{"word":""},5]', ['Zeit']],
  ['none, when the person wants none', '[]', []],
  ['the words of their tags, when nothing sound is stored', '{"word":"Zeit"}', ['Wasser']],
  ['the same when nothing is stored', null, ['Wasser']],
  ['the same when it is broken', '[{', ['Wasser']],
])('the categories of the atlas are %s', (_, stored, expected) => {
  const entries: Record<string, string | null> = { 'korvo:atlas-categories:1:p': stored, 'korvo:atlas-tags:1:p': tags };
  vi.stubGlobal('localStorage', { getItem: (key: string) => entries[key] ?? null });
  expect(readAtlasCategories('p').map(({ word }) => word)).toEqual(expected);
});

test('an unknown state restarts the introduction', () => {
  const states = ['cue', 'complete', 'constructor', null].map((stored) => {
    vi.stubGlobal('localStorage', { getItem: () => stored });
    return readReferenceIntroState();
  });
  expect(states).toEqual(['cue', 'complete', 'ruv', 'ruv']);
});
