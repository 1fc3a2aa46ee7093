import type { Point } from '../../../base/geometry';
import { PRESS_LIMITS, slipOf } from '../../../ui/gestures/press-limits';

/** An item that can be moved. Books are selected by a hold; notes and frames are picked up. */
export interface DeskItem {
  id: string;
  isBook: boolean;
}

interface Pressed {
  pointer: number;
  byFinger: boolean;
  time: number;
  start: Point;
  at: Point;
}

export type DeskGesture =
  | { phase: 'resting' }
  /** `hold`: whether the press can still become a hold, or was one. A press on a control only leads to a pinch. */
  | ({ phase: 'pressed'; item?: DeskItem; hold: 'due' | 'done' | 'none'; isControl: boolean } & Pressed)
  | ({ phase: 'panning' } & Pressed)
  /** `isStill`: it was lifted by a hold, and the pointer has only trembled since. */
  | ({ phase: 'carrying'; item: DeskItem; isStill?: boolean } & Pressed)
  | { phase: 'pinching'; fingers: Readonly<Record<number, Point>>; start: Pinch }
  /** After more than one finger, until all are lifted. */
  | { phase: 'ending'; pointers: readonly number[] };

interface Pinch {
  middle: Point;
  distance: number;
}

export type DeskGestureEvent =
  | { type: 'down'; pointer: number; at: Point; item?: DeskItem; isControl?: boolean; byFinger?: boolean }
  | { type: 'move'; pointer: number; at: Point }
  | { type: 'up' | 'cancel'; pointer: number }
  | { type: 'due' }
  /** A right click, the context menu key, or the browser's own long press. */
  | { type: 'menu'; item?: DeskItem };

/** Distances are in pixels on the screen. */
export type DeskGestureEffect =
  /** Remembers the camera, to which all distances refer. */
  | { type: 'begin' }
  /** All further events of the pointer belong to the desk, and its click does nothing. */
  | { type: 'capture' }
  | { type: 'select'; id: string }
  | { type: 'menu'; item: DeskItem }
  | { type: 'lift'; item: DeskItem }
  | { type: 'carry'; by: Point }
  | { type: 'drop'; item: DeskItem; by: Point }
  | { type: 'pan'; by: Point }
  | { type: 'pinch'; ratio: number; from: Point; to: Point }
  /** The camera and the lifted item return to where they were. */
  | { type: 'restore' };

const { delay: HOLD_TIME, distance: MOUSE_SLIP } = PRESS_LIMITS.desk;
/** Nobody places a book as fast and as far as this: the finger wants to see more of the desk, and has begun on a book. */
const FLICK = { time: 250, distance: 40 };

export const RESTING: DeskGesture = { phase: 'resting' };

type Step = [DeskGesture, DeskGestureEffect[]];

export function stepDeskGesture(state: DeskGesture, event: DeskGestureEvent, time: number): Step {
  // On a busy device the timer may come after later events.
  if (state.phase === 'pressed' && state.hold === 'due' && time >= state.time + HOLD_TIME) {
    const [held, effects] = hold(state);
    const [next, more] = step(held, event, time);
    return [next, [...effects, ...more]];
  }
  return step(state, event, time);
}

/** The time at which a press becomes a hold. */
export const deskDeadline = (state: DeskGesture): number =>
  state.phase === 'pressed' && state.hold === 'due' ? state.time + HOLD_TIME : Infinity;

function step(state: DeskGesture, event: DeskGestureEvent, time: number): Step {
  switch (event.type) {
    case 'down':
      return down(state, event, time);
    case 'move':
      return move(state, event.pointer, event.at);
    case 'up':
      return up(state, event.pointer, time);
    case 'cancel':
      return state.phase === 'resting' ? [state, []] : [without(state, event.pointer), [{ type: 'restore' }]];
    case 'due':
      return [state, []];
    case 'menu':
      // Android reports its own long press after the hold, while the finger is still down.
      if (state.phase === 'pressed' && state.hold === 'due') return hold(state);
      return [state, state.phase === 'resting' && event.item ? [{ type: 'menu', item: event.item }] : []];
  }
}

