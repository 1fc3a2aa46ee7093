import { expect, test } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { createNode } from '../board/create';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { knowledgeHitId } from '../catalogue/entry-hits';
import { installKnowledgeItem } from '../catalogue-import/install-knowledge';
import { createPersonalCategory } from '../collection/collection-entries';
import { addCategoryMember } from '../collection/file-elements';
import { saveDeskState } from '../desk/desk-store';
import { type ElementEntry, elementEntries, findElement } from '../edit/element-index';
import { moveElementsToOrder } from '../edit/move-elements';
import { updateFunctionalRecord } from '../edit/update-record';
import { changeElementStatus } from '../element/done';
import { editStandardElement } from '../element/edit-element';
import { emptyDeskState } from '../records/desk-state';
import type { ElementFact } from '../records/element-fact';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf } from '../records/functional-workspace';
import { datedTimelineEntries } from './dated-entries';
import { scheduleAtTime } from './schedule';
import { scheduleSource } from './schedule-source';
import { createTimelineEntry } from './timeline-entry';

const ref = { boardId: 'root', nodeId: 'a' };

/** A project with the element "a". */
const projectWith = (row: ElementRow): BoardDocument => validateBoardTree(projectOf({ a: row }));

const standard = (fields: Partial<ElementStandard> = {}): ElementStandard => ({
  version: 1,
  kind: 'document',
  visibility: 'personal',
  ...fields,
});

const fact = (property: ElementFact['property'], value: string, confirmed = true): ElementFact => ({
  property,
  value,
  confirmed,
  origin: 'user',
});

describeInZones('dates on the time line', () => {
  // On 9 March in both zones.
  const noon = '2026-03-09T15:00:00.000Z';
  const later = '2026-03-09T20:00:00.000Z';

  test.each<[string, ElementRow, string[]]>([
    ['a moment', { node: { start: '2026-03-09', moment: noon } }, [noon]],
    ['a day', { node: { start: '2026-03-09' } }, ['2026-03-09']],
    ['nothing', {}, []],
    [
      'confirmed facts, each time once',
      {
        node: { moment: noon },
        categories: ['time'],
        record: {
          element: standard({
            facts: [
              fact('eventAt', noon),
              fact('dueAt', '2026-04-01'),
              fact('eventAt', '2026-05-01', false),
              fact('publishedAt', '2026-06-01'),
            ],
          }),
        },
      },
      [noon, '2026-04-01'],
    ],
    [
      'the place in the order wins',
      { node: { moment: noon }, record: { orderTable: { day: '2026-03-09', at: later } } },
      [later],
    ],
    [
      'its day, unless the element has a time on it',
      { node: { start: '2026-03-09', moment: later }, record: { orderTable: { day: '2026-03-09' } } },
      [later],
    ],
    [
      'another day of the order',
      { node: { moment: noon }, record: { orderTable: { day: '2026-03-10' } } },
      [noon, '2026-03-10'],
    ],
    ['a card that names its source', { node: { moment: noon, source: 'https://example.org' } }, [noon]],
    [
      'what only came along',
      { record: { element: standard({ importId: 'catalogue:1', facts: [fact('eventAt', noon)] }) } },
      [],
    ],
    [
      'what came from the atlas has no date of its own',
      { node: { moment: noon }, categories: ['time'], record: { element: standard({ visibility: 'public' }) } },
      [],
    ],
  ])('%s', (_, row, expected) => {
    expect(datedTimelineEntries(projectWith(row)).map(({ date }) => date)).toEqual(expected);
  });

  test('entries contain the data for labels and notices, and are sorted', () => {
    const root = validateBoardTree(
      projectOf({
        late: {
          node: { moment: later, status: 'done' },
          categories: ['tasks'],
          record: { mapline: { role: 'event' } },
        },
        early: { node: { moment: noon } },
        first: { node: { kind: 'task', start: '2026-01-01' } },
      }),
    );
    expect(datedTimelineEntries(root)).toMatchObject([
      { title: 'first', motif: 'task', allDay: true },
      { title: 'early', motif: 'appointment', at: Date.parse(noon), allDay: false, done: false },
      { title: 'late', motif: 'appointment', ref: { boardId: 'root', nodeId: 'late' }, done: true },
    ]);
  });

  test('of one day, what is open stands before what is done, also when it was done just now', () => {
    const day = { kind: 'task', start: '2026-03-09' } as const;
    const root = projectOf({ a: { node: { ...day, status: 'done' } }, b: { node: day }, c: { node: day } });
    const titles = (project: BoardDocument) => datedTimelineEntries(project).map(({ title }) => title);
    expect(titles(root)).toEqual(['b', 'c', 'a']);
    const ticked = changeElementStatus(root, { boardId: 'root', nodeId: 'b' }, 'done');
    expect(titles(ticked)).toEqual(['c', 'a', 'b']);
  });

  test('scheduling an element also sets its local day', () => {
    const trip = projectWith({ node: { start: '2026-03-01', end: '2026-03-03', moment: noon, reminderEnabled: true } });
    const night = localTime('2026-03-09', '23:30');
    const moved = scheduleAtTime(trip, ref, night);
    const node = { start: '2026-03-09', moment: utcText(night), end: '2026-03-11', reminderEnabled: false };
    expect(findElement(moved, ref)?.node).toMatchObject(node);
    expect(functionalRecordOf(moved, ref).orderTable).toBeUndefined();
  });

  test.each<[string, ElementRow]>([
    ['from the atlas', { record: { element: standard({ visibility: 'public' }) } }],
    ['locked', { node: { locked: true } }],
    ['with a known date', { record: { element: standard({ facts: [fact('dueAt', '2026-04-01')] }) } }],
  ])('an element that is %s keeps its date, and has the new one in the order', (_, row) => {
    const root = projectWith(row);
    const moved = scheduleAtTime(root, ref, Date.parse(later));
    expect(findElement(moved, ref)?.node).toBe(findElement(root, ref)?.node);
    expect(functionalRecordOf(moved, ref).orderTable).toEqual({ day: '2026-03-09', at: later });
    expect(datedTimelineEntries(moved).map(({ date }) => date)).toEqual([later]);
  });

  test('an element added with another one gets a day in the order too, since it would be hidden otherwise', () => {
    const root = projectWith({ node: { source: 'korvo:system:tutorial' } });
    const moved = scheduleAtTime(root, ref, Date.parse(later));
    expect(functionalRecordOf(moved, ref).orderTable).toEqual({ day: '2026-03-09' });
    expect(datedTimelineEntries(moved).map(({ date }) => date)).toEqual([later]);
  });

  test('a new entry has a local day and time, and a note', () => {
    const { root, node } = createTimelineEntry(
      projectWith({}),
      'event',
      ' Zahnarzt ',
      ' Bonusheft ',
      '2026-03-09',
      '10:00',
    );
    expect(node).toMatchObject({ text: 'Zahnarzt', body: 'Bonusheft', start: '2026-03-09' });
    expect(datedTimelineEntries(root)).toMatchObject([
      { title: 'Zahnarzt', motif: 'appointment', at: localTime('2026-03-09', '10:00') },
    ]);
  });

  test('after an edit all other entries are identical', () => {
    const root = validateBoardTree(projectOf({ a: { node: { moment: noon } }, b: { node: { moment: later } } }));
    const [, before] = datedTimelineEntries(root);
    const [renamed, after] = datedTimelineEntries(editStandardElement(root, ref, { text: 'Neu' }));
    expect(renamed?.title).toBe('Neu');
    expect(after).toBe(before);
  });
});

