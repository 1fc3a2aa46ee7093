import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { ElementKey } from '../../../model/records/element-ref';
import { createGestureTimer } from '../../../ui/gestures/gesture-timer';
import { listenOn } from '../../../ui/gestures/listen-on';
import { usePinch } from '../../../ui/gestures/pinch';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { type DropTarget, startDrag, type TableDrag } from './table-drag';
import type { TableDrop } from './table-drop';
import {
  NO_TABLE_GESTURE,
  nextTableDeadline,
  type Place,
  type Pressed,
  stepTableGesture,
  type TableEffect,
  type TableEvent,
} from './table-gesture';
import type { TableScreen } from './table-screen';

interface TableGestureOptions {
  screen: RefObject<TableScreen | null>;
  /** Shows the dragged tile. */
  dragImage: RefObject<HTMLElement | null>;
  enabled: boolean;
  /** Taps select tiles to connect. */
  connecting: boolean;
  /** Whether a tile can't be moved or removed. */
  isFixed(key: ElementKey): boolean;
  targets(): ReadonlyMap<ElementKey, DropTarget>;
  /** A gesture begins: closes previews. */
  onBegin(): void;
  onTap(key: ElementKey): void;
  onDoubleTap(key: ElementKey): void;
  onMenu(key: ElementKey): void;
  /** A folder opens below the dragged tile, or null when the drag with it ends. */
  onUnfold(key: ElementKey | null): void;
  /** The table must have re-rendered when this returns. */
  onDrop(key: ElementKey, from: 'tile' | 'offer', drop: TableDrop): void;
  /** A place on the empty table, in screen coordinates. */
  onMark(place: Place): void;
  onLevel(step: 1 | -1): void;
}

const POINTER_EVENTS = {
  pointermove: 'move',
  pointerup: 'release',
  pointercancel: 'cancel',
  lostpointercapture: 'cancel',
} as const;

/** Connects touch, mouse and keyboard events of the table to the gesture reducer. */
export function useTableGesture(options: TableGestureOptions): void {
  const { screen, enabled } = options;
  const latest = useEffectEvent(() => options);
  const gesture = useRef<ReturnType<typeof attachTableGesture>>(null);

  useEffect(() => {
    if (!enabled) return;
    gesture.current = attachTableGesture(screen.current!, () => latest());
    return () => gesture.current?.detach();
  }, [screen, enabled]);

  const viewport = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    viewport.current = screen.current!.viewport;
  }, [screen]);
  const pinch = useRef<ReturnType<typeof followPinch>>(null);
  usePinch(
    viewport,
    {
      start() {
        gesture.current?.send({ type: 'pinch' });
        options.onBegin();
        return true;
      },
      move(anchor, current, ratio) {
        pinch.current ??= followPinch(screen.current!, anchor);
        pinch.current.follow({ middle: current, ratio });
      },
      end() {
        pinch.current?.end();
        pinch.current = null;
        gesture.current?.send({ type: 'pinch-end' });
      },
    },
    { disabled: !enabled, trackpad: true },
  );
}

function followPinch(screen: TableScreen, anchor: Place) {
  const pinch = screen.startPinch(anchor);
  const frames = createPageCoalescer<{ middle: Place; ratio: number }>(({ middle, ratio }) =>
    pinch.follow(middle, ratio),
  );
  return {
    follow: frames.push,
    end() {
      frames.flush();
      pinch.end();
    },
  };
}

