import { useState, useSyncExternalStore } from 'react';
import { localDateOf } from '../base/dates';
import { MINUTE_MS } from '../model/time/time-range';

/** Timers may fire slightly early, which would still be in the previous minute. */
const MARGIN = 20;

const currentMinute = (): number => Math.floor(Date.now() / MINUTE_MS) * MINUTE_MS;
const today = (): string => localDateOf(Date.now());

/** What follows the clock shares one timer, since a board shows hundreds of dates. */
const followers = new Set<() => void>();
let timer: ReturnType<typeof setTimeout>;

function wait(): void {
  clearTimeout(timer);
  timer = setTimeout(tick, MINUTE_MS - (Date.now() % MINUTE_MS) + MARGIN);
}

function tick(): void {
  wait();
  for (const follow of followers) follow();
}

/** Calls back after each full minute, and when the page becomes visible again. */
function watchMinutes(onMinute: () => void): () => void {
  if (followers.size === 0) {
    wait();
    document.addEventListener('visibilitychange', tick);
  }
  followers.add(onMinute);
  return () => {
    followers.delete(onMinute);
    if (followers.size > 0) return;
    clearTimeout(timer);
    document.removeEventListener('visibilitychange', tick);
  };
}

/** The start of the current minute. */
export const useMinute = (): number => useSyncExternalStore(watchMinutes, currentMinute);

/** Today's local date; re-renders only when the day changes. */
export const useToday = (): string => useSyncExternalStore(watchMinutes, today);

/** A day that the person chooses. Whoever is shown today stays with today, also after midnight. */
export function useChosenDay(initial: string | undefined) {
  const today = useToday();
  const [chosen, setChosen] = useState(initial === today ? undefined : initial);
  const choose = (day: string) => setChosen(day === today ? undefined : day);
  return [chosen ?? today, choose] as const;
}
