import { describe, expect, test } from 'vitest';
import { type ElementRow, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { completeStandardElement } from '../element/done';
import { editStandardElement } from '../element/edit-element';
import { setArchived } from '../element/marks';
import { deriveRecognizedRecord } from '../intake/derive-record';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf } from '../records/functional-workspace';
import { datedTimelineEntries } from '../time/dated-entries';
import { scheduleAtTime } from '../time/schedule';
import { buildAgendaModel } from './agenda-rows';
import { createDayPlanEntry, type DayPlanKind, listDayPlanEntries } from './day-plan';
import { buildOrderRows } from './order-rows';

const TODAY = '2026-03-10';
const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const standard = (fields: Partial<ElementStandard>): ElementStandard => ({
  version: 1,
  kind: 'text',
  visibility: 'personal',
  ...fields,
});

/** Title, kind, day and time of each agenda row. */
const agendaOf = (root: BoardDocument, today = TODAY): string[] =>
  buildAgendaModel(root, today).agenda.map(({ item, kind, day, clock }) =>
    [item.title, kind, day, clock].join(' ').trim(),
  );

describe('the day plan', () => {
  test('keeps entries for a day, and shows them in the agenda', () => {
    const plan: [DayPlanKind, string, string, string][] = [
      ['reminder', 'Call', '2026-03-12', '09:30'],
      ['event', 'Walk', '2026-03-12', ''],
      ['task', 'Write', '', ''],
      ['goal', 'Finish', '2026-03-11', ''],
      ['thought', 'Muse', '2026-03-11', ''],
    ];
    let root = createBoard('plan');
    for (const [kind, title, date, clock] of plan) root = createDayPlanEntry(root, kind, title, '', date, clock).root;
    expect(listDayPlanEntries(root).map(({ node }) => node.text)).toEqual(['Call', 'Walk', 'Write', 'Finish', 'Muse']);
    expect(agendaOf(root)).toEqual([
      'Finish task 2026-03-11',
      'Walk event 2026-03-12',
      'Call reminder 2026-03-12 09:30',
      'Write task',
    ]);
    expect(outcome(() => createDayPlanEntry(root, 'task', ' ', '', '', ''))).toBe('functional-element');
  });

  test('contains the person’s own entries, each once', () => {
    const root = projectOf({
      twice: { node: { start: TODAY }, categories: ['tasks', 'notes'] },
      'note with a day': { node: { start: TODAY }, categories: ['notes'] },
      note: { categories: ['notes'] },
      imported: { categories: ['tasks'], record: { element: standard({ importId: 'catalogue:entry' }) } },
      'of the app': { categories: ['tasks'], record: { element: standard({ originSource: 'korvo:pdf-page' }) } },
      public: { categories: ['tasks'], record: { element: standard({ visibility: 'public' }) } },
    });
    expect(listDayPlanEntries(root).map(({ node }) => node.text)).toEqual(['twice', 'note with a day']);
  });
});

