import { type RefObject, useSyncExternalStore } from 'react';
import { flushSync } from 'react-dom';

let printed: Element | undefined;
const listeners = new Set<() => void>();

/** Called when printing begins, with the part of the page that is printed, and when it has ended. */
export function setPrinted(part: Element | undefined): void {
  printed = part;
  // Firefox prints before React would render.
  flushSync(() => {
    for (const listener of listeners) listener();
  });
}

function listen(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * Whether a place is being printed. On paper nobody can scroll or open anything, and the browser doesn't wait: what is
 * otherwise rendered when it comes near has to be rendered at once.
 */
export const usePrinted = (place: RefObject<Element | null>): boolean =>
  useSyncExternalStore(listen, () => !!printed?.contains(place.current));
