/*
 * Merges a requested role and fields into the mapline data in an element's record. Whatever is
 * refused here is refused before the record is written. `changeMapline` works within a running
 * edit, and `updateMapline` wraps it for callers that hold a root.
 */
import { dateOfNode } from '../../base/dates';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { MAPLINE_FIELD_TYPES, type MaplineField, type MaplineRole } from '../../content/categories/mapline-names';
import { storedDates } from '../board/stored-dates';
import type { ElementRef } from '../records/element-ref';
import { type MaplineData, validateMaplineData } from '../records/mapline';
import { type Draft, onRoot } from './edit-root';
import { updateRecord } from './update-record';

export interface MaplineChange {
  /** Empty keeps the current role. */
  role?: MaplineRole | '';
  /** Null or an empty text clears a field. */
  fields?: Partial<Record<MaplineField, string | number | null>>;
}

const NO_MAPLINE: MaplineData = {};

/** Changes an element's role within its category, and its category fields. */
export function changeMapline(draft: Draft, ref: ElementRef, { role, fields: given = {} }: MaplineChange): void {
  const { node } = draft.find(ref) ?? refuse('mapline-reference');
  // Own names only, so `constructor` is refused even with null, which the filter below would
  // silently drop.
  if (Object.keys(given).some((field) => !Object.hasOwn(MAPLINE_FIELD_TYPES, field))) refuse('mapline-field');
  const before = draft.record(ref).mapline ?? NO_MAPLINE;
  // Given values win over stored ones. A 0 stays, since its text is not blank.
  const filled = Object.entries({ ...before.fields, ...given }).filter(([, value]) => String(value ?? '').trim());
  const fields = filled.length > 0 ? Object.fromEntries(filled) : undefined;
  const mapline = validateMaplineData(patched<MaplineData>(before, { role: role || before.role, fields }));
  const endDate = mapline.fields?.endDate;
  // Dates are compared as texts; an end on the day of the start passes.
  if (endDate && endDate < dateOfNode(storedDates(node))) refuse('mapline-end-date');
  // An unchanged object means nothing to write, so the edit can return the same root.
  if (mapline !== before) updateRecord(draft, ref, { mapline });
}

export const updateMapline = onRoot(changeMapline);
