import { openEntryStore, withConnection } from '../model/store/databases';
import { deviceStore, onStored } from './stored';

/**
 * Browsers write the page's storage to the disk seconds later, at times a minute, and lose it when they are killed before.
 * The database writes at once, so it gets a copy of each entry. `text` is null for a removed one. The count of all changes
 * so far stands in both places: it tells which of them has the newer entry.
 */
interface StoredCopy {
  readonly text: string | null;
  readonly count: number;
  /** When it was stored, in ms. */
  readonly at: number;
}

const COUNT = 'korvo_stored_count';
/** After this time, in ms, browsers have written what was stored to the disk. */
const ON_DISK = 5 * 60_000;
const readCount = () => Number(localStorage.getItem(COUNT)) || 0;

const changed = new Map<string, StoredCopy>();
let writing = Promise.resolve();

export function copyStored(): void {
  onStored((key, text) => {
    const count = readCount() + 1;
    localStorage.setItem(COUNT, String(count));
    // Otherwise a write is about to begin, which takes all changes.
    if (changed.size === 0) writing = writing.then(writeChanged).catch(() => {});
    changed.set(key, { text, count, at: Date.now() });
  });
}

async function writeChanged(): Promise<void> {
  const copies = [...changed];
  changed.clear();
  await withConnection(() => write(copies));
}

async function write(copies: readonly (readonly [key: string, copy: StoredCopy])[]): Promise<void> {
  const transaction = (await openEntryStore()).transaction('entries', 'readwrite');
  const puts = copies.map(([key, copy]) => transaction.store.put(copy, key));
  transaction.commit();
  await Promise.all([...puts, transaction.done]);
}

/**
 * Brings back what the last page has stored, when the browser was killed. Only while no other page is open, and not after
 * `isLate`: the page reads the storage then.
 */
export async function restoreStored(isLate: () => boolean): Promise<void> {
  const database = await openEntryStore();
  const { store } = database.transaction('entries');
  const [keys, copies] = await Promise.all([store.getAllKeys(), store.getAll()]).catch(async () => {
    // Browsers keep long entries in files of their own, and sometimes lose one.
    const keys = await database.getAllKeys('entries');
    return [keys, await Promise.all(keys.map((key) => database.get('entries', key).catch(() => undefined)))];
  });
  if (isLate()) return;
  const newest = readCount();
  const device = deviceStore();
  const written: IDBValidKey[] = [];
  for (const [index, key] of (keys as string[]).entries()) {
    const copy: StoredCopy | undefined = copies[index];
    if (!copy) {
      written.push(key);
      continue;
    }
    const { text, count, at } = copy;
    if (count <= newest) {
      // After a reload the storage has it, but perhaps not the disk. Copies of earlier versions have no time.
      if (!(Date.now() - at < ON_DISK)) written.push(key);
    } else if (text === null) device.removeItem(key);
    else device.setItem(key, text);
    localStorage.setItem(COUNT, String(Math.max(count, readCount())));
  }
  if (written.length === 0) return;
  // The first page doesn't wait for that.
  const old = database.transaction('entries', 'readwrite');
  void Promise.all([...written.map((key) => old.store.delete(key)), old.done]).catch(() => {});
  old.commit();
}
