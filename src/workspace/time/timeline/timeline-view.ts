import { useMemo } from 'react';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { defaultTimelineView, type TimelineView } from './time-scale';

/** The view that all timelines of a project share. */
export interface SharedTimelineView {
  /** The target view, from which gestures continue. */
  newest(): TimelineView;
  /** The rendered view. Changes at most once per frame. */
  shown(): TimelineView;
  publish(view: TimelineView): void;
  /** Calls back in each frame that renders another view. */
  subscribe(listener: () => void): () => void;
  /** The same for texts and buttons: a few times per second, and when the timeline has stopped. */
  subscribeCalmly(listener: () => void): () => void;
}

/** In milliseconds; a date that changes every frame isn't readable. */
const CALM = 200;

function createSharedView(): SharedTimelineView {
  let newest = defaultTimelineView(Date.now());
  let shown = newest;
  const listeners = new Set<() => void>();
  const frames = createPageCoalescer((view: TimelineView) => {
    shown = view;
    for (const listener of listeners) listener();
  });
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
      newest = view;
      frames.push(view);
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
