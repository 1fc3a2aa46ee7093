import { clamp } from '../../../base/clamp';
import type { Ground, Scene } from './scene';
import { type TimelineView, timelinePositionOf } from './time-scale';

interface Axis {
  length: number;
  vertical: boolean;
}

/** Far enough beyond the axis to be invisible. */
const BEYOND = 100;

/** Rounded to device pixels, since texts would be blurred otherwise. */
const translation = (pixels: number, vertical: boolean): string => {
  const place = Math.round(pixels * devicePixelRatio) / devicePixelRatio;
  return vertical ? `0 ${place}px` : `${place}px`;
};

/**
 * Moves everything to its position in the view, without React. The ground moves as a whole, so most marks on it keep
 * their positions.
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

  const [stems, ticks, dots, marks, labels] = element.children as unknown as HTMLElement[];
  element.style.translate = translation(start, vertical);
  move(stems!, ownPlaces);
  move(ticks!, ground.ticks.map(placeOf));
  const stretch = ground.view.msPerPixel / view.msPerPixel;
  dots!.style.scale = vertical ? `1 ${stretch}` : `${stretch} 1`;
  move(
    marks!,
    signs.map((time) => clamp(timelinePositionOf(view, time, length), -BEYOND, length + BEYOND) - start),
  );
  move(
    labels!,
    // Labels are only offset from their dots at the ends of the axis.
    groups.map(({ x, events: [{ at }] }, index) => ownPlaces[index]! + x - timelinePositionOf(view, at, length)),
  );
}

/** The position of a dot on the ground, which never changes. */
export const dotPlace = ({ view, origin }: Ground, time: number, vertical: boolean): string =>
  translation((time - origin) / view.msPerPixel, vertical);
