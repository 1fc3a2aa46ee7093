import { ModelError, refuse } from '../../../src/base/refuse';
import type { BoardAsset } from '../../../src/model/board/types';
import { pictureTypeOf, sniffMediaType } from '../../../src/model/files/file-signature';
import { cleanBoxes } from '../../../src/model/files/passed-on/clean-boxes';
import { cleanJpeg } from '../../../src/model/files/passed-on/clean-jpeg';
import { cleanPng } from '../../../src/model/files/passed-on/clean-png';
import { cleanRiff } from '../../../src/model/files/passed-on/clean-riff';
import { pictureSizeOf } from '../../../src/model/files/picture-size';
import { cleanGif } from './gif';
import { cleanMp3 } from './mp3';
import { cleanOgg } from './ogg';
import { cleanWebm } from './webm';

/** Those of a camera with 50 megapixels. A browser needs four bytes for each, however small the file is. */
const MOST_PIXELS = 8192 * 6144;

type Clean = (file: Buffer) => Uint8Array;

const PICTURES: Readonly<Record<string, Clean>> = {
  'image/jpeg': cleanJpeg,
  'image/png': cleanPng,
  'image/webp': cleanRiff,
  'image/gif': cleanGif,
  'image/avif': cleanBoxes,
};

/** Films and sounds, by their first bytes. Those of MP4 films tell the type of their first box. */
const RECORDINGS: readonly (readonly [start: RegExp, clean: Clean])[] = [
  [/^.{4}(ftyp|moov|mdat|free|skip|wide)/s, cleanBoxes],
  [/^.E\xdf\xa3/s, cleanWebm],
  [/^OggS/, cleanOgg],
  [/^RIFF.{4}WAVE/s, cleanRiff],
  [/^(ID3\p{Cc}{2}|\xff[\xe2\xe3\xf2\xf3\xfa\xfb])/u, cleanMp3],
];

/** The type of a picture that browsers show, by its first bytes. */
export const shownTypeOf = (file: Uint8Array): string | undefined =>
  pictureTypeOf(file) ?? (sniffMediaType(file, 'image/avif') ? 'image/avif' : undefined);

/** Whether a file is a photo as some phones take it and few browsers show it. */
export const isHeic = (file: Uint8Array): boolean =>
  /^.{4}ftyp(he[iv][csx]|mif1|msf1)/s.test(Buffer.from(file.subarray(0, 12)).toString('latin1'));

/**
 * A file as others may have it: photos, films and sounds don't tell where they were taken. Throws "picture" for a
 * picture that is too large to be shown, and for damaged files.
 */
export function publishable(file: Uint8Array): Uint8Array {
  try {
    const cleaned = cleanFile(file);
    const type = shownTypeOf(file);
    if (type) checkSize(cleaned, type);
    return cleaned.length > 0 || file.length === 0 ? cleaned : refuse('picture');
  } catch (error) {
    // Reading beyond the end of a damaged file throws as well.
    if (error instanceof ModelError || error instanceof RangeError) refuse('picture');
    throw error;
  }
}

/** For what is published already: the same without a refusal. What is too damaged to be cleaned stays as it is. */
export function withoutDetails(file: Uint8Array): Uint8Array {
  try {
    return cleanFile(file);
  } catch {
    return file;
  }
}

/** Changes the content of an embedded file. */
export function changeAsset(asset: BoardAsset, change: (file: Uint8Array) => Uint8Array): BoardAsset {
  const [head, data] = asset.src.split(',');
  const file = Buffer.from(data!, 'base64');
  const changed = change(file);
  return changed === file ? asset : { ...asset, src: `${head},${Buffer.from(changed).toString('base64')}` };
}

function cleanFile(file: Uint8Array): Uint8Array {
  const type = shownTypeOf(file);
  const start = Buffer.from(file.subarray(0, 12)).toString('latin1');
  const clean = type ? PICTURES[type] : RECORDINGS.find(([signature]) => signature.test(start))?.[1];
  return clean ? clean(Buffer.from(file.buffer, file.byteOffset, file.byteLength)) : file;
}

function checkSize(picture: Uint8Array, type: string): void {
  const { width, height } = pictureSizeOf(picture, type) ?? refuse('picture');
  if (width * height > MOST_PIXELS) refuse('picture');
  if (type !== 'image/avif') return;
  // Such a picture may consist of smaller ones, which have sizes as well.
  const file = Buffer.from(picture.buffer, picture.byteOffset, picture.byteLength);
  for (let at = file.indexOf('ispe'); at >= 0; at = file.indexOf('ispe', at + 1)) {
    if (file.readUInt32BE(at + 8) * file.readUInt32BE(at + 12) > MOST_PIXELS) refuse('picture');
  }
}
