interface GestureTimer {
  /** In so many milliseconds; what was waited for before doesn't count any more. */
  start(delay: number): void;
  stop(): void;
}

/** Milliseconds by which a timer may be late on an idle device, and within which the fingers' events catch up. */
const LATE = 30;
const CATCHING_UP = 60;

/**
 * A timer for what fingers do. When it's late, the device was busy, and what happened in time may still have to be heard:
 * that comes first. For the same reason gestures go by the time of an event, not by when they hear of it.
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
