import { type PointerEvent, useRef, useState } from 'react';
import type { Point } from '../../../base/geometry';
import type { PageBox } from '../../../model/records/desk-state';
import { boxStyle } from '../cards/page-marks';
import { isRegion, regionBetween } from './page-gestures';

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
