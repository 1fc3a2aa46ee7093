import { useMemo } from 'react';
import { localDateOf } from '../../../base/dates';
import { HOUR_MS } from '../../../model/time/time-range';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { defaultTimelineView, isAt, type TimelineView } from './time-scale';

/** The view that all timelines of a project share. */
export interface SharedTimelineView {
  /** The target view, from which gestures continue. */
  newest(): TimelineView;
  /** The rendered view. Changes at most once per frame. */
  shown(): TimelineView;
  publish(view: TimelineView): void;
  /**
   * Keeps the present in the middle if it was there, and returns to it when nobody has moved the view for long. Phones
   * keep a page for days, and new entries begin with the time in the middle.
   */
  follow(now: number): void;
  /** Calls back in each frame that renders another view. */
  subscribe(listener: () => void): () => void;
  /** The same for texts and buttons: a few times per second, and when the timeline has stopped. */
  subscribeCalmly(listener: () => void): () => void;
}

/** After this time without a movement, in milliseconds, the view returns to the present. */
const LONGEST_REST = 6 * HOUR_MS;

/** In milliseconds; a date that changes every frame isn't readable. */
const CALM = 200;

function createSharedView(): SharedTimelineView {
  let newest = defaultTimelineView(Date.now());
  let shown = newest;
  /** The present when the view was last moved or followed it. */
  let present = newest.center;
  let movedAt = present;
  const listeners = new Set<() => void>();
  const frames = createPageCoalescer((view: TimelineView) => {
    shown = view;
    for (const listener of listeners) listener();
  });
  const show = (view: TimelineView) => {
    newest = view;
    frames.push(view);
  };
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  };
  return {
    newest: () => newest,
    shown: () => shown,
    publish(view) {
      movedAt = Date.now();
      present = movedAt;
      show(view);
    },
    follow(now) {
      const follows = isAt(newest, present) || Math.abs(now - movedAt) > LONGEST_REST;
      present = now;
      // Just after midnight the middle looks the same, but its date stands above.
      const isSame = isAt(newest, now) && localDateOf(newest.center) === localDateOf(now);
      if (follows && !isSame) show({ ...newest, center: now, isLeap: true });
    },
    subscribe,
    subscribeCalmly(listener) {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const stop = subscribe(() => {
        timer ??= setTimeout(() => {
          timer = undefined;
          listener();
        }, CALM);
      });
      return () => {
        stop();
        clearTimeout(timer);
      };
    },
  };
}

/** By project id. A timeline that opens later continues with the last view. */
const SHARED_TIMELINE_VIEWS = new Map<string, SharedTimelineView>();

export function sharedTimelineView(rootId: string): SharedTimelineView {
  const view = SHARED_TIMELINE_VIEWS.get(rootId) ?? createSharedView();
  SHARED_TIMELINE_VIEWS.set(rootId, view);
  return view;
}

/** A preview doesn't create the shared view if no timeline was opened yet. */
export const useSharedView = (rootId: string, preview: boolean): SharedTimelineView =>
  useMemo(
    () => (preview ? (SHARED_TIMELINE_VIEWS.get(rootId) ?? createSharedView()) : sharedTimelineView(rootId)),
    [rootId, preview],
  );
