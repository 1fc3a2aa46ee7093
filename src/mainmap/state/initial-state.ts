import { isPlainObject } from '../../base/json';
import { normalizeMapLevel } from '../../model/map/map-pages';
import { initialCategory } from '../../model/pages/map-home';
import { projectMap } from '../../model/public-map/project-map';
import { ARRIVAL_KEY, LEVEL_KEY } from '../../shell/main-map-records';
import { readPlaneColours } from '../../shell/workspace-records';
import { usualDesigns } from '../camera/map-metrics';
import { keptDraft } from '../panels/create/quick-add-draft';
import type { MapHost } from './map-host';
import type { MapRecords } from './map-records';
import type { MapLevel, MapState } from './map-state';
import { readSettings } from './stored-settings';

export const CATEGORY_KEY = ':category';

/** Older releases had more planes than the two of today. */
export const mapLevel = (value: unknown): MapLevel => (normalizeMapLevel(value) === 0 ? 0 : 2);

/** What a map shows when it opens. */
export function initialState({ board, rootBoard, practice }: MapHost, records: MapRecords): MapState {
  const rootId = rootBoard.id;
  const hasArrived = records.read(ARRIVAL_KEY, (value) => value === true);
  const storedLevel = records.read(LEVEL_KEY, (value) => (isPlainObject(value) ? mapLevel(value.level) : 2));
  const isPracticeOrder = practice && board.id !== rootId;
  const settings = readSettings(records);
  // The maker's own things show by themselves: they count as chosen only where the project says so.
  const chosen = rootBoard.mainmap?.elementIds ?? [];
  return {
    ...settings,
    priorities: (settings.priorities.length > 0 ? settings.priorities : (board.mainmap?.elementIds ?? [])).filter(
      (id) => chosen.includes(id) || !projectMap().some((entry) => id === `@public:${entry.id}`),
    ),

    level: isPracticeOrder ? 0 : hasArrived ? storedLevel : 2,
    facet: 0,
    categoryId: initialCategory(
      rootId,
      records.read(CATEGORY_KEY, (value) => value),
      hasArrived,
    ),
    folderPath: [],
    publicPath: [],
    projectSlug: null,
    dockedPageId: '',
    camera: { x: 0, y: 0 },
    zoom: 1,
    viewport: { w: 412, h: 820 },
    usualDesigns: usualDesigns(readPlaneColours(rootId)),
    homePage: 'search',
    searchCollapsed: false,
    travelSearch: false,

    openItemId: null,
    openFrameId: undefined,
    openElement: undefined,
    lineSize: 0,
    lineCard: 0,
    lineRestored: false,
    readRestore: null,
    lineBehind: null,
    listPlace: null,
    inboxView: 'all',
    siteItems: [],
    siteStatus: 'idle',
    createKind: 'note',
    createFill: '#f39853',
    createMotif: 'thought',
    createAxis: 'vertical',
    createSteps: 4,
    connectTarget: '',
    connectLabel: '',

    toolPanel: null,
    panelNodeId: null,
    websiteDraft: '',
    quickAdd: keptDraft(records),
    searchPdf: null,
    timeOpen: false,
    timePulled: false,
    designPicking: false,
    frameRename: null,
    pinCandidate: null,
    reminderItem: null,
    choosingOrder: false,
    magazineReaderOpen: false,

    selection: [],
    liftedId: null,
    pressedId: null,
    collecting: false,
    packLoading: false,
    publicChildren: new Map(),
    deviceApps: [],
    undoAvailable: false,
  };
}
