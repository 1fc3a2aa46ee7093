import { useEffectEvent, useLayoutEffect, useMemo, useReducer, useSyncExternalStore } from 'react';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { arrangeScene, isAlike, type Scene, settleScene } from './scene';
import type { TimelineView } from './time-scale';
import type { SharedTimelineView } from './timeline-view';

/** Milliseconds without movement until the timeline counts as stopped. */
const REST = 160;

/**
 * Separates the newest scene from the rendered one: during panning they mostly contain the same items, so nothing is
 * rendered.
 */
function createStage(shared: SharedTimelineView, vertical: boolean) {
  // People choose another size in the settings of their device.
  const letters = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16;
  let [view, entries, length]: [TimelineView?, (readonly TimelineEntry[])?, number?] = [];
  let newest: Scene;
  let drawn: Scene;
  return {
    look(nextEntries: readonly TimelineEntry[], nextLength: number): Scene {
      const next = shared.shown();
      if (next === view && nextEntries === entries && nextLength === length) return drawn;
      [view, entries, length] = [next, nextEntries, nextLength];
      newest = arrangeScene(entries, view, length, view.isLeap ? undefined : newest, { letters, vertical });
      if (!drawn || !isAlike(drawn, newest)) drawn = newest;
      return drawn;
    },
    newest: () => newest,
    settle(): void {
      newest = settleScene(newest, shared.shown());
      drawn = newest;
    },
  };
}

/** The scene to render. `place` moves it to the current view: after each render, and in every frame without one. */
export function useScene(
  shared: SharedTimelineView,
  entries: readonly TimelineEntry[],
  length: number,
  vertical: boolean,
  place: (newest: Scene) => void,
): Scene {
  const stage = useMemo(() => createStage(shared, vertical), [shared, vertical]);
  const scene = useSyncExternalStore(shared.subscribe, () => stage.look(entries, length));
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  const placeNewest = useEffectEvent(() => place(stage.newest()));
  const isDrawn = useEffectEvent(() => stage.look(entries, length) === scene);
  useLayoutEffect(() => placeNewest());
  useLayoutEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const settle = () => {
      stage.settle();
      redraw();
    };
    const stop = shared.subscribe(() => {
      if (isDrawn()) placeNewest();
      clearTimeout(timer);
      timer = setTimeout(settle, REST);
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [shared, stage]);
  return scene;
}
