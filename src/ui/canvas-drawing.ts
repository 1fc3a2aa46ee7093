import { ModelError } from '../base/refuse';
import type { BoardNode } from '../model/board/types';

/** A node's picture looks the same as an element of the page and on a canvas. */
export const imageFilterCss = ({
  brightness,
  saturation,
  contrast,
  blur,
}: Pick<BoardNode, 'brightness' | 'saturation' | 'contrast' | 'blur'>): string =>
  `brightness(${brightness}%) saturate(${saturation}%) contrast(${contrast}%) blur(${blur}px)`;

/** Fails with "media". */
export function loadImage(source: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new ModelError('media'));
    image.src = source;
  });
}

/** Starts a new path; filling, stroking or clipping is up to the caller. */
export function roundRectPath(
  context: CanvasRenderingContext2D,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
): void {
  context.beginPath();
  context.roundRect(x, y, width, height, Math.min(radius, width / 2, height / 2));
}
