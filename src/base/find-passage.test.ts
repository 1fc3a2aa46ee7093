/*
 * Checks which passage is chosen: the one with the most typed words, then the shortest.
 * "Zauberlehrling im Schilf." wins over the longer stretch from the first "Schilf," on.
 */
import { expect, test } from 'vitest';
import { findPassage } from './find-passage';

test.each([
  ['Am Ufer, im Schilf, sitzt der Zauberlehrling im Schilf.', 'zauberlehrling schilf', 'Zauberlehrling im Schilf.'],
  ['Der Fluss ist still. Das Café am Fluss hat zu.', 'fluss cafe', 'Café am Fluss'],
  [`Der Fluss. ${'Und dann. '.repeat(20)} Die Brücke.`, 'bruecke', 'Brücke.'],
  ['يمر النهر بالقرية، والبيت قريب.', 'البيت', 'والبيت'],
  ['Nichts davon.', 'Fluss', undefined],
  ['Ohne Frage.', ' ', undefined],
])('finds in "%s" what was searched for: %s', (text, query, passage) => {
  const found = findPassage(text, query);
  // Without a match, found is undefined and passes through unsliced.
  expect(found && text.slice(found.start, found.end)).toBe(passage);
});
