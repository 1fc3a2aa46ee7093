import { storedDates } from '../board/stored-dates';
import { type Draft, onRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import type { ElementRef } from '../records/element-ref';
import { editElement } from './edit-element';

/**
 * Takes back the time for which the person has planned something that came from elsewhere. Only a reminder has taken the place
 * of its own date.
 */
export const unplan = onRoot((draft: Draft, ref: ElementRef) => {
  const { at } = draft.record(ref).orderTable ?? {};
  const { moment, reminderEnabled } = storedDates(draft.find(ref)!.node);
  if (!at || at === moment || reminderEnabled)
    editElement(draft, ref, { moment: '', start: '', reminderEnabled: false });
  updateRecord(draft, ref, { orderTable: undefined });
});
