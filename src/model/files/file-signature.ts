import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';

type Signatures = Readonly<Record<string, readonly Readonly<Record<number, string>>[]>>;

/** The first bytes of files by type, as texts by their offset. */
const SIGNATURES: Signatures = {
  'application/pdf': [{ 0: '%PDF-' }],
  'image/png': [{ 0: '\x89PNG' }],
  'image/jpeg': [{ 0: '\xff\xd8\xff' }],
  'image/webp': [{ 0: 'RIFF', 8: 'WEBP' }],
  'image/gif': [{ 0: 'GIF87a' }, { 0: 'GIF89a' }],
  'audio/wav': [{ 0: 'RIFF', 8: 'WAVE' }],
  'application/zip': [{ 0: 'PK' }],
};

/** Only for downloads: older films that a person picks may begin differently. */
const DOWNLOAD_SIGNATURES: Signatures = {
  ...SIGNATURES,
  'image/avif': [{ 4: 'ftyp' }],
  'video/mp4': [{ 4: 'ftyp' }],
  'video/ogg': [{ 0: 'OggS' }],
  'video/webm': [{ 0: '\x1a\x45\xdf\xa3' }],
};

const textOf = (bytes: Uint8Array): string => String.fromCharCode(...bytes);

const fits = (mime: string, bytes: Uint8Array, signatures = SIGNATURES): boolean | undefined => {
  const start = textOf(bytes.subarray(0, 12));
  return ownValue(signatures, mime)?.some((signature) =>
    Object.entries(signature).every(([at, letters]) => start.startsWith(letters, Number(at))),
  );
};

/** Refuses a file whose first bytes don't match its type. Types without a known signature pass. */
export function checkFileSignature(mime: string, bytes: Uint8Array): void {
  if (fits(mime, bytes) === false) refuse('element-file-signature');
}

/** Whether a download begins like a file of its type. Of unknown types none does. */
export function sniffMediaType(bytes: Uint8Array, type: string): boolean {
  // An AVIF picture begins like a film, and tells by the brands that follow.
  const isBranded = type !== 'image/avif' || /avi[fs]/.test(textOf(bytes.subarray(8, 72)));
  return isBranded && fits(type, bytes, DOWNLOAD_SIGNATURES) === true;
}

/** The type of a picture by its first bytes, or nothing for any other file. */
export const pictureTypeOf = (bytes: Uint8Array): string | undefined =>
  Object.keys(SIGNATURES).find((mime) => mime.startsWith('image/') && fits(mime, bytes));
