import { type KeyboardEvent, type MouseEvent, type PointerEvent, useEffect, useEffectEvent, useMemo } from 'react';
import { createGestureTimer } from './gesture-timer';
import { slipOf } from './press-limits';

interface HoldLimits {
  /** Milliseconds until a press counts as a hold. */
  delay: number;
  /** Movement of a mouse in pixels that doesn't cancel the hold. */
  distance: number;
}

/**
 * ended: the press moved or a second finger was added, so only its click counts. acted: the hold was reported, so its
 * click and the browser's context menu are ignored.
 */
type HoldState = { phase: 'none' | 'ended' | 'acted' } | { phase: 'pressed'; x: number; y: number; byFinger?: boolean };

export type HoldEvent =
  /** `plain`: the first finger, or the primary button. */
  | { type: 'down'; x: number; y: number; plain: boolean; byFinger?: boolean }
  | { type: 'move'; x: number; y: number }
  | { type: 'up' }
  /** Cancelled, left the element, or a second finger was added. */
  | { type: 'end' }
  | { type: 'due' }
  /** A right click, the browser's own long press, or the context menu key. */
  | { type: 'menu'; byKey: boolean }
  | { type: 'click'; byKey: boolean };

export type HoldEffect = 'wait' | 'stop' | 'hold' | 'swallow';

export const NO_HOLD: HoldState = { phase: 'none' };

export function stepHold(state: HoldState, event: HoldEvent, { distance }: HoldLimits): [HoldState, HoldEffect[]] {
  const pressed = state.phase === 'pressed';
  switch (event.type) {
    case 'down':
      if (!event.plain) return [NO_HOLD, ['stop']];
      return [{ phase: 'pressed', x: event.x, y: event.y, byFinger: event.byFinger }, ['stop', 'wait']];
    case 'move':
      if (!pressed || Math.hypot(event.x - state.x, event.y - state.y) <= slipOf(distance, state.byFinger)) {
        return [state, []];
      }
      return [{ phase: 'ended' }, ['stop']];
    case 'up':
      return [pressed ? NO_HOLD : state, ['stop']];
    case 'end':
      return [pressed ? { phase: 'ended' } : state, ['stop']];
    case 'due':
      return pressed ? [{ phase: 'acted' }, ['hold']] : [state, []];
    case 'menu': {
      const late = !event.byKey && (state.phase === 'ended' || state.phase === 'acted');
      return late ? [state, ['swallow']] : [{ phase: 'acted' }, ['swallow', 'stop', 'hold']];
    }
    case 'click':
      return state.phase === 'acted' && !event.byKey ? [NO_HOLD, ['swallow']] : [state, []];
  }
}

export interface HoldTarget {
  /** The element with the handlers. */
  element: HTMLElement;
  /** The position of the press; for a key the centre of the element. */
  x: number;
  y: number;
}

interface HoldOptions extends HoldLimits {
  onHold: (target: HoldTarget) => void;
  disabled?: boolean;
}

/**
 * Detects press and hold, right click, the context menu key and Shift+F10. The returned handlers can be used on any
 * number of elements, since only one is pressed at a time.
 */
export function usePressHold({ delay, distance, onHold, disabled = false }: HoldOptions) {
  const hold = useEffectEvent(onHold);
  const recognizer = useMemo(() => createHoldRecognizer({ delay, distance }), [delay, distance]);

  useEffect(() => {
    recognizer.onHold = disabled ? null : (target) => hold(target);
    return recognizer.stop;
  }, [recognizer, disabled]);

  return disabled ? undefined : recognizer.handlers;
}

function createHoldRecognizer(limits: HoldLimits) {
  let state: HoldState = NO_HOLD;
  const timer = createGestureTimer(() => send({ type: 'due' }));
  let target: HoldTarget | null = null;

  const send = (event: HoldEvent, source?: MouseEvent | KeyboardEvent) => {
    const [next, effects] = stepHold(state, event, limits);
    state = next;
    for (const effect of effects) run(effect, source);
  };

  const run = (effect: HoldEffect, source?: MouseEvent | KeyboardEvent) => {
    if (effect === 'swallow') {
      source?.preventDefault();
      source?.stopPropagation();
    }
    if (effect === 'wait') {
      timer.start(limits.delay);
      window.addEventListener('pointerdown', endByOther, true);
    }
    if (effect === 'stop') {
      timer.stop();
      window.removeEventListener('pointerdown', endByOther, true);
    }
    if (effect === 'hold' && target) recognizer.onHold?.(target);
  };

  const endByOther = (event: globalThis.PointerEvent) => {
    if (!event.isPrimary) send({ type: 'end' });
  };
  const end = () => send({ type: 'end' });

  const recognizer = {
    onHold: null as ((target: HoldTarget) => void) | null,
    stop: () => end(),
    handlers: {
      'data-hold': true,
      onPointerDown(event: PointerEvent<HTMLElement>) {
        target = { element: event.currentTarget, x: event.clientX, y: event.clientY };
        const plain = event.isPrimary && event.button === 0;
        const byFinger = event.pointerType === 'touch';
        send({ type: 'down', x: event.clientX, y: event.clientY, plain, byFinger });
      },
      onPointerMove(event: PointerEvent<HTMLElement>) {
        send({ type: 'move', x: event.clientX, y: event.clientY });
      },
      onPointerUp: () => send({ type: 'up' }),
      onPointerCancel: end,
      onPointerLeave: end,
      onContextMenu(event: MouseEvent<HTMLElement>) {
        target = { element: event.currentTarget, x: event.clientX, y: event.clientY };
        send({ type: 'menu', byKey: false }, event);
      },
      onKeyDown(event: KeyboardEvent<HTMLElement>) {
        if (event.key !== 'ContextMenu' && !(event.key === 'F10' && event.shiftKey)) return;
        const { left, top, width, height } = event.currentTarget.getBoundingClientRect();
        target = { element: event.currentTarget, x: left + width / 2, y: top + height / 2 };
        send({ type: 'menu', byKey: true }, event);
      },
      onClickCapture(event: MouseEvent<HTMLElement>) {
        send({ type: 'click', byKey: event.detail === 0 }, event);
      },
    },
  };
  return recognizer;
}
