/*
 * Returns handlers for a scrolling box: a press with the main mouse button stores a grip, moves
 * scroll from it, and release or cancel drops it.
 */
import { type PointerEvent, useRef } from 'react';

/** Scrolls a box by dragging with the mouse. Touch scrolls it natively. */
export function useMousePan() {
  const grip = useRef<{ pointerId: number; x: number; y: number }>(undefined);
  const letGo = () => {
    grip.current = undefined;
  };
  return {
    onPointerDown({ pointerType, isPrimary, button, pointerId, clientX, clientY, currentTarget }: PointerEvent) {
      if (!isPrimary) return letGo();
      if (pointerType !== 'mouse' || button !== 0) return;
      currentTarget.setPointerCapture(pointerId);
      // Pressed at 300 with scrollLeft 100, x is 400; moving to 250 scrolls to 150, so the content
      // follows the pointer.
      grip.current = { pointerId, x: clientX + currentTarget.scrollLeft, y: clientY + currentTarget.scrollTop };
    },
    onPointerMove(event: PointerEvent) {
      if (grip.current?.pointerId !== event.pointerId) return;
      event.stopPropagation();
      event.preventDefault();
      event.currentTarget.scrollTo(grip.current.x - event.clientX, grip.current.y - event.clientY);
    },
    onPointerUp: letGo,
    onPointerCancel: letGo,
  };
}
