import { ownValue } from '../../base/lookup';
import { type GridMetrics, gridMetrics } from '../../model/map/map-grid';
import type { PageLayout } from '../../model/pages/page-layout';
import { DEFAULT_ORDER_DESIGNS, type OrderDesign } from '../../model/records/order-design';
import { derived, type Selector } from '../state/selector';
import { pageKey } from './view-keys';

export const gridOf: Selector<GridMetrics> = derived(({ viewport }) => [viewport.w, viewport.h], gridMetrics);

/** How the person designed the plane on show. */
export const appearanceOf: Selector<OrderDesign> = ({ level }, { board }) => {
  const surface = level === 0 ? 'inner' : 'elements';
  return board.mainmap?.appearance?.[surface] ?? DEFAULT_ORDER_DESIGNS[surface];
};

/** How the person arranged the pages on show, if ever. */
export const pageLayoutOf: Selector<PageLayout | undefined> = (state, host) =>
  ownValue(state.pageLayouts, pageKey(state, host));

export const tileSizeOf: Selector<number> = (state, host) =>
  gridOf(state, host).pitch * (pageLayoutOf(state, host) ?? appearanceOf(state, host)).tileScale;
