import { type PointerEvent, useRef, useState } from 'react';
import { clamp } from '../../../base/clamp';
import type { Point } from '../../../base/geometry';
import type { PageBox } from '../../../model/records/desk-state';
import { boxStyle } from '../cards/page-marks';

/** The area between two points, given as shares of the page; points beside the page count as on its edge. */
export function regionBetween(one: Point, other: Point): PageBox {
  const [left, right] = [one.x, other.x].map((x) => clamp(x, 0, 1)).sort((a, b) => a - b) as [number, number];
  const [top, bottom] = [one.y, other.y].map((y) => clamp(y, 0, 1)).sort((a, b) => a - b) as [number, number];
  return { x: left, y: top, w: right - left, h: bottom - top };
}

/** Smaller areas come from a finger that only touched the page. */
export const isRegion = ({ w, h }: PageBox): boolean => w > 0.01 && h > 0.003;

/** Lets the person mark an area of a page by dragging. */
export function useRegion(isMarking: boolean) {
  const mark = useRef<HTMLElement>(null);
  const drag = useRef<{ pointer: number; start: Point; region?: PageBox }>(undefined);
  const [region, setRegion] = useState<PageBox>();

  const pointOn = ({ currentTarget, clientX, clientY }: PointerEvent): Point => {
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    return { x: (clientX - left) / width, y: (clientY - top) / height };
  };
  const clear = () => {
    drag.current = undefined;
    if (mark.current) mark.current.hidden = true;
    setRegion(undefined);
  };
  const handlers = {
    onPointerDown(event: PointerEvent) {
      if (!isMarking || event.button !== 0) return;
      clear();
      // A second finger zooms.
      if (!event.isPrimary) return;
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
      if (drawn && isRegion(drawn)) setRegion(drawn);
      else clear();
      drag.current = undefined;
    },
    onPointerCancel: clear,
  };
  return { mark, region, clear, handlers: isMarking ? handlers : {} };
}
