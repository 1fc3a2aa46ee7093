import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { openEntryStore } from '../model/store/databases';
import { breakOff } from '../testing/break-off';
import { readStoredText, removeStored, writeStoredText } from './stored';
import { copyStored, restoreStored } from './stored-copy';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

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
  // Phones close the connection of a page in the background without a word.
  (await openEntryStore()).close();
  writeStoredText('project', 'work');
  writeStoredText('project', 'workshop');
  removeStored('draft');
  const written = { project: { text: 'workshop', count: 2 }, draft: { text: null, count: 3 } };
  await vi.waitFor(async () => expect(await copies()).toMatchObject(written));
  // A reload changes nothing: the browser may be killed right after it.
  await restoreStored(() => false);

  const disk = openDisk(old);
  await restoreStored(() => true);
  expect(Object.fromEntries(disk), 'the page reads the storage already').toEqual(old);
  await restoreStored(() => false);
  expect(Object.fromEntries(disk)).toMatchObject({ project: 'workshop', language: 'de' });
  expect(disk.has('draft')).toBe(false);

  // A page that closes stores its last change too late for the copy.
  disk.set('project', 'terrace').set('korvo_stored_count', '4');
  await restoreStored(() => false);
  expect(readStoredText('project')).toBe('terrace');

  const later = Date.now() + 600_000;
  vi.spyOn(Date, 'now').mockReturnValue(later);
  await restoreStored(() => false);
  expect(await copies()).toEqual({});
});

test('an entry whose file the browser has lost doesn’t keep the others from coming back', async () => {
  const database = await openEntryStore();
  for (const key of ['letter', 'note']) await database.put('entries', { text: key, count: 9, at: Date.now() }, key);
  const disk = openDisk({});
  const { get, getAll } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, 'getAll').mockImplementation(function (this: IDBObjectStore) {
    queueMicrotask(() => breakOff(this.transaction));
    return getAll.call(this);
  });
  vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(function (this: IDBObjectStore, key) {
    if (key === 'letter') queueMicrotask(() => breakOff(this.transaction));
    return get.call(this, key);
  });
  await restoreStored(() => false);
  expect([disk.get('note'), disk.has('letter')]).toEqual(['note', false]);
  await vi.waitFor(async () => expect(await database.getAllKeys('entries')).toEqual(['note']));
});

test('what a phone breaks off in the background is written again', async () => {
  openDisk({});
  copyStored();
  const { put } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(function (this: IDBObjectStore, ...entry) {
    queueMicrotask(() => breakOff(this.transaction));
    return put.apply(this, entry);
  });
  writeStoredText('draft', 'Sattel');
  await vi.waitFor(async () => expect(await copies()).toMatchObject({ draft: { text: 'Sattel' } }));
});
