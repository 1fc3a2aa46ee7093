import { clamp } from '../../../base/clamp';

type Box = Pick<DOMRect, 'left' | 'top' | 'width' | 'height'>;

/** A position within a box as shares, limited to a distance from its edges. */
export function tablePointFromClient(
  { left, top, width, height }: Box,
  clientX: number,
  clientY: number,
  least = 0.08,
  most = 0.92,
): { x: number; y: number } {
  return {
    x: clamp((clientX - left) / Math.max(1, width), least, most),
    y: clamp((clientY - top) / Math.max(1, height), least, most),
  };
}
