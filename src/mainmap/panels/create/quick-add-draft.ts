import { asRecord } from '../../../base/json';

const ADDED_KINDS = ['note', 'map', 'task'] as const;
export type AddedKind = (typeof ADDED_KINDS)[number];

/** What was typed, but isn't an element yet. */
export interface QuickAddDraft {
  kind: AddedKind;
  name: string;
  body: string;
}

export const QUICK_ADD_KEY = ':quick-add';

/** Reads a stored draft. */
export function readDraft(value: unknown): QuickAddDraft | null {
  const { kind, name, body } = asRecord(value);
  const known = ADDED_KINDS.find((added) => added === kind);
  return known && typeof name === 'string' && typeof body === 'string' ? { kind: known, name, body } : null;
}
