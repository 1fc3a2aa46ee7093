/*
 * Stores good and bad tags in the browser's localStorage and checks which of them are read back.
 */
import { expect, test } from 'vitest';
import { readAtlasUserTags } from './atlas-user-tags';

const KEY = 'korvo:atlas-tags:1:x';

test('only valid tags are read, without repeats', () => {
  const sound = { name: 'Küste', tag: 'kuste', wordId: 'w1' };
  // The first repeats the slug of `sound`, and the earlier tag wins. The others fail on a tag that
  // isn't its own slug, a blank or numeric name, or not being an object.
  const others = [
    { name: 'Noch eine Küste', tag: 'kuste' },
    { name: 'Groß', tag: 'Gross' },
    { name: 'Zwei Worte', tag: 'zwei worte' },
    { name: ' ', tag: 'leer' },
    { name: 7, tag: 'zahl' },
    null,
  ];
  localStorage.setItem(KEY, JSON.stringify([sound, ...others]));
  expect(readAtlasUserTags('x')).toEqual([sound]);
  for (const broken of ['{"name"', '{"name":"a","tag":"a"}', 'null']) {
    localStorage.setItem(KEY, broken);
    expect(readAtlasUserTags('x')).toEqual([]);
  }
  localStorage.removeItem(KEY);
});
