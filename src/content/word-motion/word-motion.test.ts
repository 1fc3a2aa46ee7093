import { expect, test } from 'vitest';
import { WORD_MOTION_TABLE } from '.';

const { profiles, words } = WORD_MOTION_TABLE;
const lengthsOf = (texts: readonly { instruction: string }[]) => texts.map(({ instruction }) => instruction.length);

test('thirty profiles, each with one sentence and three nouns', () => {
  expect(profiles.map(({ id }) => id)).toEqual(
    Array.from({ length: 30 }, (_, index) => `P${String(index + 1).padStart(2, '0')}`),
  );
  expect(Math.min(...lengthsOf(profiles))).toBeGreaterThanOrEqual(51);
  expect(Math.max(...lengthsOf(profiles))).toBeLessThanOrEqual(88);
  for (const { instruction, examples } of profiles) {
    expect(instruction).toMatch(/^[A-ZÄÖÜ][^.]+\.$/);
    expect(examples).toMatch(/^[A-ZÄÖÜ]\p{Ll}+(, [A-ZÄÖÜ]\p{Ll}+){2}$/u);
  }
});

test('every word stands once, in its family, and moves in a way of its own', () => {
  expect(new Set(words.map(({ word }) => word)).size).toBe(words.length);
  expect(new Set(words.map(({ instruction }) => instruction)).size).toBe(words.length);
  expect(Math.min(...lengthsOf(words))).toBeGreaterThanOrEqual(30);
  expect(Math.max(...lengthsOf(words))).toBeLessThanOrEqual(66);
  for (const [index, { word, family, primaryProfile, instruction }] of words.entries()) {
    expect(word).toMatch(/^[A-ZÄÖÜ]\p{Ll}{2,13}$/u);
    expect(instruction).toMatch(/^[A-ZÄÖÜ].*[^.]$/);
    expect(profiles.some(({ id }) => id === primaryProfile)).toBe(true);
    // Families are blocks of twenty with one profile.
    const first = words[index - (index % 20)]!;
    expect([family, primaryProfile]).toEqual([first.family, first.primaryProfile]);
  }
});

test('the examples of a profile are no index of its words', () => {
  const profileOf = new Map(words.slice(0, 161).map(({ word, primaryProfile }) => [word, primaryProfile]));
  const listed = profiles.flatMap(({ id, examples }) =>
    examples
      .split(', ')
      .filter((word) => profileOf.has(word))
      .map((word) => profileOf.get(word) === id),
  );
  expect(listed).toHaveLength(33);
  expect(listed.filter((isSame) => !isSame)).toHaveLength(20);
});
