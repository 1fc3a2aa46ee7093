import { localDateOf, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { storedDates } from '../board/stored-dates';
import type { CatalogueHit } from '../catalogue/catalogue-hit';
import { type Draft, onRoot } from '../edit/edit-root';
import { elementEntry } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import { editElement } from '../element/edit-element';
import { isExternal } from '../element/external';
import { isInCollection } from '../element/own';
import { datesToStore } from '../element/series';
import type { ElementRef } from '../records/element-ref';
import { isRecognizedRecord } from '../records/functional-record';
import { dateFactsOf, hasOwnDate } from './dated-entries';
import { clampTimelineTime } from './time-range';

/** Something that can be dropped on a timeline: an element, or a catalogue hit. */
export type ScheduleSource = { ref: ElementRef } | { hit: CatalogueHit } | { atlasId: string };

/**
 * Sets the time of an element. Elements from elsewhere, locked ones and those with a known date keep their own: only
 * their place in the person's order gets the new one.
 */
function scheduleAt(draft: Draft, ref: ElementRef, time: number): void {
  if (clampTimelineTime(time) !== time) refuse('schedule-time');
  const { root } = draft;
  const element = elementEntry(root, ref) ?? refuse('schedule-target');
  const { node, record } = element;
  const wanted = { start: localDateOf(time), moment: utcText(time) };
  const { start, moment } = datesToStore(element, wanted);
  // It is planned for then already.
  if (!moment) return;
  const hasKnownDate = dateFactsOf(record).length > 0 && !isRecognizedRecord(record);
  if (isExternal(record) || node.locked || hasKnownDate) {
    // Its reminder is at the time that the person has set before.
    if (node.reminderEnabled && !node.locked) editElement(draft, ref, { start, moment });
    updateRecord(draft, ref, { orderTable: { day: start, at: moment } });
    return;
  }
  const needsDay = !!record.orderTable || (!hasOwnDate(root, element) && !isInCollection(root, element));
  editElement(draft, ref, wanted);
  if (needsDay) updateRecord(draft, ref, { orderTable: { day: storedDates(draft.find(ref)!.node).start } });
}

export const scheduleAtTime = onRoot(scheduleAt);
