import { clockOfNode, type Dated, dateOfNode, daysOfNode, localDateOf } from '../../base/dates';
import type { BoardNode } from '../board/types';
import type { ElementEntry } from '../edit/element-index';
import type { Recurrence } from '../records/standard-record';
import { asPlanned, entryOn, movedTo } from './due';
import { recurrenceOf } from './standard-record';

// An appointment that repeats is stored with its first day, from which all others follow. People see and change its next one.

type Known = Pick<ElementEntry, 'node' | 'record' | 'standard'>;

/** Its first date, and the one that people see. They are the same unless an appointment has repeated. */
function datesOfSeries(entry: Known, now: number) {
  return { first: asPlanned(entry).node, next: entryOn(localDateOf(now), entry).node };
}

/**
 * An edit with the dates that are to be stored for those that the person has chosen. As long as the next one stays on its day,
 * the first one remains, and so do all that have taken place. Another rhythm begins with the next date.
 */
export function datesToStore<Edit extends Dated>(
  entry: Known,
  chosen: Edit,
  recurrence = recurrenceOf(entry),
  now = Date.now(),
): Edit {
  const { first, next } = datesOfSeries(entry, now);
  if (recurrence === recurrenceOf(entry) && keepsPlan(entry, next, chosen)) {
    const { start: _, end: __, moment: ___, ...others } = chosen;
    return others as Edit;
  }
  if (next === first) return chosen;
  const known = ({ start, end, moment }: Dated): Dated => ({ start, end, moment });
  if (recurrence !== recurrenceOf(entry)) return { ...known(next), ...chosen };
  if (!chosen.start || dateOfNode(chosen) !== dateOfNode(next)) return chosen;

  const [hasEnd, hasHour] = ['end' in chosen, 'moment' in chosen];
  const isAsLong = !hasEnd || daysOfNode(chosen).end === daysOfNode(next).end;
  const isAsEarly = !hasHour || clockOfNode(chosen) === clockOfNode(next);
  if (isAsLong && isAsEarly) return { ...chosen, ...known(first) };
  const { start, end, moment } = movedTo(dateOfNode(first), chosen);
  // Summer time may skip the hour on the first day.
  if (clockOfNode({ moment }) !== clockOfNode(chosen)) return chosen;
  return { ...chosen, start, ...(hasEnd && { end }), ...(hasHour && { moment }) };
}

/**
 * Whether an edit only repeats the time for which something was planned. Its own date stays then: forms save the dates that they
 * show. Only a reminder that is turned on needs that time.
 */
function keepsPlan(entry: Known, shown: Dated, chosen: Dated & Pick<Partial<BoardNode>, 'reminderEnabled'>): boolean {
  if (asPlanned(entry).node === entry.node || (chosen.reminderEnabled && !entry.node.reminderEnabled)) return false;
  return (['start', 'end', 'moment'] as const).every(
    (field) => !(field in chosen) || (chosen[field] ?? '') === (shown[field] ?? ''),
  );
}

/** Whether an appointment loses its earlier dates with another day or rhythm: its record has no place for them. */
export function losesEarlierDates(
  entry: Known,
  { day, recurrence }: { day?: string; recurrence?: Recurrence },
  now = Date.now(),
): boolean {
  const { first, next } = datesOfSeries(entry, now);
  const isMoved = day !== undefined && day !== dateOfNode(next);
  return next !== first && (isMoved || (recurrence ?? recurrenceOf(entry)) !== recurrenceOf(entry));
}
