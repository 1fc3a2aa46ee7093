import { type RefObject, useRef, useState } from 'react';
import { clamp } from '../../../base/clamp';
import type { Point } from '../../../base/geometry';
import { usePinch } from '../../../ui/gestures/pinch';
import { resizeAround } from '../../resize-around';
import { LEAST_PINCH, MOST_ZOOM, zoomAfterPinch, zoomedIn, zoomedOut } from './page-gestures';

interface ZoomOptions {
  /** The scroll box. Its style variable `--zoom` sets the width of the paper. */
  box: RefObject<HTMLElement | null>;
  paper: RefObject<HTMLElement | null>;
  onPinch(): void;
  onClose(): void;
}

/** Enlarges a page while one point of it stays in place. */
export function usePageZoom({ box, paper, onPinch, onClose }: ZoomOptions) {
  const [zoom, setZoom] = useState(1);
  const pinched = useRef({ start: 1, ratio: 1 });

  /** Moves the point of the paper that is at `from` to `to`. */
  const show = (next: number, from: Point, to: Point = from) => {
    const resize = () => box.current!.style.setProperty('--zoom', String(next));
    resizeAround(box.current!, paper.current!, resize, from, to);
  };
  const zoomTo = (next: number | undefined) => {
    if (next === undefined) return onClose();
    const { left, top, width, height } = box.current!.getBoundingClientRect();
    show(next, { x: left + width / 2, y: top + height / 2 });
    setZoom(next);
  };

  const last = useRef<Point>(undefined);
  usePinch(
    box,
    {
      start() {
        onPinch();
        pinched.current = { start: zoom, ratio: 1 };
        last.current = undefined;
        return true;
      },
      move(anchor, current, ratio) {
        pinched.current.ratio = ratio;
        show(clamp(pinched.current.start * ratio, LEAST_PINCH, MOST_ZOOM), last.current ?? anchor, current);
        last.current = current;
      },
      end(_, isBroken) {
        const { start, ratio } = pinched.current;
        // Only fingers that were lifted close the reader.
        const next = zoomAfterPinch(start, isBroken ? Math.max(1 / start, ratio) : ratio);
        if (next === undefined) return onClose();
        const { left, top, width, height } = box.current!.getBoundingClientRect();
        show(next, last.current ?? { x: left + width / 2, y: top + height / 2 });
        setZoom(next);
      },
    },
    { trackpad: true },
  );
  return {
    zoom,
    zoomIn: () => zoomTo(zoomedIn(zoom)),
    zoomOut: () => zoomTo(zoomedOut(zoom)),
  };
}
