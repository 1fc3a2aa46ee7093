import { encodeBase64 } from '../../base/files/base64';
import type { ImageCrop } from '../../model/records/image-crop';
import { encodePicture } from '../../shell/files/encode-picture';
import { computeCropGeometry } from './crop-geometry';

export interface PictureAsset {
  name: string;
  src: string;
  mime: string;
}

const LONGEST_SIDE = 1536;

/** Draws the cropped picture into a square file. Rejects when the picture can't be read or written. */
export async function renderSquareCover<Asset extends PictureAsset>(asset: Asset, crop: ImageCrop): Promise<Asset> {
  const picture = new Image();
  picture.src = asset.src;
  await picture.decode();

  const { naturalWidth, naturalHeight } = picture;
  const side = Math.max(1, Math.min(LONGEST_SIDE, naturalWidth, naturalHeight));
  const { width, height, left, top } = computeCropGeometry(naturalWidth, naturalHeight, side, side, crop);
  const canvas = new OffscreenCanvas(side, side);
  const context = canvas.getContext('2d');
  // A drawing without a size would give an empty cover.
  if (!context || !width) throw new Error('media');
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, left - width / 2, top - height / 2, width, height);

  const file = await encodePicture(canvas, 0.92);
  const data = encodeBase64(new Uint8Array(await file.arrayBuffer()));
  return {
    ...asset,
    src: `data:${file.type};base64,${data}`,
    mime: file.type,
    name: `${asset.name.replace(/\.[^./]*$/, '')}.${file.type.slice('image/'.length).replace('jpeg', 'jpg')}`,
  };
}
