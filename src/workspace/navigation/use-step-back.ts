import { type RefObject, useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
import { FIELD_SELECTOR } from '../../ui/fields/field-selector';
import { type BackRequest, isAnythingOpen } from '../../ui/overlay/layers';
import { focusPage } from '../motion/use-focus-on-page';

/** Whether an overlay is open. When it has closed and nothing is focused, the current page gets the focus. */
export function useCovered(surface: RefObject<HTMLElement | null>): boolean {
  const isCovered = useSyncExternalStore(subscribeToOverlays, isAnythingOpen);
  const wasCovered = useRef(false);
  useEffect(() => {
    if (wasCovered.current && !isCovered) {
      // The element that opened the overlay gets the focus back first.
      setTimeout(() => {
        if (document.activeElement === document.body) focusPage(surface);
      });
    }
    wasCovered.current = isCovered;
  }, [isCovered, surface]);
  return isCovered;
}

function subscribeToOverlays(listener: () => void): () => void {
  window.addEventListener('korvo-workspace-overlay', listener);
  return () => window.removeEventListener('korvo-workspace-overlay', listener);
}

/** Handles the back button and Escape when no overlay has used them. */
export function useStepBack(host: RefObject<HTMLElement | null>, goBack: () => boolean): void {
  const onBack = useEffectEvent((event: Event) => {
    const request = (event as CustomEvent<BackRequest | null>).detail;
    if (event.defaultPrevented || request?.handled || !goBack()) return;
    if (request) request.handled = true;
  });
  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.repeat || event.defaultPrevented) return;
    const target = event.target as Element;
    // When nothing is focused, key events target the body.
    const isHere = target === document.body || host.current?.contains(target);
    if (isHere && !target.closest(FIELD_SELECTOR) && goBack()) event.preventDefault();
  });
  useEffect(() => {
    const back = (event: Event) => onBack(event);
    const key = (event: KeyboardEvent) => onKey(event);
    window.addEventListener('plexa-back', back);
    window.addEventListener('keydown', key);
    return () => {
      window.removeEventListener('plexa-back', back);
      window.removeEventListener('keydown', key);
    };
  }, []);
}
