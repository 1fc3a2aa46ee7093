import { clamp } from '../../base/clamp';
import { distanceBetween, type Point } from '../../base/geometry';
import type { Direction } from '../../model/map/map-grid';
import { lineSwipeTarget } from '../../model/map/map-line';
import { PRESS_LIMITS, slipOf } from '../../ui/gestures/press-limits';

/** What a pointer was pressed on. */
export type Pressed =
  /** A selected tile follows the first movement, any other one only after it was held. */
  | PressedTile
  /** The grip of a frame. */
  | { on: 'frame'; key: string }
  | { on: 'ground' }
  | { on: 'time' }
  /** Without offsets the browser scrolls by itself. A card that is held lifts the tile of what it shows. */
  | { on: 'line'; offsets: ReadOffsets | null; tile?: PressedTile };

export interface PressedTile {
  on: 'tile';
  key: string;
  canLift: boolean;
  isSelected: boolean;
}

/** What can be lifted and dragged. */
export type Lifted = Extract<Pressed, { key: string }>;

/** How far the line is scrolled, and the text of a card inside it. */
export interface ReadOffsets {
  line: number;
  text: { offset: number; max: number } | null;
}

/** A card of the line that one finger can flick away. */
export interface FlickedCard {
  index: number;
  count: number;
  /** The text inside can still be scrolled that way. */
  canReadBack: boolean;
  canReadOn: boolean;
}

interface Press {
  pointer: number;
  what: Pressed;
  start: Point;
  at: Point;
  /** A press that moves less is a tap or a hold. */
  slip: number;
  time: number;
  /** lifted: what was pressed follows the pointer. */
  phase: 'resting' | 'moving' | 'lifted';
}

interface Pinch {
  of: 'map' | 'line';
  /** The distance between the fingers at the start. */
  from: number;
  ratio: number;
  /** Touch events tell of it as well, and of its end. */
  byTouch: boolean;
}

export interface MapGesture {
  pointers: ReadonlyMap<number, Point>;
  press: Press | null;
  pinch: Pinch | null;
  flick: { card: FlickedCard; start: Point; at: Point; time: number } | null;
  /** The next click belongs to the gesture before it and is ignored. */
  mutesClick: boolean;
  /** Wheel events before this time are ignored. */
  wheelRestsUntil: number;
}

export const NO_MAP_GESTURE: MapGesture = {
  pointers: new Map(),
  press: null,
  pinch: null,
  flick: null,
  mutesClick: false,
  wheelRestsUntil: 0,
};

export type MapGestureEvent =
  | { type: 'press'; pointer: number; at: Point; what: Pressed; byFinger?: boolean }
  | { type: 'move' | 'release'; pointer: number; at: Point }
  | { type: 'cancel'; pointer: number }
  /** Touch events of the same fingers. They continue when the browser cancels the pointers to scroll. */
  | { type: 'touch-start'; touches: readonly Point[]; card: FlickedCard | null }
  | { type: 'touch-move'; touches: readonly Point[] }
  | { type: 'touch-end'; touches: readonly Point[]; at: Point }
  | { type: 'touch-cancel' }
  /** `zooms`: with Ctrl or Meta, or two fingers on a trackpad. */
  | { type: 'wheel'; dx: number; dy: number; zooms: boolean; over: 'map' | 'line' | 'other' }
  | { type: 'click'; byKey: boolean; onControl: boolean }
  | { type: 'due' }
  /** Ends the gesture without a result. */
  | { type: 'reset' };

export type MapGestureEffect =
  | { type: 'lift'; what: Lifted }
  | { type: 'drag' | 'drop'; at: Point }
  | { type: 'put-back' }
  /** Moves the map a little with the finger. */
  | { type: 'pan'; by: Point }
  | { type: 'swipe'; dx: number; dy: number }
  /** The camera returns to its page. */
  | { type: 'dock' }
  | { type: 'step'; direction: Direction }
  | { type: 'arrange' }
  | { type: 'pull-time'; height: number }
  | { type: 'open-time'; isOpen: boolean }
  /** The time panel returns to where it was before it was pulled. */
  | { type: 'rest-time' }
  | { type: 'read'; offsets: ReadOffsets }
  /** Scrolls the line to the current card or to one beside it. */
  | { type: 'rest-on-card'; step: -1 | 0 | 1 }
  | { type: 'show-card'; index: number }
  | { type: 'squeeze'; of: 'map' | 'line'; ratio: number }
  | { type: 'release-squeeze'; of: 'map' | 'line' }
  /** Neither the browser nor anybody else shall act on the event. */
  | { type: 'swallow' };

