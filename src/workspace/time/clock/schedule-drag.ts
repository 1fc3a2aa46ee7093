import type { Point } from '../../../base/geometry';
import type { ScheduleSource } from '../../../model/time/schedule';
import { MOUSE_SLIP, slipOf } from '../../../ui/gestures/press-limits';

interface Drag extends Point {
  pointer: number;
  source: ScheduleSource;
  /** Smaller movements are ignored. */
  slip: number;
  /** Until it moves, the press may still be a tap. */
  moved: boolean;
}

interface ScheduleDrag {
  drag: Drag | null;
  /** Clicks before this time belong to a finished drag and are ignored. */
  mutedUntil: number;
}

export const NO_DRAG: ScheduleDrag = { drag: null, mutedUntil: 0 };

export type ScheduleDragEvent =
  /** Without a source the press wasn't on a schedulable element. */
  | ({ type: 'press'; pointer: number; source: ScheduleSource | undefined; byFinger?: boolean } & Point)
  | ({ type: 'move'; pointer: number } & Point)
  | { type: 'release' | 'cancel'; pointer: number }
  | { type: 'click' }
  /** The browser's native drag takes over. */
  | { type: 'hand-over' };

type ScheduleDragEffect =
  /** "begin" is the first movement. */
  | { type: 'begin' | 'follow' | 'end' }
  | { type: 'drop'; source: ScheduleSource }
  /** Stops the event's propagation. */
  | { type: 'stop' }
  /** Also prevents its default action. */
  | { type: 'swallow' };

/** The time in milliseconds in which browsers may still send the click of a drag. */
const MUTED_FOR = 450;

const STOP: ScheduleDragEffect = { type: 'stop' };
const SWALLOW: ScheduleDragEffect = { type: 'swallow' };
const END: ScheduleDragEffect = { type: 'end' };

/** Handles one event while dragging something onto the timeline. Times are in milliseconds. */
export function stepScheduleDrag(
  state: ScheduleDrag,
  event: ScheduleDragEvent,
  time: number,
): [ScheduleDrag, ScheduleDragEffect[]] {
  const { drag, mutedUntil } = state;
  switch (event.type) {
    case 'press': {
      const { pointer, source, x, y, byFinger } = event;
      if (drag && drag.pointer !== pointer) return [{ drag: null, mutedUntil: time + MUTED_FOR }, [END]];
      return source
        ? [
            {
              drag: { pointer, source, x, y, slip: slipOf(MOUSE_SLIP.scheduled, byFinger), moved: false },
              mutedUntil: 0,
            },
            [STOP],
          ]
        : [NO_DRAG, []];
    }
    case 'move': {
      if (drag?.pointer !== event.pointer) return [state, []];
      if (drag.moved) return [state, [{ type: 'follow' }, SWALLOW]];
      if (Math.hypot(event.x - drag.x, event.y - drag.y) < drag.slip) return [state, []];
      return [{ ...state, drag: { ...drag, moved: true } }, [{ type: 'begin' }, { type: 'follow' }, SWALLOW]];
    }
    case 'release': {
      if (drag?.pointer !== event.pointer) return [state, []];
      if (!drag.moved) return [{ drag: null, mutedUntil }, [STOP]];
      const drop: ScheduleDragEffect = { type: 'drop', source: drag.source };
      return [{ drag: null, mutedUntil: time + MUTED_FOR }, [drop, END, SWALLOW]];
    }
    case 'cancel':
      return drag?.pointer === event.pointer ? [{ drag: null, mutedUntil }, [END, STOP]] : [state, []];
    case 'click':
      return time < mutedUntil ? [{ drag, mutedUntil: 0 }, [SWALLOW]] : [state, []];
    case 'hand-over':
      return [{ drag: null, mutedUntil }, [END]];
  }
}
