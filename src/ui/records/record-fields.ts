import { clockOfNode, composeMoment, dateOfNode } from '../../base/dates';
import { nonNegativeNumber } from '../../base/numbers/decimal';
import { DEFAULT_CURRENCY } from '../../base/numbers/money';
import { refuse } from '../../base/refuse';
import { httpUrlOrEmpty } from '../../base/web-address';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { DatedNode } from '../../model/board/stored-dates';
import { LISTS_WITH_FACTS, type ListWithFacts } from '../../model/element/list-facts';
import { currencyCodeOf, parseAmount } from '../../model/files/recognition/amounts';
import {
  type FinanceFacet,
  LONGEST_MILESTONE,
  MOST_MILESTONES,
  RECURRENCES,
  type Recurrence,
  type StandardMilestone,
  type StandardRecord,
} from '../../model/records/standard-record';
import type { FormValues } from '../fields/use-kept-form';

// The fields of the forms for elements. Each says what it shows and what becomes of the text that was typed into it, so
// that none can be shown without being read.

/** Of texts in fields that don't say how long theirs may be. */
export const LONGEST_TEXT = 500;

interface FieldLook {
  label: StandardOrderLabel;
  /** "lines": a text of several lines. "check": a box to tick. "amount": number fields would refuse "1.428,00". */
  type: 'text' | 'url' | 'email' | 'tel' | 'number' | 'amount' | 'date' | 'time' | 'lines' | 'choice' | 'check';
  options?: readonly StandardOrderLabel[];
  isRequired?: boolean;
  min?: number;
  max?: number;
  longest?: number;
  pattern?: string;
}

export type FieldValue = string | number | boolean | undefined;

/** A field for something that the record of an element knows. */
interface RecordField extends FieldLook {
  name: string;
  read(record: StandardRecord): FieldValue;
  /** `typed` is empty for a box without a tick. `form` has the other fields that were changed. */
  write(record: StandardRecord, typed: string, form: FormValues): Partial<StandardRecord>;
}

/** A field for something that the element itself has. */
interface NodeField extends FieldLook {
  name: 'url' | 'day' | 'time';
  /** `day` is the selected one of the calendar, for new elements. */
  readNode(node: DatedNode | undefined, day: string): FieldValue;
}

export type OrderField = RecordField | NodeField;

// Address and dates

export const URL_FIELD: NodeField = { name: 'url', label: 'url', type: 'url', readNode: (node) => node?.url };

/** An element may have a day without an hour. */
export const dateFields = (isCalendar: boolean): readonly [NodeField, NodeField] => [
  {
    name: 'day',
    label: 'onDay',
    type: 'date',
    isRequired: isCalendar,
    readNode: (node, day) => (node ? dateOfNode(node) : isCalendar ? day : ''),
  },
  {
    name: 'time',
    label: 'atTime',
    type: 'time',
    readNode: (node) => (node ? clockOfNode(node) : isCalendar ? '09:00' : ''),
  },
];

/** What was typed into these fields, as a change of the element. */
export function addressAndDates(
  form: FormValues,
  node?: DatedNode,
): Partial<Pick<DatedNode, 'url' | 'start' | 'moment'>> {
  const url = form.url?.trim();
  const patch = url === undefined ? {} : { url: url && (httpUrlOrEmpty(url) || refuse('url')) };
  if (form.day === undefined && form.time === undefined) return patch;
  const day = form.day ?? (node ? dateOfNode(node) : '');
  if (!day && form.time) refuse('date');
  return { ...patch, ...composeMoment(day, form.time ?? (node ? clockOfNode(node) : ''), node) };
}

/** How often the appointment or task in the form comes back. */
export const recurrenceIn = ({ recurrence }: FormValues): Recurrence =>
  RECURRENCES.find((value) => value === recurrence) ?? 'none';

export const RECURRENCE_FIELD: RecordField = {
  name: 'recurrence',
  label: 'repeat',
  type: 'choice',
  options: RECURRENCES,
  read: ({ recurrence }) => recurrence,
  write: (_record, recurrence) => ({ recurrence: recurrenceIn({ recurrence }) }),
};

// What only one list knows about its elements

const fieldsOfFacts = ({ part, facts }: ListWithFacts): readonly RecordField[] =>
  Object.entries(facts).map(([name, { field = name, ...look }]) => ({
    ...look,
    name: field,
    read: (record) => (record[part] as Readonly<Record<string, FieldValue>> | undefined)?.[name],
    write: (record, typed) => ({ [part]: { ...record[part], [name]: valueIn(typed, look.type) } }),
  }));

/** An empty number field has no number. */
function valueIn(typed: string, type: FieldLook['type']): FieldValue {
  if (type === 'check') return typed !== '';
  if (type !== 'number') return typed;
  const value = typed ? Number(typed) : undefined;
  return value === undefined || Number.isFinite(value) ? value : refuse('number');
}

// Sums of money

/** Reads an amount of money as people type it: "86,40 €", "86.4" or "1.428,00". An empty field counts as 0. */
function parseAmountField(text: string, currency: string): number {
  const [, sign = '', digits = '', signAfter = ''] = /^(\D*)(.*?)(\D*)$/.exec(text) ?? [];
  const typed = currencyCodeOf((sign + signAfter).trim()) === currency ? digits : text;
  return typed ? (parseAmount(typed) ?? nonNegativeNumber(typed) ?? refuse('number')) : 0;
}

const currencyIn = (typed: string): string => currencyCodeOf(typed.trim()) || DEFAULT_CURRENCY;

const sumOf = ({ budget, amount = 0 }: FinanceFacet): number => budget ?? amount;

