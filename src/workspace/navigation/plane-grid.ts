import { isIntakeOrder } from '../../content/vocabulary/element-vocabulary';
import { PLANE_HOMES, PLANE_ROOT_PAGES, PLANES, type Plane } from '../../content/vocabulary/planes';
import { type GridView, isAtlasViewKey, PLANE_GRID, type ViewKey } from '../../model/pages/view-keys';

type Grid = readonly (readonly ViewKey[])[];

export type Axis = 'X' | 'Y';
export type Step = 1 | -1;

/** The pages left of the homes by row: published lines, and further left incoming elements. */
const LINES_PAGES = ['public-lines', 'collected-lines', 'line-messenger'] as const satisfies GridView[];
const INTAKE_PAGES = ['shared', 'upload-documents', 'order-files'] as const satisfies GridView[];
/** The first pages right of the homes. */
export const OWN_PAGES = ['packages', 'elements', 'order'] as const satisfies GridView[];

/** The pages for a single work by row. The atlas has none. */
export const WORK_PAGES: readonly (ViewKey | undefined)[] = [undefined, 'element-map', 'work-table'];

export const isWorkPage = (key: ViewKey): boolean => WORK_PAGES.includes(key);

export const isPlaneCenterView = (key: string): boolean => (PLANE_HOMES as readonly string[]).includes(key);

/** Pages outside the grid get the position of the page from which they are opened. */
export function locateView(key: ViewKey, grid: Grid = PLANE_GRID): { row: number; column: number; plane: Plane } {
  const row = grid.findIndex((views) => views.includes(key));
  if (row >= 0) return { row, column: grid[row]!.indexOf(key), plane: PLANES[row]! };
  const [at, beside]: [number, GridView] = isAtlasViewKey(key)
    ? [0, key.startsWith('type:') ? 'categories' : key === 'search' ? 'atlas' : 'packages']
    : isIntakeOrder(key) || key === 'add' || key.startsWith('personal:')
      ? [1, 'elements']
      : [2, 'order'];
  return { row: at, column: grid[at]!.indexOf(beside), plane: PLANES[at]! };
}

/** On axis X +1 is right; on axis Y it is the row below. */
export function neighbourView(key: ViewKey, axis: Axis, step: Step, grid: Grid = PLANE_GRID): ViewKey | undefined {
  const { row, column } = locateView(key, grid);
  const views = grid[row]!;
  if (axis === 'X') return views[column + step];
  const next = row + step;
  if (!grid[next]) return undefined;
  const fromHome = column - views.indexOf(PLANE_HOMES[row]!);
  if (fromHome === 0) return PLANE_HOMES[next];
  if (fromHome < 0) return (fromHome === -1 ? LINES_PAGES : INTAKE_PAGES)[next];
  if (key === 'element-map' && next === 2) return 'work-table';
  if (key === 'work-table' && next === 1) return 'element-map';
  return OWN_PAGES[next];
}

/** The last pages of the elements plane before going up to the atlas or down to the order. */
export interface PlaneMemory {
  elements?: ViewKey;
  order?: ViewKey;
}

export function rememberPlanes(memory: PlaneMemory, from: ViewKey, to: ViewKey): PlaneMemory {
  const comesFromElements = locateView(from).plane === 'elements';
  const isInAtlas = locateView(to).plane === 'atlas';
  return {
    elements: isInAtlas ? (comesFromElements ? from : memory.elements) : undefined,
    order: to === 'order' && comesFromElements ? from : memory.order,
  };
}

/** +1 is the plane above, towards the atlas. */
export function verticalNeighbourView(
  key: ViewKey,
  step: Step,
  memory: PlaneMemory = {},
  grid: Grid = PLANE_GRID,
): ViewKey | undefined {
  const { plane } = locateView(key, grid);
  if (step === 1 && plane === 'elements') return 'atlas';
  if (step === -1 && key === 'atlas') return 'home';
  if (step === -1 && plane === 'atlas' && memory.elements) return memory.elements;
  if (step === 1 && key === 'order' && memory.order) return memory.order;
  return neighbourView(key, 'Y', step === 1 ? -1 : 1, grid);
}

/** The target of a step back without history. */
export function parentView(key: ViewKey): ViewKey | undefined {
  if (key === 'atlas') return undefined;
  if (key.startsWith('word:')) return 'categories';
  if (key.startsWith('type:')) return 'element-types';
  switch (key) {
    case 'source-order':
    case 'agenda':
    case 'order-files':
      return 'order';
    case 'work-table':
      return 'element-map';
    case 'element-map':
      return 'elements';
  }
  const { row } = locateView(key);
  return PLANE_HOMES[isPlaneCenterView(key) ? row - 1 : row];
}

/** The next page in a direction. +1 is right, or up towards the atlas. */
export const nextPage = (view: ViewKey, axis: Axis, step: Step, memory?: PlaneMemory): ViewKey | undefined =>
  axis === 'Y' ? verticalNeighbourView(view, step, memory) : neighbourView(view, 'X', step);

/** The target of the quick index on another plane: from a home its home, otherwise the page in the same column. */
export function quickTarget(view: ViewKey, row: number): ViewKey {
  const from = locateView(view).row;
  const next = Math.abs(from - row) === 1 && nextPage(view, 'Y', row < from ? 1 : -1);
  const home = PLANE_HOMES[row]!;
  return next || (row === 0 || isPlaneCenterView(view) ? home : PLANE_ROOT_PAGES[home]);
}

/** Besides these and the home, the dock only shows the page in view. */
const ALWAYS_IN_DOCK: ReadonlySet<ViewKey> = new Set([
  'public-lines',
  'collected-lines',
  'line-messenger',
  'packages',
  'elements',
  'order',
]);
/** Pages that are only reached from others. */
const NEVER_IN_DOCK: ReadonlySet<ViewKey> = new Set(['categories', 'element-map', 'work-table']);

export const isAlwaysInDock = (page: ViewKey): boolean => isPlaneCenterView(page) || ALWAYS_IN_DOCK.has(page);

/** The dock buttons of a row, from left to right. A page that isn't always there is the first. */
export const dockPages = (row: number, view: ViewKey): ViewKey[] =>
  PLANE_GRID[row]!.filter((page) => isAlwaysInDock(page) || (page === view && !NEVER_IN_DOCK.has(page)));
