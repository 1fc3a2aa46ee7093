import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { addDays, clockOfNode, dateOfNode, localTime, utcText } from '../../base/dates';
import { boardOf, element } from '../../testing/boards';
import { describeInZones } from '../../testing/zones';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode } from '../board/types';
import { onRoot } from '../edit/edit-root';
import { elementEntry } from '../edit/element-index';
import type { NodePatch } from '../edit/node-patch';
import type { StandardRecord } from '../records/standard-record';
import { scheduleAtTime } from '../time/schedule';
import { scheduleElement } from '../time/schedule-element';
import { entryToday, takesPlaceOn } from './due';
import { editElement, editStandardElement } from './edit-element';
import { losesEarlierDates } from './series';
import { setStandardRecord } from './standard-record';

const ref = { boardId: 'root', nodeId: 'choir' };
const [FIRST, TODAY] = ['2026-11-03', '2026-12-31'];
/** Tuesdays. */
const [NEXT, LATER] = ['2027-01-05', '2027-01-12'];
const at = (day: string, clock: string) => localTime(day, clock);

/** Each Tuesday evening since November. */
const choir = (fields: Partial<BoardNode> = {}, standard: StandardRecord = { recurrence: 'weekly' }): BoardDocument => {
  const moment = utcText(at(FIRST, '19:30'));
  return setStandardRecord(boardOf('root', [element('choir', { start: FIRST, moment, ...fields })]), ref, standard);
};

/** As a form saves it. */
const saveForm = onRoot((draft, facts: StandardRecord, patch: NodePatch = {}) => editElement(draft, ref, patch, facts));

/** The days on which the calendar shows it, from October to January, and the next one with its hour. */
function shown(root: BoardDocument) {
  const entry = elementEntry(root, ref)!;
  const days = Array.from({ length: 115 }, (_, distance) => addDays('2026-10-01', distance));
  const { node } = entryToday(root, ref)!;
  const past = days.filter((day) => day < TODAY && takesPlaceOn(entry, day, day, TODAY));
  return { past: past.length, next: `${dateOfNode(node)} ${clockOfNode(node)}`.trim() };
}

describeInZones('an appointment that repeats', () => {
  beforeEach(() => void vi.setSystemTime(at(TODAY, '12:00')));
  afterEach(() => void vi.useRealTimers());

  const evening = () => utcText(at(NEXT, '20:15'));
  test.each<[string, (root: BoardDocument) => BoardDocument, next: string, past: number]>([
    ['another hour on the clock', (root) => scheduleAtTime(root, ref, at(NEXT, '20:15')), `${NEXT} 20:15`, 9],
    ['another hour by its reminder', (root) => scheduleElement(root, 'choir', evening(), true), `${NEXT} 20:15`, 9],
    [
      'another hour in a form',
      (root) => editStandardElement(root, ref, { start: NEXT, moment: evening() }),
      `${NEXT} 20:15`,
      9,
    ],
    ['no hour', (root) => editStandardElement(root, ref, { start: NEXT, moment: '' }), NEXT, 9],
    ['a later day of its own', (root) => scheduleAtTime(root, ref, at(LATER, '19:30')), `${LATER} 19:30`, 0],
    ['another day', (root) => editStandardElement(root, ref, { start: '2027-01-07' }), '2027-01-07', 0],
  ])('with %s takes place then, and keeps its earlier dates if the day stays', (_, change, next, past) => {
    const before = choir();
    expect(shown(before)).toEqual({ past: 9, next: `${NEXT} 19:30` });
    const after = change(before);
    expect(shown(after)).toEqual({ past, next });
    expect(losesEarlierDates(elementEntry(before, ref)!, { day: next.slice(0, 10) })).toBe(past === 0);
  });

  test('is stored as before when nothing else is chosen', () => {
    const before = choir({ end: '2026-11-04' });
    const { start, end, moment } = entryToday(before, ref)!.node;
    expect([start, end]).toEqual([NEXT, '2027-01-06']);
    expect(editStandardElement(before, ref, { start, end, moment })).toBe(before);
  });

  test('lasts longer each time', () => {
    const longer = editStandardElement(choir(), ref, { start: NEXT, end: '2027-01-07', moment: evening() });
    expect(longer.nodes[0]).toMatchObject({ start: FIRST, end: '2026-11-05', moment: utcText(at(FIRST, '20:15')) });
  });

  test('lasts as long on another day, also when it repeats otherwise from then on', () => {
    const moved = saveForm(
      choir({ end: '2026-11-04' }),
      { recurrence: 'monthly' },
      { start: '2027-02-10', moment: '' },
    );
    expect(moved.nodes[0]).toMatchObject({ start: '2027-02-10', end: '2027-02-11' });
  });

  test('goes on until its last day, also when it has repeated', () => {
    const course = choir({ start: '2026-11-10', end: '2026-11-12', moment: utcText(at('2026-11-10', '19:30')) });
    const dayOn = (today: string) => dateOfNode(entryToday(course, ref, today)!.node);
    const days = ['2026-12-28', '2026-12-29', '2026-12-30', '2026-12-31', '2027-01-01'];
    expect(days.map(dayOn)).toEqual(['2026-12-29', '2026-12-29', '2026-12-29', '2026-12-29', '2027-01-05']);
    const entry = elementEntry(course, ref)!;
    expect(days.filter((day) => takesPlaceOn(entry, day, day, TODAY))).toEqual(days.slice(1, 4));
  });

  test.each(['none', 'daily', 'monthly'] as const)(
    'begins with its next date when it repeats otherwise: %s',
    (recurrence) => {
      const before = choir({ reminderEnabled: true });
      const after = saveForm(before, { recurrence });
      expect(shown(after)).toEqual({ past: 0, next: `${NEXT} 19:30` });
      expect(after.nodes[0]!.reminderEnabled).toBe(true);
      expect(losesEarlierDates(elementEntry(before, ref)!, { recurrence })).toBe(true);
    },
  );

  test('keeps its reminder when one edit gives it an hour that is over, and the repetition', () => {
    const task = choir({ start: TODAY, moment: utcText(at(TODAY, '18:00')), reminderEnabled: true, kind: 'task' }, {});
    const edited = saveForm(task, { recurrence: 'daily' }, { start: TODAY, moment: utcText(at(TODAY, '08:00')) });
    expect(storedDates(edited.nodes[0]!)).toMatchObject({ moment: utcText(at(TODAY, '08:00')), reminderEnabled: true });
  });
});
