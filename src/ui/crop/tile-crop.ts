import type { BoardNode } from '../../model/board/types';
import { DEFAULT_IMAGE_CROP, type ImageCrop } from '../../model/records/image-crop';

/** The part of its picture that the tile of an element shows. */
export function tileCrop({ elementPresentation, focusX, focusY, fit }: BoardNode): ImageCrop {
  const { cover, crop } = elementPresentation ?? {};
  return cover?.crop ?? crop ?? { ...DEFAULT_IMAGE_CROP, x: focusX / 100, y: focusY / 100, fit };
}
