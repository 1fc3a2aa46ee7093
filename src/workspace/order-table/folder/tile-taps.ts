import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { createTapDetector } from '../../../ui/gestures/tap';

/** above: a single tap, which looks at the tile; below: a double one, which goes into it. */
export interface TileTap {
  key: string;
  side: 'above' | 'below';
  tile: HTMLElement;
}

export interface TileTapDetector {
  /** Forgets a tap that has not been reported yet. */
  cancel(): void;
  destroy(): void;
}

/** Pixels between the two taps of a double one, and those that a finger may move during one. */
const APART = 32;
const TREMBLE = 8;

/** Tells single from double taps on the tiles of a container, for fingers, the mouse and keys alike. */
export function unfoldTapDetector(
  container: HTMLElement,
  handler: (tap: TileTap) => void,
  interval = 300,
): TileTapDetector {
  const tileAt = (target: EventTarget | null): HTMLElement | undefined => {
    const tile = target instanceof Element && target.closest<HTMLElement>('button[data-order-tile]');
    if (!tile || !container.contains(tile) || !isUsable(tile)) return undefined;
    // A folder that has unfolded inside of this container hears its own taps.
    const folder = tile.closest('[data-order-unfold-root]');
    return folder && folder !== container && container.contains(folder) ? undefined : tile;
  };

  let latest: HTMLElement | undefined;
  let pressed: PointerEvent | undefined;
  const taps = createTapDetector({ interval, distance: APART }, ({ type, tap: { key } }) => {
    const tile = latest;
    if (!tile?.isConnected || !isUsable(tile)) return;
    handler({ key, side: type === 'double' ? 'below' : 'above', tile });
  });

  const listeners = new AbortController();
  const listen = <Type extends 'pointerdown' | 'click' | 'keydown'>(
    type: Type,
    hear: (event: HTMLElementEventMap[Type]) => void,
  ) => container.addEventListener(type, hear, { signal: listeners.signal });

  listen('pointerdown', (event) => {
    pressed = event;
  });
  listen('click', (event) => {
    const tile = event.button === 0 ? tileAt(event.target) : undefined;
    const { clientX: x, clientY: y } = event;
    const byKey = event.detail === 0;
    const hasMoved = !byKey && pressed && Math.hypot(x - pressed.clientX, y - pressed.clientY) > TREMBLE;
    // The next press may be kept from us, while its click is not.
    pressed = undefined;
    if (!tile || hasMoved) return;
    // The tile may have been drawn anew since the first tap: then it's another one.
    if (tile !== latest) taps.cancel();
    latest = tile;
    taps.tap({ key: tile.dataset.orderTile!, at: byKey ? undefined : { x, y } }, event.timeStamp);
  });
  listen('keydown', (event) => {
    const isPress = event.key === 'Enter' || event.key === ' ';
    // A key that is held would click again and again.
    if (event.repeat && isPress && tileAt(event.target)) event.preventDefault();
  });

  return {
    cancel: taps.cancel,
    destroy() {
      taps.cancel();
      listeners.abort();
    },
  };
}

const isUsable = (tile: HTMLElement): boolean =>
  !tile.matches(':disabled') && tile.getAttribute('aria-disabled') !== 'true';

/** Listens on the element of a component while enabled. Another reset key forgets a pending tap. */
export function useTapDetector(
  element: RefObject<HTMLElement | null>,
  resetKey: string,
  enabled: boolean,
  handler: (tap: TileTap) => void,
): RefObject<TileTapDetector | null> {
  const detector = useRef<TileTapDetector>(null);
  const hear = useEffectEvent(handler);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for what the container shows
  useEffect(() => {
    if (!enabled || !element.current) return;
    const made = unfoldTapDetector(element.current, (tap) => hear(tap));
    detector.current = made;
    return () => {
      made.destroy();
      detector.current = null;
    };
  }, [element, resetKey, enabled]);
  return detector;
}
