import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { isPlainObject } from '../../base/json';
import { onPageRestored } from '../../base/page-cache';
import { refuse } from '../../base/refuse';
import { type AtlasEntry, isSitePostEntry, validateAtlasEntry } from '../../model/catalogue/atlas-entry';
import { atlasElementsUrl } from '../../shell/catalogue/atlas-elements';
import { isPackagedApp } from '../../shell/files/assets';
import { readAnswer } from '../../shell/server/read-limited';
import { limitedSignal } from '../../shell/server/requests';

const LONGEST_PAGE = 60;

export interface Contributions {
  entries: readonly AtlasEntry[];
  /** The first page has arrived. */
  ready: boolean;
  failed: boolean;
  offline: boolean;
  loading: boolean;
  more: boolean;
}

const NOTHING: Contributions = {
  entries: [],
  ready: false,
  failed: false,
  offline: false,
  loading: false,
  more: false,
};

/** One pass through the pages, from the newest on. */
interface Run {
  life: AbortController;
  /** In the order in which they came. */
  entries: Map<string, AtlasEntry>;
  cursors: Set<string>;
  cursor?: string;
  isLoading: boolean;
  isFinished: boolean;
}

/** Loads what people have published, page by page. It begins anew when the person or the network returns. */
export function useContributions(enabled = true) {
  const [state, setState] = useState(NOTHING);
  const [reloads, reload] = useReducer((count: number) => count + 1, 0);
  const latest = useRef<Run>(undefined);
  const change = (changes: Partial<Contributions>) => setState((before) => ({ ...before, ...changes }));

  const loadPage = async () => {
    const run = latest.current;
    if (!run || run.isLoading || run.isFinished) return;
    if (!navigator.onLine) {
      change({ offline: true });
      return;
    }
    run.isLoading = true;
    change({ loading: true, failed: false, offline: false });
    try {
      const { entries, next } = await fetchPage(run);
      if (run.life.signal.aborted) return;
      for (const entry of entries.filter(isSitePostEntry)) run.entries.set(entry.id, entry);
      if (next) run.cursors.add(next);
      run.cursor = next;
      run.isFinished = next === undefined;
      change({ entries: [...run.entries.values()], more: !run.isFinished, ready: true });
    } catch (error) {
      if (run.life.signal.aborted) return;
      // Packaged pages may have no server.
      run.isFinished = !navigator.onLine || (isPackagedApp() && error instanceof TypeError);
      change(run.isFinished ? { offline: true, more: false } : { failed: true });
    }
    run.isLoading = false;
    change({ loading: false });
  };
  const start = useEffectEvent(() => {
    const life = new AbortController();
    latest.current = { life, entries: new Map(), cursors: new Set(), isLoading: false, isFinished: false };
    // What is on show stays until the first page has arrived.
    change({ ready: false, failed: false, loading: false, more: false });
    void loadPage();
    return life;
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each reload is a new run
  useEffect(() => {
    if (!enabled) return;
    const life = start();
    return () => life.abort();
  }, [enabled, reloads]);

  useEffect(() => {
    if (!enabled) return;
    const listeners = new AbortController();
    const { signal } = listeners;
    const reloadIfSeen = () => document.hidden || reload();
    document.addEventListener('visibilitychange', reloadIfSeen, { signal });
    window.addEventListener('online', reloadIfSeen, { signal });
    onPageRestored(reload, signal);
    window.addEventListener('offline', () => setState((before) => ({ ...before, offline: true })), { signal });
    return () => listeners.abort();
  }, [enabled]);

  return { ...(enabled ? state : NOTHING), loadMore: () => void loadPage(), retry: reload };
}

async function fetchPage({ cursor, cursors, life }: Run): Promise<{ entries: AtlasEntry[]; next?: string }> {
  const response = await fetch(atlasElementsUrl(cursor), {
    signal: limitedSignal(life),
    cache: 'no-store',
    credentials: 'same-origin',
    referrerPolicy: 'no-referrer',
  });
  if (!response.ok) refuse('atlas-contributions-load');
  const page = await readAnswer(response);
  const { entries, next } = isPlainObject(page) ? page : refuse('atlas-contributions-page');
  const isPage =
    Array.isArray(entries) && entries.length <= LONGEST_PAGE && (next === null || typeof next === 'string');
  if (!isPage) return refuse('atlas-contributions-page');
  // A repeated cursor would never come to an end.
  if (next !== null && cursors.has(next)) refuse('atlas-contributions-cursor');
  return { entries: entries.map(validateAtlasEntry), ...(next && { next }) };
}
