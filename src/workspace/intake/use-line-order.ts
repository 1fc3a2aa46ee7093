import { useEffect, useEffectEvent, useRef } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { isPackagedApp } from '../../shell/files/assets';
import type { LineTaking } from './line-order';

interface OpenProject {
  /** Nothing is reported before it is loaded. */
  root: BoardDocument | undefined;
  getRoot(): BoardDocument;
}

/**
 * Keeps the server informed about published lines in the order. They can be laid there and deleted on every screen. Only on
 * the web: the app has no account.
 */
export function useLineReports({ root, getRoot }: OpenProject): void {
  const last = useRef<BoardDocument>(undefined);
  const report = useEffectEvent((before: BoardDocument, after: BoardDocument) => {
    void import('./line-order').then((module) => module.reportOrderChanges(getRoot, before, after)).catch(() => {});
  });
  useEffect(() => {
    const before = last.current;
    last.current = root;
    if (before && root && before !== root && !isPackagedApp()) report(before, root);
  }, [root]);
}

/** Takes over the line that the address names, once the project is there and in sight. */
export function useLineFromAddress(ways: LineTaking, isUsable: boolean): void {
  const take = useEffectEvent((signal: AbortSignal) => {
    void import('./line-order').then((module) => module.takeLineFromAddress(ways, signal)).catch(() => {});
  });
  useEffect(() => {
    if (!isUsable || isPackagedApp() || !new URLSearchParams(location.search).has('foundationSource')) return;
    const life = new AbortController();
    take(life.signal);
    return () => life.abort();
  }, [isUsable]);
}