test('an event from elsewhere is listed once it lies in a category of the person, also on another board', () => {
  const order = createNode('map', 0, 0, { submapId: 'order' });
  const project = boardOf('home', [order], { maps: [boardOf('order', [])] });
  const { root: known, ref: shelf } = createPersonalCategory(installKnowledgeItem(project, 'wall-built'), 'Regal');
  const event = elementEntries(known).find(({ node }) => node.text === 'Bau der Berliner Mauer')!;
  const { root, refs } = moveElementsToOrder(known, [event.ref], 'order');
  expect(datedTimelineEntries(root)).toEqual([]);
  expect(datedTimelineEntries(addCategoryMember(root, refs[0]!, shelf))).toHaveLength(1);
});

test('a thought of the reading desk has the time that was set last, in a form or on the time line', () => {
  const thought = { id: 'n', text: 'Anrufen', x: 0, y: 0, size: 144, page: 1, open: false };
  const noted = saveDeskState(boardOf('root', []), { ...emptyDeskState(), notes: [thought] });
  const [{ ref: note }] = elementEntries(noted) as [ElementEntry];
  const [first, second, third] = ['2027-03-09', '2027-03-10', '2027-03-11'].map((day) => localTime(day, '10:00'));
  const timesOf = (root: BoardDocument) => datedTimelineEntries(root).map(({ at }) => at);
  const written = editStandardElement(noted, note, { moment: utcText(first!) });
  // As earlier versions stored it.
  const dropped = updateFunctionalRecord(written, note, { orderTable: { day: '2027-03-10', at: utcText(second!) } });
  const corrected = editStandardElement(dropped, note, { moment: utcText(third!) });
  expect([written, dropped, corrected].map(timesOf)).toEqual([[first], [second], [third]]);
});

test('a dropped catalogue hit becomes a scheduled element', () => {
  const at = Date.UTC(2026, 2, 9, 15);
  const root = scheduleSource(projectWith({}), { atlasId: knowledgeHitId('wall-opened') }, at, 'de');
  expect(datedTimelineEntries(root).map((entry) => entry.at)).toContain(at);
});

test.each<[string, () => unknown, string]>([
  ['no title', () => createTimelineEntry(projectWith({}), 'task', '  ', '', '2026-03-09', '10:00'), 'timeline-entry'],
  ['no time', () => createTimelineEntry(projectWith({}), 'task', 'x', '', '2026-03-09', ''), 'timeline-entry'],
  ['a time after the last', () => scheduleAtTime(projectWith({}), ref, 1e15), 'schedule-time'],
  ['no time at all', () => scheduleAtTime(projectWith({}), ref, Number.NaN), 'schedule-time'],
  ['no element', () => scheduleAtTime(projectWith({}), { ...ref, nodeId: 'b' }, 0), 'schedule-target'],
  ['nothing of the atlas', () => scheduleSource(projectWith({}), { atlasId: 'b' }, 0, 'de'), 'missing-atlas-item'],
])('refused: %s', (_, run, code) => {
  expect(outcome(run)).toBe(code);
});
