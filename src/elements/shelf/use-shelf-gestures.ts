import { type RefObject, useEffect, useEffectEvent } from 'react';
import { createPinchRecognizer } from '../../ui/gestures/pinch';
import { NO_SWIPE, type SwipeEvent, stepSwipe } from '../../ui/gestures/swipe';
import { listenForSwipes } from '../../ui/gestures/swipe-events';

interface WorkGestures {
  /** +1 is to the right, or up. */
  onStep(axis: 'X' | 'Y', step: 1 | -1): void;
  /** Two fingers were spread. */
  onOpen(): void;
}

/** Elements that handle touch gestures themselves. */
const OWN_GESTURES = '[data-personal-work-shelf], dialog, input, select, textarea, audio, video';
/** The fingers must be this many times further apart than at the start, and by at least so many pixels. */
const OPENING_RATIO = 1.2;
const OPENING_DISTANCE = 22;
/** The largest scale of the work during the gesture. */
const LARGEST = 1.09;

/** Swipes and arrow keys lead from the shown work to the next one or to another plane; spreading two fingers opens it. */
export function useShelfGestures(surface: RefObject<HTMLElement | null>, isEnabled: boolean, gestures: WorkGestures) {
  const step = useEffectEvent(gestures.onStep);
  const open = useEffectEvent(gestures.onOpen);
  useEffect(() => {
    const element = surface.current;
    if (!isEnabled || !element) return;
    const listening = new AbortController();
    let state = NO_SWIPE;
    const send = (event: SwipeEvent, source: Event) => {
      const uses = { holds: false, taps: false, doubleTaps: false };
      const [next, effects] = stepSwipe(state, event, source.timeStamp, uses);
      state = next;
      for (const effect of effects) {
        if (effect.type === 'swipe') step(effect.axis, effect.step);
        if (effect.type === 'swallow') {
          if (source.cancelable) source.preventDefault();
          if (source.type === 'click') source.stopPropagation();
        }
      }
    };
    // Only touch swipes: with a mouse, people use the buttons and the arrow keys.
    let isFinger = false;
    element.addEventListener(
      'pointerdown',
      ({ pointerType }) => {
        isFinger = pointerType === 'touch';
      },
      { capture: true, signal: listening.signal },
    );
    const accepts = (target: EventTarget | null) => isFinger && !(target as Element).closest(OWN_GESTURES);
    listenForSwipes(element, { accepts, send }, listening.signal);

    let isSpread = false;
    // Listens on the page around the work, which has the focus after a step.
    const page = element.closest('.korvo-map-page') ?? element;
    page.addEventListener('keydown', (event) => goByKey(event as KeyboardEvent, step), { signal: listening.signal });
    const stopPinch = createPinchRecognizer(element, {
      move: (anchor, current, ratio) => {
        isSpread = ratio >= OPENING_RATIO && current.distance - anchor.distance >= OPENING_DISTANCE;
        element.style.setProperty('--work-zoom', String(Math.min(LARGEST, Math.max(1, ratio))));
      },
      end: (_closing, isBroken) => {
        element.style.removeProperty('--work-zoom');
        if (isSpread && !isBroken) open();
        isSpread = false;
      },
    });
    return () => {
      listening.abort();
      stopPinch();
    };
  }, [surface, isEnabled]);
}

function goByKey(event: KeyboardEvent, step: WorkGestures['onStep']): void {
  const offset = { ArrowRight: 1, ArrowLeft: -1 }[event.key] as 1 | -1 | undefined;
  const isPlain = !event.altKey && !event.ctrlKey && !event.metaKey && !event.defaultPrevented;
  if (!offset || !isPlain || (event.target as Element).closest('[data-personal-work-shelf]')) return;
  event.preventDefault();
  step('X', offset);
}
