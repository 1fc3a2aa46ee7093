/*
 * Tracks one marked area of a page, as fractions of the page's size. While a pointer drags, the
 * frame is drawn directly on the element behind `mark`, without rendering; the area becomes state
 * when the pointer is lifted. Keys change that state directly.
 */
import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react';
import type { Point } from '../../../base/geometry';
import type { PageBox } from '../../../model/records/desk-state';
import { boxStyle } from '../../pdf/marks/page-marks';
import { FIRST_REGION, isRegion, regionBetween, regionByKey } from './page-gestures';

/** Lets the person mark an area of a page by dragging, or by keys. */
export function useRegion(isMarking: boolean) {
  const mark = useRef<HTMLElement>(null);
  const drag = useRef<{ pointer: number; start: Point; region?: PageBox }>(undefined);
  const [region, setRegion] = useState<PageBox>();

  // On a paper that starts at 100 and is 400 wide, a pointer at 300 gives x = 0.5. Nothing is
  // clamped here, so a pointer beyond the edge gives less than 0 or more than 1.
  const pointOn = ({ currentTarget, clientX, clientY }: PointerEvent): Point => {
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    return { x: (clientX - left) / width, y: (clientY - top) / height };
  };
  const clear = () => {
    drag.current = undefined;
    // During a drag the state is already undefined, so setting it again wouldn't render and the
    // frame would stay in sight.
    if (mark.current) mark.current.hidden = true;
    setRegion(undefined);
  };
  /** Whoever uses keys gets an area to move. */
  const begin = () => setRegion(FIRST_REGION);
  /** Returns whether the key has changed the area. */
  const moveByKey = ({ key, shiftKey }: KeyboardEvent): boolean => {
    // Without an area, or for a key that doesn't change it, the result is false and the caller may
    // use the key otherwise.
    const next = region && regionByKey(region, key, shiftKey);
    if (next) setRegion(next);
    return next !== undefined;
  };
  const handlers = {
    onPointerDown(event: PointerEvent) {
      if (!isMarking || event.button !== 0) return;
      clear();
      // A second finger zooms.
      if (!event.isPrimary) return;
      // Moves keep arriving when the pointer leaves the paper.
      event.currentTarget.setPointerCapture(event.pointerId);
      drag.current = { pointer: event.pointerId, start: pointOn(event) };
    },
    onPointerMove(event: PointerEvent) {
      if (drag.current?.pointer !== event.pointerId || !mark.current) return;
      drag.current.region = regionBetween(drag.current.start, pointOn(event));
      mark.current.hidden = false;
      Object.assign(mark.current.style, boxStyle(drag.current.region));
    },
    onPointerUp(event: PointerEvent) {
      if (drag.current?.pointer !== event.pointerId) return;
      const drawn = drag.current.region;
      // A press without a move has no area, and one that isRegion refuses is dropped as well.
      if (drawn && isRegion(drawn)) setRegion(drawn);
      else clear();
      drag.current = undefined;
    },
    onPointerCancel: clear,
  };
  return { mark, region, clear, begin, moveByKey, handlers: isMarking ? handlers : {} };
}
