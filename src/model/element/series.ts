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

const datesIn = ({ start, end, moment }: Dated): Dated => ({ start, end, moment });

/**
 * An edit with the dates that are to be stored for those that the person has chosen. As long as the next one stays on its day,
 * the first one remains, and so do all that have taken place. Another rhythm begins with the next date.
 */
export function datesToStore<Edit extends Dated & Pick<Partial<BoardNode>, 'reminderEnabled'>>(
  entry: Known,
  edit: Edit,
  recurrence = recurrenceOf(entry),
  now = Date.now(),
): Edit {
  const { first, next } = datesOfSeries(entry, now);
  const isOtherRhythm = recurrence !== recurrenceOf(entry);
  const hasPlan = first !== entry.node;
  // It reminds of the time for which it was planned.
  const reminds = hasPlan && edit.reminderEnabled && !entry.node.reminderEnabled;
  if (hasPlan && !reminds && !isOtherRhythm && isShown(edit, next)) {
    const { start: _, end: __, moment: ___, ...others } = edit;
    return others as Edit;
  }
  // What lasts some days moves as a whole.
  const known = edit.start ? movedTo(edit.start, next) : datesIn(next);
  const chosen = reminds || (isOtherRhythm && next !== first) ? { ...known, ...edit } : edit;
  if (next === first || isOtherRhythm || !chosen.start || dateOfNode(chosen) !== dateOfNode(next)) return chosen;

  const [hasEnd, hasHour] = ['end' in chosen, 'moment' in chosen];
  const isAsLong = !hasEnd || daysOfNode(chosen).end === daysOfNode(next).end;
  const isAsEarly = !hasHour || clockOfNode(chosen) === clockOfNode(next);
  if (isAsLong && isAsEarly) return { ...chosen, ...datesIn(first) };
  const { start, end, moment } = movedTo(dateOfNode(first), chosen);
  // Summer time may skip the hour on the first day.
  if (clockOfNode({ moment }) !== clockOfNode(chosen)) return chosen;
  return { ...chosen, start, ...(hasEnd && { end }), ...(hasHour && { moment }) };
}

/** Whether an edit only repeats the dates that one sees, as a form does that saves all its fields. */
const isShown = (edit: Dated, shown: Dated): boolean =>
  (['start', 'end', 'moment'] as const).every(
    (field) => !(field in edit) || (edit[field] ?? '') === (shown[field] ?? ''),
  );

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
