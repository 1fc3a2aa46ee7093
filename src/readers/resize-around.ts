import type { Point } from '../base/geometry';

/** Resizes a sheet in its scroll box, and scrolls so that the point of the sheet that was at `from` is at `to`. */
export function resizeAround(
  box: HTMLElement,
  sheet: HTMLElement,
  resize: () => void,
  from: Point,
  to: Point = from,
): void {
  const before = sheet.getBoundingClientRect();
  const share = { x: (from.x - before.left) / before.width, y: (from.y - before.top) / before.height };
  resize();
  const after = sheet.getBoundingClientRect();
  box.scrollLeft += after.left + share.x * after.width - to.x;
  box.scrollTop += after.top + share.y * after.height - to.y;
}
