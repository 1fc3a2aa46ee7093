import { localDateOf, localDateTimeOf, utcText } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { nonNegativeNumber } from '../../base/numbers/decimal';
import { DEFAULT_CURRENCY } from '../../base/numbers/money';
import { refuse } from '../../base/refuse';
import { httpUrlOrEmpty } from '../../base/web-address';
import { STANDARD_ORDER_KEYS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardNode } from '../../model/board/types';
import type { ElementEntry } from '../../model/edit/element-index';
import type { NodePatch } from '../../model/edit/node-patch';
import { isTask } from '../../model/element/task';
import { currencyCodeOf, parseAmount } from '../../model/files/recognition/amounts';
import {
  RECURRENCES,
  type Recurrence,
  type StandardMilestone,
  type StandardRecord,
} from '../../model/records/standard-record';
import type { StandardElementSpec } from '../../model/standard-orders/standard-elements';

/** The order whose fields an element shows. In the inbox, the element itself says that. */
export function standardCategoryOf(
  key: StandardOrderKey,
  entry: Pick<ElementEntry, 'node' | 'record' | 'standard'>,
): StandardOrderKey {
  if (key !== 'inbox') return key;
  const { contact, message, finance, inventory, place, goal, milestones } = entry.standard;
  if (contact) return 'contacts';
  if (message) return 'messages';
  if (finance) return 'finance';
  if (inventory) return 'inventory';
  if (place) return 'places';
  if (goal || milestones?.length) return 'projects';
  if (isTask(entry)) return 'tasks';
  return entry.node.moment || entry.node.start ? 'calendar' : 'inbox';
}

const textOf = (form: FormData, name: string): string => {
  const value = form.get(name);
  return typeof value === 'string' ? value.trim() : '';
};

/** Reads a number. An empty field has none. */
function parseNumberField(text: string): number | undefined {
  const value = text ? Number(text) : undefined;
  return value === undefined || Number.isFinite(value) ? value : refuse('number');
}

/** Reads an amount of money as people type it: "86,40 €", "86.4" or "1.428,00". An empty field counts as 0. */
function parseAmountField(text: string, currency: string): number {
  const [, sign = '', digits = '', signAfter = ''] = /^(\D*)(.*?)(\D*)$/.exec(text) ?? [];
  const typed = currencyCodeOf((sign + signAfter).trim()) === currency ? digits : text;
  return typed ? (parseAmount(typed) ?? nonNegativeNumber(typed) ?? refuse('number')) : 0;
}

/** What the field for an amount shows: text that is read as the same amount again. */
export function shownAmount(amount: number, locale: Locale): string {
  const decimals = String(amount).split('.')[1]?.length ?? 0;
  // Three digits after the only mark would be read as thousands.
  const digits = decimals === 3 ? 4 : decimals && Math.max(2, decimals);
  const format = { useGrouping: false, minimumFractionDigits: digits, maximumFractionDigits: digits };
  return amount.toLocaleString(locale, { ...format, numberingSystem: 'latn' });
}

/** The moment of a date-time field, which is in local time. */
export function isoFromField(text: string): string {
  if (!text) return '';
  const time = Date.parse(text);
  if (Number.isNaN(time)) refuse('date');
  const moment = utcText(time);
  // Summer time skips an hour, which the browser moves on.
  return text.startsWith(localDateTimeOf(moment)) ? moment : refuse('functional-date');
}

/** The local day in the form, or nothing. */
export const dayIn = (form: FormData): string => textOf(form, 'moment').slice(0, 10);

/** The orders that are ticked in the form. */
export function checkedCategories(form: FormData): StandardOrderKey[] {
  const ticked = form.getAll('category');
  return STANDARD_ORDER_KEYS.filter((key) => ticked.includes(key));
}

type RecordReader = (form: FormData, base: StandardRecord) => Partial<StandardRecord>;

/** How often the appointment or task in the form comes back. */
export const recurrenceIn = (form: FormData): Recurrence =>
  RECURRENCES.find((value) => value === textOf(form, 'recurrence')) ?? 'none';

const readRecurrence: RecordReader = (form) => ({ recurrence: recurrenceIn(form) });

