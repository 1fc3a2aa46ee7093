import type { Point } from '../../base/geometry';
import { listenOn } from './listen-on';
import type { SwipeEvent } from './swipe';

interface SwipeListener {
  /** Whether a gesture may start on the target. */
  accepts(target: EventTarget | null): boolean;
  send(event: SwipeEvent, source: Event): void;
}

const pointOf = ({ clientX: x, clientY: y }: Touch | MouseEvent): Point => ({ x, y });

/** Converts touch, mouse and pen events on an element to swipe events, until the signal aborts. */
export function listenForSwipes(element: HTMLElement, { accepts, send }: SwipeListener, signal: AbortSignal): void {
  const on = listenOn(element, { signal, passive: false });
  let pointer: number | undefined;

  // Touch listeners can prevent scrolling. A second finger anywhere ends the gesture.
  on('touchstart', (event) => {
    const [touch, another] = event.touches;
    if (another) send({ type: 'cancel' }, event);
    else if (touch && accepts(event.target)) send({ type: 'press', ...pointOf(touch), byFinger: true }, event);
  });
  on('touchmove', (event) => {
    const [touch, another] = event.touches;
    if (another) send({ type: 'cancel' }, event);
    else if (touch) send({ type: 'move', ...pointOf(touch) }, event);
  });
  on('touchend', (event) => {
    const [touch] = event.changedTouches;
    if (event.touches.length > 0) send({ type: 'cancel' }, event);
    else {
      if (touch) send({ type: 'move', ...pointOf(touch) }, event);
      send({ type: 'release' }, event);
    }
  });
  on('touchcancel', (event) => send({ type: 'cancel' }, event));

  on('pointerdown', (event) => {
    if (!event.isPrimary || event.button !== 0 || !accepts(event.target)) return;
    pointer = event.pointerId;
    if (event.pointerType === 'touch') return;
    element.setPointerCapture(pointer);
    send({ type: 'press', ...pointOf(event) }, event);
  });
  // Also for touch: browsers delay the first touchmove events.
  on('pointermove', (event) => {
    if (event.pointerId === pointer) send({ type: 'move', ...pointOf(event) }, event);
  });
  on('pointerup', (event) => {
    if (event.pointerId !== pointer) return;
    pointer = undefined;
    if (event.pointerType === 'touch') return;
    send({ type: 'move', ...pointOf(event) }, event);
    send({ type: 'release' }, event);
  });
  const lose = (event: PointerEvent) => {
    if (event.pointerId !== pointer) return;
    pointer = undefined;
    send({ type: 'cancel' }, event);
  };
  on('pointercancel', lose);
  on('lostpointercapture', lose);

  on('click', (event) => send({ type: 'click', ...pointOf(event), byKey: event.detail === 0 }, event), {
    capture: true,
  });
  on('blur', (event) => send({ type: 'leave' }, event));
  document.addEventListener(
    'pointerdown',
    (event) => {
      if (!element.contains(event.target as Node)) send({ type: 'leave' }, event);
    },
    { signal, capture: true },
  );
}
