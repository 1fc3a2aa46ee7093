import { useEffect } from 'react';
import { flushSync } from 'react-dom';
import type { Point } from '../../base/geometry';
import { createGestureTimer } from '../../ui/gestures/gesture-timer';
import { listenOn } from '../../ui/gestures/listen-on';
import { createPageCoalescer } from '../../ui/motion/frame-coalescer';
import { endFlight } from '../../ui/motion/zoom-flight';
import { closeNotices } from '../../ui/notices/notices';
import { isOnHomePages } from '../camera/current-view';
import { dockCamera } from '../camera/move-camera';
import { showCamera } from '../camera/show-camera';
import { findTile } from '../items/find-item';
import { isLineFull } from '../line/line-metrics';
import { endLineDrag, showCard, startLineDrag } from '../line/show-card';
import { syncLineCard } from '../line/sync-card';
import { moveFrame } from '../operations/frames';
import { clearPendingTap } from '../operations/pending-tap';
import { closeLine } from '../operations/places/open-line';
import { stepPage } from '../operations/places/pages';
import { openArrange } from '../operations/places/panels';
import { closeTimePanel, openTimePanel } from '../operations/places/time-panel';
import { addToSelection } from '../operations/selection';
import { dropTile } from '../operations/tiles/drop-tile';
import { tellIfLocked } from '../operations/tiles/move-tiles';
import { removeItems } from '../operations/tiles/remove-items';
import { useMap } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { startFrameDrag } from './frame-drag';
import {
  isMapHeld,
  type Lifted,
  type MapGestureEffect,
  type MapGestureEvent,
  type MapScene,
  NO_MAP_GESTURE,
  nextMapDeadline,
  stepMapGesture,
} from './map-gesture';
import { flickedCard, isControl, pressedOn, textAround } from './pressed-on';
import { swipeMap } from './swipe-map';
import { type MapDrag, startTileDrag } from './tile-drag';

/** Everything that fingers, the mouse and the wheel do on the map. */
export function useMapGestures(): void {
  const map = useMap();
  useEffect(() => attachMapGestures(map), [map]);
}

function sceneOf(map: MapHandle): MapScene {
  const state = map.store.getState();
  const { openItemId, viewport, timeOpen, toolPanel, magazineReaderOpen, projectSlug } = state;
  return {
    height: viewport.h,
    line: openItemId === null ? 'closed' : select(map, isLineFull) ? 'full' : 'open',
    isTimeOpen: timeOpen,
    isCovered: timeOpen || toolPanel !== null || magazineReaderOpen || projectSlug !== null,
    isOnHomePages: select(map, isOnHomePages),
  };
}

/** What is being dragged, and what dropping it does. */
interface Dragged {
  drag: MapDrag<unknown>;
  drop(at: Point): void;
}

/** Starts dragging. A tile that was held by its card in the open line moves to the finger first. */
function startDrag(map: MapHandle, { on, key }: Lifted, start: Point, fromLine: boolean): Dragged | undefined {
  if (on === 'frame') {
    const drag = startFrameDrag(map, key, start);
    return { drag, drop: (at) => moveFrame(map, key, drag.dropAt(at)) };
  }
  const item = findTile(map.store.getState(), map.host(), key);
  if (!item || tellIfLocked(map, item)) return undefined;
  // An order has a frame instead of a tile, and moves with all that lies in it.
  const framed = map.elements.tiles.has(key) ? undefined : item.node?.id;
  // Renders the drop targets now, since the drag reads their positions. An older notice would cover them.
  closeNotices(({ untilChange }) => untilChange === true);
  flushSync(() => {
    addToSelection(map, item);
    map.store.setState({ liftedId: framed === undefined ? key : null, pressedId: null });
  });
  if (framed !== undefined) {
    const drag = startFrameDrag(map, framed, start);
    return {
      drag,
      drop: (at) => (isOverRemove(at) ? removeItems(map, item) : moveFrame(map, framed, drag.dropAt(at))),
    };
  }
  const drag = startTileDrag(map, item, fromLine ? middleOf(map.elements.tiles.get(key)!) : start);
  if (fromLine) drag.follow(start);
  return {
    drag,
    drop(at) {
      const place = drag.dropAt(at);
      if (fromLine) closeLine(map);
      dropTile(map, item, place);
    },
  };
}

