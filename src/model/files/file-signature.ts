import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';

/** The first bytes of files by type, as texts by their offset. */
const SIGNATURES: Readonly<Record<string, readonly Readonly<Record<number, string>>[]>> = {
  'application/pdf': [{ 0: '%PDF-' }],
  'image/png': [{ 0: '\x89PNG' }],
  'image/jpeg': [{ 0: '\xff\xd8\xff' }],
  'image/webp': [{ 0: 'RIFF', 8: 'WEBP' }],
  'image/gif': [{ 0: 'GIF87a' }, { 0: 'GIF89a' }],
  'audio/wav': [{ 0: 'RIFF', 8: 'WAVE' }],
  'application/zip': [{ 0: 'PK' }],
};

const fits = (mime: string, bytes: Uint8Array): boolean | undefined => {
  const start = String.fromCharCode(...bytes.subarray(0, 12));
  return ownValue(SIGNATURES, mime)?.some((signature) =>
    Object.entries(signature).every(([at, letters]) => start.startsWith(letters, Number(at))),
  );
};

/** Refuses a file whose first bytes don't match its type. Types without a known signature pass. */
export function checkFileSignature(mime: string, bytes: Uint8Array): void {
  if (fits(mime, bytes) === false) refuse('element-file-signature');
}

/** The type of a picture by its first bytes, or nothing for any other file. */
export const pictureTypeOf = (bytes: Uint8Array): string | undefined =>
  Object.keys(SIGNATURES).find((mime) => mime.startsWith('image/') && fits(mime, bytes));
