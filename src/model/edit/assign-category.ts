import { refuse } from '../../base/refuse';
import { type FunctionalCategory, isFunctionalCategory } from '../../content/categories/functional-categories';
import type { ElementRef } from '../records/element-ref';
import { type Draft, onRoot } from './edit-root';
import { patchView, updateRecord } from './update-record';

/** Files an element under a category and makes it visible there. */
export function assignCategory(draft: Draft, ref: ElementRef, category: FunctionalCategory): void {
  if (!isFunctionalCategory(category)) refuse('functional-category');
  if (!draft.find(ref)) refuse('functional-reference');
  const record = draft.record(ref);
  if (record.views?.[category]?.hidden) {
    updateRecord(draft, ref, { views: patchView(record, category, { hidden: undefined }) });
  }
  const assigned = draft.assignments.get(ref) ?? [];
  if (!assigned.includes(category)) draft.assignments.set(ref, [...assigned, category]);
}

export const assignFunctionalCategory = onRoot(assignCategory);

/** Files an element under a category and, if given, in one of its groups. */
export function fileElement(draft: Draft, ref: ElementRef, category: FunctionalCategory, group?: string): void {
  assignCategory(draft, ref, category);
  if (group !== undefined) updateRecord(draft, ref, { group }, category);
}

export const placeInCategory = onRoot(fileElement);
