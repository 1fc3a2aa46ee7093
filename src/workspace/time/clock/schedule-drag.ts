import type { Point } from '../../../base/geometry';
import type { ScheduleSource } from '../../../model/time/schedule';

interface Drag extends Point {
  pointer: number;
  source: ScheduleSource;
  /** Until then it may still be a tap. */
  moved: boolean;
}

export interface ScheduleDrag {
  drag: Drag | null;
  /** Clicks before that are what a drag left behind. */
  mutedUntil: number;
}

export const NO_DRAG: ScheduleDrag = { drag: null, mutedUntil: 0 };

export type ScheduleDragEvent =
  /** Without a source nothing that can have a time was pressed. */
  | ({ type: 'press'; pointer: number; source: ScheduleSource | undefined } & Point)
  | ({ type: 'move'; pointer: number } & Point)
  | { type: 'release' | 'cancel'; pointer: number }
  | { type: 'click' }
  /** The browser drags it from here on. */
  | { type: 'hand-over' };

export type ScheduleDragEffect =
  /** The first movement. */
  | { type: 'begin' | 'follow' | 'end' }
  | { type: 'drop'; source: ScheduleSource }
  /** Nobody else hears of the event. */
  | { type: 'stop' }
  /** Nor does the browser act on it. */
  | { type: 'swallow' };

/** Pixels that a finger may tremble during a tap. */
const TREMBLE = 6;
/** Milliseconds in which a browser may still send the click of a drag. */
const MUTED_FOR = 450;

const STOP: ScheduleDragEffect = { type: 'stop' };
const SWALLOW: ScheduleDragEffect = { type: 'swallow' };
const END: ScheduleDragEffect = { type: 'end' };

/** One step of dragging something onto the time line. Times are milliseconds. */
export function stepScheduleDrag(
  state: ScheduleDrag,
  event: ScheduleDragEvent,
  time: number,
): [ScheduleDrag, ScheduleDragEffect[]] {
  const { drag, mutedUntil } = state;
  switch (event.type) {
    case 'press': {
      const { pointer, source, x, y } = event;
      if (drag && drag.pointer !== pointer) return [{ drag: null, mutedUntil: time + MUTED_FOR }, [END]];
      return source ? [{ drag: { pointer, source, x, y, moved: false }, mutedUntil: 0 }, [STOP]] : [NO_DRAG, []];
    }
    case 'move': {
      if (drag?.pointer !== event.pointer) return [state, []];
      if (drag.moved) return [state, [{ type: 'follow' }, SWALLOW]];
      if (Math.hypot(event.x - drag.x, event.y - drag.y) < TREMBLE) return [state, []];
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