function hold(state: DeskGesture & { phase: 'pressed' }): Step {
  const { item, hold: _, isControl: __, ...pressed } = state;
  if (!item) return [{ ...state, hold: 'none' }, []];
  if (item.isBook) return [{ ...state, hold: 'done' }, [{ type: 'capture' }, { type: 'select', id: item.id }]];
  return [{ ...pressed, phase: 'carrying', item, isStill: true }, [{ type: 'capture' }, { type: 'lift', item }]];
}

function down(state: DeskGesture, event: DeskGestureEvent & { type: 'down' }, time: number): Step {
  const { pointer, at, item, isControl = false, byFinger = false } = event;
  if (state.phase === 'resting') {
    const canHold = item !== undefined && !isControl;
    const pressed = { pointer, byFinger, start: at, at, item, time, isControl } as const;
    return [{ phase: 'pressed', ...pressed, hold: canHold ? 'due' : 'none' }, [{ type: 'begin' }]];
  }
  if (!('pointer' in state)) return [{ phase: 'ending', pointers: [...pointersOf(state), pointer] }, []];
  // What was carried goes back; a pan continues from where it is.
  const before: DeskGestureEffect[] = state.phase === 'carrying' ? [{ type: 'restore' }] : [];
  const fingers = { [state.pointer]: state.at, [pointer]: at };
  return [{ phase: 'pinching', fingers, start: pinchOf(fingers) }, [...before, { type: 'capture' }, { type: 'begin' }]];
}

function move(state: DeskGesture, pointer: number, at: Point): Step {
  if (state.phase === 'pinching') {
    if (!(pointer in state.fingers)) return [state, []];
    const fingers = { ...state.fingers, [pointer]: at };
    const { middle, distance } = pinchOf(fingers);
    const { start } = state;
    const pinch = { type: 'pinch', ratio: distance / start.distance, from: start.middle, to: middle } as const;
    return [{ ...state, fingers }, [pinch]];
  }
  if (!('pointer' in state) || state.pointer !== pointer) return [state, []];
  const by = { x: at.x - state.start.x, y: at.y - state.start.y };
  if (state.phase === 'panning') return [{ ...state, at }, [{ type: 'pan', by }]];
  const isStill = Math.hypot(by.x, by.y) <= slipOf(MOUSE_SLIP, state.byFinger);
  if (state.phase === 'carrying') {
    return state.isStill && isStill
      ? [{ ...state, at }, []]
      : [{ ...state, at, isStill: false }, [{ type: 'carry', by }]];
  }
  if (state.isControl || isStill) return [{ ...state, at }, []];
  const { item, hold: _, isControl: __, ...pressed } = state;
  if (item?.isBook) {
    const lifted = [{ type: 'capture' }, { type: 'lift', item }, { type: 'carry', by }] as const;
    return [{ ...pressed, phase: 'carrying', item, at }, [...lifted]];
  }
  return [{ ...pressed, phase: 'panning', at }, [{ type: 'capture' }, { type: 'pan', by }]];
}

function up(state: DeskGesture, pointer: number, time: number): Step {
  if (state.phase === 'ending') return [without(state, pointer), []];
  if (state.phase === 'pinching') return [without(state, pointer), []];
  if (!('pointer' in state) || state.pointer !== pointer) return [state, []];
  if (state.phase !== 'carrying') return [RESTING, []];
  const by = { x: state.at.x - state.start.x, y: state.at.y - state.start.y };
  const isFlick = state.byFinger && time - state.time < FLICK.time && Math.hypot(by.x, by.y) >= FLICK.distance;
  return [RESTING, isFlick ? [{ type: 'restore' }, { type: 'pan', by }] : [{ type: 'drop', item: state.item, by }]];
}

function pointersOf(state: DeskGesture): number[] {
  if (state.phase === 'ending') return [...state.pointers];
  if (state.phase === 'pinching') return Object.keys(state.fingers).map(Number);
  return 'pointer' in state ? [state.pointer] : [];
}

function without(state: DeskGesture, pointer: number): DeskGesture {
  const pointers = pointersOf(state).filter((other) => other !== pointer);
  return pointers.length > 0 ? { phase: 'ending', pointers } : RESTING;
}

function pinchOf(fingers: Readonly<Record<number, Point>>): Pinch {
  const [one, other] = Object.values(fingers) as [Point, Point];
  return {
    middle: { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 },
    distance: Math.max(1, Math.hypot(one.x - other.x, one.y - other.y)),
  };
}
