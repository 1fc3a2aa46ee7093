import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { openEntryStore } from '../model/store/databases';
import { readStoredText, removeStored, writeStoredText } from './stored';
import { copyStored, restoreStored } from './stored-copy';

afterEach(() => vi.unstubAllGlobals());

/** Returns what the disk would hold. */
function openDisk(entries: Record<string, string>): Map<string, string> {
  const disk = new Map(Object.entries(entries));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => disk.get(key) ?? null,
    setItem: (key: string, text: string) => disk.set(key, text),
    removeItem: (key: string) => disk.delete(key),
  });
  return disk;
}

const copies = async () => Object.fromEntries(await entriesOf(await openEntryStore()));
async function entriesOf(database: Awaited<ReturnType<typeof openEntryStore>>) {
  const texts: unknown[] = await database.getAll('entries');
  return (await database.getAllKeys('entries')).map((key, index) => [key, texts[index]] as const);
}

test('what the killed browser had not written to the disk comes back, also that something was removed', async () => {
  const old = { project: 'garden', draft: 'Sattel', language: 'de' };
  openDisk(old);
  copyStored();
  writeStoredText('project', 'work');
  writeStoredText('project', 'workshop');
  removeStored('draft');
  await vi.waitFor(async () => expect(await copies()).toEqual({ project: 'workshop', draft: null }));

  const disk = openDisk(old);
  await restoreStored();
  expect(Object.fromEntries(disk)).toEqual({ project: 'workshop', language: 'de' });

  // The disk has it all now.
  await restoreStored();
  expect(await copies()).toEqual({});
  expect(readStoredText('project')).toBe('workshop');
});
