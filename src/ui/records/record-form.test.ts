import { expect, test } from 'vitest';
import { createNode } from '../../model/board/create';
import type { BoardNode } from '../../model/board/types';
import type { StandardRecord } from '../../model/records/standard-record';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { entryFigure } from './entry-meta';
import {
  capturedElement,
  editedNode,
  isoFromField,
  recordFieldsFromForm,
  shownAmount,
  shownMoment,
  standardCategoryOf,
} from './record-form';

const formOf = (fields: Readonly<Record<string, string>>): FormData => {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.set(name, value);
  return form;
};
const task = (fields: Partial<BoardNode>) => createNode('task', 0, 0, { text: 'Miete', ...fields });

describeInZones('dates', () => {
  test('a day that was only shown with a time stays a day', () => {
    const node = task({ start: '2026-03-29' });
    const shown = formOf({ title: 'Miete im April', body: '', moment: shownMoment(node) });
    expect(shown.get('moment')).toBe('2026-03-29T09:00');
    expect(editedNode(shown, node)).toEqual({ text: 'Miete im April', priority: false });
  });

  test('a moment keeps its seconds until it is changed, and can be cleared', () => {
    const node = task({ moment: '2026-03-29T07:15:42.000Z', start: '2026-03-29' });
    const edit = (moment: string) => editedNode(formOf({ title: 'Miete', moment }), node);
    expect(edit(shownMoment(node))).not.toHaveProperty('moment');
    expect(edit('')).toMatchObject({ moment: '', start: '' });
    expect(edit('2026-03-30T00:30')).toMatchObject({
      moment: new Date(2026, 2, 30, 0, 30).toISOString(),
      start: '2026-03-30',
    });
  });
});

test('a row of a list shows its sum, or when it takes place', () => {
  const figure = (fields: Partial<BoardNode>, record: StandardRecord = {}, heading = '') =>
    entryFigure(createNode('note', 0, 0, fields), record, { today: '2026-01-05', heading }, 'de');
  expect(figure({ start: '2026-03-30', end: '2026-04-02' })).toEqual(['30. März', '– 2. Apr.']);
  expect(figure({ start: '2027-03-30', end: '2027-03-30' })).toEqual(['30. März 2027']);
  expect(figure({ start: '2026-03-30' }, {}, '2026-03-30')).toEqual([]);
  const finance = { amount: 40, direction: 'income' } as const;
  expect(figure({ start: '2026-03-30' }, { finance })).toEqual(['40,00\u00a0€', 'Einnahme']);
});

describeInZones('half past two in the night of the change to summer time', () => {
  test('is refused where it doesn’t exist', () => {
    const exists = new Date(2027, 2, 28, 2, 30).getHours() === 2;
    const answer = outcome(() => isoFromField('2027-03-28T02:30'));
    expect(answer).toBe(exists ? new Date(2027, 2, 28, 2, 30).toISOString() : 'functional-date');
  });
});

test.each([
  [{ title: ' ' }, 'notes', 'title'],
  [{ title: 'Seite', url: 'ftp://example.org' }, 'notes', 'url'],
  [{ title: 'Seite' }, 'links', 'url'],
  [{ title: 'Termin', moment: 'morgen' }, 'calendar', 'date'],
  [{ title: 'Miete', amount: 'viel' }, 'finance', 'number'],
  [{ title: 'Miete', amount: '-5' }, 'finance', 'number'],
] as const)('%j is refused in %s', (fields, key, code) => {
  expect(() => capturedElement(formOf(fields), key)).toThrow(code);
});

test('a form changes only what it shows', () => {
  const note = task({ text: 'Milch\nBrot', body: 'Für Samstag\r\n' });
  expect(editedNode(formOf({ title: 'MilchBrot', body: 'Für Samstag' }), note)).toEqual({ priority: false });
  expect(editedNode(formOf({ title: 'Milch' }), note)).toEqual({ text: 'Milch', priority: false });
  const waiting: StandardRecord = { waiting: true, recurrence: 'weekly' };
  expect(recordFieldsFromForm(formOf({ recurrence: 'daily' }), 'calendar', waiting)).toEqual({
    waiting: true,
    recurrence: 'daily',
  });
  expect(recordFieldsFromForm(formOf({}), 'tasks', waiting)).toMatchObject({ waiting: false });
});

test('an emptied address keeps the old one, and addresses of other kinds are left alone', () => {
  const node = task({ url: 'korvo:intern' });
  expect(editedNode(formOf({ title: 'Miete', url: '' }), node)).not.toHaveProperty('url');
  expect(editedNode(formOf({ title: 'Miete' }), node)).not.toHaveProperty('url');
});

test('milestones keep their ticks, also two with the same title', () => {
  const milestones = [
    { id: 'a', title: 'Streichen', done: true },
    { id: 'b', title: 'Streichen', done: false },
  ];
  const form = formOf({ goal: ' Neue Küche ', milestones: 'Streichen\n\nFliesen\nStreichen' });
  const record = recordFieldsFromForm(form, 'projects', { milestones, favorite: true });
  expect(record).toMatchObject({ goal: 'Neue Küche', favorite: true });
  expect(record.milestones).toEqual([
    milestones[0],
    { id: expect.stringMatching(/^step-/), title: 'Fliesen', done: false },
    milestones[1],
  ]);
});

test('a budget replaces the amount, and an empty amount counts as nothing', () => {
  const form = formOf({ financeDirection: 'budget', amount: '50', currency: 'usd' });
  const before: StandardRecord = { finance: { amount: 20 } };
  expect(recordFieldsFromForm(form, 'finance', before).finance).toEqual({
    budget: 50,
    currency: 'USD',
    direction: 'expense',
    paid: false,
  });
  expect(recordFieldsFromForm(formOf({ amount: '' }), 'finance').finance).toMatchObject({ amount: 0, currency: 'EUR' });
  expect(recordFieldsFromForm(formOf({ currency: '£' }), 'finance').finance).toMatchObject({ currency: 'GBP' });
});

test.each([
  ['86,40', 86.4],
  ['86.4', 86.4],
  ['1.428', 1428],
  ['1.428,00', 1428],
  ['1,428.50', 1428.5],
  ['1 428,5', 1428.5],
  ['1.249,00 €', 1249],
  ['EUR 7,9', 7.9],
])('the amount "%s" is read as %d', (amount, expected) => {
  expect(recordFieldsFromForm(formOf({ amount }), 'finance').finance).toMatchObject({ amount: expected });
});

test.each([1428, 1049.5, 0.07, 12.345, 1234.5678])('saving the unchanged amount %d keeps it', (amount) => {
  for (const locale of ['de', 'en', 'ar'] as const) {
    const form = formOf({ amount: shownAmount(amount, locale) });
    expect(recordFieldsFromForm(form, 'finance').finance).toMatchObject({ amount });
  }
});

test.each<[string, StandardRecord, Partial<BoardNode>]>([
  ['contacts', { contact: {}, finance: {} }, {}],
  ['projects', { milestones: [{ id: 'a', title: 'a', done: false }] }, {}],
  ['tasks', { milestones: [] }, { start: '2026-03-29' }],
  ['calendar', {}, { kind: 'note', start: '2026-03-29' }],
  ['inbox', {}, { kind: 'note' }],
])('in the inbox an element shows the fields of %s', (category, record, fields) => {
  const entry = { node: task(fields), record: {}, standard: record };
  expect(standardCategoryOf('inbox', entry)).toBe(category);
  expect(standardCategoryOf('notes', entry)).toBe('notes');
});
