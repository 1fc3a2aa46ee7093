import { clamp } from '../../base/clamp';
import { MAGAZINE_PAGE_COUNT } from '../../content/library/magazine';

/** What is seen of the strip, measured in pages: `top` 2.5 is the middle of page 3. */
export interface StripView {
  top: number;
  /** How many pages fit. */
  length: number;
}

/** Every page of which anything is seen. */
export function pagesInSight({ top, length }: StripView): number[] {
  const pageAt = (place: number) => clamp(place, 1, MAGAZINE_PAGE_COUNT);
  const first = pageAt(Math.floor(top) + 1);
  const last = pageAt(Math.ceil(top + length));
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}

/** Browsers round how far something is scrolled. */
const ROUNDING = 0.005;

/** The page of which most is seen. Among several that show as much it's the current one, or the one nearest to it. */
export function pageInSight(view: StripView, current: number): number {
  const seen = (page: number) => Math.min(page, view.top + view.length) - Math.max(page - 1, view.top);
  const pages = pagesInSight(view);
  const most = Math.max(...pages.map(seen));
  return pages
    .filter((page) => seen(page) > most - ROUNDING)
    .reduce((best, page) => (Math.abs(page - current) < Math.abs(best - current) ? page : best));
}
