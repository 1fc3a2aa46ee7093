import { type RefObject, useLayoutEffect } from 'react';
import { readStoredText, writeStoredText } from '../../shell/stored';

/** Milliseconds without scrolling until the place is stored. */
const PAUSE = 160;

/** Scrolls to where one stopped reading, and remembers it. */
export function useStoredScroll(scroller: RefObject<HTMLElement | null>, key: string): void {
  useLayoutEffect(() => {
    const element = scroller.current!;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let top = Number(readStoredText(key)) || 0;
    element.scrollTop = top;

    const save = () => {
      clearTimeout(timer);
      if (timer !== undefined) writeStoredText(key, String(top));
      timer = undefined;
    };
    const follow = () => {
      // A line that leaves the screen has no height any more.
      if (element.clientHeight > 0) top = element.scrollTop;
      clearTimeout(timer);
      timer = setTimeout(save, PAUSE);
    };
    element.addEventListener('scroll', follow, { passive: true });
    document.addEventListener('visibilitychange', save);
    return () => {
      save();
      element.removeEventListener('scroll', follow);
      document.removeEventListener('visibilitychange', save);
    };
  }, [scroller, key]);
}
