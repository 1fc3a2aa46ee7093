import { normalizePageLayout, type PageLayout } from '../../model/pages/page-layout';
import { pageKey } from '../camera/current-view';
import { appearanceOf, pageLayoutOf } from '../camera/map-metrics';
import type { MapHandle } from '../state/map-handle';
import { derived, type Selector, select } from '../state/selector';
import { changeSettings } from './settings';

/** How the pages on show are arranged. Until a person changes it, tiles have the size that the plane's design says. */
export const currentPageLayout: Selector<PageLayout> = derived(
  (state, host) => [pageLayoutOf(state, host), appearanceOf(state, host).tileScale],
  (layout: PageLayout | undefined, tileScale: number) => layout ?? normalizePageLayout({ tileScale }),
);

/** Arranges the pages of the view on show. Returns the former settings, for `offerLocalUndo`. */
export function setPageLayout(map: MapHandle, layout: PageLayout) {
  const { pageLayouts } = map.store.getState();
  changeSettings(map, { pageLayouts: { ...pageLayouts, [select(map, pageKey)]: normalizePageLayout(layout) } });
  return { pageLayouts };
}
