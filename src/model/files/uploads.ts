import { ownValue } from '../../base/lookup';
import { ALLOWED_UPLOAD_TYPES, BLOCKED_UPLOAD_EXTENSIONS, UPLOAD_TYPE_BY_EXTENSION } from '../../content/files/uploads';

/** Types that could run when opened are refused, whatever the file's extension. */
const ACTIVE_TYPE = /html|svg|script/;

/** The MIME type under which a file is stored, or empty when it is refused. */
export function uploadMimeType(file: { readonly name: string; readonly type: string }): string {
  const extension = file.name.slice(file.name.lastIndexOf('.') + 1).toLowerCase();
  const declared = file.type.toLowerCase();
  if (BLOCKED_UPLOAD_EXTENSIONS.has(extension) || ACTIVE_TYPE.test(declared)) return '';
  if (declared === 'text/calendar') return 'text/plain';
  // Devices report different types for the same files, and some report CSV files as spreadsheets; then the extension
  // decides.
  const known = ALLOWED_UPLOAD_TYPES.has(declared) && extension !== 'csv';
  return known ? declared : (ownValue(UPLOAD_TYPE_BY_EXTENSION, extension) ?? '');
}
