import { patched } from '../../base/patched';
import { isAtlasViewKey, normalizeViewKey, type ViewKey } from '../../model/pages/view-keys';
import { type ElementKey, type ElementRef, isElementRef } from '../../model/records/element-ref';
import { LEFT_MAP } from '../../ui/links/map-entry';
import type { EntryState } from '../../ui/overlay/trail';

/** The workspace's fields in a history entry. */
interface WorkspaceHistoryState {
  /** The id of the project. */
  korvoMapScope: string;
  korvoMap: ViewKey;
  /** The work on the element map or the work table. */
  korvoWork?: ElementKey;
  korvoMapQuery?: string;
  /** The element that the page opens first. */
  korvoWorkspaceEntry?: ElementRef;
  /** The number of workspace pages below, so that a step back stays in the workspace. */
  korvoMapsBelow?: number;
}

/** Fields for what is open on one page, which aren't valid on the next. */
export const OVERLAY_HISTORY_KEYS = [
  'korvoWorkspaceLayers',
  'korvoWorkspaceEntry',
  'korvoAtlasStack',
  'korvoPersonalScope',
  'korvoPersonalMark',
  'korvoFoundationReader',
  'korvoFoundationLayer',
  'korvoMessengerThread',
  'korvoClockPanel',
  'korvoHomepage',
  'korvoElementEditor',
  'korvoLineDocument',
  'korvoReference',
  'korvoCollectionUninstall',
  'korvoOrderOverlay',
  'korvoOrderTimelineGroup',
  'korvoOrderMaterial',
  'korvoUnfolded',
  LEFT_MAP,
] as const;

interface PageDetails {
  work?: ElementKey;
  query?: string;
  entry?: ElementRef;
}

/** The state of an entry for another page. */
export function workspaceHistoryState(
  state: EntryState,
  scope: string,
  key: ViewKey,
  { work, query, entry }: PageDetails = {},
): EntryState {
  const closed = Object.fromEntries(OVERLAY_HISTORY_KEYS.map((field) => [field, undefined]));
  return patched<EntryState>(state, {
    ...closed,
    korvoMapScope: scope,
    korvoMap: key,
    korvoWork: work,
    korvoMapQuery: query,
    korvoWorkspaceEntry: entry,
  });
}

/** The same page, which has shown the element that it opens first. */
export const withoutEntry = (state: EntryState): EntryState =>
  patched<EntryState>(state, { korvoWorkspaceEntry: undefined });

/** The address of a workspace page. */
export function workspaceMapUrl(url: string | URL, key: ViewKey, work?: ElementKey, query?: string): URL {
  const address = new URL(url);
  const { searchParams } = address;
  for (const name of ['atlasItem', 'connection', 'work', 'q']) searchParams.delete(name);
  searchParams.set('map', key);
  if (work) searchParams.set('work', work);
  if (key === 'search' && query) searchParams.set('q', query);
  return address;
}

interface PageEntry extends PageDetails {
  view: ViewKey;
  pagesBelow: number;
}

/** Reads an entry of this project. Its values may be from an earlier version. */
export function readHistoryState(
  state: EntryState,
  scope: string,
  personalKeys: readonly string[],
): PageEntry | undefined {
  const { korvoMapScope, korvoMap, korvoWork, korvoMapQuery, korvoWorkspaceEntry, korvoMapsBelow } =
    state as Partial<WorkspaceHistoryState>;
  if (korvoMapScope !== scope) return undefined;
  return {
    view: korvoMap && isAtlasViewKey(korvoMap) ? korvoMap : normalizeViewKey(korvoMap, personalKeys),
    work: korvoWork,
    query: korvoMapQuery,
    entry: isElementRef(korvoWorkspaceEntry) ? korvoWorkspaceEntry : undefined,
    pagesBelow: korvoMapsBelow ?? 0,
  };
}
