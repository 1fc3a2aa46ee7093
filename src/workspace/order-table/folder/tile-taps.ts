import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { DOUBLE_TAP, PRESS_LIMITS, slipOf } from '../../../ui/gestures/press-limits';
import { createTapDetector } from '../../../ui/gestures/tap';

/** above: a single tap, which previews the tile; below: a double tap, which opens it. */
interface TileTap {
  key: string;
  side: 'above' | 'below';
  tile: HTMLElement;
}

export interface TileTapDetector {
  /** Drops a pending tap. */
  cancel(): void;
  destroy(): void;
}

/** Distinguishes single and double taps on tiles in a container, for touch, mouse and keys. */
export function unfoldTapDetector(
  container: HTMLElement,
  handler: (tap: TileTap) => void,
  interval: number = DOUBLE_TAP.tableTile.interval,
): TileTapDetector {
  const tileAt = (target: EventTarget | null): HTMLElement | undefined => {
    const tile = target instanceof Element && target.closest<HTMLElement>('button[data-order-tile]');
    if (!tile || !container.contains(tile) || !isUsable(tile)) return undefined;
    // An open folder within the container handles its own taps.
    const folder = tile.closest('[data-order-unfold-root]');
    return folder && folder !== container && container.contains(folder) ? undefined : tile;
  };

  let latest: HTMLElement | undefined;
  let pressed: PointerEvent | undefined;
  const taps = createTapDetector({ ...DOUBLE_TAP.tableTile, interval }, ({ type, tap: { key } }) => {
    const tile = latest;
    if (!tile?.isConnected || !isUsable(tile)) return;
    handler({ key, side: type === 'double' ? 'below' : 'above', tile });
  });

  const listeners = new AbortController();
  const listen = <Type extends 'pointerdown' | 'click' | 'keydown'>(
    type: Type,
    listener: (event: HTMLElementEventMap[Type]) => void,
  ) => container.addEventListener(type, listener, { signal: listeners.signal });

  listen('pointerdown', (event) => {
    pressed = event;
  });
  listen('click', (event) => {
    const tile = event.button === 0 ? tileAt(event.target) : undefined;
    const { clientX: x, clientY: y } = event;
    const byKey = event.detail === 0;
    const slip = slipOf(PRESS_LIMITS.folderMember.distance, pressed?.pointerType === 'touch');
    const hasMoved = !byKey && pressed && Math.hypot(x - pressed.clientX, y - pressed.clientY) > slip;
    // Another listener may stop the next press but not its click.
    pressed = undefined;
    if (!tile || hasMoved) return;
    // If the tile was rendered anew since the first tap, it counts as another one.
    if (tile !== latest) taps.cancel();
    latest = tile;
    taps.tap({ key: tile.dataset.orderTile!, at: byKey ? undefined : { x, y } }, event.timeStamp);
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

/** Detects taps on a component's element while enabled. Changing the reset key drops a pending tap. */
export function useTapDetector(
  element: RefObject<HTMLElement | null>,
  resetKey: string,
  enabled: boolean,
  handler: (tap: TileTap) => void,
): RefObject<TileTapDetector | null> {
  const detector = useRef<TileTapDetector>(null);
  const listener = useEffectEvent(handler);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for what the container shows
  useEffect(() => {
    if (!enabled || !element.current) return;
    const made = unfoldTapDetector(element.current, (tap) => listener(tap));
    detector.current = made;
    return () => {
      made.destroy();
      detector.current = null;
    };
  }, [element, resetKey, enabled]);
  return detector;
}
