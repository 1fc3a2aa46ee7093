import { type RefObject, useEffect, useEffectEvent } from 'react';
import { listenOn } from '../../../ui/gestures/listen-on';
import { NO_GESTURE, stepTimelineGesture, type TimelineTouch, turnTimeline } from './timeline-gesture';
import type { SharedTimelineView } from './timeline-view';

interface GestureOptions {
  /** Contains everything that can be pressed. */
  region: RefObject<HTMLElement | null>;
  /** An element with the length of the axis. */
  field: RefObject<HTMLElement | null>;
  shared: SharedTimelineView;
  vertical: boolean;
  disabled: boolean;
  /** Called when panning or zooming starts. */
  onMove(): void;
}

/** Elements above the axis that don't pan it. */
const ABOVE_LINE = '[role="dialog"], .quick';

const TOUCHES = {
  pointerdown: 'press',
  pointermove: 'move',
  pointerup: 'release',
  pointercancel: 'cancel',
  lostpointercapture: 'cancel',
} as const satisfies Record<string, TimelineTouch['type']>;

/** Pans and zooms the timeline by touch, mouse and wheel. */
export function useTimelineGesture({ region, field, shared, vertical, disabled, onMove }: GestureOptions): void {
  const begin = useEffectEvent(onMove);

  useEffect(() => {
    const surface = region.current;
    if (!surface || disabled) return;
    const listening = new AbortController();
    const listen = listenOn(surface, { signal: listening.signal });
    const isAboveLine = ({ target }: Event) => (target as Element).closest(ABOVE_LINE) !== null;

    let gesture = NO_GESTURE;
    let box = new DOMRect();
    const measure = () => {
      box = field.current!.getBoundingClientRect();
    };
    const placeOf = ({ clientX, clientY }: MouseEvent) => {
      const [x, y] = [clientX - box.left, clientY - box.top];
      return vertical ? { along: y, across: x } : { along: x, across: y };
    };
    const length = () => (vertical ? box.height : box.width);

    const touch = (event: PointerEvent) => {
      const type = TOUCHES[event.type as keyof typeof TOUCHES];
      if (type === 'press') {
        if (event.button !== 0 || isAboveLine(event)) return;
        if (gesture.pointers.size === 0) measure();
      }
      // The timeline captures the pointer from a pressed label as soon as it moves.
      if (event.type === 'lostpointercapture' && event.target !== surface) return;
      const hadMoved = gesture.moved && gesture.pointers.size > 0;
      const byFinger = event.pointerType === 'touch';
      const step = { type, id: event.pointerId, byFinger, ...placeOf(event) };
      const [next, view] = stepTimelineGesture(gesture, step, shared.newest(), length());
      gesture = next;
      if (view) shared.publish(view);
      if (!gesture.moved || hadMoved || type === 'release' || type === 'cancel') return;
      for (const id of gesture.pointers.keys()) surface.setPointerCapture(id);
      begin();
    };
    for (const type of Object.keys(TOUCHES) as (keyof typeof TOUCHES)[]) listen(type, touch);

    listen(
      'click',
      (event) => {
        // Clicks with `detail` 0 are triggered by keys.
        if (!gesture.moved || event.detail === 0 || isAboveLine(event)) return;
        gesture = { ...gesture, moved: false };
        event.preventDefault();
        event.stopPropagation();
      },
      { capture: true },
    );

    listen(
      'wheel',
      (event) => {
        if (isAboveLine(event)) return;
        event.preventDefault();
        measure();
        const { deltaX, deltaY, deltaMode, ctrlKey, metaKey } = event;
        const turn = { deltaX, deltaY, deltaMode, ctrlKey, metaKey, along: placeOf(event).along };
        shared.publish(turnTimeline(shared.newest(), length(), turn));
        begin();
      },
      { passive: false },
    );
    return () => listening.abort();
  }, [region, field, shared, vertical, disabled]);
}
