import { useSyncExternalStore } from 'react';

function subscribe(observer: () => void): () => void {
  document.addEventListener('visibilitychange', observer);
  return () => document.removeEventListener('visibilitychange', observer);
}

/** Nothing moves on a page that nobody sees. */
export const usePageHidden = (): boolean => useSyncExternalStore(subscribe, () => document.hidden);
