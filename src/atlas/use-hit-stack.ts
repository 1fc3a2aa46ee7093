import { useMemo, useRef, useSyncExternalStore } from 'react';
import { reuseIfEqual } from '../base/reuse-if-equal';
import type { AtlasView } from '../model/pages/view-keys';
import { pageHistory } from '../ui/overlay/history';
import { hitStackOf, wasOpenedHere, withHitStack } from './hit-stack';

const NO_HITS: readonly string[] = [];

interface HitStack {
  /** The ids of the opened hits, newest last. */
  ids: readonly string[];
  open(id: string): void;
  /** Closes the newest hit. */
  close(): void;
}

/** The opened hits of a page. They are stored in the browser's history; previews have none. */
export function useHitStack(page: AtlasView, preview: boolean): HitStack {
  const last = useRef(NO_HITS);
  const ids = useSyncExternalStore(pageHistory.subscribe, () => {
    if (preview) return NO_HITS;
    // While the workspace changes its page, the entry may already be the next page's.
    last.current = reuseIfEqual(last.current, hitStackOf(pageHistory.current(), page) ?? last.current);
    return last.current;
  });
  return useMemo(
    () => ({
      ids,
      open(id) {
        const { state, url } = withHitStack(pageHistory.current(), [...ids, id]);
        pageHistory.push(state, url);
      },
      close() {
        const entry = pageHistory.current();
        const top = ids.at(-1);
        if (top === undefined) return;
        if (wasOpenedHere(entry, top)) {
          pageHistory.back();
          return;
        }
        const { state, url } = withHitStack(entry, NO_HITS);
        pageHistory.replace(state, url);
      },
    }),
    [ids],
  );
}
