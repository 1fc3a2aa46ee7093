import { decodeBase64 } from '../../base/files/base64';
import { pixelsOf } from '../../model/files/picture-size';
import { encodePicture } from './encode-picture';

/** A request for a file in a data URL. */
export interface FileRequest {
  source: string;
  /** For pictures, the maximum side length. Without it the file is returned unchanged. */
  longestSide?: number;
  /** Whether the worker keeps the small picture on the device for later visits. */
  isKept?: boolean;
}

/** More would need half a gigabyte. Phones then end the page, each time it shows the picture. */
const MOST_PIXELS = 2 ** 27;

/** In place of a picture that is too large to be shown comes an empty file, which pages show as a damaged one. */
export async function readFile({ source, longestSide }: FileRequest): Promise<Blob> {
  if (pixelsOf(source) > MOST_PIXELS) return new Blob();
  const comma = source.indexOf(',');
  const [type = ''] = source.slice('data:'.length, comma).split(';');
  const bytes = decodeBase64(source.slice(comma + 1));
  const file = new Blob([bytes], { type });
  const picture = longestSide && ((await decodeSmall(bytes, type, longestSide)) ?? (await decodeWhole(file)));
  return picture ? ((await shrink(picture, longestSide, type)) ?? file) : file;
}

/**
 * Decodes a photo at reduced size: ten times as fast, and without the 48 MB needed for 12 megapixels. Returns nothing
 * if the platform doesn't support it or would ignore the photo's orientation.
 */
async function decodeSmall(data: Uint8Array<ArrayBuffer>, type: string, side: number): Promise<VideoFrame | undefined> {
  if (type !== 'image/jpeg' || !('ImageDecoder' in self) || !('rotation' in VideoFrame.prototype)) return undefined;
  // The decoder uses the nearest smaller fraction.
  const decoder = new ImageDecoder({ data, type, desiredWidth: 2 * side, desiredHeight: 2 * side });
  const result = await decoder.decode().catch(() => undefined);
  decoder.close();
  return result?.image;
}

/** Returns nothing for pictures that only the page can render. */
const decodeWhole = (file: Blob) => createImageBitmap(file).catch(() => undefined);

/** Returns nothing if the picture is small enough. */
async function shrink(picture: ImageBitmap | VideoFrame, longestSide: number, type: string): Promise<Blob | undefined> {
  const [width, height] =
    'displayWidth' in picture ? [picture.displayWidth, picture.displayHeight] : [picture.width, picture.height];
  const scale = longestSide / Math.max(width, height);
  try {
    if (scale >= 1) return undefined;
    const canvas = new OffscreenCanvas(Math.max(1, Math.round(width * scale)), Math.max(1, Math.round(height * scale)));
    const context = canvas.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
    // JPEG is the fastest to encode; other types may contain transparency.
    const quality = 0.85;
    return await (type === 'image/jpeg' ? canvas.convertToBlob({ type, quality }) : encodePicture(canvas, quality));
  } finally {
    // Frees the memory without waiting for garbage collection.
    picture.close();
  }
}
