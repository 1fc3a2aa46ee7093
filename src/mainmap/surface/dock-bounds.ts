import { type CellBounds, fitsReadably } from '../../model/map/map-grid';
import type { MapPage } from '../../model/map/map-pages';
import { gridOf } from '../camera/map-metrics';
import { dockedPage, shownPages } from '../camera/map-pages';
import { isOnElements } from '../camera/view-keys';
import type { MapState } from '../state/map-state';
import { derived } from '../state/selector';
import { type MapFrame, mapFrames } from './map-frames';

/** Room for the way to the home pages, in cells. */
const HOME_MARK = 0.5;

/**
 * What the camera shows of the docked page: its tiles, and around them the frame with its name and picture. Of a frame
 * that takes several pages, each shows the edges that lie next to its tiles, if the tiles stay readable.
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
    const others = pages.filter((other) => other.frameId === page.frameId && other !== page);
    const isOutermost = (side: keyof CellBounds, sign: 1 | -1) =>
      others.every((other) => sign * other[side] <= sign * page[side]);
    const withEdges = {
      left: isOutermost('left', -1) ? frame.left : page.left,
      right: isOutermost('right', 1) ? frame.right : page.right,
      top: isOutermost('top', -1) ? frame.top : page.top,
      bottom: isOutermost('bottom', 1) ? frame.bottom : page.bottom,
    };
    return others.length === 0 || fitsReadably(withEdges, pitch, w, h) ? withEdges : page;
  },
);
