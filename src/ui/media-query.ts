import { useMemo, useSyncExternalStore } from 'react';

/** Whether a media query matches. */
export function useMediaQuery(query: string): boolean {
  const list = useMemo(() => window.matchMedia(query), [query]);
  return useSyncExternalStore(
    (observer) => {
      list.addEventListener('change', observer);
      return () => list.removeEventListener('change', observer);
    },
    () => list.matches,
  );
}

/** Whether the device asks for less motion, for animations that code starts. */
export const prefersReducedMotion = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches;
