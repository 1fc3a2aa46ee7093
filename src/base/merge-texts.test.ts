import { expect, test } from 'vitest';
import { mergeTexts } from './merge-texts';

test.each([
  ['nothing else has changed', 'Am Fluss.', 'Am Fluss.', 'Am Fluss. Dort', 'Am Fluss. Dort'],
  ['both have written at the end', 'Morgen. ', 'Morgen. Mittag. ', 'Morgen. Abend.', 'Morgen. Mittag. Abend.'],
  ['typed before it', 'Eins. Drei.', 'Eins. Drei. Vier.', 'Eins. Zwei. Drei.', 'Eins. Zwei. Drei. Vier.'],
  ['typed behind it', 'Eins. Drei.', 'Null. Eins. Drei.', 'Eins. Drei. Vier.', 'Null. Eins. Drei. Vier.'],
  ['removed behind it', 'Eins. Zwei. Drei.', 'Null. Eins. Zwei. Drei.', 'Eins. Drei.', 'Null. Eins. Drei.'],
  ['the same words have changed', 'Ein Hund.', 'Ein Esel.', 'Ein Pferd.', 'Ein EselPferd.'],
])('a text that was typed while another window changed it, when %s', (_, before, stored, typed, merged) => {
  expect(mergeTexts(before, stored, typed)).toBe(merged);
});
