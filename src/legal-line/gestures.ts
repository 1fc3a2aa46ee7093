import type { DutyId } from './sale-cases';

/** Milliseconds until a press counts as a hold, and the pixels of movement that cancel it. */
export const HOLD_DELAY = 480;
const HOLD_DISTANCE = 12;
/** How far the text follows the pointer, as a factor and in pixels. */
const FOLLOWS = 0.22;
const FARTHEST = 30;
const DRAG_LEAD = 1.5;
const SWIPE_DISTANCE = 42;
const SWIPE_LEAD = 1.45;
/** Milliseconds during which clicks after a gesture are ignored. */
const MUTED_FOR = 450;

interface Press {
  pointer: number;
  x: number;
  y: number;
  /** The pressed duty, until the pointer has moved too far for a hold. */
  duty: DutyId | undefined;
  isHold: boolean;
}

interface GestureState {
  press: Press | null;
  /** Pointer clicks before this time are ignored. */
  mutedUntil: number;
}

export const NO_GESTURE: GestureState = { press: null, mutedUntil: 0 };

export type GestureEvent =
  /** `plain`: primary pointer and main button. */
  | { type: 'down'; pointer: number; x: number; y: number; duty: DutyId | undefined; plain: boolean }
  | { type: 'move' | 'up'; pointer: number; x: number; y: number }
  /** The hold timer has fired, or the browser has sent a context menu event. */
  | { type: 'due' }
  | { type: 'cancel' }
  | { type: 'click'; byKey: boolean };

type GestureEffect =
  | { type: 'wait' | 'settle' | 'swallow' }
  /** Stops the hold timer. */
  | { type: 'stop' }
  | { type: 'drag'; x: number }
  | { type: 'hold'; duty: DutyId }
  | { type: 'step'; by: 1 | -1 };

const END: GestureEffect[] = [{ type: 'stop' }, { type: 'settle' }];

export function stepGesture(state: GestureState, event: GestureEvent, time: number): [GestureState, GestureEffect[]] {
  const { press, mutedUntil } = state;
  switch (event.type) {
    case 'down': {
      if (!event.plain) return [{ press: null, mutedUntil }, END];
      const { pointer, x, y, duty } = event;
      const next = { press: { pointer, x, y, duty, isHold: false }, mutedUntil: 0 };
      return [next, duty ? [...END, { type: 'wait' }] : END];
    }
    case 'move': {
      if (press?.pointer !== event.pointer || press.isHold) return [state, []];
      const [dx, dy] = [event.x - press.x, event.y - press.y];
      const effects: GestureEffect[] = [];
      const isAway = Math.hypot(dx, dy) > HOLD_DISTANCE;
      if (isAway && press.duty) effects.push({ type: 'stop' });
      if (Math.abs(dx) > DRAG_LEAD * Math.abs(dy)) {
        effects.push({ type: 'drag', x: Math.max(-FARTHEST, Math.min(FARTHEST, dx * FOLLOWS)) });
      }
      return [isAway ? { press: { ...press, duty: undefined }, mutedUntil } : state, effects];
    }
    case 'up': {
      if (press?.pointer !== event.pointer) return [state, []];
      const [dx, dy] = [event.x - press.x, event.y - press.y];
      const isSwipe = Math.abs(dx) >= SWIPE_DISTANCE && Math.abs(dx) > SWIPE_LEAD * Math.abs(dy);
      const next = { press: null, mutedUntil: press.isHold || isSwipe ? time + MUTED_FOR : mutedUntil };
      return [next, isSwipe && !press.isHold ? [...END, { type: 'step', by: dx < 0 ? 1 : -1 }] : END];
    }
    case 'due':
      if (!press?.duty || press.isHold) return [state, []];
      return [
        { press: { ...press, isHold: true }, mutedUntil },
        [{ type: 'stop' }, { type: 'hold', duty: press.duty }],
      ];
    case 'cancel':
      return press ? [{ press: null, mutedUntil: press.isHold ? time + MUTED_FOR : mutedUntil }, END] : [state, []];
    case 'click':
      return [state, !event.byKey && time < mutedUntil ? [{ type: 'swallow' }] : []];
  }
}

interface GestureActions {
  onHold(duty: DutyId): void;
  onStep(by: 1 | -1): void;
}

/** Recognizes swipes and holds on the line. The pointer may be released outside of it. */
export function listenForGestures(line: HTMLElement, { onHold, onStep }: GestureActions): void {
  let state = NO_GESTURE;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let frame = 0;
  let offset = 0;

  const run = (effect: GestureEffect, source?: Event) => {
    switch (effect.type) {
      case 'wait':
        timer = setTimeout(() => send({ type: 'due' }), HOLD_DELAY);
        break;
      case 'stop':
        clearTimeout(timer);
        break;
      case 'drag':
        offset = effect.x;
        frame ||= requestAnimationFrame(() => {
          frame = 0;
          line.style.setProperty('--drag', `${offset}px`);
        });
        break;
      case 'settle':
        cancelAnimationFrame(frame);
        frame = 0;
        line.style.removeProperty('--drag');
        break;
      case 'hold':
        onHold(effect.duty);
        break;
      case 'step':
        onStep(effect.by);
        break;
      case 'swallow':
        source?.preventDefault();
        source?.stopPropagation();
    }
  };
  const send = (event: GestureEvent, source?: Event) => {
    const [next, effects] = stepGesture(state, event, performance.now());
    state = next;
    for (const effect of effects) run(effect, source);
  };
  const at = ({ pointerId, clientX, clientY }: PointerEvent) => ({ pointer: pointerId, x: clientX, y: clientY });
  const dutyAt = ({ target }: Event) =>
    (target as Element).closest<HTMLElement>('[data-duty]')?.dataset.duty as DutyId | undefined;

  line.addEventListener('pointerdown', (event) =>
    send({ type: 'down', ...at(event), duty: dutyAt(event), plain: event.isPrimary && event.button === 0 }),
  );
  line.addEventListener('pointermove', (event) => send({ type: 'move', ...at(event) }));
  // After a sideways swipe whose movements weren't cancelled, Chrome sends no click for the next tap.
  const keepNextTap = (event: TouchEvent) => {
    const { clientX, clientY } = event.touches[0]!;
    const { press } = state;
    if (!press || !event.cancelable) return;
    if (Math.abs(clientX - press.x) > Math.abs(clientY - press.y)) event.preventDefault();
  };
  line.addEventListener('touchmove', keepNextTap, { passive: false });
  window.addEventListener('pointerup', (event) => send({ type: 'up', ...at(event) }));
  window.addEventListener('pointercancel', () => send({ type: 'cancel' }));
  line.addEventListener('contextmenu', (event) => {
    if (!dutyAt(event)) return;
    event.preventDefault();
    // Android sends this event on a long press, maybe before the timer fires, and then cancels the pointer.
    send({ type: 'due' });
  });
  line.addEventListener('click', (event) => send({ type: 'click', byKey: event.detail === 0 }, event), true);
}