describe('the agenda', () => {
  const task = (start: string, fields: ElementRow['node'] = {}): ElementRow => ({
    node: { kind: 'task', start, ...fields },
    categories: ['tasks'],
  });
  const event = (start: string, moment?: string): ElementRow => ({
    node: { start, ...(moment && { moment }) },
    record: { mapline: { role: 'event' } },
    categories: ['time'],
  });

  test('omits past events and finished tasks, which stay in the order', () => {
    const root = projectOf({
      'old event': event('2026-03-09'),
      'event today': event(TODAY),
      'old task': task('2026-03-09'),
      'done task': task(TODAY, { status: 'done' }),
    });
    expect(agendaOf(root)).toEqual(['old task task 2026-03-09', 'event today event 2026-03-10']);
    expect(agendaOf(root, '')).toContain('old event event 2026-03-09');
    const days = { start: '2026-03-08', end: TODAY };
    const trip = projectOf({ trip: { ...event('2026-03-08'), node: days }, packing: task('2026-03-08', days) });
    expect(agendaOf(trip), 'on its last day').toEqual([`packing task ${TODAY}`, `trip event ${TODAY}`]);
    expect(agendaOf(trip, '2026-03-11')).toEqual(['packing task 2026-03-08']);
    const { rows } = buildOrderRows(root);
    expect([...rows.values()].map(({ item, day }) => `${item.title} ${day}`)).toEqual([
      'old event 2026-03-09',
      'event today 2026-03-10',
      'old task 2026-03-09',
      'done task 2026-03-10',
    ]);
  });

  test('finds other elements by their known dates', () => {
    const known = (property: 'eventAt' | 'dueAt' | 'publishedAt', value: string): ElementRow => {
      const facts = [{ property, value, origin: 'file', confirmed: true } as const];
      return { node: { customElement: true }, record: { element: standard({ facts }) } };
    };
    const root = projectOf({
      concert: known('eventAt', '2026-05-01'),
      invoice: known('dueAt', '2026-04-01'),
      book: known('publishedAt', '2026-04-02'),
    });
    expect(agendaOf(root)).toEqual(['invoice task 2026-04-01', 'concert event 2026-05-01']);
    expect(buildAgendaModel(root, TODAY).agenda[0]).toMatchObject({ personal: false, reminderEnabled: false });

    // The event recognised in the invoice replaces it, even when it is done.
    const { root: recognized, ref } = deriveRecognizedRecord(root, at('invoice'), 'time')!;
    expect(agendaOf(recognized)).toEqual(['invoice task 2026-04-01', 'concert event 2026-05-01']);
    expect(agendaOf(completeStandardElement(recognized, ref))).toEqual(['concert event 2026-05-01']);

    // The time line shows it once. After the person has moved it, both know the new day.
    const datesOf = (root: BoardDocument) => datedTimelineEntries(root).map(({ date }) => date);
    expect(datesOf(recognized)).toEqual(['2026-04-01', '2026-05-01']);
    const moved = editStandardElement(recognized, ref, { start: '2026-04-03' });
    expect(agendaOf(moved)).toEqual(['invoice task 2026-04-03', 'concert event 2026-05-01']);
    expect(datesOf(moved)).toContain('2026-04-03');

    // Without its file, it still has its date, and no former one.
    expect(datesOf(setArchived(recognized, at('invoice'), true))).toEqual(['2026-04-01', '2026-05-01']);
    expect(datesOf(removeNodesEverywhere(moved, [at('invoice')]))).toEqual(['2026-04-03', '2026-05-01']);
  });

  test('keeps an unpaid bill after its day, unless that was over everywhere when the bill was read', () => {
    const bill = (value: string): ElementRow => ({
      record: {
        element: standard({
          facts: [
            { property: 'dueAt', value, origin: 'file', confirmed: false, checkedAt: '2026-03-01T04:00:00.000Z' },
          ],
        }),
      },
    });
    // In America it was still the evening of its day when the phone bill was read.
    const root = ['water', 'phone', 'old'].reduce(
      (before, id) => deriveRecognizedRecord(before, at(id), 'time')!.root,
      projectOf({ water: bill('2026-03-05'), phone: bill('2026-02-28'), old: bill('2026-02-27') }),
    );
    expect(agendaOf(root)).toEqual(['phone task 2026-02-28', 'water task 2026-03-05']);
  });

  test('knows when the person wants to see to something, like the time line', () => {
    const moment = new Date(`${TODAY}T18:00`);
    const root = projectOf({
      book: { categories: ['notes'], record: { element: standard({ importId: 'catalogue:book' }) } },
      bill: {
        categories: ['notes'],
        record: {
          element: standard({ facts: [{ property: 'dueAt', value: '2026-04-01', origin: 'file', confirmed: false }] }),
        },
      },
    });
    const { root: recognized } = deriveRecognizedRecord(root, at('bill'), 'time')!;
    const planned = ['book', 'bill'].reduce(
      (before, id) => scheduleAtTime(before, at(id), moment.getTime()),
      recognized,
    );
    expect(agendaOf(planned)).toEqual([
      `bill event ${TODAY} 18:00`,
      `book event ${TODAY} 18:00`,
      'bill task 2026-04-01',
    ]);
    expect(datedTimelineEntries(planned)).toHaveLength(3);
  });

  test('has no events of the sources without a day, which nobody could tick off', () => {
    const event = (start: string): ElementRow => ({
      node: { start },
      categories: ['history'],
      record: { element: standard({ kind: 'event', originSource: 'korvo:source-order' }) },
    });
    expect(agendaOf(projectOf({ founding: event(''), jubilee: event(TODAY) }))).toEqual([`jubilee event ${TODAY}`]);
  });

  test('always has an item for the focused element, and cached items for all others', () => {
    const root = projectOf({ plain: { node: { url: 'https://example.org' } }, task: task(TODAY) });
    expect(buildAgendaModel(root, TODAY).items.has(elementKey(at('plain')))).toBe(false);
    const focused = buildAgendaModel(root, TODAY, at('plain')).items;
    expect(focused.get(elementKey(at('plain')))).toMatchObject({ title: 'plain', url: 'https://example.org/' });
    expect(buildAgendaModel(root, TODAY, at('task')).items).toEqual(buildAgendaModel(root, TODAY).items);
    expect(functionalRecordOf(root, at('plain'))).toEqual({});
  });
});
