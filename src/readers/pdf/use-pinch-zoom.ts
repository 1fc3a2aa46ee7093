import { type RefObject, useRef } from 'react';
import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { usePinch } from '../../ui/gestures/pinch';
import { resizeAround } from '../resize-around';

export const MOST_ZOOM = 3;

interface PinchZoomOptions {
  box: RefObject<HTMLElement | null>;
  /** Its style variable `--zoom` sets the width of the pages. */
  column: RefObject<HTMLElement | null>;
  zoom: number;
  /** Called when the fingers are lifted. */
  onZoom(zoom: number): void;
  disabled: boolean;
}

/** Two fingers enlarge the pages, not the whole app. What is between them stays there. */
export function usePinchZoom({ box, column, zoom, onZoom, disabled }: PinchZoomOptions): void {
  const pinched = useRef<{ zoom: number; middle: Point }>(undefined);
  usePinch(
    box,
    {
      move(anchor, middle, ratio) {
        const next = clamp(zoom * ratio, 1, MOST_ZOOM);
        const resize = () => column.current!.style.setProperty('--zoom', String(next));
        resizeAround(box.current!, column.current!, resize, pinched.current?.middle ?? anchor, middle);
        pinched.current = { zoom: next, middle };
      },
      end() {
        if (pinched.current) onZoom(pinched.current.zoom);
        pinched.current = undefined;
      },
    },
    { disabled, trackpad: true },
  );
}