/** What the reducer has to know of the map's state. */
export interface MapScene {
  height: number;
  line: 'closed' | 'open' | 'full';
  isTimeOpen: boolean;
  /** A panel or reader covers the map, so pinches mean nothing. */
  isCovered: boolean;
  /** The home pages don't follow the finger. */
  isOnHomePages: boolean;
}

const RUBBER = { share: 0.24, most: 52 };
const TIME_PULL = { open: 65, close: -28 };
const CARD_DRAG = 55;
const WHEEL_STEP = 12;
/** Milliseconds */
const WHEEL_REST = { zoom: 160, step: 360 };
/** Below the first ratio a pinch opens the arrangement of the pages; above the second it has no effect. */
const PINCH = { arrange: 0.82, spread: 1.18 };
const SQUEEZE = { map: [0.58, 1.65], line: [0.86, 1.04] } as const;

type Step = [MapGesture, MapGestureEffect[]];

const SWALLOW: MapGestureEffect = { type: 'swallow' };

/** When to send `due`; Infinity while nothing is waited for. */
export function nextMapDeadline({ press }: MapGesture): number {
  return press?.phase === 'resting' && heldTile(press.what)?.canLift
    ? press.time + PRESS_LIMITS.mapTile.delay
    : Infinity;
}

/** The tile that a hold lifts. */
const heldTile = (what: Pressed): PressedTile | undefined =>
  what.on === 'tile' ? what : what.on === 'line' ? what.tile : undefined;

/** Whether a gesture is running, during which nothing else may move the map. */
export const isMapHeld = ({ press, pinch }: MapGesture): boolean => press !== null || pinch !== null;

/** The reducer for all gestures on the map. Times are milliseconds. */
export function stepMapGesture(state: MapGesture, event: MapGestureEvent, time: number, scene: MapScene): Step {
  const { press } = state;
  switch (event.type) {
    case 'press':
      return pressDown(state, event, time, scene);
    case 'move':
      return movePointer(state, event.pointer, event.at, scene);
    case 'release':
      return releasePointer(state, event.pointer, event.at, scene);
    case 'cancel': {
      if (!state.pointers.has(event.pointer)) return [state, []];
      const next = { ...state, pointers: without(state.pointers, event.pointer) };
      if (next.pinch) return next.pinch.byTouch || next.pointers.size > 1 ? [next, []] : endPinch(next, true);
      return press?.pointer === event.pointer ? letGo(next, press) : [next, []];
    }
    case 'touch-start':
    case 'touch-move':
    case 'touch-end':
    case 'touch-cancel':
      return touch(state, event, time, scene);
    case 'wheel':
      return turnWheel(state, event, time, scene);
    case 'click':
      if (event.byKey || !state.mutesClick) return [state, []];
      return [{ ...state, mutesClick: false }, event.onControl ? [] : [SWALLOW]];
    case 'due':
      return press && time >= nextMapDeadline(state) ? lift(state, press) : [state, []];
    case 'reset': {
      const { pinch, wheelRestsUntil, mutesClick } = state;
      const next = { ...NO_MAP_GESTURE, wheelRestsUntil, mutesClick };
      if (pinch) return [next, endPinch(state, true)[1]];
      return press ? [next, letGo(state, press)[1]] : [next, []];
    }
  }
}

function pressDown(
  state: MapGesture,
  { pointer, at, what, byFinger }: MapGestureEvent & { type: 'press' },
  time: number,
  scene: MapScene,
): Step {
  const { press, pointers, pinch } = state;
  const down = new Map(pointers).set(pointer, at);
  if (pointers.size === 0) {
    const slip = slipOf(PRESS_LIMITS.mapTile.distance, byFinger);
    const next: Press = { pointer, what, start: at, at, slip, time, phase: 'resting' };
    return [{ ...state, pointers: down, press: next, mutesClick: false }, []];
  }
  if (pinch || pointers.size > 1) return [{ ...state, pointers: down }, []];
  const [next, effects] = press ? letGo(state, press) : [state, []];
  return [beginPinch({ ...next, pointers: down }, [...down.values()], false, scene), effects];
}

function beginPinch(state: MapGesture, fingers: readonly Point[], byTouch: boolean, scene: MapScene): MapGesture {
  const of = scene.line === 'closed' ? 'map' : 'line';
  const pinch: Pinch | null = scene.isCovered ? null : { of, from: gapOf(fingers), ratio: 1, byTouch };
  return { ...state, press: null, flick: null, pinch, mutesClick: true };
}

