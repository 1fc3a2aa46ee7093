import type { Point } from '../../base/geometry';
import { MOUSE_SLIP, slipOf } from '../../ui/gestures/press-limits';
import type { LegalStage } from './legal-case';

/** Minimum horizontal distances in pixels. */
const SWIPE_DISTANCE = 38;
/** Minimum ratio of horizontal to vertical movement. */
const HORIZONTAL_RATIO = 1.3;
/** Track movement per pixel of the pointer, towards the other stop and away from it. */
const FOLLOWS = 0.8;
const RESISTS = 0.22;
const FARTHEST = 104;

interface TimelineSwipe {
  press: (Point & { pointer: number; slip: number; isDrag: boolean }) | null;
  /** Ignore the click that the browser sends after a drag. */
  swallowsClick: boolean;
}

export const NO_TIMELINE_SWIPE: TimelineSwipe = { press: null, swallowsClick: false };

type PointerStep = Point & { pointer: number };

export type TimelineEvent =
  /** `plain`: primary pointer and main button. */
  | ({ type: 'down'; plain: boolean; byFinger?: boolean } & PointerStep)
  | ({ type: 'move' | 'up' } & PointerStep)
  /** The pointer was cancelled, or the timeline lost its capture. */
  | { type: 'cancel' }
  | { type: 'leave' }
  | { type: 'click'; byKey: boolean };

export type TimelineEffect =
  | { type: 'capture'; pointer: number }
  /** The offset of the track in pixels. */
  | { type: 'shift'; x: number }
  | { type: 'settle' }
  | { type: 'go'; stage: LegalStage }
  | { type: 'swallow' };

const leads = (dx: number, dy: number, distance: number): boolean =>
  Math.abs(dx) >= distance && Math.abs(dx) >= HORIZONTAL_RATIO * Math.abs(dy);

export function stepTimelineSwipe(
  state: TimelineSwipe,
  event: TimelineEvent,
  stage: LegalStage,
): [TimelineSwipe, TimelineEffect[]] {
  const { press, swallowsClick } = state;
  switch (event.type) {
    case 'down': {
      const { pointer, x, y, plain, byFinger } = event;
      const press = { pointer, x, y, slip: slipOf(MOUSE_SLIP.legalTimeline, byFinger), isDrag: false };
      return [{ press: plain ? press : null, swallowsClick: false }, [{ type: 'settle' }]];
    }
    case 'move': {
      if (press?.pointer !== event.pointer) return [state, []];
      const [dx, dy] = [event.x - press.x, event.y - press.y];
      if (!press.isDrag && !leads(dx, dy, press.slip)) return [state, []];
      const isTowards = stage === 'contract' ? dx < 0 : dx > 0;
      const way = Math.min(Math.abs(dx) * (isTowards ? FOLLOWS : RESISTS), FARTHEST);
      const shift: TimelineEffect = { type: 'shift', x: Math.sign(dx) * way };
      if (press.isDrag) return [state, [shift]];
      return [{ ...state, press: { ...press, isDrag: true } }, [{ type: 'capture', pointer: press.pointer }, shift]];
    }
    case 'up': {
      if (press?.pointer !== event.pointer) return [state, []];
      const dx = event.x - press.x;
      const isSwipe = leads(dx, event.y - press.y, SWIPE_DISTANCE);
      const go: TimelineEffect = { type: 'go', stage: dx < 0 ? 'duties' : 'contract' };
      const next = { press: null, swallowsClick: press.isDrag || isSwipe };
      return [next, isSwipe ? [{ type: 'settle' }, go] : [{ type: 'settle' }]];
    }
    case 'cancel':
      return press ? [{ press: null, swallowsClick }, [{ type: 'settle' }]] : [state, []];
    case 'leave':
      return press && !press.isDrag ? [{ press: null, swallowsClick }, []] : [state, []];
    case 'click':
      return swallowsClick && !event.byKey ? [{ press, swallowsClick: false }, [{ type: 'swallow' }]] : [state, []];
  }
}
