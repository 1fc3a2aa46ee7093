import { createGestureTimer } from './gesture-timer';

interface TapLimits {
  /** The maximum time in milliseconds between the taps of a double tap. */
  interval: number;
  /** The maximum distance between them in pixels. */
  distance: number;
}

export interface Tap {
  /** Identifies the tapped item. */
  key: string;
  /** Missing for key presses, for which only the time counts. */
  at?: { x: number; y: number };
}

export type TapEvent = { type: 'tap'; tap: Tap } | { type: 'due' } | { type: 'cancel' };

export interface PendingTap extends Tap {
  time: number;
}

type TapEffect = { type: 'single' | 'double'; tap: Tap };

/** Handles one tap. Returns the tap that may become a double tap, and the taps to report now. */
export function stepTap(
  pending: PendingTap | null,
  event: TapEvent,
  time: number,
  { interval, distance }: TapLimits,
): [PendingTap | null, TapEffect?] {
  if (event.type === 'cancel') return [null];
  if (event.type === 'due') return pending ? [null, { type: 'single', tap: pending }] : [null];
  const { tap } = event;
  const isNear = !tap.at || !pending?.at || Math.hypot(tap.at.x - pending.at.x, tap.at.y - pending.at.y) <= distance;
  if (pending?.key === tap.key && time - pending.time <= interval && isNear) return [null, { type: 'double', tap }];
  return [{ ...tap, time }];
}

interface TapDetector {
  /** The time of the event. */
  tap(tap: Tap, time: number): void;
  /** Drops a pending tap. */
  cancel(): void;
}

/**
 * Distinguishes single taps, which are reported after the interval, from double taps. A tap on another item reports the
 * pending one.
 */
export function createTapDetector(limits: TapLimits, report: (effect: TapEffect) => void): TapDetector {
  let pending: PendingTap | null = null;
  const timer = createGestureTimer(() => send({ type: 'due' }));

  const send = (event: TapEvent, time = performance.now()) => {
    const [next, effect] = stepTap(pending, event, time, limits);
    pending = next;
    if (next) timer.start(time + limits.interval - performance.now());
    else timer.stop();
    if (effect) report(effect);
  };
  return {
    tap: (tap, time) => send({ type: 'tap', tap }, time),
    cancel: () => send({ type: 'cancel' }),
  };
}
