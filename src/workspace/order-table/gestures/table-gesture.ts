import { DOUBLE_TAP, PRESS_LIMITS, slipOf } from '../../../ui/gestures/press-limits';
import { type PendingTap, stepTap } from '../../../ui/gestures/tap';

/** A position on the screen in pixels. */
export interface Place {
  x: number;
  y: number;
}

/** The target of a press. */
export type Pressed =
  /** A fixed tile can't be moved or removed. */
  | { on: 'tile'; key: string; fixed: boolean }
  /** A library item that isn't on the table yet. */
  | { on: 'offer'; key: string }
  | { on: 'ground' };

interface Press {
  pointer: number;
  what: Pressed;
  start: Place;
  at: Place;
  time: number;
  /** held: the menu has opened, so the press has no further effect. */
  phase: 'resting' | 'moving' | 'held';
  /** The folder below the dragged tile, and since when. */
  over: { key: string; time: number } | null;
  /** The folder that has opened below the dragged tile. */
  unfolded: string | null;
  byFinger: boolean;
}

interface TableGesture {
  press: Press | null;
  /** A tap on a tile that may become a double tap. */
  tap: PendingTap | null;
  /** The last tap on the empty table. */
  groundTap: (Place & { time: number }) | null;
  /** Clicks before this time are ignored. */
  mutedUntil: number;
}

export const NO_TABLE_GESTURE: TableGesture = { press: null, tap: null, groundTap: null, mutedUntil: 0 };

export type TableEvent =
  | { type: 'press'; pointer: number; at: Place; what: Pressed; byFinger?: boolean }
  | { type: 'move'; pointer: number; at: Place }
  /** Another folder, or none, is below the dragged tile. */
  | { type: 'over'; folder: string | null }
  | { type: 'release'; pointer: number; at: Place }
  | { type: 'cancel'; pointer: number }
  /** The browser's long press, a right click or the context menu key. */
  | { type: 'menu'; key: string; fixed: boolean; byKey: boolean }
  /** Without a position it was triggered by a key. */
  | { type: 'click'; key: string; at?: Place }
  | { type: 'pinch' }
  | { type: 'pinch-end' }
  | { type: 'due' }
  | { type: 'reset' };

export type TableEffect =
  | { type: 'menu'; key: string }
  /** The first movement: ends taps, holds and previews. */
  | { type: 'begin'; what: Pressed }
  | { type: 'drag'; at: Place }
  | { type: 'pan'; dx: number; dy: number }
  | { type: 'unfold'; key: string }
  | { type: 'drop'; key: string; from: 'tile' | 'offer'; at: Place; unfolded: string | null }
  /** The dragged tile returns to its place. */
  | { type: 'put-back' }
  | { type: 'level' | 'page'; step: 1 | -1 }
  | { type: 'mark'; at: Place }
  | { type: 'tap' | 'double-tap'; key: string }
  /** The event is stopped and its default action prevented. */
  | { type: 'swallow' };

/** The state of the table that affects gestures. */
export interface TableMode {
  /** Taps select tiles to connect at once, and there is no menu. */
  connecting: boolean;
  /** The whole table is visible: vertical swipes lead to another plane. */
  whole: boolean;
}

/** In milliseconds */
const UNFOLD = 260;
const MUTED_AFTER = { hold: 420, movement: 320, pinch: 300 };
/** In pixels */
const LEVEL_SWIPE = { along: 75, across: 40 };
/** Nobody places a tile as fast and as far as this: the finger wants to turn the page, and has begun on a tile. */
const FLICK = { time: 250, distance: 40 };

const SWALLOW: TableEffect = { type: 'swallow' };

const distance = (one: Place, other: Place): number => Math.hypot(one.x - other.x, one.y - other.y);

const holdDue = ({ press }: TableGesture, { connecting }: TableMode): number =>
  press?.phase === 'resting' && press.what.on === 'tile' && !press.what.fixed && !connecting
    ? press.time + PRESS_LIMITS.tableTile.delay
    : Infinity;

