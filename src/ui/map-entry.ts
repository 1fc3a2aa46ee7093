import { isPlainObject } from '../base/json';
import type { EntryState } from './overlay/trail';

/** What a step of the browser's history says about the main map. Steps of the workspace carry none. */
export interface MapEntry {
  /** The board on show. */
  board: string;
  /** The rest is missing until the map has taken its place. */
  level?: number;
  facet?: number;
  /** The item whose line is open. */
  functionId?: string | null;
  frame?: string;
  timeOpen?: boolean;
  folderPath?: readonly string[];
  publicPath?: readonly string[];
  projectSlug?: string;
}

/** Reads an entry. Its other fields may be of any kind: whoever uses them checks them. */
export function mapEntryOf({ plexa }: EntryState): MapEntry | undefined {
  return isPlainObject(plexa) && typeof plexa.board === 'string' ? (plexa as unknown as MapEntry) : undefined;
}

/** The same step with another map, or with none. */
export function withMapEntry({ plexa: _, ...state }: EntryState, entry: MapEntry | undefined): EntryState {
  return entry ? { ...state, plexa: entry } : state;
}
