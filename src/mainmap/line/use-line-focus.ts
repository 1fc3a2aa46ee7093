import { type RefObject, useEffect } from 'react';

/** Moves the focus into the line, and keeps it there when the focused button disappears with a change of size. */
export function useLineFocus(line: RefObject<HTMLElement | null>, isCompact: boolean, isFull: boolean): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each size has buttons of its own
  useEffect(() => {
    const root = line.current;
    if (!root || root.contains(document.activeElement)) return;
    const target = root.querySelector<HTMLElement>('.vx-mm-small-card') ?? root;
    target.focus({ preventScroll: true });
  }, [line, isCompact, isFull]);
}
