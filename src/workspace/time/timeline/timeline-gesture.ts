import { clamp } from '../../../base/clamp';
import { MOUSE_SLIP, slipOf } from '../../../ui/gestures/press-limits';
import { type TimelineView, zoomTimelineView } from './time-scale';

/** The position of a finger in pixels, along the axis and across it. */
interface Place {
  along: number;
  across: number;
}

interface GestureStart {
  middle: number;
  /** The distance between two fingers; 0 for one. */
  distance: number;
  view: TimelineView;
}

interface TimelineGesture {
  pointers: ReadonlyMap<number, Place>;
  start: GestureStart | null;
  /** Smaller movements are ignored. */
  slip: number;
  /** The press has become a gesture, so the following click is ignored. */
  moved: boolean;
}

export const NO_GESTURE: TimelineGesture = { pointers: new Map(), start: null, slip: 0, moved: false };

export type TimelineTouch = { type: 'press' | 'move' | 'release' | 'cancel'; id: number; byFinger?: boolean } & Place;

/** Handles one event of panning or pinching. Returns the new view if it has changed. */
export function stepTimelineGesture(
  gesture: TimelineGesture,
  { type, id, byFinger, along, across }: TimelineTouch,
  newest: TimelineView,
  length: number,
): [TimelineGesture, TimelineView?] {
  const { pointers, start, slip } = gesture;
  if (type === 'press') {
    if (pointers.size >= 2) return [gesture];
    const pressed = new Map(pointers).set(id, { along, across });
    // Two fingers are never a tap.
    const moved = pointers.size > 0;
    return [{ pointers: pressed, start: startOf(pressed, newest), slip: slipOf(MOUSE_SLIP.timeline, byFinger), moved }];
  }
  if (!pointers.has(id)) return [gesture];
  const places = type === 'cancel' ? pointers : new Map(pointers).set(id, { along, across });
  const { middle, distance } = startOf(places, newest)!;
  const moved = gesture.moved || (type === 'move' && Math.abs(middle - start!.middle) >= slip);
  const ratio = distance > 0 && start!.distance > 0 ? distance / start!.distance : 1;
  const view =
    moved && type !== 'cancel' ? zoomTimelineView(start!.view, start!.middle, middle, length, ratio) : undefined;
  if (type === 'move') return [{ pointers: places, start, slip, moved }, view];

  const left = new Map(places);
  left.delete(id);
  return [{ pointers: left, start: startOf(left, view ?? newest), slip, moved }, view];
}

function startOf(pointers: ReadonlyMap<number, Place>, view: TimelineView): GestureStart | null {
  const [one, other = one] = pointers.values();
  if (!one || !other) return null;
  return {
    middle: (one.along + other.along) / 2,
    distance: Math.hypot(one.along - other.along, one.across - other.across),
    view,
  };
}

export interface WheelTurn extends Pick<WheelEvent, 'deltaX' | 'deltaY' | 'deltaMode' | 'ctrlKey' | 'metaKey'> {
  along: number;
}

const PIXELS_PER_LINE = 16;
const ZOOM_PER_PIXEL = 0.008;
const MOST_ZOOM = 2;

/** The wheel pans; with Ctrl or Command, as in a touchpad pinch, it zooms around the pointer. */
export function turnTimeline(view: TimelineView, length: number, turn: WheelTurn): TimelineView {
  const { deltaX, deltaY, along } = turn;
  const unit = [1, PIXELS_PER_LINE, length][turn.deltaMode] ?? 1;
  if (turn.ctrlKey || turn.metaKey) {
    const change = clamp(deltaY * unit * ZOOM_PER_PIXEL, -MOST_ZOOM, MOST_ZOOM);
    return zoomTimelineView(view, along, along, length, Math.exp(-change));
  }
  const way = (Math.abs(deltaX) > Math.abs(deltaY) ? deltaX : deltaY) * unit;
  return zoomTimelineView(view, 0, -way, length);
}

const SHARE_OF_STEP = 0.2;
const SHARE_OF_PAGE = 0.9;

/** The distance for each key in lengths of the axis. Time runs to the right in every language. */
const WAYS: Readonly<Record<string, number>> = {
  ArrowLeft: -SHARE_OF_STEP,
  ArrowUp: -SHARE_OF_STEP,
  ArrowRight: SHARE_OF_STEP,
  ArrowDown: SHARE_OF_STEP,
  PageUp: -SHARE_OF_PAGE,
  PageDown: SHARE_OF_PAGE,
};

const ZOOM_STEP = 1.6;
const ZOOMS: Readonly<Record<string, number>> = {
  '+': ZOOM_STEP,
  '=': ZOOM_STEP,
  '-': 1 / ZOOM_STEP,
  _: 1 / ZOOM_STEP,
};

/** The view after a key press, or nothing if the key has no function here. */
export function timelineAfterKey(
  view: TimelineView,
  length: number,
  key: string,
  now: number,
): TimelineView | undefined {
  if (key === 'Home') return { ...view, center: now, isLeap: true };
  if (Object.hasOwn(WAYS, key)) return zoomTimelineView(view, 0, -WAYS[key]! * length, length);
  if (Object.hasOwn(ZOOMS, key)) return zoomTimelineView(view, length / 2, length / 2, length, ZOOMS[key]);
  return undefined;
}
