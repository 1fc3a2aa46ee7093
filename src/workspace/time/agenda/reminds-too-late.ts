import { clockOfNode, dateOfNode, localTime } from '../../../base/dates';
import type { AgendaKind } from '../../../content/vocabulary/agenda-kinds';
import type { DatedEntry } from '../../../model/element/due';
import { recurrenceOf } from '../../../model/element/standard-record';

/**
 * Whether somebody asks to be reminded at a time that is over. What has reminded already can still be corrected, but a
 * reminder with another time is a new one. What repeats reminds on its next date. `before` is the entry without the changes.
 */
export function remindsTooLate(
  kind: AgendaKind,
  { day, time }: { day: string; time: string },
  before: DatedEntry | undefined,
  now = Date.now(),
): boolean {
  const at = localTime(day, time);
  if (at > now || (before && recurrenceOf(before) !== 'none')) return false;
  const { node } = before ?? {};
  const former = node ? localTime(dateOfNode(node), clockOfNode(node)) : Number.NaN;
  return !(kind === 'reminder' ? former === at : node?.reminderEnabled && former <= now);
}
