import { useCallback, useSyncExternalStore } from 'react';
import type { PlainRecord } from '../../model/graph/operation';

const TICK = 250;

/** Computed from the start time, so it is correct even when timers are delayed. */
function elapsedSeconds({ elapsed, started }: PlainRecord, now: number): number {
  const before = typeof elapsed === 'number' ? elapsed : 0;
  const since = typeof started === 'number' ? Math.max(0, now - started) : 0;
  return Math.floor((before + since) / 1000);
}

/** The elapsed time of a timer block. Only updates while it is running and the page is visible. */
export function useElapsedSeconds(state: PlainRecord): number {
  const isRunning = typeof state.started === 'number';
  const follow = useCallback(
    (tick: () => void) => {
      if (!isRunning) return () => {};
      let timer: ReturnType<typeof setInterval> | undefined;
      const start = () => {
        clearInterval(timer);
        if (document.hidden) return;
        tick();
        timer = setInterval(tick, TICK);
      };
      start();
      document.addEventListener('visibilitychange', start);
      return () => {
        clearInterval(timer);
        document.removeEventListener('visibilitychange', start);
      };
    },
    [isRunning],
  );
  return useSyncExternalStore(follow, () => elapsedSeconds(state, Date.now()));
}
