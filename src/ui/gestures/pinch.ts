import { type RefObject, useEffect, useEffectEvent } from 'react';
import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';

interface PinchCentre extends Point {
  distance: number;
}

/** A touch on the screen. */
export interface Finger {
  identifier: number;
  clientX: number;
  clientY: number;
}

interface PinchHandlers {
  /** Returns whether a pinch may start. */
  start?: () => boolean;
  /** `ratio`: the current distance between the fingers divided by the initial one. */
  move: (anchor: PinchCentre, current: PinchCentre, ratio: number) => void;
  /**
   * `closing`: the fingers moved together. `isBroken`: nobody knows whether they were lifted, since a third one came, the
   * browser took over, or they lie on a trackpad.
   */
  end: (closing: boolean, isBroken: boolean) => void;
}

/** Below this distance the ratio is meaningless. */
const LEAST_DISTANCE = 12;
const CLOSING_RATIO = 0.84;
const CLOSING_DISTANCE = 8;

export function touchMidpoint(one: Finger, other: Finger): PinchCentre {
  return {
    x: (one.clientX + other.clientX) / 2,
    y: (one.clientY + other.clientY) / 2,
    distance: Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY),
  };
}

export interface Pinch {
  fingers: readonly [number, number];
  anchor: PinchCentre;
  current: PinchCentre;
}

export type PinchEvent = { type: 'start' | 'move' | 'end' | 'cancel'; fingers: readonly Finger[] };

type PinchEffect = { type: 'begin' } | { type: 'follow' } | { type: 'finish'; closing: boolean; isBroken: boolean };

/** Handles one event. An effect also means that the browser's default action is prevented. */
export function stepPinch(pinch: Pinch | null, { type, fingers }: PinchEvent): [Pinch | null, PinchEffect?] {
  const [first, second] = fingers;
  if (!pinch) {
    if (type !== 'start' || fingers.length !== 2 || !first || !second) return [null];
    const anchor = touchMidpoint(first, second);
    if (anchor.distance < LEAST_DISTANCE) return [null];
    return [{ fingers: [first.identifier, second.identifier], anchor, current: anchor }, { type: 'begin' }];
  }
  const broken: [null, PinchEffect] = [null, { type: 'finish', closing: false, isBroken: true }];
  if (type === 'end') {
    const { anchor, current } = pinch;
    const closer = anchor.distance - current.distance;
    const closing = current.distance <= anchor.distance * CLOSING_RATIO && closer >= CLOSING_DISTANCE;
    return [null, { type: 'finish', closing, isBroken: false }];
  }
  if (type === 'cancel') return broken;
  if (type === 'start') return fingers.length > 2 ? broken : [pinch];

  const [one, other] = pinch.fingers.map((id) => fingers.find((finger) => finger.identifier === id));
  if (!one || !other || fingers.length !== 2) return broken;
  return [{ ...pinch, current: touchMidpoint(one, other) }, { type: 'follow' }];
}

const EVENTS = { touchstart: 'start', touchmove: 'move', touchend: 'end', touchcancel: 'cancel' } as const;

/** Detects pinches on an element. Returns a function that removes the listeners, without ending a running pinch. */
export function createPinchRecognizer(element: HTMLElement, handlers: PinchHandlers): () => void {
  let pinch: Pinch | null = null;

  const listen = (event: TouchEvent) => {
    const type = EVENTS[event.type as keyof typeof EVENTS];
    const [next, effect] = stepPinch(pinch, { type, fingers: [...event.touches] });
    if (effect?.type === 'begin' && handlers.start?.() === false) return;
    pinch = next;
    if (!effect) return;
    if (event.cancelable) event.preventDefault();
    if (effect.type === 'finish') handlers.end(effect.closing, effect.isBroken);
    if (effect.type === 'follow' && next) {
      handlers.move(next.anchor, next.current, next.current.distance / next.anchor.distance);
    }
  };

  const types = Object.keys(EVENTS) as (keyof typeof EVENTS)[];
  for (const type of types) element.addEventListener(type, listen, { passive: false });
  return () => {
    for (const type of types) element.removeEventListener(type, listen);
  };
}

/** A trackpad's pinch ends when nothing has come for this time, in milliseconds. */
const PAUSE = 200;
/** The largest step, in pixels: a mouse wheel turns further at once than fingers move. */
const LARGEST_TURN = 25;

/**
 * Detects pinches on a trackpad, which browsers report as a wheel that is turned with the Control key. Without this they
 * enlarge the whole page.
 */
export function createWheelPinchRecognizer(element: HTMLElement, handlers: PinchHandlers): () => void {
  let pinch: { anchor: PinchCentre; ratio: number } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const finish = () => {
    pinch = undefined;
    handlers.end(false, true);
  };
  const listen = (event: WheelEvent) => {
    if (!event.ctrlKey && !event.metaKey) return;
    event.preventDefault();
    const { clientX: x, clientY: y, deltaY, deltaMode } = event;
    if (!pinch && handlers.start?.() === false) return;
    pinch ??= { anchor: { x, y, distance: 1 }, ratio: 1 };
    // Some browsers count in lines.
    const step = deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : 16;
    pinch.ratio *= Math.exp(-clamp(deltaY * step, -LARGEST_TURN, LARGEST_TURN) / 100);
    handlers.move(pinch.anchor, { x, y, distance: pinch.ratio }, pinch.ratio);
    clearTimeout(timer);
    timer = setTimeout(finish, PAUSE);
  };
  element.addEventListener('wheel', listen, { passive: false });
  return () => {
    clearTimeout(timer);
    element.removeEventListener('wheel', listen);
  };
}

interface PinchOptions {
  disabled?: boolean;
  /** Whether a trackpad's pinch counts, too. */
  trackpad?: boolean;
}

/** The same as a hook. */
export function usePinch(
  surface: RefObject<HTMLElement | null>,
  handlers: PinchHandlers,
  { disabled = false, trackpad = false }: PinchOptions = {},
): void {
  const start = useEffectEvent(() => handlers.start?.() ?? true);
  const move = useEffectEvent(handlers.move);
  const end = useEffectEvent(handlers.end);
  useEffect(() => {
    if (disabled || !surface.current) return;
    const listening: PinchHandlers = {
      start: () => start(),
      move: (anchor, current, ratio) => move(anchor, current, ratio),
      end: (closing, isBroken) => end(closing, isBroken),
    };
    const stops = [createPinchRecognizer(surface.current, listening)];
    if (trackpad) stops.push(createWheelPinchRecognizer(surface.current, listening));
    return () => {
      for (const stop of stops) stop();
    };
  }, [surface, disabled, trackpad]);
}
