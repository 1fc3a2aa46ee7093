import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { clamp } from '../../base/clamp';
import { NO_SWIPE, nextDeadline, type SwipeEffect, type SwipeEvent, stepSwipe } from '../../ui/gestures/swipe';
import { createPageCoalescer } from '../../ui/motion/frame-coalescer';
import type { Axis, Step } from '../navigation/plane-grid';
import { createFingerTrail } from './finger-trail';
import { canAnimateSlide, dragSurface, holdSurface, type SlideNeighbour, settleSurface } from './slide-engine';

/** Read afresh at every event. */
export interface SwipeOptions {
  enabled: boolean;
  /** For a whole page: no trail, and what can be pressed on it stays what it is. */
  background?: boolean;
  /** False where nothing shall move. */
  motion?: boolean;
  /** Holds the pages that the finger drags. */
  previewSurface: RefObject<HTMLElement | null>;
  /** A gesture ends when this changes. */
  context?: unknown;
  onTap?(): void;
  onDoubleTap?(): void;
  /** Opens by press and hold, and follows the finger. */
  quick?: { start(x: number, y: number): void; move(y: number): void; end(y: number): void; cancel(): void };
  /** +1: the finger moved to the left. */
  onHorizontal(step: Step): void;
  /** +1: the finger moved up. */
  onVertical(step: Step): void;
  neighbor(axis: Axis, step: Step): SlideNeighbour | undefined;
}