/** The distance between the first two. Fingers that touch each other count as a pixel apart. */
const gapOf = ([one, other]: readonly Point[]): number => Math.max(1, distanceBetween(one!, other!));

function movePointer(state: MapGesture, pointer: number, at: Point, scene: MapScene): Step {
  const { press, pinch, pointers } = state;
  if (!pointers.has(pointer)) return [state, []];
  const next = { ...state, pointers: new Map(pointers).set(pointer, at) };
  if (pinch) return pinch.byTouch ? [next, []] : stretchPinch(next, pinch, [...next.pointers.values()]);
  if (press?.pointer !== pointer) return [next, []];

  const hasMoved = press.phase !== 'resting' || distanceBetween(press.start, at) > press.slip;
  if (!hasMoved) return [next, []];
  const [moved, begun] = press.phase === 'resting' ? beginMove(next, press) : [{ ...next, press }, []];
  const now = { ...moved.press!, at };
  return [{ ...moved, press: now, mutesClick: true }, [...begun, ...follow(now, scene), SWALLOW]];
}

function beginMove(state: MapGesture, press: Press): Step {
  const { what } = press;
  const isInHand = what.on === 'frame' || (what.on === 'tile' && what.isSelected && what.canLift);
  return isInHand ? lift(state, press) : [{ ...state, press: { ...press, phase: 'moving' } }, []];
}

function lift(state: MapGesture, press: Press): Step {
  const next: MapGesture = { ...state, press: { ...press, phase: 'lifted' }, flick: null, mutesClick: true };
  return [next, [{ type: 'lift', what: heldTile(press.what) ?? (press.what as Lifted) }]];
}

function follow(
  { phase, what, start, at }: Press,
  { height, isTimeOpen, isOnHomePages }: MapScene,
): MapGestureEffect[] {
  if (phase === 'lifted') return [{ type: 'drag', at }];
  const [dx, dy] = [at.x - start.x, at.y - start.y];
  if (what.on === 'time') return [{ type: 'pull-time', height: clamp(isTimeOpen ? height + dy : dy, 0, height) }];
  if (what.on === 'line') return what.offsets ? [{ type: 'read', offsets: readOn(what.offsets, -dy) }] : [];
  if (isOnHomePages) return [];
  const give = (way: number) => clamp(way * RUBBER.share, -RUBBER.most, RUBBER.most);
  const by = Math.abs(dx) >= Math.abs(dy) ? { x: give(dx), y: 0 } : { x: 0, y: give(dy) };
  return [{ type: 'pan', by }];
}

/** Scrolls the text inside a card first, and the line by what is left over. */
function readOn({ line, text }: ReadOffsets, way: number): ReadOffsets {
  if (!text) return { line: line + way, text };
  const offset = clamp(text.offset + way, 0, text.max);
  return { line: line + way - (offset - text.offset), text: { ...text, offset } };
}

function releasePointer(state: MapGesture, pointer: number, at: Point, scene: MapScene): Step {
  const { press, pinch, pointers } = state;
  if (!pointers.has(pointer)) return [state, []];
  const next = { ...state, pointers: without(pointers, pointer) };
  if (pinch) return pinch.byTouch || next.pointers.size > 1 ? [next, []] : endPinch(next, false);
  if (press?.pointer !== pointer) return [next, []];
  return [{ ...next, press: null }, press.phase === 'resting' ? [] : finish(press, at, scene)];
}

/** The result of a press at its release. A tap is handled by the click that follows. */
function finish({ phase, what, start, at: last, slip }: Press, at: Point, scene: MapScene): MapGestureEffect[] {
  if (phase === 'lifted') {
    const hasMoved = distanceBetween(start, last) > slip;
    return [hasMoved ? { type: 'drop', at } : { type: 'put-back' }];
  }
  const [dx, dy] = [at.x - start.x, at.y - start.y];
  if (what.on === 'time') {
    return [{ type: 'open-time', isOpen: scene.isTimeOpen ? dy > TIME_PULL.close : dy > TIME_PULL.open }];
  }
  if (what.on !== 'line') return [{ type: 'swipe', dx, dy }];
  if (!what.offsets || scene.line !== 'full') return [];
  const way = readOn(what.offsets, -dy).line - what.offsets.line;
  if (way === 0) return [];
  return [{ type: 'rest-on-card', step: Math.abs(way) > CARD_DRAG ? (way > 0 ? 1 : -1) : 0 }];
}