const withSum = (finance: FinanceFacet, sum: number, isBudget: boolean): Partial<StandardRecord> => ({
  finance: { ...finance, amount: isBudget ? undefined : sum, budget: isBudget ? sum : undefined },
});

/** The first one says whether the sum is a budget. */
const FINANCE_FIELDS = {
  direction: {
    name: 'financeDirection',
    label: 'kind',
    type: 'choice',
    options: ['expense', 'income', 'budget'],
    read: ({ finance }) => (finance?.budget === undefined ? finance?.direction : 'budget'),
    write: ({ finance = {} }, typed) => {
      const direction = typed === 'income' ? 'income' : 'expense';
      return withSum({ ...finance, direction }, sumOf(finance), typed === 'budget');
    },
  },
  amount: {
    name: 'amount',
    label: 'amount',
    type: 'amount',
    isRequired: true,
    read: ({ finance }) => finance?.budget ?? finance?.amount,
    write: ({ finance = {} }, typed, form) => {
      const currency = form.currency === undefined ? (finance.currency ?? DEFAULT_CURRENCY) : currencyIn(form.currency);
      return withSum(finance, parseAmountField(typed, currency), finance.budget !== undefined);
    },
  },
  currency: {
    name: 'currency',
    label: 'currency',
    type: 'text',
    isRequired: true,
    longest: 3,
    pattern: '[A-Za-z]{3}|[Tt][Ll]|[€₺£]',
    read: ({ finance }) => finance?.currency ?? DEFAULT_CURRENCY,
    write: ({ finance }, typed) => ({ finance: { ...finance, currency: currencyIn(typed) } }),
  },
  paid: {
    name: 'paid',
    label: 'paid',
    type: 'check',
    read: ({ finance }) => finance?.paid,
    write: ({ finance }, typed) => ({ finance: { ...finance, paid: typed !== '' } }),
  },
} satisfies Record<Exclude<keyof FinanceFacet, 'budget'>, RecordField>;

// Projects

/** One for each line. Those whose title was there before keep their tick. */
function milestonesOf(text: string, before: readonly StandardMilestone[]): StandardMilestone[] {
  const left = [...before];
  const now = Date.now().toString(36);
  const titles = text.split('\n').flatMap((line) => line.trim() || []);
  if (titles.length > MOST_MILESTONES || titles.some(({ length }) => length > LONGEST_MILESTONE)) refuse('milestones');
  return titles.map((title, index) => {
    const known = left.findIndex((milestone) => milestone.title === title);
    return known < 0 ? { id: `step-${now}-${index}`, title, done: false } : left.splice(known, 1)[0]!;
  });
}

type ListWithoutFacts = Exclude<StandardOrderKey, ListWithFacts['list']>;

/** The fields of lists without facts of their own, and those of sums. What another list knows is described in `list-facts`. */
const OTHER_FIELDS: Readonly<Partial<Record<ListWithoutFacts | 'finance', readonly OrderField[]>>> = {
  links: [{ ...URL_FIELD, isRequired: true }],
  apps: [URL_FIELD],
  tasks: [
    ...dateFields(false),
    RECURRENCE_FIELD,
    {
      name: 'waiting',
      label: 'waiting',
      type: 'check',
      read: ({ waiting }) => waiting,
      write: (_record, typed) => ({ waiting: typed !== '' }),
    },
  ],
  calendar: [...dateFields(true), RECURRENCE_FIELD],
  projects: [
    {
      name: 'goal',
      label: 'goal',
      type: 'text',
      longest: 4000,
      read: ({ goal }) => goal,
      write: (_record, goal) => ({ goal }),
    },
    {
      name: 'milestones',
      label: 'milestones',
      type: 'lines',
      longest: 10_000,
      read: ({ milestones }) => milestones?.map(({ title }) => title).join('\n'),
      write: ({ milestones = [] }, typed) => ({ milestones: milestonesOf(typed, milestones) }),
    },
  ],
  finance: Object.values(FINANCE_FIELDS),
};

/** The fields in which the elements of an order differ from others, for new elements as well as for known ones. */
export const FIELDS_OF_ORDER: Readonly<Partial<Record<StandardOrderKey, readonly OrderField[]>>> = {
  ...Object.fromEntries(LISTS_WITH_FACTS.map((list) => [list.list, fieldsOfFacts(list)])),
  ...OTHER_FIELDS,
};

/** Whether a field says something by itself, unlike a currency or a direction. */
export const isFact = (field: OrderField): field is RecordField =>
  'read' in field && field.type !== 'choice' && !field.pattern;

/** Whether something was typed into the fields of an order. */
export const hasFacts = (form: FormValues, key: StandardOrderKey): boolean =>
  !!FIELDS_OF_ORDER[key]?.some((field) => isFact(field) && form[field.name]);

/** What was typed into the fields of these orders, as a change of the record. */
export function recordFieldsFromForm(
  form: FormValues,
  orders: readonly StandardOrderKey[],
  record: StandardRecord = {},
): Partial<StandardRecord> {
  let patch: Partial<StandardRecord> = {};
  for (const field of orders.flatMap((key) => FIELDS_OF_ORDER[key] ?? [])) {
    const typed = form[field.name]?.trim();
    if (typed === undefined || !('write' in field)) continue;
    patch = { ...patch, ...field.write({ ...record, ...patch }, typed, form) };
  }
  return patch;
}

/** What an element has in the fields in which people write, without those for a value such as a currency. */
export function writtenTexts(orders: readonly StandardOrderKey[], record: StandardRecord): FormValues {
  const fields = orders.flatMap((key) => FIELDS_OF_ORDER[key] ?? []).filter(isFact);
  const texts = fields.filter(({ type }) => type === 'lines' || type === 'text');
  return Object.fromEntries(texts.map(({ name, read }) => [name, String(read(record) ?? '')]));
}
