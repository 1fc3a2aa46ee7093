import type { CellBounds } from '../../model/map/map-grid';
import type { MapPage } from '../../model/map/map-pages';
import { dockedPage, shownPages } from '../camera/map-pages';
import { derived } from '../state/selector';
import { type MapFrame, mapFrames } from './map-frames';

/**
 * What the camera shows of the docked page: its tiles, and around them the frame with its name and picture. Of a frame
 * that takes several pages, the first shows the upper edge.
 */
export const dockBounds = derived(
  (state, host) => [dockedPage(state, host), shownPages(state, host), mapFrames(state, host)],
  (page: MapPage, pages: readonly MapPage[], frames: readonly MapFrame[]): CellBounds => {
    const frame = frames.find(({ id }) => id === page.frameId);
    if (!frame) return page;
    const isWhole = pages.filter(({ frameId }) => frameId === page.frameId).length === 1;
    if (isWhole) return frame;
    return page.id === frame.id ? { ...page, top: Math.min(page.top, frame.top) } : page;
  },
);
