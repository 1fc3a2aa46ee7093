import { clamp } from '../../base/clamp';
import type { Point, Size } from '../../base/geometry';

/**
 * The transform of a surface that shrinks into a tile or grows out of it. The surface's top left corner is at the
 * viewport's origin: translate by `x` and `y`, then scale; insets and radius are in its own units.
 */
export interface FoldTransform {
  x: number;
  y: number;
  scale: number;
  /** Clipped on the left and right. */
  insetX: number;
  /** Clipped at the top and bottom. */
  insetY: number;
  radius: number;
  /** 0 for the open surface, 1 when it matches its tile. */
  reveal: number;
}

export const IDENTITY_FOLD: FoldTransform = { x: 0, y: 0, scale: 1, insetX: 0, insetY: 0, radius: 0, reveal: 0 };

const SMALLEST_PINCH = 0.07;

/** Follows a pinch: the point between the fingers stays in place, and the surface shrinks to a rounded square. */
export function pinchFoldTransform(
  { width, height }: Size,
  anchor: Point,
  current: Point,
  ratio: number,
): FoldTransform {
  const scale = clamp(ratio, SMALLEST_PINCH);
  const shrunk = 1 - scale;
  return {
    x: current.x - anchor.x * scale,
    y: current.y - anchor.y * scale,
    scale,
    insetX: Math.max(0, (width - height) / 2) * shrunk ** 2,
    insetY: Math.max(0, (height - width) / 2) * shrunk ** 2,
    radius: Math.min(width, height) * 0.15 * shrunk,
    reveal: 0,
  };
}

/** Fits the centre of the surface onto the target. If that has no area, the surface stays as it is. */
export function fitFoldTransform(
  { width, height }: Size,
  target: Size & { left: number; top: number },
  targetRadius: number,
): FoldTransform {
  const scale = Math.max(target.width / width, target.height / height);
  if (!(target.width > 0 && target.height > 0 && Number.isFinite(scale))) return IDENTITY_FOLD;
  const insetX = Math.max(0, (width - target.width / scale) / 2);
  const insetY = Math.max(0, (height - target.height / scale) / 2);
  return {
    x: target.left - insetX * scale,
    y: target.top - insetY * scale,
    scale,
    insetX,
    insetY,
    radius: targetRadius / scale,
    reveal: 1,
  };
}

export function blendFoldTransform(from: FoldTransform, to: FoldTransform, share: number): FoldTransform {
  const t = clamp(share);
  const blend = (field: keyof FoldTransform) => from[field] + (to[field] - from[field]) * t;
  return {
    x: blend('x'),
    y: blend('y'),
    scale: blend('scale'),
    insetX: blend('insetX'),
    insetY: blend('insetY'),
    radius: blend('radius'),
    reveal: blend('reveal'),
  };
}
