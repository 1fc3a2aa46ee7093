import { expect, test } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { createNode } from '../../model/board/create';
import type { BoardNode } from '../../model/board/types';
import { type StandardRecord, validateStandardRecord } from '../../model/records/standard-record';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import type { FormValues } from '../fields/use-kept-form';
import { entryFigure } from './entry-meta';
import {
  FIELDS_OF_ORDER,
  type FieldValue,
  isFact,
  LONGEST_TEXT,
  type OrderField,
  recordFieldsFromForm,
} from './record-fields';
import { capturedElement, editedNode, shownAmount } from './record-form';

const task = (fields: Partial<BoardNode>) => createNode('task', 0, 0, { text: 'Miete', ...fields });

describeInZones('dates', () => {
  const at = (day: string, hour: number) => localTime(day, `${hour}:00`.padStart(5, '0'));

  test.each<[string, FormValues, Partial<BoardNode>]>([
    ['another day', { day: '2026-03-30' }, { start: '2026-03-30', moment: '' }],
    ['no day any more', { day: '' }, { start: '', moment: '' }],
    ['another title', { title: 'Miete im April' }, { text: 'Miete im April' }],
  ])('what has a day without an hour gets %s', (_, changes, expected) => {
    expect(editedNode(changes, task({ start: '2026-03-29' }))).toEqual(expected);
  });

  test('a day and an hour are changed one without the other', () => {
    const moment = utcText(at('2026-03-29', 18));
    const evening = task({ start: '2026-03-29', moment });
    const morning = utcText(at('2026-03-29', 9));
    expect(editedNode({ time: '09:00' }, task({ start: '2026-03-29' })).moment).toBe(morning);
    expect(editedNode({ day: '2026-03-30' }, evening).moment).toBe(utcText(at('2026-03-30', 18)));
    expect(editedNode({ time: '' }, evening)).toEqual({ start: '2026-03-29', moment: '' });
    expect(editedNode({ day: '' }, evening)).toEqual({ start: '', moment: '' });
    expect(outcome(() => editedNode({ time: '10:00' }, task({})))).toBe('date');
  });

  test('half past two is refused in the night in which summer time skips it', () => {
    const exists = new Date(2027, 2, 28, 2, 30).getHours() === 2;
    const answer = outcome(() => editedNode({ day: '2027-03-28', time: '02:30' }, task({})).moment);
    expect(answer).toBe(exists ? new Date(2027, 2, 28, 2, 30).toISOString() : 'functional-date');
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

test.each([
  [{ title: ' ' }, 'notes', 'title'],
  [{ title: 'Seite', url: 'ftp://example.org' }, 'notes', 'url'],
  [{ title: 'Seite' }, 'links', 'url'],
  [{ title: 'Termin', time: '10:00' }, 'calendar', 'date'],
  [{ title: 'Miete', amount: 'viel' }, 'finance', 'number'],
  [{ title: 'Miete', amount: '-5' }, 'finance', 'number'],
  [{ title: 'Garten', milestones: 'Beet\n'.repeat(101) }, 'projects', 'milestones'],
  [{ title: 'Garten', milestones: 'x'.repeat(241) }, 'projects', 'milestones'],
] as const)('%j is refused in %s', (fields, key, code) => {
  expect(() => capturedElement(fields, key)).toThrow(code);
});

test('only what was changed in a form is written, onto what is stored by then', () => {
  const stored: StandardRecord = {
    recurrence: 'weekly',
    contact: { email: 'ada@example.org', phone: '030 1' },
    finance: { amount: 780, currency: 'CHF', direction: 'income', paid: true },
    inventory: { serial: 'A1', loanTo: 'Bo' },
  };
  const changed = (form: FormValues, key: StandardOrderKey) => recordFieldsFromForm(form, [key], stored);
  expect(changed({ title: 'Miete' }, 'finance')).toEqual({});
  expect(changed({ paid: '' }, 'finance').finance).toEqual({ ...stored.finance, paid: false });
  expect(changed({ amount: '790 CHF' }, 'finance').finance).toEqual({ ...stored.finance, amount: 790 });
  expect(changed({ phone: ' 030 2 ' }, 'contacts')).toEqual({ contact: { email: 'ada@example.org', phone: '030 2' } });
  expect(changed({ serial: 'A2' }, 'inventory')).toEqual({ inventory: { serial: 'A2', loanTo: 'Bo' } });
  expect(changed({ waiting: 'on' }, 'tasks')).toEqual({ waiting: true });
  expect(changed({ latitude: '52.5', longitude: '' }, 'places')).toEqual({ place: { latitude: 52.5 } });
});

/** Something to type into each kind of field, and what it shows afterwards. */
const TYPED: Readonly<Record<string, readonly [typed: string, shown: FieldValue]>> = {
  check: ['on', true],
  number: ['52.5', 52.5],
  amount: ['790,50', 790.5],
  currency: ['usd', 'USD'],
};

const { links: _, apps: __, ...WITH_FACTS } = FIELDS_OF_ORDER;

test.each(Object.entries(WITH_FACTS))(
  'each field of %s shows what was typed into it, and no other changes',
  (key, fields) => {
    const inRecord = fields.filter((field) => 'read' in field);
    const valuesOf = (record: StandardRecord) =>
      Object.fromEntries(inRecord.map(({ name, read }) => [name, read(record)]));
    for (const { name, type, options } of inRecord) {
      const other = options?.at(-1) ?? 'Neu';
      const [typed, shown] = TYPED[name] ?? TYPED[type] ?? [other, other];
      const before: StandardRecord = { finance: { amount: 20, currency: 'CHF' } };
      const after = { ...before, ...recordFieldsFromForm({ [name]: typed }, [key as StandardOrderKey], before) };
      expect(valuesOf(after)).toEqual({ ...valuesOf(before), [name]: shown });
    }
  },
);

test.each(Object.entries(WITH_FACTS))('the project takes whatever fits into the fields of %s', (key, fields) => {
  const fullest = ({ type, min = 0, max = Number.MAX_VALUE, longest = LONGEST_TEXT }: OrderField): string[] => {
    if (type === 'number') return [`${min}`, `${max}`];
    return type === 'lines' ? [`${'x'.repeat(99)}\n`.repeat(longest / 100)] : ['x'.repeat(longest)];
  };
  const written = fields.filter((field) => isFact(field) && /^(text|lines|tel|email|number)$/.test(field.type));
  for (const field of written) {
    for (const typed of fullest(field)) {
      const record = recordFieldsFromForm({ [field.name]: typed }, [key as StandardOrderKey]);
      expect(validateStandardRecord(record)).toEqual(record);
    }
  }
});

test('an emptied address is removed', () => {
  expect(editedNode({ url: ' ' }, task({ url: 'https://example.org/' }))).toEqual({ url: '' });
});

test('milestones keep their ticks, also two with the same title', () => {
  const milestones = [
    { id: 'a', title: 'Streichen', done: true },
    { id: 'b', title: 'Streichen', done: false },
  ];
  const form = { goal: ' Neue Küche ', milestones: 'Streichen\n\nFliesen\nStreichen' };
  const record = recordFieldsFromForm(form, ['projects'], { milestones });
  expect(record.goal).toBe('Neue Küche');
  expect(record.milestones).toEqual([
    milestones[0],
    { id: expect.stringMatching(/^step-/), title: 'Fliesen', done: false },
    milestones[1],
  ]);
});

test('a budget replaces the amount, and an empty amount counts as nothing', () => {
  const form = { financeDirection: 'budget', amount: '50', currency: 'usd', paid: '' };
  const budget = { budget: 50, currency: 'USD', direction: 'expense', paid: false };
  const finance = (changes: FormValues, before?: StandardRecord) =>
    recordFieldsFromForm(changes, ['finance'], before).finance;
  expect(finance(form, { finance: { amount: 20 } })).toEqual(budget);
  expect(finance({ financeDirection: 'budget' }, { finance: { amount: 20 } })).toMatchObject({ budget: 20 });
  expect(finance({ amount: '60' }, { finance: { budget: 50 } })).toEqual({ budget: 60 });
  expect(finance({ financeDirection: 'income' }, { finance: { budget: 50 } })).toEqual({
    amount: 50,
    direction: 'income',
  });
  expect(finance({ amount: '' })).toEqual({ amount: 0 });
  expect(finance({ currency: '£' })).toEqual({ currency: 'GBP' });
  expect(finance({ currency: 'tl' })).toEqual({ currency: 'TRY' });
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
  expect(recordFieldsFromForm({ amount }, ['finance']).finance).toMatchObject({ amount: expected });
});

test.each([1428, 1049.5, 0.07, 12.345, 1234.5678])('saving the unchanged amount %d keeps it', (amount) => {
  for (const locale of ['de', 'en', 'ar'] as const) {
    const form = { amount: shownAmount(amount, locale) };
    expect(recordFieldsFromForm(form, ['finance']).finance).toMatchObject({ amount });
  }
});
