import type { CellBounds } from '../../model/map/map-grid';
import type { MapPage } from '../../model/map/map-pages';
import { gridOf } from '../camera/map-metrics';
import { dockedPage, shownPages } from '../camera/map-pages';
import { isOnElements } from '../camera/view-keys';
import { derived } from '../state/selector';
import { type MapFrame, mapFrames } from './map-frames';

/** Room for the way to the home pages, in cells. */
const HOME_MARK = 0.5;

/**
 * What the camera shows of the docked page: its tiles, and around them the frame with its name and picture. Of a frame
 * that takes several pages, each shows the edges that lie next to its tiles.
 */
export const dockBounds = derived(
  (state, host) => [
    dockedPage(state, host),
    shownPages(state, host),
    mapFrames(state, host),
    gridOf(state, host).columns,
    isOnElements(state, host),
  ],
  (
    page: MapPage,
    pages: readonly MapPage[],
    frames: readonly MapFrame[],
    columns: number,
    hasHomeMark: boolean,
  ): CellBounds => {
    // In the tutorial the page of a category is the whole frame.
    if (page.frameId === undefined && frames[0]) return frames[0];
    const frame = frames.find(({ id }) => id === page.frameId);
    if (!frame) return hasHomeMark ? { ...page, bottom: page.bottom + HOME_MARK } : page;
    const { left, right, top, bottom } = frame;
    const others = pages.filter((other) => other.frameId === page.frameId && other !== page);
    if (others.length === 0) return frame;
    return {
      ...(right - left <= columns + 1 ? { left, right } : { left: page.left, right: page.right }),
      top: others.every((other) => other.top >= page.top) ? top : page.top,
      bottom: others.every((other) => other.bottom <= page.bottom) ? bottom : page.bottom,
    };
  },
);
