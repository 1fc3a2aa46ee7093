import { isDarkPaper } from '../../base/colours';
import type { Point } from '../../base/geometry';
import { ownValue } from '../../base/lookup';
import { type GridMetrics, gridMetrics, MAP_HEADER } from '../../model/map/map-grid';
import type { PageLayout } from '../../model/pages/page-layout';
import { MIDDLE_CELL } from '../../model/records/grid-cell';
import { DARK_ORDER_COLOURS, DEFAULT_ORDER_DESIGNS, type OrderDesign } from '../../model/records/map/order-design';
import type { PlaneColours } from '../../shell/workspace-records';
import type { MapItem } from '../items/map-item';
import type { MapState } from '../state/map-state';
import { derived, type Selector } from '../state/selector';
import { pageKey } from './current-view';

export const gridOf: Selector<GridMetrics> = derived(({ viewport }) => [viewport.w, viewport.h], gridMetrics);

const surfaceOf = (level: number) => (level === 0 ? 'inner' : 'elements');

/** How the person designed the plane on show. Before that it is dark if the pages of the workspace are. */
export const appearanceOf: Selector<OrderDesign> = ({ level, usualDesigns }, { board }) =>
  board.mainmap?.appearance?.[surfaceOf(level)] ?? usualDesigns[surfaceOf(level)];

export type UsualDesigns = Readonly<Record<'inner' | 'elements', OrderDesign>>;

export function usualDesigns({ order, elements }: PlaneColours): UsualDesigns {
  const designOn = (paper: string, design: OrderDesign) =>
    isDarkPaper(paper) ? { ...design, ...DARK_ORDER_COLOURS, background: paper } : design;
  return {
    inner: designOn(order, DEFAULT_ORDER_DESIGNS.inner),
    elements: designOn(elements, DEFAULT_ORDER_DESIGNS.elements),
  };
}

export const hasOwnLook: Selector<boolean> = ({ level }, { board }) =>
  board.mainmap?.appearance?.[surfaceOf(level)] !== undefined;

/** How the person arranged the pages on show, if ever. */
export const pageLayoutOf: Selector<PageLayout | undefined> = (state, host) =>
  ownValue(state.pageLayouts, pageKey(state, host));

export const tileSizeOf: Selector<number> = (state, host) =>
  gridOf(state, host).pitch * (pageLayoutOf(state, host) ?? appearanceOf(state, host)).tileScale;

/** Where the middle of a tile lies on the map, in pixels from its corner. `step` is the distance between two cells. */
export const tileCentre = (
  { cell = MIDDLE_CELL }: Pick<MapItem, 'cell'>,
  step: number,
  camera: Point,
  { w, h }: MapState['viewport'],
): Point => ({ x: w / 2 + cell.col * step + camera.x, y: (h + MAP_HEADER) / 2 + cell.row * step + camera.y });