const isOverRemove = ({ x, y }: Point): boolean =>
  document.elementFromPoint(x, y)?.closest('[data-drop-target="remove"]') != null;

function middleOf(element: Element): Point {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: left + width / 2, y: top + height / 2 };
}

const squeezeOf = (of: 'map' | 'line'): string => (of === 'map' ? '--menu-gesture-scale' : '--line-gesture-scale');

/** Shows the first card before a gesture enlarges the line, unless the person has returned to this line. */
function restartLine(map: MapHandle): void {
  if (!map.store.getState().lineRestored) showCard(map, 0);
}

const placeOf = ({ clientX, clientY }: MouseEvent | Touch): Point => ({ x: clientX, y: clientY });

function attachMapGestures(map: MapHandle): () => void {
  const root = map.elements.root!;
  const listening = new AbortController();
  const { signal } = listening;
  let state = NO_MAP_GESTURE;
  let dragged: Dragged | undefined;
  /** Flicks and drags count from the card on which they began. */
  let pressedCard = 0;
  let dragsLine = false;
  const timer = createGestureTimer(() => send({ type: 'due' }));
  const pans = createPageCoalescer((by: Point) => {
    const { camera } = map.store.getState();
    map.live.camera = { x: camera.x + by.x, y: camera.y + by.y };
    showCamera(map);
  });

  function send(event: MapGestureEvent, source?: Event): void {
    const [next, effects] = stepMapGesture(state, event, source?.timeStamp ?? performance.now(), sceneOf(map));
    state = next;
    map.live.isHeld = isMapHeld(state);
    // Switches transitions off, which a press without movement must not do.
    root.dataset.interacting = String(map.live.isHeld && state.press?.phase !== 'resting');
    for (const effect of effects) act(effect, source);
    if (dragsLine && !state.press) {
      syncLineCard(map);
      restOnCard(map.store.getState().lineCard);
    }
    const deadline = nextMapDeadline(state);
    if (deadline < Infinity) timer.start(deadline - performance.now());
    else timer.stop();
  }

  function act(effect: MapGestureEffect, source?: Event): void {
    const { store, elements } = map;
    switch (effect.type) {
      case 'lift':
        dragged = startDrag(map, effect.what, state.press!.start, state.press!.what.on === 'line');
        break;
      case 'drag':
        dragged?.drag.follow(effect.at);
        break;
      case 'drop':
        // At once, else the tile jumps back to its old place for a frame. And together: after each rendering, the browser
        // lays out the whole map.
        flushSync(() => {
          dragged?.drop(effect.at);
          putDown();
        });
        dockCamera(map);
        break;
      case 'put-back':
        putDown();
        dockCamera(map);
        break;
      case 'pan':
        pans.push(effect.by);
        break;
      case 'swipe':
        pans.cancel();
        swipeMap(map, effect.dx, effect.dy);
        break;
      case 'dock':
        pans.cancel();
        dockCamera(map);
        break;
      case 'step':
        stepPage(map, effect.direction);
        break;
      case 'arrange':
        dockCamera(map);
        openArrange(map);
        break;
      case 'pull-time':
        root.style.setProperty('--time-height', `${effect.height}px`);
        if (!store.getState().timePulled) store.setState({ timePulled: true });
        break;
      case 'rest-time':
        store.setState({ timePulled: false });
        break;
      case 'open-time':
        store.setState({ timePulled: false });
        if (effect.isOpen) openTimePanel(map);
        else closeTimePanel(map);
        break;
      case 'read': {
        const { line, text } = effect.offsets;
        const inside = text && textAround(source!.target as Element, elements.lineScroller);
        if (inside) inside.scrollTop = text.offset;
        if (!dragsLine) startLineDrag(map);
        dragsLine = true;
        elements.lineScroller!.scrollTop = line;
        break;
      }
      case 'rest-on-card':
        restOnCard(pressedCard + effect.step);
        break;
      case 'show-card':
        showCard(map, effect.index);
        break;
      case 'squeeze':
        if (effect.of === 'line' && !root.style.getPropertyValue('--line-gesture-scale')) restartLine(map);
        root.style.setProperty(squeezeOf(effect.of), String(effect.ratio));
        break;
      case 'release-squeeze':
        root.style.removeProperty(squeezeOf(effect.of));
        break;
      case 'swallow':
        if (source?.cancelable) source.preventDefault();
        source?.stopPropagation();
        break;
    }
  }

  function restOnCard(index: number): void {
    dragsLine = false;
    endLineDrag(map, index);
  }

  function putDown(): void {
    dragged?.drag.end();
    dragged = undefined;
    map.store.setState({ liftedId: null });
  }

  const listen = listenOn(root, { signal });

  listen('pointerdown', (event) => {
    const isTouch = event.pointerType === 'touch';
    const what = event.button === 0 ? pressedOn(map, event.target as Element, isTouch) : undefined;
    if (!what || !map.host().interactive) return;
    endFlight();
    if (what.on === 'line') pressedCard = map.store.getState().lineCard;
    send({ type: 'press', pointer: event.pointerId, at: placeOf(event), what, byFinger: isTouch }, event);
  });
  listen('pointermove', (event) => {
    const before = state.press?.phase;
    send({ type: 'move', pointer: event.pointerId, at: placeOf(event) }, event);
    // The map captures the pointer with the first movement, since the tile may leave the document.
    if (before === 'resting' && state.press && state.press.phase !== 'resting') root.setPointerCapture(event.pointerId);
  });
  listen('pointerup', (event) => send({ type: 'release', pointer: event.pointerId, at: placeOf(event) }, event));
  listen('pointercancel', (event) => send({ type: 'cancel', pointer: event.pointerId }, event));
  listen('lostpointercapture', (event) => {
    if (event.target === root) send({ type: 'cancel', pointer: event.pointerId }, event);
  });

  // Only touch events can keep the browser from scrolling.
  listen('touchstart', (event) => {
    const touches = [...event.touches].map(placeOf);
    send({ type: 'touch-start', touches, card: flickedCard(map, event.target as Element) }, event);
  });
  listen(
    'touchmove',
    (event) => {
      send({ type: 'touch-move', touches: [...event.touches].map(placeOf) }, event);
      if (state.press?.phase === 'lifted' && event.cancelable) event.preventDefault();
    },
    { passive: false },
  );
  listen('touchend', (event) => {
    const at = placeOf(event.changedTouches[0]!);
    send({ type: 'touch-end', touches: [...event.touches].map(placeOf), at }, event);
  });
  listen('touchcancel', (event) => send({ type: 'touch-cancel' }, event));

  listen(
    'wheel',
    (event) => {
      const target = event.target as Element;
      if (!map.host().interactive || sceneOf(map).isCovered) return;
      const over = target.closest('[data-vx-line]') ? 'line' : isControl(map, target) ? 'other' : 'map';
      const zooms = event.ctrlKey || event.metaKey;
      if (zooms && over === 'line') restartLine(map);
      send({ type: 'wheel', dx: event.deltaX, dy: event.deltaY, zooms, over }, event);
    },
    { passive: false },
  );
  listen(
    'click',
    (event) =>
      send({ type: 'click', byKey: event.detail === 0, onControl: isControl(map, event.target as Element) }, event),
    { capture: true },
  );
  listen('contextmenu', (event) => {
    // A long press on Android sends this, too. The menu would cancel the pointer, and with it the lift.
    const isHold = state.press !== null || (event as PointerEvent).pointerType === 'touch';
    const what = isHold || !map.host().interactive ? undefined : pressedOn(map, event.target as Element, false);
    const item = what?.on === 'tile' ? findTile(map.store.getState(), map.host(), what.key) : undefined;
    if (item) addToSelection(map, item);
    if (item || isHold) event.preventDefault();
  });
  listen('dragstart', (event) => event.preventDefault());

  const reset = () => {
    if (isMapHeld(state)) send({ type: 'reset' });
    clearPendingTap(map);
  };
  window.addEventListener('blur', reset, { signal });
  document.addEventListener('visibilitychange', reset, { signal });
  // The gesture began on something that isn't shown any more.
  const unsubscribe = map.store.subscribe((now, before) => {
    if (now.viewport !== before.viewport || now.openItemId !== before.openItemId) reset();
  });

  return () => {
    reset();
    timer.stop();
    pans.cancel();
    unsubscribe();
    listening.abort();
  };
}
