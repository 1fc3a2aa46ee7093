import { createGestureTimer } from './gesture-timer';

export interface TapLimits {
  /** Milliseconds within which a second tap makes a double tap. */
  interval: number;
  /** Pixels between the two. */
  distance: number;
}

export interface Tap {
  /** What was tapped. */
  key: string;
  /** Without a place (a key press) only the time decides. */
  at?: { x: number; y: number };
}

export type TapEvent = { type: 'tap'; tap: Tap } | { type: 'due' } | { type: 'cancel' };

export interface PendingTap extends Tap {
  time: number;
}

export type TapEffect = { type: 'single' | 'double'; tap: Tap };

/** One step of the recogniser: the tap that may still become a double one, and what is certain now. */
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

export interface TapDetector {
  /** The time is that of its event. */
  tap(tap: Tap, time: number): void;
  /** Forgets a tap that has not been reported yet. */
  cancel(): void;
}

/** Tells single taps, which wait for the interval, from double ones. A tap on something else replaces the waiting one. */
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
