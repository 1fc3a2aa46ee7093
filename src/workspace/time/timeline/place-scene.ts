import { clamp } from '../../../base/clamp';
import type { Ground, Scene } from './scene';
import { type TimelineView, timelinePositionOf } from './time-scale';

interface Axis {
  length: number;
  vertical: boolean;
}

/** Pixels by which an upright label may leave the middle of its place, to come nearer to its dot. */
const SLACK = 20;
/** Far enough beyond an end of the axis to be out of sight. */
const BEYOND = 100;

/** On whole points of the screen, or texts would blur. */
const translation = (pixels: number, vertical: boolean): string => {
  const place = Math.round(pixels * devicePixelRatio) / devicePixelRatio;
  return vertical ? `0 ${place}px` : `${place}px`;
};

/**
 * Puts everything where the view has it, past the interface library. The whole ground moves with the line, so that on
 * it most things keep their places.
 */
export function placeScene(
  element: HTMLElement,
  { ground, groups }: Scene,
  signs: readonly number[],
  view: TimelineView,
  { length, vertical }: Axis,
): void {
  const start = timelinePositionOf(view, ground.origin, length);
  const move = (row: Element, places: readonly number[]) => {
    for (const [at, place] of places.entries()) {
      (row.children[at] as HTMLElement).style.translate = translation(place, vertical);
    }
  };
  const placeOf = (time: number) => (time - ground.origin) / view.msPerPixel;
  const ownPlaces = groups.map(({ events: [{ at }] }) => placeOf(at));

  const [ticks, stems, dots, marks, labels] = element.children as unknown as HTMLElement[];
  element.style.translate = translation(start, vertical);
  move(ticks!, ground.ticks.map(placeOf));
  move(stems!, ownPlaces);
  const stretch = ground.view.msPerPixel / view.msPerPixel;
  dots!.style.scale = vertical ? `1 ${stretch}` : `${stretch} 1`;
  move(
    marks!,
    signs.map((time) => clamp(timelinePositionOf(view, time, length), -BEYOND, length + BEYOND) - start),
  );
  move(
    labels!,
    groups.map(({ x, events: [{ at }] }, index) => {
      // Only at the ends of the axis a label stands elsewhere than its dot.
      const away = x - timelinePositionOf(view, at, length);
      return ownPlaces[index]! + away - (vertical ? clamp(away, -SLACK, SLACK) : 0);
    }),
  );
}

/** Where a dot stands on the ground for good. */
export const dotPlace = ({ view, origin }: Ground, time: number, vertical: boolean): string =>
  translation((time - origin) / view.msPerPixel, vertical);
