import { useEffect, useEffectEvent, useRef } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { isPackagedApp } from '../../shell/files/assets';
import type { LineTaking } from './line-order';

type LineOrderOptions = LineTaking & {
  root: BoardDocument;
  /** Whether the project is there and in sight. */
  isUsable: boolean;
};

/** Keeps the server informed about published lines in the order. Only on the web: the app has no account. */
export function useLineOrder({ root, isUsable, ...ways }: LineOrderOptions): void {
  const isActive = isUsable && !isPackagedApp();
  const last = useRef<BoardDocument>(undefined);
  const report = useEffectEvent((before: BoardDocument) => {
    void import('./line-order').then((module) => module.reportOrderChanges(ways.getRoot, before, root)).catch(() => {});
  });
  useEffect(() => {
    const before = last.current;
    last.current = isActive ? root : undefined;
    if (isActive && before && before !== root) report(before);
  }, [isActive, root]);

  const take = useEffectEvent((signal: AbortSignal) => {
    void import('./line-order').then((module) => module.takeLineFromAddress(ways, signal)).catch(() => {});
  });
  useEffect(() => {
    if (!isActive || !new URLSearchParams(location.search).has('foundationSource')) return;
    const life = new AbortController();
    take(life.signal);
    return () => life.abort();
  }, [isActive]);
}
