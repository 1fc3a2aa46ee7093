import type { Point } from '../../base/geometry';

/** Pixels that a finger may tremble without meaning anything. */
const TREMBLE = 6;
/** One direction counts when it is this much longer than the other. */
const LEAD = 1.12;
const SWIPE_DISTANCE = 28;
/** A quick flick needs less. */
const FLICK_DISTANCE = 16;
/** Pixels in a millisecond. */
const FLICK_SPEED = 0.25;

const HOLD_DELAY = 420;
/** Whoever presses longer didn't mean to tap. */
const LONGEST_TAP = 550;
const DOUBLE_TAP_INTERVAL = 320;
const DOUBLE_TAP_DISTANCE = 36;
/** As long as a browser may still send the click of a gesture that is over. */
const MUTED_FOR = 450;

interface Contact extends Point {
  time: number;
  /** Where the finger is by now. */
  at: Point;
  /** Left the place of the press: neither a tap nor a hold any more. */
  moved: boolean;
  axis: 'X' | 'Y' | null;
  held: boolean;
}

export interface SwipeState {
  contact: Contact | null;
  /** May become a double tap. It isn't due any more once the second press has begun. */
  tap: (Point & { due: number }) | null;
  /** Clicks before that are what a gesture left behind. */
  mutedUntil: number;
}

export const NO_SWIPE: SwipeState = { contact: null, tap: null, mutedUntil: 0 };

export type SwipeEvent =
  | ({ type: 'press' | 'move' } & Point)
  /** Where the last move led. */
  | { type: 'release' }
  | ({ type: 'click'; byKey: boolean } & Point)
  /** The time of `nextDeadline` has come. */
  | { type: 'due' }
  /** The browser or a second finger took over. */
  | { type: 'cancel' }
  /** The page below the finger has changed. */
  | { type: 'reset' }
  /** Something else was pressed. */
  | { type: 'leave' };

export type SwipeEffect =
  | { type: 'tap' | 'double-tap' | 'hold-cancel' }
  | ({ type: 'hold-start' } & Point)
  | { type: 'hold-move' | 'hold-end'; y: number }
  /** The way is measured from the press. */
  | ({ type: 'drag'; axis: 'X' | 'Y'; dx: number; dy: number } & Point)
  /** +1: to the left, or up. */
  | { type: 'swipe'; axis: 'X' | 'Y'; step: 1 | -1 }
  /** What was dragged goes back to its place. */
  | { type: 'settle'; animate: boolean }
  /** Neither the browser nor anybody else shall act on the event. */
  | { type: 'swallow' };

/** What somebody listens to. Nothing is waited for in vain. */
export interface SwipeUses {
  holds: boolean;
  taps: boolean;
  doubleTaps: boolean;
}

/** When to send `due`; Infinity while nothing is waited for. */
export const nextDeadline = (state: SwipeState, uses: SwipeUses): number =>
  Math.min(holdDue(state, uses), state.tap?.due ?? Infinity);

const holdDue = ({ contact }: SwipeState, { holds }: SwipeUses): number =>
  holds && contact && !contact.moved && !contact.held ? contact.time + HOLD_DELAY : Infinity;

const isNear = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y) <= DOUBLE_TAP_DISTANCE;

const SWALLOW: SwipeEffect = { type: 'swallow' };
const SETTLE: SwipeEffect = { type: 'settle', animate: true };
const TAP: SwipeEffect = { type: 'tap' };

/** One step of the recogniser for taps, press and hold, and swipes along one axis. Times are milliseconds. */
export function stepSwipe(
  state: SwipeState,
  event: SwipeEvent,
  time: number,
  uses: SwipeUses,
): [SwipeState, SwipeEffect[]] {
  const { contact, tap } = state;
  switch (event.type) {
    case 'press': {
      const { x, y } = event;
      const next = { contact: { x, y, at: { x, y }, time, moved: false, axis: null, held: false }, mutedUntil: 0 };
      // A press further away can't make a double tap of the first, so that one is certain now.
      if (tap && !isNear(tap, event)) return [{ ...next, tap: null }, [TAP]];
      return [{ ...next, tap: tap && { ...tap, due: Infinity } }, []];
    }
    case 'move': {
      if (!contact) return [state, []];
      const at = { x: event.x, y: event.y };
      if (contact.held) return [{ ...state, contact: { ...contact, at } }, [{ type: 'hold-move', y: at.y }, SWALLOW]];
      const [dx, dy] = [at.x - contact.x, at.y - contact.y];
      const isAway = Math.max(Math.abs(dx), Math.abs(dy)) >= TREMBLE;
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
      return [{ ...state, tap: { x: event.x, y: event.y, due: time + DOUBLE_TAP_INTERVAL } }, tap ? [TAP] : []];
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
