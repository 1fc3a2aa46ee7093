import type { Point } from '../../base/geometry';
import { DOUBLE_TAP, PRESS_LIMITS, slipOf } from './press-limits';

/** The axis of a swipe is decided when one direction is this many times longer. */
const LEAD = 1.12;
const SWIPE_DISTANCE = 28;
/** The minimum distance for a fast swipe. */
const FLICK_DISTANCE = 16;
/** In pixels per millisecond. */
const FLICK_SPEED = 0.25;

const { delay: HOLD_DELAY, distance: HOLD_SLIP } = PRESS_LIMITS.pageTitle;
/** Longer presses aren't taps. */
const LONGEST_TAP = 550;
/** The time in which browsers may still send the click of a finished gesture. */
const MUTED_FOR = 450;

interface Contact extends Point {
  time: number;
  /** The current position. */
  at: Point;
  /** Smaller movements are ignored. */
  slip: number;
  /** The finger has left the place of the press, so this is neither a tap nor a hold. */
  moved: boolean;
  axis: 'X' | 'Y' | null;
  held: boolean;
}

interface SwipeState {
  contact: Contact | null;
  /** A first tap that may become a double tap. `due` is Infinity once the second press has begun. */
  tap: (Point & { due: number }) | null;
  /** Clicks before this time belong to a finished gesture and are ignored. */
  mutedUntil: number;
}

export const NO_SWIPE: SwipeState = { contact: null, tap: null, mutedUntil: 0 };

export type SwipeEvent =
  | ({ type: 'press'; byFinger?: boolean } & Point)
  | ({ type: 'move' } & Point)
  /** The finger was lifted. */
  | { type: 'release' }
  | ({ type: 'click'; byKey: boolean } & Point)
  /** The time of `nextDeadline` has come. */
  | { type: 'due' }
  /** The browser took over, or a second finger was added. */
  | { type: 'cancel' }
  /** The page below the finger has changed. */
  | { type: 'reset' }
  /** Something else was pressed. */
  | { type: 'leave' };

export type SwipeEffect =
  | { type: 'tap' | 'double-tap' | 'hold-cancel' }
  | ({ type: 'hold-start' } & Point)
  | { type: 'hold-move' | 'hold-end'; y: number }
  /** Distances are measured from the press. */
  | ({ type: 'drag'; axis: 'X' | 'Y'; dx: number; dy: number } & Point)
  /** +1: to the left, or up. */
  | { type: 'swipe'; axis: 'X' | 'Y'; step: 1 | -1 }
  /** The dragged page returns to its place. */
  | { type: 'settle'; animate: boolean }
  /** The event is stopped and its default action prevented. */
  | { type: 'swallow' };

/** The gestures that have a handler, so that others aren't waited for. */
interface SwipeUses {
  holds: boolean;
  taps: boolean;
  doubleTaps: boolean;
}

/** When to send `due`; Infinity if nothing is pending. */
export const nextDeadline = (state: SwipeState, uses: SwipeUses): number =>
  Math.min(holdDue(state, uses), state.tap?.due ?? Infinity);

const holdDue = ({ contact }: SwipeState, { holds }: SwipeUses): number =>
  holds && contact && !contact.moved && !contact.held ? contact.time + HOLD_DELAY : Infinity;

const isNear = (one: Point, other: Point) =>
  Math.hypot(one.x - other.x, one.y - other.y) <= DOUBLE_TAP.pageTitle.distance;

const SWALLOW: SwipeEffect = { type: 'swallow' };
const SETTLE: SwipeEffect = { type: 'settle', animate: true };
const TAP: SwipeEffect = { type: 'tap' };

