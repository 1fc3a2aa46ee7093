import { type MouseEvent, type PointerEvent, type RefObject, type TouchEvent, useRef } from 'react';
import type { Point } from '../../base/geometry';

/** Pixels, and how much a finger has to keep to its direction. */
const ACROSS = 60;
const DOWN = 70;
const STRAIGHTNESS = 1.2;

/** Whether a movement on the list is a swipe. Vertical movements scroll the list, unless it is at its top. */
export function isListSwipe({ x, y }: Point, isAtTop: boolean): boolean {
  const [across, down] = [Math.abs(x), Math.abs(y)];
  return (across > ACROSS && across > STRAIGHTNESS * down) || (isAtTop && down > DOWN && down > STRAIGHTNESS * across);
}

const NO_START = 'input, textarea, select, dialog, [role="dialog"]';

/** Tells swipes across a scrolling list. Touch events, since browsers end pointer events once the list scrolls. */
export function useListSwipe(scroller: RefObject<HTMLElement | null>, onSwipe?: (dx: number, dy: number) => void) {
  const start = useRef<Point & { isAtTop: boolean }>(undefined);
  const isSwallowing = useRef(false);
  const isAtTop = () => (scroller.current?.scrollTop ?? 0) <= 0;

  const press = (target: EventTarget, { clientX: x, clientY: y }: Pick<Touch, 'clientX' | 'clientY'>) => {
    isSwallowing.current = false;
    start.current = (target as Element).closest(NO_START) ? undefined : { x, y, isAtTop: isAtTop() };
  };
  const release = ({ clientX, clientY }: Pick<Touch, 'clientX' | 'clientY'>) => {
    const from = start.current;
    start.current = undefined;
    if (!from || !onSwipe) return;
    const way = { x: clientX - from.x, y: clientY - from.y };
    if (!isListSwipe(way, from.isAtTop && isAtTop())) return;
    isSwallowing.current = true;
    onSwipe(way.x, way.y);
  };
  const cancel = () => {
    start.current = undefined;
  };
  return {
    onTouchStart: (event: TouchEvent) =>
      event.touches.length === 1 ? press(event.target, event.touches[0]!) : cancel(),
    onTouchEnd: (event: TouchEvent) => release(event.changedTouches[0]!),
    onTouchCancel: cancel,
    onPointerDown: (event: PointerEvent) => event.pointerType !== 'touch' && press(event.target, event),
    onPointerUp: (event: PointerEvent) => event.pointerType !== 'touch' && release(event),
    onClickCapture: (event: MouseEvent) => {
      if (isSwallowing.current) event.stopPropagation();
      isSwallowing.current = false;
    },
  };
}
