import { type RefObject, useLayoutEffect } from 'react';
import { readStoredText, writeStoredText } from '../shell/stored';

/** Readers go on where they stopped. Without a storage key each page begins at its top. */
export function useScrollMemory(scroller: RefObject<HTMLElement | null>, key: string | undefined): void {
  useLayoutEffect(() => {
    const element = scroller.current;
    if (!element) return;
    element.scrollTop = key === undefined ? 0 : Number(readStoredText(key)) || 0;
    if (key === undefined) return;
    const remember = () => writeStoredText(key, String(Math.round(element.scrollTop)));
    element.addEventListener('scroll', remember, { passive: true });
    return () => element.removeEventListener('scroll', remember);
  }, [scroller, key]);
}
