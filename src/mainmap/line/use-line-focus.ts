import { type RefObject, useEffect } from 'react';
import { useMapState } from '../state/map-context';

/**
 * Moves the focus into the line, and keeps it there when the focused button disappears with a change of size. While the
 * studio is busy nothing takes the focus: a line that opens meanwhile gets it afterwards.
 */
export function useLineFocus(line: RefObject<HTMLElement | null>, isCompact: boolean, isFull: boolean): void {
  const isBusy = useMapState((_state, { busy }) => busy);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each size has buttons of its own
  useEffect(() => {
    const root = line.current;
    if (!root || root.contains(document.activeElement)) return;
    const target = root.querySelector<HTMLElement>('.vx-mm-small-card') ?? root;
    target.focus({ preventScroll: true });
  }, [line, isCompact, isFull, isBusy]);
}
