import { isPlainObject } from '../../base/json';
import type { ElementRef } from '../../model/records/element-ref';
import type { EntryState } from '../overlay/trail';

/** The main map's part of a history entry. Entries of the workspace have none. */
export interface MainMapHistoryState {
  /** Id of the open board. */
  board: string;
  /** The other fields are missing until the map is mounted. */
  level?: number;
  facet?: number;
  /** The item whose line is open. */
  functionId?: string | null;
  /** The element for which it stands, as `keepRefs` notes it. */
  element?: ElementRef;
  /** How large that line is, as `lineSize` of the map's state. */
  size?: number;
  /** The element that this line changes. */
  changes?: string;
  /** The item to whose line one returns from there. */
  behind?: string;
  frame?: string;
  timeOpen?: boolean;
  folderPath?: readonly string[];
  publicPath?: readonly string[];
  projectSlug?: string;
  /** The person came here by leaving a folder or board: a step back doesn't lead into that again. */
  left?: boolean;
}

/** Reads the map's part of an entry. Its other fields aren't validated. */
export function mapEntryOf({ plexa }: EntryState): MainMapHistoryState | undefined {
  return isPlainObject(plexa) && typeof plexa.board === 'string'
    ? (plexa as unknown as MainMapHistoryState)
    : undefined;
}

/** The same entry with another map, or without one. */
export function withMapEntry(
  { plexa: _, [LEFT_MAP]: _left, ...state }: EntryState,
  entry: MainMapHistoryState | undefined,
): EntryState {
  return entry ? { ...state, plexa: entry } : state;
}

/** Marks the page of the workspace to which the person came by leaving a map. */
export const LEFT_MAP = 'korvoLeftMap';
