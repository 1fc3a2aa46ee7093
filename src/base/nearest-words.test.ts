import { expect, test } from 'vitest';
import { processorTime } from '../testing/processor-time';
import { nearestWords } from './nearest-words';

test.each([
  ['primt', ['SET', 'PRINT', 'STEP'], 'PRINT'],
  ['milch', ['Mulch', 'Buttermilch kaufen', 'Tee'], 'Buttermilch kaufen'],
  ['Öfen', ['erledigt', 'offen'], 'offen'],
  ['\ud83d', ['ab', '\ud83d\ude00'], '\ud83d\ude00'],
])('of all words, what is nearest to "%s" comes first', (said, words, first) => {
  const nearest = nearestWords(said, words);
  expect(nearest[0]).toBe(first);
  expect(nearest).toHaveLength(words.length);
});

test('names that are further away can be left out, and long texts take no time', () => {
  expect(nearestWords('Tee', ['Tee', 'Tea', 'Kaffee', 'Tee'], 2)).toEqual(['Tee', 'Tea']);
  expect(nearestWords('x', [], 2)).toEqual([]);
  const start = processorTime();
  nearestWords(
    'x'.repeat(250_000),
    Array.from({ length: 4000 }, (_, index) => `${index}`.repeat(30)),
  );
  expect(processorTime() - start).toBeLessThan(2000);
});
