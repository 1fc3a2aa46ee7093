import { isBoolean, numberIn, oneOf, type RulesFor, readFields, required } from '../../base/checks';
import { clamp } from '../../base/clamp';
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

/** Position and size of a picture in its box, in the box's pixels. */
export interface CropGeometry {
  /** Size of the scaled picture before rotation. */
  width: number;
  height: number;
  /** Centre of the picture. */
  left: number;
  top: number;
  /** How much the rotated picture exceeds the box. */
  overflowX: number;
  overflowY: number;
}

const UNMEASURED: CropGeometry = { width: 0, height: 0, left: 0, top: 0, overflowX: 0, overflowY: 0 };

/** Rounding errors don't count as overflow. */
const overflow = (size: number, box: number) => (size - box > 0.001 ? size - box : 0);

export function computeCropGeometry(
  naturalWidth: number,
  naturalHeight: number,
  boxWidth: number,
  boxHeight: number,
  crop: ImageCrop,
): CropGeometry {
  const sizes = [naturalWidth, naturalHeight, boxWidth, boxHeight];
  if (!sizes.every((size) => Number.isFinite(size) && size > 0)) return UNMEASURED;
  const isOnItsSide = crop.rotation % 180 !== 0;
  const across = isOnItsSide ? naturalHeight : naturalWidth;
  const down = isOnItsSide ? naturalWidth : naturalHeight;
  const base = crop.fit === 'contain' ? Math.min : Math.max;
  const scale = base(boxWidth / across, boxHeight / down) * crop.zoom;
  const overflowX = overflow(across * scale, boxWidth);
  const overflowY = overflow(down * scale, boxHeight);
  return {
    width: naturalWidth * scale,
    height: naturalHeight * scale,
    left: boxWidth / 2 + (0.5 - crop.x) * overflowX,
    top: boxHeight / 2 + (0.5 - crop.y) * overflowY,
    overflowX,
    overflowY,
  };
}

/**
 * Moves the picture with the pointer until its edge meets the edge of the box. Pass the distance from the press, not
 * from the last event.
 */
export function panCrop(crop: ImageCrop, dx: number, dy: number, geometry: CropGeometry): ImageCrop {
  const { overflowX, overflowY } = geometry;
  return {
    ...crop,
    x: overflowX ? clamp(crop.x - dx / overflowX) : crop.x,
    y: overflowY ? clamp(crop.y - dy / overflowY) : crop.y,
  };
}
