import { clamp } from '../../base/clamp';

/** The first pages of the main map, from left to right. */
export const HOME_PAGES = ['schedule', 'search', 'menu'] as const;

export type HomePage = (typeof HOME_PAGES)[number];

export const stepHomePage = (page: HomePage, step: number): HomePage =>
  HOME_PAGES[clamp(HOME_PAGES.indexOf(page) + step, 0, HOME_PAGES.length - 1)]!;

/** The minimum length of a swipe that turns the page, in pixels, and how straight it has to be. */
const SWIPE = 45;
const STRAIGHTNESS = 1.3;

/** The page after a swipe of this distance. */
export function swipeHomePage(page: HomePage, dx: number, dy: number, isRightToLeft = false): HomePage {
  const way = Math.abs(dx);
  const isSwipe = Number.isFinite(way) && way > SWIPE && way > STRAIGHTNESS * Math.abs(dy);
  return isSwipe ? stepHomePage(page, dx < 0 === isRightToLeft ? -1 : 1) : page;
}

/** The category with which the main map starts: the last one, or the whole project the first time. */
export function initialCategory(rootId: string, stored: unknown, hasArrived: unknown): string {
  const isUsable = hasArrived === true && typeof stored === 'string' && stored.length >= 1 && stored.length <= 180;
  return isUsable ? stored : rootId;
}

/** A pinch to this scale opens the page overview. */
const PINCH = 0.82;

export const panelForPinch = (ratio: number, isBlocked = false): 'design' | undefined =>
  !isBlocked && Number.isFinite(ratio) && ratio < PINCH ? 'design' : undefined;