/** Takes taps, press and hold, and swipes on an element that is there from the first render on. */
export function useSwipeGesture(ref: RefObject<HTMLElement | null>, options: SwipeOptions): void {
  const { enabled, context } = options;
  const gesture = useRef<SwipeGesture>(null);
  const latest = useEffectEvent(() => options);

  useEffect(() => {
    if (!ref.current) return;
    gesture.current = attachSwipeGesture(ref.current, () => latest());
    return () => gesture.current?.detach();
  }, [ref]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a gesture belongs to what was there when it began
  useLayoutEffect(() => () => gesture.current?.reset(), [enabled, context]);
}

type Drag = Extract<SwipeEffect, { type: 'drag' }>;

interface SwipeGesture {
  /** Lets go of everything at once. */
  reset(): void;
  detach(): void;
}

const NOT_FOR_SWIPES =
  '[data-kfw-no-gesture], input, select, textarea, [contenteditable]:not([contenteditable="false"])';
/** On a whole page also what can be pressed there. */
const NOT_FOR_PAGE_SWIPES = `${NOT_FOR_SWIPES}, button, a, form, dialog, video, audio`;

function attachSwipeGesture(element: HTMLElement, getOptions: () => SwipeOptions): SwipeGesture {
  const listening = new AbortController();
  const trail = getOptions().background ? null : createFingerTrail(element);
  let state = NO_SWIPE;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Mouse or pen; fingers come as touches. */
  let pointer: number | undefined;

  const follow = createPageCoalescer(({ axis, dx, dy }: Drag) => {
    element.style.setProperty('--swipe-x', `${clamp(dx * 0.2, -28, 28)}px`);
    element.style.setProperty('--swipe-y', `${clamp(dy * 0.12, -10, 10)}px`);
    const { previewSurface, neighbor, motion } = getOptions();
    if (previewSurface.current) dragSurface(previewSurface.current, axis, axis === 'X' ? dx : dy, neighbor, motion);
  });

  function send(event: SwipeEvent, source?: Event): void {
    const { enabled, quick, onTap, onDoubleTap } = getOptions();
    const uses = { holds: enabled && !!quick, taps: enabled && !!onTap, doubleTaps: !!onDoubleTap };
    const [next, effects] = stepSwipe(state, event, performance.now(), uses);
    state = next;
    showContact();
    for (const effect of effects) act(effect, source);
    clearTimeout(timer);
    const deadline = nextDeadline(state, uses);
    if (deadline < Infinity) timer = setTimeout(() => send({ type: 'due' }), deadline - performance.now());
  }

  function showContact(): void {
    if (state.contact) {
      element.dataset.swipeContact = state.contact.held ? 'held' : 'pressed';
      return;
    }
    // What was seen last is where the page goes on from.
    follow.cancel();
    delete element.dataset.swipeContact;
    element.style.removeProperty('--swipe-x');
    element.style.removeProperty('--swipe-y');
  }

  function act(effect: SwipeEffect, source?: Event): void {
    const { previewSurface, quick, onTap, onDoubleTap, onHorizontal, onVertical } = getOptions();
    switch (effect.type) {
      case 'tap':
        onTap?.();
        break;
      case 'double-tap':
        onDoubleTap?.();
        break;
      case 'hold-start':
        quick?.start(effect.x, effect.y);
        break;
      case 'hold-move':
        quick?.move(effect.y);
        break;
      case 'hold-end':
        quick?.end(effect.y);
        break;
      case 'hold-cancel':
        quick?.cancel();
        break;
      case 'drag':
        trail?.sample(effect.x, effect.y);
        follow.push(effect);
        break;
      case 'swipe':
        (effect.axis === 'X' ? onHorizontal : onVertical)(effect.step);
        break;
      case 'settle':
        if (!effect.animate) trail?.clear();
        if (previewSurface.current) settleSurface(previewSurface.current, effect.animate);
        break;
      case 'swallow':
        if (source?.cancelable) source.preventDefault();
        if (source?.type === 'click') source.stopPropagation();
    }
  }

  const isRefused = ({ target }: Event): boolean => {
    const { enabled, background } = getOptions();
    const refused = background ? NOT_FOR_PAGE_SWIPES : NOT_FOR_SWIPES;
    return !enabled || (target instanceof Element && target.closest(refused) !== null);
  };

  function press({ clientX: x, clientY: y }: Touch | PointerEvent): void {
    const { previewSurface, motion } = getOptions();
    if (previewSurface.current) holdSurface(previewSurface.current);
    if (canAnimateSlide(motion)) trail?.start(x, y);
    send({ type: 'press', x, y });
  }

  const listen = <Type extends keyof HTMLElementEventMap>(
    type: Type,
    listener: (event: HTMLElementEventMap[Type]) => void,
    options?: AddEventListenerOptions,
  ) => element.addEventListener(type, listener, { signal: listening.signal, ...options });

  const cancel = () => send({ type: 'cancel' });

  // A second finger ends the gesture, wherever it is. The next one begins when all are gone.
  listen(
    'touchstart',
    (event) => {
      if (event.touches.length > 1) cancel();
      else if (!isRefused(event)) press(event.touches[0]!);
    },
    { passive: true },
  );
  listen(
    'touchmove',
    (event) => {
      const { clientX: x, clientY: y } = event.touches[0]!;
      if (event.touches.length > 1) cancel();
      else send({ type: 'move', x, y }, event);
    },
    { passive: false },
  );
  listen(
    'touchend',
    (event) => {
      const { clientX: x, clientY: y } = event.changedTouches[0]!;
      if (event.touches.length > 0) cancel();
      else send({ type: 'release', x, y }, event);
    },
    { passive: false },
  );
  listen('touchcancel', cancel);

  listen('pointerdown', (event) => {
    if (event.pointerType === 'touch' || !event.isPrimary || event.button !== 0 || isRefused(event)) return;
    pointer = event.pointerId;
    element.setPointerCapture(pointer);
    press(event);
  });
  listen('pointermove', (event) => {
    if (event.pointerId === pointer) send({ type: 'move', x: event.clientX, y: event.clientY }, event);
  });
  listen('pointerup', (event) => {
    if (event.pointerId === pointer) send({ type: 'release', x: event.clientX, y: event.clientY }, event);
  });
  // The browser also takes fingers away this way, to scroll.
  listen('pointercancel', cancel);
  listen('lostpointercapture', (event) => {
    if (event.pointerId === pointer) cancel();
  });

  listen(
    'click',
    (event) => {
      send({ type: 'click', x: event.clientX, y: event.clientY, byKey: event.detail === 0 }, event);
    },
    { capture: true },
  );
  listen('blur', () => send({ type: 'leave' }));
  document.addEventListener(
    'pointerdown',
    ({ target }) => {
      if (!element.contains(target as Node)) send({ type: 'leave' });
    },
    { capture: true, signal: listening.signal },
  );

  const reset = () => send({ type: 'reset' });
  return {
    reset,
    detach() {
      reset();
      listening.abort();
    },
  };
}