/** Recognises taps, press and hold, and swipes along one axis. Handles one event. Times are in milliseconds. */
export function stepSwipe(
  state: SwipeState,
  event: SwipeEvent,
  time: number,
  uses: SwipeUses,
): [SwipeState, SwipeEffect[]] {
  const { contact, tap } = state;
  switch (event.type) {
    case 'press': {
      const { x, y, byFinger } = event;
      const slip = slipOf(HOLD_SLIP, byFinger);
      const contact = { x, y, at: { x, y }, slip, time, moved: false, axis: null, held: false };
      const next = { contact, mutedUntil: 0 };
      // A press further away can't complete a double tap, so the first tap is reported now.
      if (tap && !isNear(tap, event)) return [{ ...next, tap: null }, [TAP]];
      return [{ ...next, tap: tap && { ...tap, due: Infinity } }, []];
    }
    case 'move': {
      if (!contact) return [state, []];
      const at = { x: event.x, y: event.y };
      if (contact.held) return [{ ...state, contact: { ...contact, at } }, [{ type: 'hold-move', y: at.y }, SWALLOW]];
      const [dx, dy] = [at.x - contact.x, at.y - contact.y];
      const isAway = Math.max(Math.abs(dx), Math.abs(dy)) >= contact.slip;
      if (!isAway && !contact.moved) return [state, []];
      const axis = contact.axis ?? (isAway ? leadingAxis(dx, dy) : null);
      const next = { ...state, tap: null, contact: { ...contact, at, moved: true, axis } };
      return [next, axis ? [{ type: 'drag', axis, dx, dy, ...at }, SWALLOW] : [SWALLOW]];
    }
    case 'release': {
      if (!contact) return [state, []];
      const muted = { contact: null, tap: null, mutedUntil: time + MUTED_FOR };
      if (contact.held) return [muted, [{ type: 'hold-end', y: contact.at.y }, SETTLE, SWALLOW]];
      const elapsed = time - contact.time;
      if (contact.moved) return [muted, [...swipeOf(contact, elapsed), SETTLE, SWALLOW]];
      return [elapsed > LONGEST_TAP ? muted : { ...state, contact: null }, [SETTLE]];
    }
    case 'click':
      if (!event.byKey && time < state.mutedUntil) return [state, [SWALLOW]];
      if (!uses.taps) return [state, []];
      if (event.byKey || !uses.doubleTaps) return [{ ...state, tap: null }, [TAP]];
      if (tap && isNear(tap, event)) return [{ ...state, tap: null }, [{ type: 'double-tap' }]];
      return [
        { ...state, tap: { x: event.x, y: event.y, due: time + DOUBLE_TAP.pageTitle.interval } },
        tap ? [TAP] : [],
      ];
    case 'due':
      if (contact && time >= holdDue(state, uses)) {
        const next = { ...state, tap: null, contact: { ...contact, held: true } };
        return [next, [{ type: 'hold-start', x: contact.x, y: contact.y }]];
      }
      return tap && time >= tap.due ? [{ ...state, tap: null }, [TAP]] : [state, []];
    case 'cancel':
    case 'reset': {
      const isCancelled = event.type === 'cancel';
      if (!contact) return [isCancelled ? state : { ...state, tap: null }, []];
      const mutedUntil = isCancelled ? time + MUTED_FOR : state.mutedUntil;
      const settle: SwipeEffect = { type: 'settle', animate: isCancelled };
      return [{ contact: null, tap: null, mutedUntil }, contact.held ? [{ type: 'hold-cancel' }, settle] : [settle]];
    }
    case 'leave':
      return [{ ...state, tap: null }, []];
  }
}

function leadingAxis(dx: number, dy: number): 'X' | 'Y' | null {
  const [across, along] = [Math.abs(dx), Math.abs(dy)];
  return across > LEAD * along ? 'X' : along > LEAD * across ? 'Y' : null;
}

function swipeOf({ axis, x, y, at }: Contact, elapsed: number): SwipeEffect[] {
  const [dx, dy] = [at.x - x, at.y - y];
  if (!axis || leadingAxis(dx, dy) !== axis) return [];
  const way = axis === 'X' ? dx : dy;
  const distance = Math.abs(way);
  const isFlick = distance >= FLICK_DISTANCE && distance / Math.max(1, elapsed) > FLICK_SPEED;
  return distance >= SWIPE_DISTANCE || isFlick ? [{ type: 'swipe', axis, step: way < 0 ? 1 : -1 }] : [];
}
