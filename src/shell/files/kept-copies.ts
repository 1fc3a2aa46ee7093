import { type DBSchema, openDB } from 'idb';
import { sha256Hex } from '../../base/files/sha256';
import { once } from '../../base/memoize';

interface Copies extends DBSchema {
  copies: { key: string; value: { copy: Blob; seen: number }; indexes: { seen: number } };
}

const DAY = 86_400_000;
/** Copies are deleted when their picture wasn't shown for so long: it may be deleted as well. */
const TIME_KEPT = 14 * DAY;

const openCopies = once(async () => {
  const database = await openDB<Copies>('korvo-ruv-copies', 1, {
    upgrade: (created) => void created.createObjectStore('copies').createIndex('seen', 'seen'),
  });
  const outdated = IDBKeyRange.upperBound(Date.now() - TIME_KEPT);
  const keys = await database.getAllKeysFromIndex('copies', 'seen', outdated);
  await Promise.all(keys.map((key) => database.delete('copies', key)));
  return database;
});

/**
 * Returns the small copy of a file that an earlier visit has made, else makes one and keeps it on the device. `size`
 * distinguishes several copies of a file. Without storage each visit makes its own.
 */
export async function keptCopy(source: string, size: number, make: () => Promise<Blob>): Promise<Blob> {
  const write = async (key: string, copy: Blob) => (await openCopies()).put('copies', { copy, seen: Date.now() }, key);
  const [key, kept] = await readCopy(source, size).catch(() => []);
  if (key === undefined) return make();
  const copy = kept?.copy ?? (await make());
  // Workers end as soon as they have answered.
  if (!kept || kept.seen < Date.now() - DAY) await write(key, copy).catch(() => {});
  return copy;
}

async function readCopy(source: string, size: number) {
  const key = `${size}:${await digestOf(source)}`;
  return [key, await (await openCopies()).get('copies', key)] as const;
}

/** Encoding a whole document at once would block the page for several frames. */
const PIECE = 2 ** 18;

async function digestOf(source: string): Promise<string> {
  let digests = '';
  for (let from = 0; from < source.length; from += PIECE) digests += await sha256Hex(source.slice(from, from + PIECE));
  return sha256Hex(digests);
}
