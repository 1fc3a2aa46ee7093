import { openDB } from 'idb';
import { expect, test } from 'vitest';
import { keptCopy } from './kept-copies';

test('pictures are shown also while the database of their copies is locked', async () => {
  const name = 'korvo-ruv-copies';
  const holder = await openDB(name);
  // Waits until the other connection closes, and all later ones wait for it.
  const waiting = openDB(name, 9);
  const copy = new Blob(['copy']);
  expect(await keptCopy('photo', 400, async () => copy)).toBe(copy);
  holder.close();
  (await waiting).close();
  indexedDB.deleteDatabase(name);
});
