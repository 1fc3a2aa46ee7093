import { expect, test } from 'vitest';
import { mergeTexts } from './merge-texts';

test.each([
  ['nothing else has changed', 'Am Fluss.', 'Am Fluss.', 'Am Fluss. Dort', 'Am Fluss. Dort'],
  ['both have written at the end', 'Morgen. ', 'Morgen. Mittag. ', 'Morgen. Abend.', 'Morgen. Mittag. Abend.'],
  ['typed before it', 'Eins. Drei.', 'Eins. Drei. Vier.', 'Eins. Zwei. Drei.', 'Eins. Zwei. Drei. Vier.'],
  ['typed behind it', 'Eins. Drei.', 'Null. Eins. Drei.', 'Eins. Drei. Vier.', 'Null. Eins. Drei. Vier.'],
  ['removed behind it', 'Eins. Zwei. Drei.', 'Null. Eins. Zwei. Drei.', 'Eins. Drei.', 'Null. Eins. Drei.'],
  [
    'typed between two other changes',
    'Eins. Zwei. Drei.',
    'Null. Eins. Zwei. Vier.',
    'Eins. Zwei! Drei.',
    'Null. Eins. Zwei! Vier.',
  ],
  ['the last word has another one behind it', 'Ein Hof', 'Da: ein Hof hinten', 'Ein! Hof', 'Da: ein! Hof hinten'],
  ['the same words have changed', 'Ein Hund.', 'Ein Esel.', 'Ein Pferd.', 'Ein EselPferd.'],
  ['the same sign has changed', 'Gut 😀', 'Gut 😂', 'Gut 😁', 'Gut 😂😁'],
  ['only the other window has written', 'Am Fluss.', 'Am Fluss. Dort', 'Am Fluss.', 'Am Fluss. Dort'],
])('a text that was typed while another window changed it, when %s', (_, before, stored, typed, merged) => {
  expect(mergeTexts(before, stored, typed)).toBe(merged);
});

test('whatever two windows change in a text, what each has written is there, and what neither has removed', () => {
  let seed = 78;
  const random = (below: number): number => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % below;
  };
  let next = 0x4e00;
  /** Letters that are nowhere else, in words of different lengths. */
  const write = (length: number): string[] =>
    Array.from({ length }, () => (random(4) ? String.fromCharCode(next++) : ' '));
  const change = (text: readonly string[]): string[] => {
    const changed = [...text];
    for (let left = 1 + random(3); left > 0; left--) {
      changed.splice(random(changed.length + 1), random(3) && random(6), ...write(random(9)));
    }
    return changed;
  };
  for (let round = 0; round < 3000; round++) {
    next = 0x4e00;
    const before = write(random(30));
    const [stored, typed] = [change(before), change(before)];
    const merged = mergeTexts(before.join(''), stored.join(''), typed.join(''));
    const expected = [...stored, ...typed].filter(
      (letter) => letter !== ' ' && (!before.includes(letter) || (stored.includes(letter) && typed.includes(letter))),
    );
    expect(
      expected.filter((letter) => !merged.includes(letter)),
      `${[before, stored, typed, merged]}`,
    ).toEqual([]);
  }
});
