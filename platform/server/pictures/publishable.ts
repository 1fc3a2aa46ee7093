import { ModelError, refuse } from '../../../src/base/refuse';
import { pictureTypeOf, sniffMediaType } from '../../../src/model/files/file-signature';
import { pictureSizeOf } from '../../../src/model/files/picture-size';
import { cleanBoxes } from './boxes';
import { cleanGif } from './gif';
import { cleanJpeg } from './jpeg';
import { cleanPng } from './png';
import { cleanWebp } from './webp';

/** A browser needs four bytes for each pixel, however small the file is. */
const MOST_PIXELS = 50_000_000;

const CLEANERS: Readonly<Record<string, (file: Buffer) => Buffer>> = {
  'image/jpeg': cleanJpeg,
  'image/png': cleanPng,
  'image/webp': cleanWebp,
  'image/gif': cleanGif,
  'image/avif': cleanBoxes,
  'video/mp4': cleanBoxes,
};

/** The type of a picture that browsers show, by its first bytes. */
export const shownTypeOf = (file: Uint8Array): string | undefined =>
  pictureTypeOf(file) ?? (sniffMediaType(file, 'image/avif') ? 'image/avif' : undefined);

/**
 * A file as others may have it: photos and films don't tell where they were taken. Throws "picture" for a picture that
 * is too large to be shown, or damaged.
 */
export function publishable(file: Uint8Array): Uint8Array {
  const type = shownTypeOf(file) ?? (sniffMediaType(file, 'video/mp4') ? 'video/mp4' : undefined);
  const clean = type && CLEANERS[type];
  if (!clean) return file;
  try {
    const cleaned = clean(Buffer.from(file.buffer, file.byteOffset, file.byteLength));
    if (type.startsWith('image/')) checkSize(cleaned, type);
    return cleaned;
  } catch (error) {
    // Reading beyond the end of a damaged file throws as well.
    if (error instanceof ModelError || error instanceof RangeError) refuse('picture');
    throw error;
  }
}

function checkSize(picture: Buffer, type: string): void {
  const { width, height } = pictureSizeOf(picture, type) ?? refuse('picture');
  if (width * height > MOST_PIXELS) refuse('picture');
  if (type !== 'image/avif') return;
  // Such a picture may consist of smaller ones, which have sizes as well.
  for (let at = picture.indexOf('ispe'); at >= 0; at = picture.indexOf('ispe', at + 1)) {
    if (picture.readUInt32BE(at + 8) * picture.readUInt32BE(at + 12) > MOST_PIXELS) refuse('picture');
  }
}
