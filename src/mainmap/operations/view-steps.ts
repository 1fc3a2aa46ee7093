import type { MapState } from '../state/map-state';

// Steps that several operations share. Each gives the fields that change.

export const closedLine = {
  openItemId: null,
  openFrameId: undefined,
  lineSize: 0,
  lineBehind: null,
} satisfies Partial<MapState>;

/** Nothing lies above the map any more. */
export const clearedView = {
  ...closedLine,
  projectSlug: null,
  toolPanel: null,
  timeOpen: false,
  designPicking: false,
  frameRename: null,
  magazineReaderOpen: false,
} satisfies Partial<MapState>;

/** Whether a line changes the element named by `panelNodeId`. */
export const changesElement = (lineId: string | null): boolean => lineId === '@element-design' || lineId === '@move';

/** The top of a plane, with its tiles. */
export const planeTop = (level: MapState['level']) =>
  ({
    ...clearedView,
    level,
    facet: 0,
    folderPath: [],
    publicPath: [],
    selection: [],
    searchCollapsed: true,
    travelSearch: false,
  }) satisfies Partial<MapState>;

/** The home pages. */
export const homePages = {
  ...planeTop(2),
  searchCollapsed: false,
  homePage: 'search',
} satisfies Partial<MapState>;
