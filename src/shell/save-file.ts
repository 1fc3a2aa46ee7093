import { refuse } from '../base/refuse';
import { STORED_LIMITS } from '../model/records/limits';
import { exportToNativeHost } from './native/export-file';

/** Hands a file to the person: through the app around the page, else as a download. */
export async function saveBlob(file: Blob, name: string): Promise<void> {
  if (window.KorvoNative || window.__KORVO_DESKTOP__) {
    if (!(await exportToNativeHost(file, name))) refuse('export-cancelled');
    return;
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // The browser goes on reading after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 30_000);
}

/** Saves JSON that people can read, unless the blanks would make it too large to come back. */
export function saveJson(value: unknown, name: string): Promise<void> {
  const fileOf = (indent?: number) => new Blob([JSON.stringify(value, null, indent)], { type: 'application/json' });
  const indented = fileOf(2);
  return saveBlob(indented.size > STORED_LIMITS.bytes ? fileOf() : indented, name);
}