const unfoldDue = ({ press }: TableGesture): number =>
  press?.over && !press.unfolded ? press.over.time + UNFOLD : Infinity;

const tapDue = ({ tap }: TableGesture): number => (tap ? tap.time + DOUBLE_TAP.tableTile.interval : Infinity);

/** When to send `due`; Infinity if nothing is pending. */
export const nextTableDeadline = (state: TableGesture, mode: TableMode): number =>
  Math.min(holdDue(state, mode), unfoldDue(state), tapDue(state));

/** Handles one event of touch, mouse or keyboard on the table. Times are in milliseconds. */
export function stepTableGesture(
  state: TableGesture,
  event: TableEvent,
  time: number,
  mode: TableMode,
): [TableGesture, TableEffect[]] {
  const { press } = state;
  switch (event.type) {
    case 'press': {
      const { pointer, at, what, byFinger = false } = event;
      // The end of a held press may go to the menu that it has opened.
      if (press && press.phase !== 'held' && press.pointer !== pointer) return [state, []];
      const rest = { phase: 'resting', over: null, unfolded: null } as const;
      return [{ ...state, press: { pointer, what, start: at, at, time, byFinger, ...rest } }, []];
    }
    case 'move':
      return press?.pointer === event.pointer ? move(state, press, event.at) : [state, []];
    case 'over': {
      if (press?.phase !== 'moving' || (press.over?.key ?? null) === event.folder) return [state, []];
      const over = event.folder === null ? null : { key: event.folder, time };
      return [{ ...state, press: { ...press, over } }, []];
    }
    case 'release':
      return press?.pointer === event.pointer ? release(state, press, event.at, time, mode) : [state, []];
    case 'cancel':
      return press?.pointer === event.pointer ? drop(state, press, time) : [state, []];
    case 'menu':
      return openMenu(state, event, time, mode);
    case 'click':
      return click(state, event, time, mode);
    case 'pinch': {
      const [next, effects] = press ? drop(state, press, time) : [state, []];
      return [{ ...next, tap: null, groundTap: null }, effects];
    }
    case 'pinch-end':
      return [{ ...state, mutedUntil: time + MUTED_AFTER.pinch }, []];
    case 'due':
      return due(state, time, mode);
    case 'reset':
      return [NO_TABLE_GESTURE, press && isDragging(press) ? [{ type: 'put-back' }] : []];
  }
}

const isDragging = ({ phase, what }: Press): boolean => phase === 'moving' && what.on !== 'ground';

function move(state: TableGesture, press: Press, at: Place): [TableGesture, TableEffect[]] {
  const { what, start, phase, byFinger } = press;
  if (phase === 'held') return [state, [SWALLOW]];
  if (phase === 'resting' && distance(start, at) < slipOf(PRESS_LIMITS.tableTile.distance, byFinger))
    return [state, []];
  // Dragging a fixed tile has no effect.
  if (what.on === 'tile' && what.fixed) return [{ ...state, press: { ...press, at, phase: 'held' }, tap: null }, []];

  const moved = { ...state, press: { ...press, at, phase: 'moving' as const }, tap: null, groundTap: null };
  const begin: TableEffect[] = phase === 'resting' ? [{ type: 'begin', what }] : [];
  const step: TableEffect =
    what.on === 'ground' ? { type: 'pan', dx: at.x - press.at.x, dy: at.y - press.at.y } : { type: 'drag', at };
  return [moved, [...begin, step]];
}

