import { type RefObject, useLayoutEffect, useRef } from 'react';

/**
 * Focuses the next page if the previous one had the focus, or the dock button that is gone with it. `arrived` is the
 * page's key, and undefined while it moves.
 */
export function useFocusOnPage(surface: RefObject<HTMLElement | null>, arrived: string | undefined): void {
  const last = useRef(arrived);
  useLayoutEffect(() => {
    if (!arrived || arrived === last.current) return;
    last.current = arrived;
    const focused = document.activeElement;
    if (focused && focused !== document.body && !focused.closest('[inert]')) return;
    focusPage(surface);
  }, [surface, arrived]);
}

export function focusPage(surface: RefObject<HTMLElement | null>): void {
  surface.current?.querySelector<HTMLElement>('[data-current] > [tabindex]')?.focus({ preventScroll: true });
}
