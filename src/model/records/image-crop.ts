import { isBoolean, numberIn, oneOf, type RulesFor, readFields, required } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';

/** The visible part of a picture in its box. */
export interface ImageCrop {
  /** Share of the overflow that lies left of the box: 0 shows the left edge, 1 the right one. */
  x: number;
  y: number;
  zoom: number;
  /** Clockwise, after mirroring. */
  rotation: 0 | 90 | 180 | 270;
  flip: boolean;
  fit: 'cover' | 'contain';
}

export const DEFAULT_IMAGE_CROP: ImageCrop = { x: 0.5, y: 0.5, zoom: 1, rotation: 0, flip: false, fit: 'cover' };

/** Shows the whole picture. */
export const CONTAIN_CROP: ImageCrop = { ...DEFAULT_IMAGE_CROP, fit: 'contain' };

const RULES: RulesFor<ImageCrop> = {
  x: required(numberIn(0, 1), 'image-crop'),
  y: required(numberIn(0, 1), 'image-crop'),
  zoom: required(numberIn(1, 5), 'image-crop'),
  rotation: required(oneOf([0, 90, 180, 270]), 'image-crop'),
  flip: required(isBoolean, 'image-crop'),
  fit: required(oneOf(['cover', 'contain']), 'image-crop'),
};

export function validateImageCrop(value: unknown): ImageCrop {
  return isPlainObject(value) ? readFields(value, RULES) : refuse('image-crop');
}
