import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { ViewKey } from '../../model/pages/view-keys';

/** The next page takes the focus when the last one had it, or the stone that is gone with it. */
export function useFocusOnPage(surface: RefObject<HTMLElement | null>, view: ViewKey): void {
  const shown = useRef(view);
  useLayoutEffect(() => {
    if (shown.current === view) return;
    shown.current = view;
    const focused = document.activeElement;
    if (focused && focused !== document.body && !focused.closest('[inert]')) return;
    surface.current!.querySelector<HTMLElement>(':not([inert]) > .korvo-map-page')!.focus({ preventScroll: true });
  }, [surface, view]);
}
