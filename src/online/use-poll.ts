import { useEffect, useEffectEvent } from 'react';

interface PollOptions {
  /** Milliseconds between two requests; without it only returning to the page asks again. */
  every?: number;
  enabled?: boolean;
  /** Another key ends the running request and asks at once. */
  key?: string;
}

/**
 * Asks at once, and again when the person returns to the page, never while it is hidden and never twice at a time. The
 * signal ends with the component.
 */
export function usePoll(
  ask: (signal: AbortSignal) => Promise<unknown>,
  { every, enabled = true, key }: PollOptions,
): void {
  const request = useEffectEvent(ask);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another key asks again
  useEffect(() => {
    if (!enabled) return;
    const life = new AbortController();
    const { signal } = life;
    let isAsking = false;
    const poll = async () => {
      if (document.hidden || isAsking) return;
      isAsking = true;
      await request(signal).catch(() => {});
      isAsking = false;
    };
    void poll();
    for (const event of ['focus', 'online']) window.addEventListener(event, poll, { signal });
    document.addEventListener('visibilitychange', poll, { signal });
    const timer = every === undefined ? undefined : setInterval(poll, every);
    return () => {
      clearInterval(timer);
      life.abort();
    };
  }, [enabled, every, key]);
}
