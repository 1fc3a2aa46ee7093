import { asRecord } from '../../../base/json';
import type { MapHandle } from '../../state/map-handle';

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

export const QUICK_ADD_KEY = ':quick-add';

/** Keeps what is typed until it is an element, also after a reload. Null forgets it. */
export function keepDraft(map: MapHandle, quickAdd: QuickAddDraft | null): void {
  map.store.setState({ quickAdd });
  map.records.write(QUICK_ADD_KEY, quickAdd);
}

/** Reads a stored draft. */
export function readDraft(value: unknown): QuickAddDraft | null {
  const { kind, name, body } = asRecord(value);
  const known = ADDED_KINDS.find((added) => added === kind);
  return known && typeof name === 'string' && typeof body === 'string' ? { kind: known, name, body } : null;
}
