import { clamp } from '../../base/clamp';
import type { ImageCrop } from '../../model/records/image-crop';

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