function attachTableGesture(screen: TableScreen, getOptions: () => TableGestureOptions) {
  const { region, viewport } = screen;
  const listening = new AbortController();
  let state = NO_TABLE_GESTURE;
  let drag: TableDrag | undefined;
  const timer = createGestureTimer(() => send({ type: 'due' }));

  function send(event: TableEvent, source?: Event): void {
    const { connecting } = getOptions();
    const mode = {
      connecting,
      get whole() {
        return screen.isWhole();
      },
    };
    const [next, effects] = stepTableGesture(state, event, source?.timeStamp ?? performance.now(), mode);
    state = next;
    for (const effect of effects) act(effect, source);
    const deadline = nextTableDeadline(state, mode);
    if (deadline < Infinity) timer.start(deadline - performance.now());
    else timer.stop();
  }

  function act(effect: TableEffect, source?: Event): void {
    const options = getOptions();
    switch (effect.type) {
      case 'begin':
        begin(effect.what, source as PointerEvent);
        break;
      case 'drag':
        drag?.follow(effect.at, !!state.press?.unfolded);
        break;
      case 'pan':
        // Under a finger the browser scrolls. A step by script would bring the next page at once.
        if ((source as PointerEvent).pointerType !== 'touch') viewport.scrollBy(-effect.dx, -effect.dy);
        break;
      case 'unfold':
        options.onUnfold(effect.key);
        break;
      case 'drop': {
        const drop = drag?.dropAt(effect.at, effect.unfolded);
        endDrag();
        if (drop) options.onDrop(effect.key, effect.from, drop);
        options.onUnfold(null);
        break;
      }
      case 'put-back':
        endDrag();
        options.onUnfold(null);
        break;
      case 'level':
        options.onLevel(effect.step);
        break;
      case 'page':
        screen.turnPage(effect.step);
        break;
      case 'mark':
        options.onMark(effect.at);
        break;
      case 'tap':
        options.onTap(effect.key);
        break;
      case 'double-tap':
        options.onDoubleTap(effect.key);
        break;
      case 'menu':
        options.onMenu(effect.key);
        break;
      case 'swallow':
        source?.preventDefault();
        source?.stopPropagation();
        break;
    }
  }

  function begin(what: Pressed, { pointerId }: PointerEvent): void {
    const { dragImage, onBegin } = getOptions();
    region.setPointerCapture(pointerId);
    onBegin();
    if (what.on === 'ground') return;
    drag = startDrag({
      screen,
      dragImage: dragImage.current!,
      key: what.key,
      getTargets: () => getOptions().targets(),
      onFolder: (folder) => send({ type: 'over', folder }),
    });
  }

  function endDrag(): void {
    drag?.end();
    drag = undefined;
  }

  const listen = listenOn(region, { signal: listening.signal });

  listen('pointerdown', (event) => {
    const { pointerId: pointer, pointerType } = event;
    const what = event.button === 0 ? pressedOn(event.target as Element, getOptions().isFixed) : undefined;
    if (what) send({ type: 'press', pointer, at: placeOf(event), what, byFinger: pointerType === 'touch' }, event);
  });
  for (const type of Object.keys(POINTER_EVENTS) as (keyof typeof POINTER_EVENTS)[]) {
    listen(type, (event) => {
      // The table captures the pointer from a tile as soon as it moves.
      if (type === 'lostpointercapture' && event.target !== region) return;
      send({ type: POINTER_EVENTS[type], pointer: event.pointerId, at: placeOf(event) }, event);
    });
  }
  // The browser scrolls by itself, but on a table that fits vertically, vertical swipes change the plane. (Using
  // `touch-action` for that would restyle every tile with each zoom.)
  listen(
    'touchmove',
    (event) => {
      const finger = event.touches[0]!;
      const { start, what } = state.press ?? {};
      if (!start || what?.on !== 'ground' || !screen.isWhole() || !event.cancelable) return;
      if (Math.abs(finger.clientY - start.y) > Math.abs(finger.clientX - start.x)) event.preventDefault();
    },
    { passive: false },
  );
  listen(
    'click',
    (event) => {
      const tile = tileOf(event.target as Element);
      const at = event.detail === 0 ? undefined : placeOf(event);
      if (tile) send({ type: 'click', key: tile, at }, event);
      else if ((event.target as Element).closest('[data-add-order-item]')) swallowMuted(event);
    },
    { capture: true },
  );
  listen('contextmenu', (event) => {
    const key = tileOf(event.target as Element);
    if (!key) return;
    send({ type: 'menu', key, fixed: getOptions().isFixed(key), byKey: false }, event);
  });
  listen('keydown', (event) => {
    const key = tileOf(event.target as Element);
    if (!key || !(event.key === 'ContextMenu' || (event.key === 'F10' && event.shiftKey))) return;
    send({ type: 'menu', key, fixed: getOptions().isFixed(key), byKey: true }, event);
  });
  listen('dragstart', (event) => event.preventDefault());

  /** The click after dragging an item out of the library is ignored. */
  function swallowMuted(event: MouseEvent): void {
    if (event.detail === 0 || event.timeStamp >= state.mutedUntil) return;
    event.preventDefault();
    event.stopPropagation();
  }

  return {
    send,
    detach() {
      send({ type: 'reset' });
      timer.stop();
      listening.abort();
    },
  };
}

const placeOf = ({ clientX, clientY }: MouseEvent): Place => ({ x: clientX, y: clientY });

const tileOf = (target: Element): ElementKey | undefined =>
  target.closest<HTMLElement>('[data-order-position]')?.dataset.orderPosition;

function pressedOn(target: Element, isFixed: (key: ElementKey) => boolean): Pressed | undefined {
  const offer = target.closest<HTMLElement>('[data-add-order-item]')?.dataset.addOrderItem;
  if (offer) return { on: 'offer', key: offer };
  const key = tileOf(target);
  if (key) return { on: 'tile', key, fixed: isFixed(key) };
  // The other buttons are in the preview of a tile.
  return target.closest('[data-order-canvas]') && !target.closest('button') ? { on: 'ground' } : undefined;
}
