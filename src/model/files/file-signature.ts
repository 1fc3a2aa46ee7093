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

/** Refuses a file whose first bytes don't match its type. Types without a known signature pass. */
export function checkFileSignature(mime: string, bytes: Uint8Array): void {
  const signatures = ownValue(SIGNATURES, mime);
  const start = String.fromCharCode(...bytes.subarray(0, 12));
  const fits = signatures?.some((signature) =>
    Object.entries(signature).every(([at, letters]) => start.startsWith(letters, Number(at))),
  );
  if (fits === false) refuse('element-file-signature');
}
