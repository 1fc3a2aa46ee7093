import { refuse } from '../../base/refuse';
import { STORED_LIMITS } from '../../model/records/limits';
import { exportToNativeHost } from '../native/export-file';

/** Saves a file through the host app, or as a download. */
export async function saveBlob(file: Blob, name: string): Promise<void> {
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
