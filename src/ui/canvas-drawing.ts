import { ModelError } from '../base/refuse';
import type { BoardNode } from '../model/board/types';

/** The CSS filter of a node's picture, equal on the page and on a canvas. */
export const imageFilterCss = ({
  brightness,
  saturation,
  contrast,
  blur,
}: Pick<BoardNode, 'brightness' | 'saturation' | 'contrast' | 'blur'>): string =>
  `brightness(${brightness}%) saturate(${saturation}%) contrast(${contrast}%) blur(${blur}px)`;

/** Rejects with "media". */
export function loadImage(source: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new ModelError('media'));
    image.src = source;
  });
}

/** Adds a rounded rectangle as a new path; the caller fills, strokes or clips it. */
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
