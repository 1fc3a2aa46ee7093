import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { clamp } from '../../base/clamp';
import { createGestureTimer } from '../../ui/gestures/gesture-timer';
import { NO_SWIPE, nextDeadline, type SwipeEffect, type SwipeEvent, stepSwipe } from '../../ui/gestures/swipe';
import { listenForSwipes } from '../../ui/gestures/swipe-events';
import { createPageCoalescer } from '../../ui/motion/frame-coalescer';
import type { Axis, Step } from '../navigation/plane-grid';
import { createFingerTrail } from './finger-trail';
import { canAnimateSlide, dragSurface, holdSurface, type SlideNeighbour, settleSurface } from './slide-engine';

/** Read at every event, so they may change. */
interface SwipeOptions {
  enabled: boolean;
  /** For gestures on a whole page: without a trail, and buttons keep their own events. */
  background?: boolean;
  /** False disables animations. */
  motion?: boolean;
  /** Contains the pages to drag. */
  previewSurface: RefObject<HTMLElement | null>;
  /** The gesture ends when this changes. */
  context?: unknown;
  onTap?(): void;
  onDoubleTap?(): void;
  /** Handlers for press and hold, with the finger's movement. */
  quick?: { start(x: number, y: number): void; move(y: number): void; end(y: number): void; cancel(): void };
  /** +1: the finger moved to the left. */
  onHorizontal(step: Step): void;
  /** +1: the finger moved up. */
  onVertical(step: Step): void;
  neighbor(axis: Axis, step: Step): SlideNeighbour | undefined;
}

/** Detects taps, press and hold, and swipes on an element that exists from the first render on. */
export function useSwipeGesture(ref: RefObject<HTMLElement | null>, options: SwipeOptions): void {
  const { enabled, context } = options;
  const gesture = useRef<SwipeGesture>(null);
  const latest = useEffectEvent(() => options);

  // Only while needed: a page with a non-passive touch listener scrolls less smoothly.
  useEffect(() => {
    if (!enabled || !ref.current) return;
    gesture.current = attachSwipeGesture(ref.current, () => latest());
    return () => gesture.current?.detach();
  }, [ref, enabled]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a gesture belongs to what was there when it began
  useLayoutEffect(() => () => gesture.current?.reset(), [context]);
}

type Drag = Extract<SwipeEffect, { type: 'drag' }>;

interface SwipeGesture {
  /** Cancels the gesture at once. */
  reset(): void;
  detach(): void;
}

const NOT_FOR_SWIPES =
  '[data-kfw-no-gesture], input, select, textarea, [contenteditable]:not([contenteditable="false"])';
/** On whole pages, controls are excluded too. */
const NOT_FOR_PAGE_SWIPES = `${NOT_FOR_SWIPES}, button, a, form, dialog, video, audio`;

function attachSwipeGesture(element: HTMLElement, getOptions: () => SwipeOptions): SwipeGesture {
  const listening = new AbortController();
  const trail = getOptions().background ? null : createFingerTrail(element);
  let state = NO_SWIPE;
  const timer = createGestureTimer(() => send({ type: 'due' }));

  const follow = createPageCoalescer(({ axis, dx, dy }: Drag) => {
    element.style.setProperty('--swipe-x', `${clamp(dx * 0.2, -28, 28)}px`);
    element.style.setProperty('--swipe-y', `${clamp(dy * 0.12, -10, 10)}px`);
    const { previewSurface, neighbor, motion } = getOptions();
    if (previewSurface.current) dragSurface(previewSurface.current, axis, axis === 'X' ? dx : dy, neighbor, motion);
  });

  function send(event: SwipeEvent, source?: Event): void {
    const { enabled, quick, onTap, onDoubleTap, previewSurface, motion } = getOptions();
    if (event.type === 'press') {
      if (previewSurface.current) holdSurface(previewSurface.current);
      if (canAnimateSlide(motion)) trail?.start(event.x, event.y);
    }
    const uses = { holds: enabled && !!quick, taps: enabled && !!onTap, doubleTaps: !!onDoubleTap };
    const [next, effects] = stepSwipe(state, event, source?.timeStamp ?? performance.now(), uses);
    state = next;
    showContact();
    for (const effect of effects) act(effect, source);
    const deadline = nextDeadline(state, uses);
    if (deadline < Infinity) timer.start(deadline - performance.now());
    else timer.stop();
  }

  function showContact(): void {
    if (state.contact) {
      element.dataset.swipeContact = state.contact.held ? 'held' : 'pressed';
      return;
    }
    // The page continues from its last rendered position.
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

  const accepts = (target: EventTarget | null): boolean => {
    const { enabled, background } = getOptions();
    const refused = background ? NOT_FOR_PAGE_SWIPES : NOT_FOR_SWIPES;
    return enabled && !(target instanceof Element && target.closest(refused));
  };

  listenForSwipes(element, { accepts, send }, listening.signal);
  const reset = () => send({ type: 'reset' });
  return {
    reset,
    detach() {
      reset();
      listening.abort();
    },
  };
}
