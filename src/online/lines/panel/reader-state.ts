import { clamp } from '../../../base/clamp';
import { isPlainObject } from '../../../base/json';
import type { FoundationMap } from '../../../content/vocabulary/planes';
import { isLineId } from '../../../model/lines/line-ids';
import { pageHistory } from '../../../ui/overlay/history';
import type { EntryState } from '../../../ui/overlay/trail';

/** "atlas" shows what everybody has published, "collection" what the person has collected. */
export type LinesMode = 'atlas' | 'collection';

export const LINES_MAPS = { atlas: 'public-lines', collection: 'collected-lines' } as const satisfies Record<
  LinesMode,
  FoundationMap
>;

/** The open reader of a list of lines, and how to find back to the place in the list. */
export interface ReaderHistoryState {
  id: string;
  mode: LinesMode;
  blockId?: string;
  publicationId?: string;
  /** The scroll offset of the list. */
  scrollTop?: number;
  /** Names the control that opened the reader. */
  triggerId?: string;
  /** How many rows of the list were loaded. */
  feedRows?: number;
}

/** Its field in the browser's history. */
export const READER_SLOT = { field: 'korvoFoundationReader' };

const MOST_ROWS = 1000;

const lineIdIn = (value: unknown) => (isLineId(value) ? value : undefined);
const numberIn = (value: unknown) => (Number.isFinite(value) ? Math.max(0, value as number) : undefined);

/** Reads the state of a history entry, which may be from an earlier version. */
export function readReaderState(state: EntryState, mode: LinesMode): ReaderHistoryState | undefined {
  const stored = state[READER_SLOT.field];
  if (!isPlainObject(stored) || stored.mode !== mode || !isLineId(stored.id)) return undefined;
  const rows = numberIn(stored.feedRows);
  return {
    id: stored.id,
    mode,
    blockId: lineIdIn(stored.blockId),
    publicationId: lineIdIn(stored.publicationId),
    triggerId: lineIdIn(stored.triggerId),
    scrollTop: numberIn(stored.scrollTop),
    feedRows: rows === undefined ? undefined : clamp(Math.floor(rows), 0, MOST_ROWS),
  };
}

/** The stored value itself, which stays the same object until it changes. */
export const storedReader = (): unknown => pageHistory.current().state[READER_SLOT.field];
