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

/** Whether a page exists. The grid also contains planned ones. */
export type HasPage = (view: ViewKey) => boolean;

/** The page that opens for a plane: its home, or a replacement for that. */
export function planeEntry(row: number, hasPage: HasPage): ViewKey | undefined {
  const home = PLANE_HOMES[row];
  return home && [home, PLANE_ROOT_PAGES[home], ...PLANE_GRID[row]!].find(hasPage);
}

/** The rows of planes that have pages. */
export const rowsWithPages = (hasPage: HasPage): number[] =>
  PLANES.map((_, row) => row).filter((row) => planeEntry(row, hasPage));

/** The next existing page in a direction. +1 is right, or up towards the atlas. */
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

/** The target of the quick index on another plane: from a home its home, otherwise the page in the same column. */
export function quickTarget(view: ViewKey, row: number, hasPage: HasPage): ViewKey {
  const from = locateView(view).row;
  const next = Math.abs(from - row) === 1 && nextPage(view, 'Y', row < from ? 1 : -1, hasPage);
  const home = PLANE_HOMES[row]!;
  const far = row === 0 || isPlaneCenterView(view) ? home : PLANE_ROOT_PAGES[home];
  return next || (hasPage(far) ? far : planeEntry(row, hasPage)!);
}

/** The target of a step back without history. */
export function parentPage(view: ViewKey, hasPage: HasPage): ViewKey | undefined {
  const parent = parentView(view);
  if (!parent || hasPage(parent)) return parent;
  const { row } = locateView(view);
  const homes = PLANES.slice(0, row + 1).map((_, above) => planeEntry(above, hasPage));
  return homes.findLast((home) => home && home !== view);
}

/** Pages that are only reached from others. */
const WITHOUT_STONE: ReadonlySet<ViewKey> = new Set(['categories', 'element-map', 'work-table']);
const ALWAYS_IN_DOCK: ReadonlySet<ViewKey> = new Set([
  'public-lines',
  'collected-lines',
  'line-messenger',
  'packages',
  'elements',
  'order',
]);
/** With fewer buttons than this, the dock also shows pages that are otherwise only listed while open. */
const FREE_PLACES = 3;

/** The dock buttons of a row, from left to right. */
export function dockPages(row: number, view: ViewKey, hasPage: HasPage): ViewKey[] {
  const pages = PLANE_GRID[row]!.filter((page) => !WITHOUT_STONE.has(page) && hasPage(page));
  const stones = new Set<ViewKey>(
    pages.filter((page) => isPlaneCenterView(page) || ALWAYS_IN_DOCK.has(page) || page === view),
  );
  // Pages closest to the home come first.
  for (const page of pages.toReversed()) {
    if (stones.size < FREE_PLACES) stones.add(page);
  }
  return pages.filter((page) => stones.has(page));
}
