import { ownValue } from '../../base/lookup';
import { ALLOWED_UPLOAD_TYPES, BLOCKED_UPLOAD_EXTENSIONS, UPLOAD_TYPE_BY_EXTENSION } from '../../content/files/uploads';

/** What is refused even under a harmless name: it could run when someone opens it. */
const ACTIVE_TYPE = /html|svg|script/;

/** The type under which a picked file is kept, or empty when it is refused. */
export function uploadMimeType(file: { readonly name: string; readonly type: string }): string {
  const extension = file.name.slice(file.name.lastIndexOf('.') + 1).toLowerCase();
  const declared = file.type.toLowerCase();
  if (BLOCKED_UPLOAD_EXTENSIONS.has(extension) || ACTIVE_TYPE.test(declared)) return '';
  if (declared === 'text/calendar') return 'text/plain';
  // Devices call a file by many names, and some take a list for a spreadsheet; then its extension decides.
  const known = ALLOWED_UPLOAD_TYPES.has(declared) && extension !== 'csv';
  return known ? declared : (ownValue(UPLOAD_TYPE_BY_EXTENSION, extension) ?? '');
}
