import { type PointerEvent, useRef } from 'react';

/** Dragging the header down by this distance in pixels closes the sheet. */
const PULL = 45;

/** Handlers for the header of a sheet, which can be pulled down to close it. */
export function usePull(onClose: () => unknown) {
  const start = useRef<number>(undefined);
  return {
    onPointerDown({ target, currentTarget, pointerId, clientY }: PointerEvent<HTMLElement>) {
      if ((target as Element).closest('button')) return;
      start.current = clientY;
      currentTarget.setPointerCapture(pointerId);
    },
    onPointerUp({ clientY }: PointerEvent) {
      if (start.current !== undefined && clientY - start.current > PULL) onClose();
      start.current = undefined;
    },
    onPointerCancel() {
      start.current = undefined;
    },
  };
}
