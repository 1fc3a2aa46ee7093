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
    queueMicrotask(() => {
      const control = controlsInSight()[opener];
      control?.focus({ preventScroll: true });
      if (control) scrollTo(control);
    });
  }, [depth]);
  return () => {
    openers.current[depth] = controlsInSight().indexOf(document.activeElement as HTMLElement);
  };
}

function controlsInSight(): HTMLElement[] {
  const dialog = topmostDialog();
  // The scrolling part of a long sheet only becomes focusable once it has been measured.
  return dialog instanceof HTMLElement ? focusableIn(dialog).filter((control) => !control.matches('.body')) : [];
}

/** Only scrolls the sheet's own list: the sheet may still be on its way in, and the page must not follow it. */
function scrollTo(control: HTMLElement): void {
  const list = control.closest('.body');
  if (!list) return;
  const [row, frame] = [control.getBoundingClientRect(), list.getBoundingClientRect()];
  if (row.bottom > frame.bottom) list.scrollTop += row.bottom - frame.top - frame.height / 2;
}
