import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { usesKeys } from '../../ui/focus-ring';

/**
 * Focuses the next page if the previous one had the focus, or the dock button that is gone with it. Whoever returns to
 * a page goes on at the element that was focused there. `arrived` is the page's key, and undefined while it moves.
 */
export function useFocusOnPage(surface: RefObject<HTMLElement | null>, arrived: string | undefined): void {
  const last = useRef(arrived);
  /** The focused element of each page, by the page's key. */
  const focusedNodes = useRef(new Map<string, string | undefined>());
  useEffect(() => {
    const { current } = surface;
    const remember = ({ target }: FocusEvent) => {
      const page = (target as Element).closest<HTMLElement>('[data-page]')?.dataset.page;
      const node = (target as Element).closest<HTMLElement>('[data-node-id]')?.dataset.nodeId;
      if (page !== undefined) focusedNodes.current.set(page, node);
    };
    current?.addEventListener('focusin', remember);
    // Who leaves a map by key comes back to the page.
    if (usesKeys() && document.activeElement === document.body) focusPage(surface);
    return () => current?.removeEventListener('focusin', remember);
  }, [surface]);
  useLayoutEffect(() => {
    if (!arrived || arrived === last.current) return;
    last.current = arrived;
    const focused = document.activeElement;
    if (focused && focused !== document.body && !focused.closest('[inert]')) return;
    const node = focusedNodes.current.get(arrived);
    focusPage(surface);
    return node === undefined ? undefined : focusWhenDrawn(surface, node);
  }, [surface, arrived]);
}

const MOST_FRAMES = 30;

/** Lists of arriving pages are drawn over several frames. Returns a function that stops waiting. */
function focusWhenDrawn(surface: RefObject<HTMLElement | null>, node: string): () => void {
  const selector = `[data-current] button[data-node-id="${CSS.escape(node)}"]`;
  const page = document.activeElement;
  let frames = 0;
  const look = () => {
    const button = surface.current?.querySelector<HTMLElement>(selector);
    frames += 1;
    if (document.activeElement !== page) return;
    if (button) button.focus({ preventScroll: true });
    else if (frames < MOST_FRAMES) frame = requestAnimationFrame(look);
  };
  let frame = requestAnimationFrame(look);
  return () => cancelAnimationFrame(frame);
}

export function focusPage(surface: RefObject<HTMLElement | null>): void {
  surface.current?.querySelector<HTMLElement>('[data-current] > [tabindex]')?.focus({ preventScroll: true });
}