/** Each reads only what the fields of its order show: a box that a form doesn't have looks like one without a tick. */
const FIELDS_OF_ORDER: Readonly<Partial<Record<StandardOrderKey, RecordReader>>> = {
  tasks: (form, base) => ({ ...readRecurrence(form, base), waiting: form.has('waiting') }),
  calendar: readRecurrence,
  projects: (form, { milestones = [] }) => ({
    goal: textOf(form, 'goal'),
    milestones: milestonesOf(textOf(form, 'milestones'), milestones),
  }),
  contacts: (form) => ({
    contact: {
      email: textOf(form, 'email'),
      phone: textOf(form, 'phone'),
      organization: textOf(form, 'organization'),
    },
  }),
  messages: (form) => ({
    message: {
      contact: textOf(form, 'contact'),
      channel: textOf(form, 'channel'),
      direction: textOf(form, 'messageDirection') === 'outgoing' ? 'outgoing' : 'incoming',
      read: form.has('read'),
    },
  }),
  finance: (form) => {
    const direction = textOf(form, 'financeDirection');
    const currency = currencyCodeOf(textOf(form, 'currency')) || DEFAULT_CURRENCY;
    const amount = parseAmountField(textOf(form, 'amount'), currency);
    return {
      finance: {
        ...(direction === 'budget' ? { budget: amount } : { amount }),
        currency,
        direction: direction === 'income' ? 'income' : 'expense',
        paid: form.has('paid'),
      },
    };
  },
  inventory: (form) => ({
    inventory: {
      serial: textOf(form, 'serial'),
      purchased: textOf(form, 'purchased'),
      warranty: textOf(form, 'warranty'),
      maintenance: textOf(form, 'maintenance'),
      loanTo: textOf(form, 'loanTo'),
    },
  }),
  places: (form) => ({
    place: {
      address: textOf(form, 'address'),
      latitude: parseNumberField(textOf(form, 'latitude')),
      longitude: parseNumberField(textOf(form, 'longitude')),
      visited: form.has('visited'),
    },
  }),
};

const MOST_MILESTONES = 100;

/** One for each line. Those whose title was there before keep their tick. */
function milestonesOf(text: string, before: readonly StandardMilestone[]): StandardMilestone[] {
  const left = [...before];
  const now = Date.now().toString(36);
  const titles = text.split('\n').map((line) => line.trim());
  return titles
    .filter(Boolean)
    .slice(0, MOST_MILESTONES)
    .map((title, index) => {
      const known = left.findIndex((milestone) => milestone.title === title);
      return known < 0 ? { id: `step-${now}-${index}`, title, done: false } : left.splice(known, 1)[0]!;
    });
}

/** What a form says about an element beyond its text: the fields of its order. */
export function recordFieldsFromForm(form: FormData, key: StandardOrderKey, base: StandardRecord = {}): StandardRecord {
  const categories = checkedCategories(form);
  return { ...base, ...(categories.length > 0 && { categories }), ...FIELDS_OF_ORDER[key]?.(form, base) };
}

/** What the date field shows: the element's moment, else nine o'clock on its day. */
export function shownMoment({ moment, start }: Partial<Pick<BoardNode, 'moment' | 'start'>>, day = ''): string {
  if (moment) return localDateTimeOf(moment);
  const date = start || day;
  return date && `${date}T09:00`;
}

const titleOf = (form: FormData): string => textOf(form, 'title') || refuse('title');

/** An address from the form. Nothing else may become a link. */
function urlOf(form: FormData): string {
  const typed = textOf(form, 'url');
  return typed && (httpUrlOrEmpty(typed) || refuse('url'));
}

/** A new element of an order, as the form describes it. */
export function capturedElement(form: FormData, key: StandardOrderKey): StandardElementSpec {
  const url = urlOf(form);
  if (key === 'links' && !url) refuse('url');
  const moment = isoFromField(textOf(form, 'moment'));
  return {
    text: titleOf(form),
    body: textOf(form, 'body'),
    ...(url && { url }),
    ...(moment && { moment, start: localDateOf(Date.parse(moment)) }),
    record: recordFieldsFromForm(form, key),
  };
}

/** What a text field makes of a stored text. */
const inField = (text: string): string => text.replace(/\r\n?/g, '\n').trim();
/** The same for a field of one line. */
const inLine = (text: string): string => text.replace(/[\r\n]/g, '').trim();

/** What a form changes in an element. What it only showed stays as it is: a day without a time, a title in two lines. */
export function editedNode(form: FormData, node: BoardNode): NodePatch {
  const url = urlOf(form);
  const text = titleOf(form);
  const body = form.has('body') ? textOf(form, 'body') : inField(node.body);
  const field = form.has('moment') ? textOf(form, 'moment') : shownMoment(node);
  const moment = isoFromField(field);
  return {
    ...(text !== inLine(node.text) && { text }),
    ...(body !== inField(node.body) && { body }),
    ...(url && url !== node.url && { url }),
    ...(field !== shownMoment(node) && { moment, start: moment && localDateOf(Date.parse(moment)) }),
    priority: form.has('priority'),
  };
}
