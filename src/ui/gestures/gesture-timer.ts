interface GestureTimer {
  /** Starts the timer; replaces a running one. */
  start(delay: number): void;
  stop(): void;
}

/**
 * The maximum delay of a timer on an idle device, in milliseconds, and the time in which delayed touch events arrive.
 */
const LATE = 30;
const CATCHING_UP = 60;

/**
 * A timer for gestures. If it fires late, the device was busy, and events from before its deadline may still arrive:
 * these are handled first. For the same reason gestures use the time stamps of events.
 */
export function createGestureTimer(call: () => void): GestureTimer {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const start = (delay: number) => {
    clearTimeout(timer);
    const due = performance.now() + Math.max(0, delay);
    timer = setTimeout(() => {
      if (performance.now() - due > LATE) timer = setTimeout(call, CATCHING_UP);
      else call();
    }, delay);
  };
  return { start, stop: () => clearTimeout(timer) };
}
