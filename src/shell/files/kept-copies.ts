import { DAY_LENGTH } from '../../base/dates';
import { sha256Hex } from '../../base/files/sha256';
import { openCopyStore } from '../../model/store/databases';

interface Copy {
  copy: Blob;
  /** When it was last shown. */
  seen: number;
}

/** Copies are deleted when their picture wasn't shown for so long: it may be deleted as well. */
const TIME_KEPT = 14 * DAY_LENGTH;

/** Browsers may leave a database locked, which then never answers. In milliseconds. */
const PATIENCE = 2000;

const inTime = <T>(answer: Promise<T>): Promise<T> =>
  Promise.race([answer, new Promise<never>((_, reject) => setTimeout(reject, PATIENCE))]);

/** Called at each start of the app, and not when a picture is shown: whoever has deleted all photos shows none any more. */
export async function deleteOutdated(): Promise<void> {
  const outdated = IDBKeyRange.upperBound(Date.now() - TIME_KEPT);
  const keys = await (await openCopyStore()).getAllKeysFromIndex('copies', 'seen', outdated);
  if (keys.length === 0) return;
  const { store, done } = (await openCopyStore()).transaction('copies', 'readwrite');
  await Promise.all([...keys.map((key) => store.delete(key)), done]);
}

/**
 * Returns the small copy of a file that an earlier visit has made, else makes one and keeps it on the device. `size`
 * distinguishes several copies of a file. Without storage each visit makes its own.
 */
export async function keptCopy(source: string, size: number, make: () => Promise<Blob>): Promise<Blob> {
  const write = async (key: string, copy: Blob) =>
    (await openCopyStore()).put('copies', { copy, seen: Date.now() } satisfies Copy, key);
  const [key, kept] = await readCopy(source, size).catch(() => []);
  if (key === undefined) return make();
  const copy = kept?.copy ?? (await make());
  // Workers end as soon as they have answered.
  if (!kept || kept.seen < Date.now() - DAY_LENGTH) await inTime(write(key, copy)).catch(() => {});
  return copy;
}

async function readCopy(source: string, size: number) {
  const key = `${size}:${await digestOf(source)}`;
  const read = async (): Promise<Copy | undefined> => (await openCopyStore()).get('copies', key);
  return [key, await inTime(read())] as const;
}

/** Encoding a whole document at once would block the page for several frames. */
const PIECE = 2 ** 18;

async function digestOf(source: string): Promise<string> {
  let digests = '';
  for (let from = 0; from < source.length; from += PIECE) digests += await sha256Hex(source.slice(from, from + PIECE));
  return sha256Hex(digests);
}
