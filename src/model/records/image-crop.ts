import { checkFields, isBoolean, numberIn, oneOf, required } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';

/** Which part of a picture fills its box. */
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

const RULES = [
  required('x', numberIn(0, 1), 'image-crop'),
  required('y', numberIn(0, 1), 'image-crop'),
  required('zoom', numberIn(1, 5), 'image-crop'),
  required('rotation', oneOf([0, 90, 180, 270]), 'image-crop'),
  required('flip', isBoolean, 'image-crop'),
  required('fit', oneOf(['cover', 'contain']), 'image-crop'),
];

export function validateImageCrop(value: unknown): ImageCrop {
  if (!isPlainObject(value)) return refuse('image-crop');
  checkFields(value, RULES);
  const { x, y, zoom, rotation, flip, fit } = value as unknown as ImageCrop;
  return { x, y, zoom, rotation, flip, fit };
}
