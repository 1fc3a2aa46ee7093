import { safeFileName } from '../../base/files/file-name';
import { sha256Hex } from '../../base/files/sha256';
import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { STORED_LIMITS } from '../../model/records/limits';
import { exportToNativeHost } from '../native/export-file';

/** The same file again within this time is a double tap, in ms. A large project takes that long to write. */
const SAME_SAVE = 2000;

/** Kept only for as long as a double tap takes. */
let last: { file: Blob; name: string; saving: Promise<void> } | undefined;

/** Saves a file through the host app, or as a download. A double tap saves it once. */
export function saveBlob(file: Blob, name: string): Promise<void> {
  const former = last;
  const saveOnce = async () => {
    const isSavedTwice = former?.name === name && (await haveSameContent(former.file, file));
    return isSavedTwice ? former.saving : save(file, name);
  };
  const latest = { file, name, saving: saveOnce() };
  last = latest;
  const forget = () => {
    if (last === latest) last = undefined;
  };
  setTimeout(forget, SAME_SAVE);
  // Whoever has cancelled can save it at once.
  latest.saving.catch(forget);
  return latest.saving;
}

async function haveSameContent(one: Blob, other: Blob): Promise<boolean> {
  const hash = async (file: Blob) => sha256Hex(new Uint8Array(await file.arrayBuffer()));
  return one.size === other.size && (await hash(one)) === (await hash(other));
}

async function save(file: Blob, name: string): Promise<void> {
  if (window.KorvoNative || window.__KORVO_DESKTOP__) {
    if (!(await exportToNativeHost(file, name))) refuse('export-cancelled');
    return;
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = safeFileName(name);
  link.click();
  // The browser may read the file after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 30_000);
}

/** Saves indented JSON, unless that would exceed the size limit for opening it again, in bytes. */
export async function saveJson(value: unknown, name: string, limit: number = STORED_LIMITS.bytes): Promise<void> {
  const indented = await jsonFile(value, 2);
  return saveBlob(indented.size > limit ? await jsonFile(value) : indented, name);
}

/** The photos and documents in a project are texts of millions of letters. */
const LONG_TEXT = 100_000;

/** Writes long texts one by one, with pauses: all at once, a project full of photos would block the page for seconds. */
async function jsonFile(value: unknown, indent?: number): Promise<Blob> {
  const mark = generateId();
  const long: string[] = [];
  const withMarks = (_key: string, part: unknown) =>
    typeof part === 'string' && part.length > LONG_TEXT ? `${mark}:${long.push(part) - 1}` : part;
  const pieces: BlobPart[] = [];
  for (const [at, piece] of JSON.stringify(value, withMarks, indent)
    .split(new RegExp(`"${mark}:(\\d+)"`))
    .entries()) {
    const isMark = at % 2 === 1;
    pieces.push(isMark ? new Blob([JSON.stringify(long[Number(piece)])]) : piece);
    // Unlike `pause`, this lets timers run: after a while, one says that the person has to wait.
    if (isMark) await new Promise((resolve) => setTimeout(resolve));
  }
  return new Blob(pieces, { type: 'application/json' });
}
