import { type CellBounds, fitsReadably } from '../../model/map/map-grid';
import type { MapPage } from '../../model/map/map-pages';
import { isOnElements } from '../camera/current-view';
import { gridOf } from '../camera/map-metrics';
import { dockedPage, shownPages } from '../camera/map-pages';
import type { MapState } from '../state/map-state';
import { derived } from '../state/selector';
import { type MapFrame, mapFrames } from './map-frames';

/** Room for the way to the home pages, in cells. */
const HOME_MARK = 0.5;

/**
 * What the camera shows of the docked page: its tiles, and around them the frame with its name and picture. Of a frame
 * that takes several pages, each shows the edges that lie next to its tiles, if these stay readable.
 */
export const dockBounds = derived(
  (state, host) => [
    dockedPage(state, host),
    shownPages(state, host),
    mapFrames(state, host),
    gridOf(state, host).pitch,
    state.viewport,
    isOnElements(state, host),
  ],
  (
    page: MapPage,
    pages: readonly MapPage[],
    frames: readonly MapFrame[],
    pitch: number,
    { w, h }: MapState['viewport'],
    hasHomeMark: boolean,
  ): CellBounds => {
    // In the tutorial the page of a category is the whole frame.
    if (page.frameId === undefined && frames[0]) return frames[0];
    const frame = frames.find(({ id }) => id === page.frameId);
    if (!frame) return hasHomeMark ? { ...page, bottom: page.bottom + HOME_MARK } : page;
    const group = pages.filter(({ frameId }) => frameId === page.frameId);
    const view = {
      ...rangeOf(page, frame, group, 'left', 'right'),
      ...rangeOf(page, frame, group, 'top', 'bottom'),
    };
    return group.length === 1 || fitsReadably(view, pitch, w, h) ? view : page;
  },
);

/**
 * What a page shows in one direction. The outermost pages reach to the edges of the frame. All show as much as the
 * largest one, so that tiles keep their size when one turns the pages.
 */
function rangeOf<Start extends 'left' | 'top', End extends 'right' | 'bottom'>(
  page: CellBounds,
  frame: CellBounds,
  group: readonly CellBounds[],
  start: Start,
  end: End,
) {
  const most = Math.max(...group.map((other) => other[end] - other[start]));
  const isFirst = group.every((other) => other[start] >= page[start]);
  const isLast = group.every((other) => other[end] <= page[end]);
  const from = isFirst ? frame[start] : page[start];
  const to = isLast ? frame[end] : page[end];
  return {
    [start]: isLast && !isFirst ? Math.max(frame[start], Math.min(from, to - most)) : from,
    [end]: isFirst && !isLast ? Math.min(frame[end], Math.max(to, from + most)) : to,
  } as Record<Start | End, number>;
}
