import { decodeBase64 } from '../../base/base64';

/** What can be asked of a file that lies in a data address. */
export interface FileRequest {
  source: string;
  /** For pictures: no side of the result is longer. Without it the file comes as it is. */
  longestSide?: number;
}

export async function readFile({ source, longestSide }: FileRequest): Promise<Blob> {
  const comma = source.indexOf(',');
  const [type = ''] = source.slice('data:'.length, comma).split(';');
  const bytes = decodeBase64(source.slice(comma + 1));
  const file = new Blob([bytes], { type });
  const picture = longestSide && ((await decodeSmall(bytes, type, longestSide)) ?? (await decodeWhole(file)));
  return picture ? ((await shrink(picture, longestSide, type)) ?? file) : file;
}

/**
 * Photos can be decoded at a fraction of their size: ten times as fast, and without the 48 MB that 12 megapixels take.
 * Nothing where the platform can't, or would lose that the camera was held upright.
 */
async function decodeSmall(data: Uint8Array<ArrayBuffer>, type: string, side: number): Promise<VideoFrame | undefined> {
  if (type !== 'image/jpeg' || !('ImageDecoder' in self) || !('rotation' in VideoFrame.prototype)) return undefined;
  // It takes the nearest fraction below.
  const decoder = new ImageDecoder({ data, type, desiredWidth: 2 * side, desiredHeight: 2 * side });
  const result = await decoder.decode().catch(() => undefined);
  decoder.close();
  return result?.image;
}

/** Nothing for a picture that only the page itself can draw. */
const decodeWhole = (file: Blob) => createImageBitmap(file).catch(() => undefined);

/** Nothing for a picture that is small enough. */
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
    // JPEG is written fastest; the others may have see-through parts.
    return await canvas.convertToBlob({ type: type === 'image/jpeg' ? type : 'image/webp', quality: 0.85 });
  } finally {
    // Its memory isn't left to the next cleaning up.
    picture.close();
  }
}