/** Ends a press without a result. */
function letGo(state: MapGesture, { phase, what }: Press): Step {
  const next = { ...state, press: null };
  if (phase === 'lifted') return [next, [{ type: 'put-back' }]];
  if (phase === 'resting' || what.on === 'line') return [next, []];
  return [next, [{ type: what.on === 'time' ? 'rest-time' : 'dock' }]];
}

function stretchPinch(state: MapGesture, pinch: Pinch, fingers: readonly Point[]): Step {
  const ratio = gapOf(fingers) / pinch.from;
  const [least, most] = SQUEEZE[pinch.of];
  const effect: MapGestureEffect = { type: 'squeeze', of: pinch.of, ratio: clamp(ratio, least, most) };
  return [{ ...state, pinch: { ...pinch, ratio } }, [effect, SWALLOW]];
}

function endPinch(state: MapGesture, isCancelled: boolean): Step {
  const { of, ratio } = state.pinch!;
  const next = { ...state, pinch: null };
  const release: MapGestureEffect = { type: 'release-squeeze', of };
  if (of === 'line' || (!isCancelled && ratio > PINCH.spread)) return [next, [release]];
  return [next, [release, { type: !isCancelled && ratio < PINCH.arrange ? 'arrange' : 'dock' }]];
}

type TouchStep = Extract<MapGestureEvent, { type: `touch-${string}` }>;

function touch(state: MapGesture, event: TouchStep, time: number, scene: MapScene): Step {
  const { pinch, flick, press } = state;
  if (event.type === 'touch-cancel') {
    return pinch?.byTouch ? endPinch({ ...state, flick: null }, true) : [{ ...state, flick: null }, []];
  }
  const { touches } = event;
  const isPair = touches.length > 1;
  if (event.type === 'touch-start') {
    if (!isPair) {
      const [at] = touches;
      return [{ ...state, flick: event.card && at ? { card: event.card, start: at, at, time } : null }, []];
    }
    if (pinch) return [{ ...state, pinch: { ...pinch, byTouch: true } }, []];
    if (touches.length > 2) return [state, []];
    // The second finger has touched a control, which handles its pointer.
    const [next, effects] = press ? letGo(state, press) : [state, []];
    return [beginPinch(next, touches, true, scene), effects];
  }
  if (event.type === 'touch-move') {
    if (pinch?.byTouch && isPair) return stretchPinch(state, pinch, touches);
    return [{ ...state, flick: flick && !isPair ? { ...flick, at: touches[0]! } : null }, []];
  }
  if (pinch?.byTouch) return isPair ? [state, []] : endPinch({ ...state, pointers: new Map(), press: null }, false);
  return [{ ...state, flick: null }, flick && touches.length === 0 ? flickCard(flick, event.at, time, scene) : []];
}

function flickCard(
  { card, start, time: began }: NonNullable<MapGesture['flick']>,
  at: Point,
  time: number,
  { line }: MapScene,
): MapGestureEffect[] {
  const [dx, dy] = [at.x - start.x, at.y - start.y];
  const canReadInside = dy < 0 ? card.canReadOn : card.canReadBack;
  const index = lineSwipeTarget({ ...card, dx, dy, duration: time - began, canReadInside });
  return index === undefined || line === 'closed' ? [] : [{ type: 'show-card', index }];
}

function turnWheel(
  state: MapGesture,
  { dx, dy, zooms, over }: { dx: number; dy: number; zooms: boolean; over: 'map' | 'line' | 'other' },
  time: number,
  { line, isOnHomePages }: MapScene,
): Step {
  const rests = time < state.wheelRestsUntil;
  if (zooms) {
    if (rests) return [state, [SWALLOW]];
    const asksForPages = dy >= 0 && over !== 'line' && line === 'closed';
    const next = { ...state, wheelRestsUntil: time + WHEEL_REST.zoom };
    return [next, asksForPages ? [{ type: 'arrange' }, SWALLOW] : [SWALLOW]];
  }
  if (over !== 'map' || line !== 'closed' || isOnHomePages) return [state, []];
  if (rests || Math.hypot(dx, dy) < WHEEL_STEP) return [state, [SWALLOW]];
  const direction: Direction = Math.abs(dx) > Math.abs(dy) ? (dx > 0 ? 'right' : 'left') : dy > 0 ? 'down' : 'up';
  return [{ ...state, wheelRestsUntil: time + WHEEL_REST.step }, [{ type: 'step', direction }, SWALLOW]];
}

function without(pointers: ReadonlyMap<number, Point>, pointer: number): ReadonlyMap<number, Point> {
  const left = new Map(pointers);
  left.delete(pointer);
  return left;
}
