import { refuse } from '../../base/refuse';
import { STORED_LIMITS } from '../../model/records/limits';
import { exportToNativeHost } from '../native/export-file';

/** The same file again within this time is a double tap, in ms. A large project takes that long to write. */
const DOUBLE_TAP = 2000;

let last: { name: string; size: number; at: number; saving: Promise<void> } | undefined;

/** Saves a file through the host app, or as a download. A double tap saves it once. */
export function saveBlob(file: Blob, name: string): Promise<void> {
  const at = performance.now();
  const { size } = file;
  if (last?.name === name && last.size === size && at - last.at < DOUBLE_TAP) return last.saving;
  const saving = save(file, name);
  last = { name, size, at, saving };
  // Whoever has cancelled can save it at once.
  saving.catch(() => {
    last = undefined;
  });
  return saving;
}

async function save(file: Blob, name: string): Promise<void> {
  if (window.KorvoNative || window.__KORVO_DESKTOP__) {
    if (!(await exportToNativeHost(file, name))) refuse('export-cancelled');
    return;
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // The browser may read the file after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 30_000);
}

/** Saves indented JSON, unless that would exceed the size limit for opening it again, in bytes. */
export function saveJson(value: unknown, name: string, limit: number = STORED_LIMITS.bytes): Promise<void> {
  const fileOf = (indent?: number) => new Blob([JSON.stringify(value, null, indent)], { type: 'application/json' });
  const indented = fileOf(2);
  return saveBlob(indented.size > limit ? fileOf() : indented, name);
}
