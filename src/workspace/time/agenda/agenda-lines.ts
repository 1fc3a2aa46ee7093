import { daysBetween, timeOf } from '../../../base/dates';
import type { TimeFormats } from '../../../base/time-formats';
import type { AgendaRow } from '../../../model/order-table/agenda-rows';

/** A line of the agenda. */
export type AgendaLine = { key: string; thread?: Thread } & (
  | { part: 'day'; title: string }
  | { part: 'row'; row: AgendaRow }
  /** The current time within today. */
  | { part: 'now' }
);

/** The part of the connecting line that a list item shows. */
type Thread = 'begins' | 'runs' | 'ends';

/** Groups the rows by day. Those without a day come last, beside the thread: `titleOf('')` is their heading. */
export function agendaLines(
  rows: readonly AgendaRow[],
  today: string,
  clock: string,
  titleOf: (day: string) => string,
): AgendaLine[] {
  const dated = rows.filter(({ day }) => day);
  const ahead = dated.findIndex(({ day, clock: at }) => day > today || (day === today && at > clock));
  const now: AgendaLine = { part: 'now', key: 'now' };
  const lines: AgendaLine[] = [];
  let shown: string | undefined;
  dated.forEach((row, at) => {
    if (at === ahead) lines.push(now);
    const title = titleOf(row.day);
    // Last Friday and the next one have the same name.
    const isFirstAhead = row.day > today && (dated[at - 1]?.day ?? today) < today;
    if (title !== shown || isFirstAhead) lines.push({ part: 'day', key: `day ${row.day}`, title });
    shown = title;
    lines.push(lineOf(row));
  });
  const undated = rows.filter(({ day }) => !day).map(lineOf);
  if (dated.length === 0) return undated;
  if (ahead < 0) lines.push(now);
  if (undated.length > 0) undated.unshift({ part: 'day', key: 'undated', title: titleOf('') });
  return [...threaded(lines), ...undated];
}

const lineOf = (row: AgendaRow): AgendaLine => ({ part: 'row', key: row.item.key, row });

/** Adds the thread from the first to the last dated entry. */
function threaded(lines: readonly AgendaLine[]): AgendaLine[] {
  const [first, last] = [lines.findIndex(({ part }) => part !== 'day'), lines.length - 1];
  return lines.map((line, at) => {
    if (at < first) return line;
    return { ...line, thread: at === first ? 'begins' : at === last ? 'ends' : 'runs' };
  });
}

/** So many overdue entries, or tasks without a day, bury nothing. */
const FEW = 4;
/** So many lines are in sight at first. */
const FIRST_SCREEN = 10;

interface FoldedLines {
  /** The number of overdue entries, if there are so many that the older ones are folded. */
  folded?: number;
  older: readonly AgendaLine[];
  newer: readonly AgendaLine[];
}

/** Takes out what has been overdue for long, so that it doesn't bury today. The newest entries stay, under their day. */
export function foldOverdue(lines: readonly AgendaLine[], today: string): FoldedLines {
  const overdue = lines.filter((line) => line.part === 'row' && line.row.day && line.row.day < today);
  if (overdue.length <= FEW) return { older: [], newer: lines };
  // One fewer than without the fold, which needs as much room.
  const begin = lines.indexOf(overdue.at(1 - FEW)!);
  const day = lines.slice(0, begin).findLastIndex(({ part }) => part === 'day');
  return {
    folded: overdue.length,
    older: lines.slice(0, day === begin - 1 ? day : begin),
    newer: [{ ...lines[day]!, thread: 'runs' }, ...lines.slice(begin)],
  };
}

/** The tasks without a day, if there are many and one would have to scroll to them. */
export function tasksFarBelow(lines: readonly AgendaLine[]): readonly AgendaRow[] {
  const tasks = lines.flatMap((line) => (line.part === 'row' && !line.row.day ? [line.row] : []));
  return tasks.length > FEW && lines.length - tasks.length > FIRST_SCREEN ? tasks : [];
}

/** Beyond this many days, the name of a month needs its year. */
const LONG = 300;

/** Whether the heading above an entry names its day. Otherwise it's that of a month. */
export const isDayInTitle = (day: string, today: string): boolean => Math.abs(daysBetween(today, day)) < 7;

/** "Today", "tomorrow", weekdays within a week before and after today, and months for all other days. */
export function dayTitle(day: string, today: string, formats: TimeFormats): string {
  const distance = daysBetween(today, day);
  if (Math.abs(distance) <= 1) return formats.nearDay.format(distance, 'day');
  if (isDayInTitle(day, today)) return formats.weekday.format(timeOf(day));
  const isFar = day.slice(0, 4) !== today.slice(0, 4) && (distance < 0 || distance > LONG);
  return formats[isFar ? 'monthOfYear' : 'month'].format(timeOf(day));
}
