import { useMemo } from 'react';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { defaultTimelineView, type TimelineView } from './time-scale';

/** What all time lines of a project show. */
export interface SharedTimelineView {
  /** Where the line is meant to be: gestures go on from here. */
  newest(): TimelineView;
  /** What is drawn. It changes at most once a frame. */
  shown(): TimelineView;
  publish(view: TimelineView): void;
  /** Calls back in the frame in which another view is drawn. */
  subscribe(listener: () => void): () => void;
  /** The same for words and buttons about the view: a few times a second, and when it has come to rest. */
  subscribeCalmly(listener: () => void): () => void;
}

/** Milliseconds; nobody reads a date that changes with every frame. */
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

/** By the project's id. A time line that opens later goes on where the last one was. */
const SHARED_TIMELINE_VIEWS = new Map<string, SharedTimelineView>();

export function sharedTimelineView(rootId: string): SharedTimelineView {
  const view = SHARED_TIMELINE_VIEWS.get(rootId) ?? createSharedView();
  SHARED_TIMELINE_VIEWS.set(rootId, view);
  return view;
}

/** A preview leaves no trace: if nobody has looked at the line yet, it isn't opened by that. */
export const useSharedView = (rootId: string, preview: boolean): SharedTimelineView =>
  useMemo(
    () => (preview ? (SHARED_TIMELINE_VIEWS.get(rootId) ?? createSharedView()) : sharedTimelineView(rootId)),
    [rootId, preview],
  );
