/*
 * Turns pointer, wheel, keyboard and focus events on the viewport into camera moves, carried cards
 * and calls to the handlers. Pointer events, context menu events and the timer go through send,
 * which asks stepDeskGesture for the next state and then has act carry out the returned effects in
 * order. The closure shares the gesture state, the camera from which the gesture began, the
 * pointers that are down and whatever is carried. Wheel and keys bypass the gesture steps; the
 * wheel, and keys that move a card, work only while the phase is resting.
 */
import { flushSync } from 'react-dom';
import type { Point } from '../../../base/geometry';
import { panDeskCamera, zoomDeskCamera } from '../../../model/desk/desk-camera';
import { cardOnDesk, carriedWith, frameForCard, itemOnDesk } from '../../../model/desk/desk-drop';
import { snapToDeskGrid, withinDesk } from '../../../model/desk/desk-layout';
import { revealOnDesk } from '../../../model/desk/desk-view';
import type { DeskCamera, DeskState } from '../../../model/records/desk-state';
import type { ElementKey } from '../../../model/records/element-ref';
import { createGestureTimer } from '../../../ui/gestures/gesture-timer';
import { listenOn } from '../../../ui/gestures/listen-on';
import {
  type DeskGesture,
  type DeskGestureEffect,
  type DeskGestureEvent,
  type DeskItem,
  deskDeadline,
  RESTING,
  stepDeskGesture,
} from './desk-gesture';
import type { DeskSurface } from './desk-surface';

export interface DeskHandlers {
  /** The newest state. */
  desk(): DeskState;
  /** The selected books, if several are selected. */
  selected(): readonly ElementKey[];
  /** A book was held. */
  onSelect(key: ElementKey): void;
  /** The context menu of an item, or a note or frame that was held and released in place. */
  onMenu(item: DeskItem): void;
  onDrop(id: string, at: Point): void;
}

const CONTROLS = 'button, input, textarea, select, a';
/** Near an edge the desk scrolls under a lifted card: the width of that zone, and pixels in a sixtieth of a second. */
const EDGE = 42;
const EDGE_SPEED = 8;
/** A shorter way isn't a move. */
const LEAST_MOVE = 3;

/**
 * Exists from lift until putDown. The functions that move or drop something return early without
 * it.
 */
interface Carrying {
  item: DeskItem;
  start: Point;
  /** Everything that moves. */
  moving: readonly Point[];
  isAlone: boolean;
  size: number;
  /** The distance of the finger, in pixels. */
  by: Point;
  frame: number;
  /**
   * When the desk last scrolled at an edge, so that each step depends on the time elapsed and not
   * on the frame rate.
   */
  time: number;
}

