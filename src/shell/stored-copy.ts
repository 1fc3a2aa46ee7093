import { openEntryStore } from '../model/store/databases';
import { deviceStore, onStored } from './stored';

/**
 * Browsers write the page's storage to the disk seconds later, at times a minute, and lose it when they are killed before.
 * The database writes at once. So it keeps a copy of each entry until the disk has it, too; null for a removed one.
 */
const changed = new Map<string, string | null>();
let writing = Promise.resolve();

export function copyStored(): void {
  onStored((key, text) => {
    // Otherwise a write is about to begin, which takes all changes.
    if (changed.size === 0) writing = writing.then(write).catch(() => changed.clear());
    changed.set(key, text);
  });
}

async function write(): Promise<void> {
  const { store, done } = (await openEntryStore()).transaction('entries', 'readwrite');
  const puts = Array.from(changed, ([key, text]) => store.put(text, key));
  changed.clear();
  await Promise.all([...puts, done]);
}

/** Brings back what the last page has stored, when the browser was killed. Only while no other page is open. */
export async function restoreStored(): Promise<void> {
  const { store, done } = (await openEntryStore()).transaction('entries', 'readwrite');
  const [keys, texts] = await Promise.all([store.getAllKeys(), store.getAll()]);
  const device = deviceStore();
  for (const [index, key] of (keys as string[]).entries()) {
    const text = texts[index] as string | null;
    if (device.getItem(key) === text) void store.delete(key);
    else if (text === null) device.removeItem(key);
    else device.setItem(key, text);
  }
  await done;
}
