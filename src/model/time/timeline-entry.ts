import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { type ImportResult, withResult } from '../edit/edit-root';
import { editElement } from '../element/edit-element';
import { type DayPlanKind, planForDay } from '../order-table/day-plan';

type TimelineEntryKind = Exclude<DayPlanKind, 'goal'>;

/** Creates an entry for a local day, YYYY-MM-DD, and a clock time, HH:MM. */
export const createTimelineEntry: (
  root: BoardDocument,
  kind: TimelineEntryKind,
  title: string,
  note: string,
  date: string,
  clock: string,
) => ImportResult = withResult((draft, kind, title, note, date, clock) => {
  if (!title.trim() || !date || !clock) refuse('timeline-entry');
  const ref = planForDay(draft, kind, title.trim(), '', date, clock);
  if (note.trim()) editElement(draft, ref, { body: note.trim() });
  return ref;
});
