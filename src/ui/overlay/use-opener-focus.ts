import { useLayoutEffect, useRef } from 'react';
import { focusableIn } from './focus-circle';
import { topmostDialog } from './layers';

/**
 * For a stack of sheets of which only the topmost is rendered: a step back focuses the control that had opened the sheet
 * above. Returns a function to be called before another sheet opens.
 */
export function useOpenerFocus(depth: number): () => void {
  /** By depth, the position of the control among those of its sheet. */
  const openers = useRef<number[]>([]);
  const depthBefore = useRef(depth);
  useLayoutEffect(() => {
    const opener = depth < depthBefore.current ? openers.current[depth] : undefined;
    depthBefore.current = depth;
    if (opener === undefined) return;
    // The sheet takes the focus first.
    queueMicrotask(() => controlsInSight()[opener]?.focus({ preventScroll: true }));
  }, [depth]);
  return () => {
    openers.current[depth] = controlsInSight().indexOf(document.activeElement as HTMLElement);
  };
}

function controlsInSight(): HTMLElement[] {
  const dialog = topmostDialog();
  return dialog instanceof HTMLElement ? focusableIn(dialog) : [];
}
