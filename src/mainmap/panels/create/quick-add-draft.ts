import { asRecord } from '../../../base/json';
import { draftStore } from '../../../shell/drafts';
import type { MapHandle } from '../../state/map-handle';
import type { MapRecords } from '../../state/map-records';

const ADDED_KINDS = ['note', 'map', 'task'] as const;
export type AddedKind = (typeof ADDED_KINDS)[number];

/** The panel knows fewer kinds than the form in the line. */
export const addedKind = (kind: string): AddedKind => ADDED_KINDS.find((added) => added === kind) ?? 'note';

/** What was typed, but isn't an element yet. */
export interface QuickAddDraft {
  kind: AddedKind;
  name: string;
  body: string;
}

const QUICK_ADD_KEY = ':quick-add';

/** Keeps what is typed until it is an element, also after a reload. Null forgets it. */
export function keepDraft(map: MapHandle, quickAdd: QuickAddDraft | null): void {
  map.store.setState({ quickAdd });
  map.records.write(QUICK_ADD_KEY, quickAdd, draftStore);
}

export const keptDraft = (records: MapRecords) => records.read(QUICK_ADD_KEY, readDraft, draftStore);

function readDraft(value: unknown): QuickAddDraft | null {
  const { kind, name, body } = asRecord(value);
  const known = ADDED_KINDS.find((added) => added === kind);
  return known && typeof name === 'string' && typeof body === 'string' ? { kind: known, name, body } : null;
}