/** Connects the gestures with the events of the page. Returns a function that ends that. */
export function listenToDesk(surface: DeskSurface, handlers: DeskHandlers): () => void {
  const { viewport } = surface;
  let state: DeskGesture = RESTING;
  // Pan and pinch effects hold the whole change since the gesture began, so they are applied to
  // this camera and not to the current one. Restoring returns to it.
  let before: DeskCamera = surface.camera();
  let carrying: Carrying | undefined;
  let ignoresClick = false;
  const pointers = new Map<number, Point>();
  const timer = createGestureTimer(() => send({ type: 'due' }));
  const life = new AbortController();

  // The default time and the timeStamp of events share one clock, so deadlines can be compared
  // with both. The timer is set anew after every event, since each may change the deadline: one at
  // 1500, seen at 1200, leaves 300 ms.
  function send(event: DeskGestureEvent, time = performance.now()): void {
    const [next, effects] = stepDeskGesture(state, event, time);
    state = next;
    for (const effect of effects) act(effect);
    const deadline = deskDeadline(state);
    if (deadline < Infinity) timer.start(deadline - performance.now());
    else timer.stop();
  }

  function act(effect: DeskGestureEffect): void {
    switch (effect.type) {
      case 'begin':
        before = surface.camera();
        break;
      case 'capture':
        ignoresClick = true;
        // Captured pointers keep reporting to the viewport after leaving it. Only pointers still
        // down are in the map; capturing one that is no longer active would throw.
        for (const pointer of pointers.keys()) viewport.setPointerCapture(pointer);
        surface.hold();
        break;
      case 'select':
        handlers.onSelect(effect.id);
        break;
      case 'menu':
        handlers.onMenu(effect.item);
        break;
      case 'lift':
        lift(effect.item);
        break;
      case 'carry':
        if (carrying) carrying.by = effect.by;
        carry();
        break;
      case 'drop':
        drop(effect.item);
        break;
      case 'pan':
        surface.look(panDeskCamera(before, effect.by));
        break;
      case 'pinch':
        surface.look(zoomDeskCamera(before, before.scale * effect.ratio, inView(effect.from), inView(effect.to)));
        break;
      case 'restore':
        // Also cancels the scrolling at the edge, whose next frame could otherwise move the
        // restored camera again.
        putDown();
        surface.look(before);
        break;
    }
  }

  const inView = ({ x, y }: Point): Point => {
    const { left, top } = viewport.getBoundingClientRect();
    return { x: x - left, y: y - top };
  };

  function lift(item: DeskItem): void {
    const desk = handlers.desk();
    const ids = carriedWith(desk, item.id, handlers.selected());
    const start = itemOnDesk(desk, item.id);
    // If the item is gone, nothing is carried, and the carry and drop effects that follow do
    // nothing.
    if (!start) return;
    surface.lift(ids);
    carrying = {
      item,
      start,
      moving: ids.flatMap((id) => itemOnDesk(desk, id) ?? []),
      isAlone: ids.length === 1 && cardOnDesk(desk, item.id) !== undefined,
      size: 'size' in start ? start.size : 0,
      by: { x: 0, y: 0 },
      frame: requestAnimationFrame(scrollAtEdge),
      time: performance.now(),
    };
  }

  /** The distance in desk units, including the way of the camera. */
  function wayOf({ moving, by }: Carrying): Point {
    const camera = surface.camera();
    const { scale } = camera;
    // Fingers move in pixels, cards in desk units. With 100 pixels at scale 0.5 and a camera that
    // went from 10 to 30, the way is 200 + 20 = 220, before withinDesk limits it for everything
    // that moves.
    return withinDesk(moving, { x: by.x / scale + camera.x - before.x, y: by.y / scale + camera.y - before.y });
  }

  function carry(): void {
    if (!carrying) return;
    const way = wayOf(carrying);
    surface.carry(way);
    const { start, size, isAlone, item } = carrying;
    // Only a single card shows a target. The target is snapped to the grid, while drop hands over
    // the place without snapping.
    if (!isAlone) return;
    const spot = { x: snapToDeskGrid(start.x + way.x), y: snapToDeskGrid(start.y + way.y) };
    const frame = frameForCard(handlers.desk(), spot, size, item.id);
    surface.showTarget({ ...spot, width: size, height: 0 }, frame?.id);
  }

  function scrollAtEdge(time: number): void {
    // Returning here requests no further frame, which ends the loop.
    if (!carrying || !('at' in state)) return;
    const { left, top, right, bottom } = viewport.getBoundingClientRect();
    const { x, y } = state.at;
    // A frame of 16.7 ms gives about 8 pixels. The cap of 100 ms limits a step to 48 after a
    // stall, and the lower bound covers a first frame whose timestamp lies before the time noted
    // in lift.
    const step = (EDGE_SPEED * Math.min(100, Math.max(0, time - carrying.time)) * 60) / 1000;
    const along = (at: number, start: number, end: number) => (at < start + EDGE ? step : at > end - EDGE ? -step : 0);
    const by = { x: along(x, left, right), y: along(y, top, bottom) };
    carrying.time = time;
    if (by.x || by.y) {
      surface.look(panDeskCamera(surface.camera(), by));
      // The finger may be still, but the camera moved, so the card has to be placed under the
      // finger again.
      carry();
    }
    carrying.frame = requestAnimationFrame(scrollAtEdge);
  }

  function drop(item: DeskItem): void {
    if (!carrying) return;
    const { start } = carrying;
    const way = wayOf(carrying);
    // Measured in pixels, whatever the zoom: 8 desk units are 4 pixels at scale 0.5 and count as a
    // move, but 2 pixels at 0.25 and don't.
    const hasMoved = Math.hypot(way.x, way.y) * surface.camera().scale > LEAST_MOVE;
    // Rendered before the card is put down, else it jumps back to its old place for a frame.
    if (hasMoved) flushSync(() => handlers.onDrop(item.id, { x: start.x + way.x, y: start.y + way.y }));
    putDown();
    if (!hasMoved && !item.isBook) handlers.onMenu(item);
  }

  function moveByKey(id: string, way: Point): void {
    const start = itemOnDesk(handlers.desk(), id);
    if (!start || state.phase !== 'resting') return;
    // Rendered at once, so that show measures the card at its new place.
    flushSync(() => handlers.onDrop(id, { x: start.x + way.x * KEY_MOVE, y: start.y + way.y * KEY_MOVE }));
    show(document.activeElement);
  }

  /** Moves the camera to the card with the focus. */
  function show(focused: Element | null): void {
    const card = focused?.closest<HTMLElement>('[data-desk-move]');
    if (!card) return;
    viewport.scrollTo(0, 0);
    surface.look(revealOnDesk(surface.camera(), surface.rectOf(card), surface.size()));
  }

  // May be called repeatedly: drop, restore and the final cleanup all use it, and without a
  // carried item it does nothing.
  function putDown(): void {
    if (!carrying) return;
    cancelAnimationFrame(carrying.frame);
    carrying = undefined;
    surface.putDown();
  }

  const itemAt = (target: EventTarget | null): DeskItem | undefined => {
    const element = (target as Element).closest<HTMLElement>('[data-desk-move]');
    return element ? { id: element.dataset.deskMove!, isBook: element.matches('.desk-book') } : undefined;
  };
  const on = listenOn(viewport, { signal: life.signal });

  on('pointerdown', ({ target, pointerId: pointer, pointerType, button, clientX, clientY, timeStamp }) => {
    // Other buttons never enter the map, so their moves and releases are ignored too.
    if (button !== 0) return;
    // Only the first pointer resets this. A second finger must not let through the click that
    // follows a captured gesture.
    if (pointers.size === 0) ignoresClick = false;
    const at = { x: clientX, y: clientY };
    pointers.set(pointer, at);
    const control = (target as Element).closest(CONTROLS);
    // A control inside a grab area, or one that is such an area itself, counts as part of the
    // item.
    const isControl = control !== null && !control.closest('[data-desk-grab]');
    const byFinger = pointerType === 'touch';
    send({ type: 'down', pointer, at, item: itemAt(target), isControl, byFinger }, timeStamp);
  });
  on('pointermove', ({ pointerId: pointer, clientX, clientY, timeStamp }) => {
    if (pointers.has(pointer)) send({ type: 'move', pointer, at: { x: clientX, y: clientY } }, timeStamp);
  });
  const end = (type: 'up' | 'cancel') => (event: PointerEvent) => {
    // The window also reports pointers that never went down on the desk; for these delete returns
    // false.
    if (!pointers.delete(event.pointerId)) return;
    send({ type, pointer: event.pointerId }, event.timeStamp);
    if (pointers.size === 0) surface.release();
  };
  // On the window, since a mouse may be released beside the desk before it is captured.
  window.addEventListener('pointerup', end('up'), { signal: life.signal });
  window.addEventListener('pointercancel', end('cancel'), { signal: life.signal });
  on('contextmenu', (event) => {
    event.preventDefault();
    send({ type: 'menu', item: itemAt(event.target) }, event.timeStamp);
  });
  // Listens in the capture phase, so the click that ends a drag is stopped before it reaches a
  // button or link on a card.
  on(
    'click',
    (event) => {
      // Clicks from the keyboard have no detail.
      if (!ignoresClick || event.detail === 0) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true },
  );
  // A native drag would make the browser cancel the pointer and so end the gesture.
  on('dragstart', (event) => event.preventDefault());

  on(
    'wheel',
    (event) => {
      event.preventDefault();
      event.stopPropagation();
      if (state.phase !== 'resting') return;
      const { deltaX, deltaY, ctrlKey, metaKey, clientX, clientY } = event;
      const camera = surface.camera();
      if (!ctrlKey && !metaKey) surface.look(panDeskCamera(camera, { x: -deltaX, y: -deltaY }));
      else {
        const at = inView({ x: clientX, y: clientY });
        // The exponential makes equal turns cancel out: a deltaY of 100 multiplies the scale by
        // about 0.61, and -100 by about 1.65. Trackpad pinches arrive here as well, as wheel
        // events with ctrlKey set.
        surface.look(zoomDeskCamera(camera, camera.scale * Math.exp(-deltaY * 0.005), at));
      }
    },
    { passive: false },
  );
  on('keydown', (event) => {
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    const item = itemAt(event.target);
    if (item && Object.hasOwn(ARROWS, event.key)) {
      event.preventDefault();
      moveByKey(item.id, ARROWS[event.key]!);
    }
    const next = event.target === viewport ? cameraByKey(event.key, surface) : undefined;
    if (!next) return;
    event.preventDefault();
    surface.look(next);
  });

  // Focusing scrolls the element into view; the camera does that instead.
  on('scroll', () => viewport.scrollTo(0, 0));
  on('focusin', ({ target }) => {
    // While a pointer is down, focus must not move the camera under it.
    if ((target as Element).matches(':focus-visible') && pointers.size === 0) show(target as Element);
  });

  return () => {
    life.abort();
    timer.stop();
    putDown();
  };
}

/** Pixels by which a key moves the view, and desk units by which it moves a card. */
const KEY_PAN = 80;
const KEY_MOVE = 24;
const ARROWS: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};
/**
 * The factors are inverse, 1.25 × 0.8 = 1, so one step in and one out lead back to the same scale.
 */
const ZOOMS: Readonly<Record<string, number>> = { '+': 1.25, '=': 1.25, '-': 0.8, _: 0.8 };

function cameraByKey(key: string, surface: DeskSurface): DeskCamera | undefined {
  const camera = surface.camera();
  const way = Object.hasOwn(ARROWS, key) ? ARROWS[key]! : undefined;
  // The desk moves against the arrow: ArrowRight pans it by -80, which brings what lies on the
  // right into view.
  if (way) return panDeskCamera(camera, { x: -way.x * KEY_PAN, y: -way.y * KEY_PAN });
  if (!Object.hasOwn(ZOOMS, key)) return undefined;
  const { width, height } = surface.size();
  return zoomDeskCamera(camera, camera.scale * ZOOMS[key]!, { x: width / 2, y: height / 2 });
}