function release(
  state: TableGesture,
  press: Press,
  at: Place,
  time: number,
  mode: TableMode,
): [TableGesture, TableEffect[]] {
  const { what, phase, start, unfolded } = press;
  const next = { ...state, press: null };
  if (phase === 'held') return [{ ...next, mutedUntil: Math.max(state.mutedUntil, time + MUTED_AFTER.movement) }, []];
  if (phase === 'resting') return what.on === 'ground' ? tapGround(next, at, time) : [next, []];

  const muted = { ...next, mutedUntil: time + MUTED_AFTER.movement };
  const way = { x: at.x - start.x, y: at.y - start.y };
  if (what.on === 'ground') return [muted, levelSwipe(way, mode)];
  if (what.on === 'tile' && isFlick(press, at, time)) {
    const isAcross = Math.abs(way.x) > Math.abs(way.y);
    const turn: TableEffect[] = isAcross ? [{ type: 'page', step: way.x > 0 ? -1 : 1 }] : levelSwipe(way, mode);
    return [muted, [{ type: 'put-back' }, ...turn]];
  }
  return [muted, [{ type: 'drop', key: what.key, from: what.on, at, unfolded }]];
}

const isFlick = ({ byFinger, start, time: since }: Press, at: Place, time: number): boolean =>
  byFinger && time - since < FLICK.time && distance(start, at) >= FLICK.distance;

function levelSwipe({ x, y }: Place, { whole }: TableMode): TableEffect[] {
  const isLevelSwipe = Math.abs(y) > LEVEL_SWIPE.along && Math.abs(x) < LEVEL_SWIPE.across && whole;
  return isLevelSwipe ? [{ type: 'level', step: y > 0 ? -1 : 1 }] : [];
}

function tapGround(state: TableGesture, at: Place, time: number): [TableGesture, TableEffect[]] {
  const { groundTap } = state;
  const isSecond =
    groundTap &&
    time - groundTap.time < DOUBLE_TAP.tableGround.interval &&
    distance(groundTap, at) <= DOUBLE_TAP.tableGround.distance;
  return isSecond
    ? [{ ...state, groundTap: null }, [{ type: 'mark', at }]]
    : [{ ...state, groundTap: { ...at, time } }, []];
}

/** Ends a press without a result. */
function drop(state: TableGesture, press: Press, time: number): [TableGesture, TableEffect[]] {
  const mutedUntil = press.phase === 'resting' ? state.mutedUntil : time + MUTED_AFTER.movement;
  return [{ ...state, press: null, mutedUntil }, isDragging(press) ? [{ type: 'put-back' }] : []];
}

function openMenu(
  state: TableGesture,
  { key, fixed, byKey }: { key: string; fixed: boolean; byKey: boolean },
  time: number,
  { connecting }: TableMode,
): [TableGesture, TableEffect[]] {
  const { press } = state;
  // Touch browsers report a long press a second time themselves.
  const isKnown = !byKey && (press ? press.phase !== 'resting' : time < state.mutedUntil);
  if (fixed || connecting || isKnown) return [state, [SWALLOW]];
  return [hold(state, time), [{ type: 'menu', key }, SWALLOW]];
}

const hold = (state: TableGesture, time: number): TableGesture => ({
  ...state,
  press: state.press && { ...state.press, phase: 'held' },
  tap: null,
  mutedUntil: time + MUTED_AFTER.hold,
});

function click(
  state: TableGesture,
  { key, at }: { key: string; at?: Place },
  time: number,
  { connecting }: TableMode,
): [TableGesture, TableEffect[]] {
  if (at && time < state.mutedUntil) return [state, [SWALLOW]];
  if (connecting) return [{ ...state, tap: null }, [{ type: 'tap', key }]];
  const [tap, effect] = stepTap(state.tap, { type: 'tap', tap: { key, at } }, time, DOUBLE_TAP.tableTile);
  return [{ ...state, tap }, effect ? [{ type: 'double-tap', key }] : []];
}

function due(state: TableGesture, time: number, mode: TableMode): [TableGesture, TableEffect[]] {
  const { press, tap } = state;
  if (press?.what.on === 'tile' && time >= holdDue(state, mode)) {
    return [hold(state, time), [{ type: 'menu', key: press.what.key }]];
  }
  if (press?.over && time >= unfoldDue(state)) {
    const { key } = press.over;
    return [{ ...state, press: { ...press, unfolded: key } }, [{ type: 'unfold', key }]];
  }
  return tap && time >= tapDue(state) ? [{ ...state, tap: null }, [{ type: 'tap', key: tap.key }]] : [state, []];
}
