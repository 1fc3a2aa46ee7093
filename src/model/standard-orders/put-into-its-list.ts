import type { Draft } from '../edit/edit-root';
import { isNotedAppointment } from '../element/due';
import { knownIn } from '../element/edit-element';
import { changeStandardRecord } from '../element/standard-record';
import { isTask } from '../element/task';
import type { ElementRef } from '../records/element-ref';

/**
 * Puts something that was just noted into the list to which it belongs, on whatever screen that was: a task into that of tasks,
 * an appointment or a reminder into the calendar. All else waits in the inbox until the person files it.
 */
export function putIntoItsList(draft: Draft, ref: ElementRef): void {
  const noted = knownIn(draft, ref);
  if (isTask(noted)) changeStandardRecord(draft, ref, { categories: ['tasks'] });
  else if (isNotedAppointment(noted)) changeStandardRecord(draft, ref, { categories: ['calendar'] });
}
