import { decodeBase64 } from '../../base/base64';

/** What can be asked of a file that lies in a data address. */
export interface FileRequest {
  source: string;
  /** For pictures: no side of the result is longer. Without it the file comes as it is. */
  longestSide?: number;
}

export async function readFile({ source, longestSide }: FileRequest): Promise<Blob> {
  const comma = source.indexOf(',');
  const [type] = source.slice('data:'.length, comma).split(';');
  const file = new Blob([decodeBase64(source.slice(comma + 1))], { type });
  return longestSide ? ((await shrink(file, longestSide)) ?? file) : file;
}

/** Nothing for a picture that is small enough, or that only the page itself can draw. */
async function shrink(file: Blob, longestSide: number): Promise<Blob | undefined> {
  const picture = await createImageBitmap(file).catch(() => undefined);
  if (!picture) return undefined;
  try {
    const scale = longestSide / Math.max(picture.width, picture.height);
    if (scale >= 1) return undefined;
    const [width, height] = [picture.width, picture.height].map((side) => Math.max(1, Math.round(side * scale)));
    const canvas = new OffscreenCanvas(width!, height!);
    const context = canvas.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
    return await canvas.convertToBlob({ type: 'image/webp', quality: 0.85 });
  } finally {
    // Decoded, a photo of 12 megapixels takes 48 MB: not until the next cleaning up.
    picture.close();
  }
}
