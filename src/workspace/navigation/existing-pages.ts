import { PLANE_HOMES, PLANE_ROOT_PAGES, PLANES } from '../../content/vocabulary/planes';
import { PLANE_GRID, type ViewKey } from '../../model/pages/view-keys';
import {
  type Axis,
  isPlaneCenterView,
  locateView,
  neighbourView,
  type PlaneMemory,
  parentView,
  type Step,
  verticalNeighbourView,
} from './plane-grid';

/** Answers whether there is such a page. The grid also names those that are still to come. */
export type HasPage = (view: ViewKey) => boolean;

/** Where one arrives on a plane: at its home, or at the page that stands in for it. */
export function planeEntry(row: number, hasPage: HasPage): ViewKey | undefined {
  const home = PLANE_HOMES[row];
  return home && [home, PLANE_ROOT_PAGES[home], ...PLANE_GRID[row]!].find(hasPage);
}

/** The rows of the planes that one can go to. */
export const rowsWithPages = (hasPage: HasPage): number[] =>
  PLANES.map((_, row) => row).filter((row) => planeEntry(row, hasPage));

/** The next page in a direction, past those that are missing. +1 is to the right, or up towards the atlas. */
export function nextPage(
  view: ViewKey,
  axis: Axis,
  step: Step,
  hasPage: HasPage,
  memory?: PlaneMemory,
): ViewKey | undefined {
  if (axis === 'Y') {
    const target = verticalNeighbourView(view, step, memory);
    return !target || hasPage(target) ? target : planeEntry(locateView(target).row, hasPage);
  }
  let next = neighbourView(view, 'X', step);
  while (next && !hasPage(next)) next = neighbourView(next, 'X', step);
  return next;
}

/** The page that the quick index leads to on another plane: from a home to a home, else to the page that lies there. */
export function quickTarget(view: ViewKey, row: number, hasPage: HasPage): ViewKey {
  const from = locateView(view).row;
  const next = Math.abs(from - row) === 1 && nextPage(view, 'Y', row < from ? 1 : -1, hasPage);
  const home = PLANE_HOMES[row]!;
  const far = row === 0 || isPlaneCenterView(view) ? home : PLANE_ROOT_PAGES[home];
  return next || (hasPage(far) ? far : planeEntry(row, hasPage)!);
}

/** Where a step back leads when the way one came is not known. */
export function parentPage(view: ViewKey, hasPage: HasPage): ViewKey | undefined {
  const parent = parentView(view);
  if (!parent || hasPage(parent)) return parent;
  const { row } = locateView(view);
  const homes = PLANES.slice(0, row + 1).map((_, above) => planeEntry(above, hasPage));
  return homes.findLast((home) => home && home !== view);
}

/** Pages that are reached from others only. */
const WITHOUT_STONE: ReadonlySet<ViewKey> = new Set(['categories', 'element-map', 'work-table']);
const ALWAYS_IN_DOCK: ReadonlySet<ViewKey> = new Set([
  'public-lines',
  'collected-lines',
  'line-messenger',
  'packages',
  'elements',
  'order',
]);
/** With fewer stones than this a row has room for pages that otherwise show only while they are open. */
const FREE_PLACES = 3;

/** The stones of a row, from left to right. */
export function dockPages(row: number, view: ViewKey, hasPage: HasPage): ViewKey[] {
  const pages = PLANE_GRID[row]!.filter((page) => !WITHOUT_STONE.has(page) && hasPage(page));
  const stones = new Set<ViewKey>(
    pages.filter((page) => isPlaneCenterView(page) || ALWAYS_IN_DOCK.has(page) || page === view),
  );
  // The ones nearest to the home come first.
  for (const page of pages.toReversed()) {
    if (stones.size < FREE_PLACES) stones.add(page);
  }
  return pages.filter((page) => stones.has(page));
}
