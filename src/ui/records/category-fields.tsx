import { type ComponentProps, createContext, type ReactNode, useContext, useState } from 'react';
import { DEFAULT_CURRENCY } from '../../base/numbers/money';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { BoardNode } from '../../model/board/types';
import { RECURRENCES, type StandardRecord } from '../../model/records/standard-record';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../fields/panel-field';
import { shownAmount, shownMoment } from './record-form';

/** Tells what is wrong with the field of that name. */
export const FieldFault = createContext<(name: string) => string | undefined>(() => undefined);

/** A field of an element's form, which says what is wrong with it. */
export function EntryField({ name, ...field }: ComponentProps<typeof PanelField> & { name: string }) {
  return <PanelField {...field} wrong={useContext(FieldFault)(name)} />;
}

/** What the fields show at first. */
interface FieldSource {
  record: StandardRecord;
  node?: BoardNode;
  /** The selected day of the calendar, for new elements. */
  day: string;
}

interface OrderField {
  name: string;
  label: StandardOrderLabel;
  /** "lines": a text of several lines. "check": a box to tick. "amount": number fields would refuse "1.428,00". */
  type:
    | 'text'
    | 'url'
    | 'email'
    | 'tel'
    | 'number'
    | 'amount'
    | 'date'
    | 'datetime-local'
    | 'lines'
    | 'choice'
    | 'check';
  options?: readonly { value: string; label: StandardOrderLabel }[];
  isRequired?: boolean;
  min?: number;
  max?: number;
  longest?: number;
  pattern?: string;
  value(source: FieldSource): string | number | boolean | undefined;
}

const URL_FIELD: OrderField = { name: 'url', label: 'url', type: 'url', value: ({ node }) => node?.url };

const dateFields = (isCalendar: boolean): readonly OrderField[] => [
  {
    name: 'moment',
    label: 'moment',
    type: 'datetime-local',
    isRequired: isCalendar,
    value: ({ node, day }) => shownMoment(node ?? {}, isCalendar && !node ? day : ''),
  },
  {
    name: 'recurrence',
    label: 'repeat',
    type: 'choice',
    options: RECURRENCES.map((value) => ({ value, label: value })),
    value: ({ record }) => record.recurrence,
  },
];

const text = (
  name: string,
  label: StandardOrderLabel,
  value: OrderField['value'],
  type: OrderField['type'] = 'text',
): OrderField => ({ name, label, type, value });

/** The fields of each order, for new elements as well as for known ones. */
const FIELDS: Readonly<Partial<Record<StandardOrderKey, readonly OrderField[]>>> = {
  links: [{ ...URL_FIELD, isRequired: true }],
  apps: [URL_FIELD],
  tasks: [...dateFields(false), text('waiting', 'waiting', ({ record }) => record.waiting, 'check')],
  calendar: dateFields(true),
  projects: [
    { ...text('goal', 'goal', ({ record }) => record.goal), longest: 4000 },
    {
      ...text(
        'milestones',
        'milestones',
        ({ record }) => record.milestones?.map(({ title }) => title).join('\n'),
        'lines',
      ),
      longest: 10_000,
    },
  ],
  contacts: [
    text('email', 'email', ({ record }) => record.contact?.email, 'email'),
    text('phone', 'phone', ({ record }) => record.contact?.phone, 'tel'),
    text('organization', 'organization', ({ record }) => record.contact?.organization),
  ],
  messages: [
    text('contact', 'contact', ({ record }) => record.message?.contact),
    text('channel', 'channel', ({ record }) => record.message?.channel),
    {
      ...text('messageDirection', 'direction', ({ record }) => record.message?.direction, 'choice'),
      options: (['incoming', 'outgoing'] as const).map((value) => ({ value, label: value })),
    },
    text('read', 'read', ({ record }) => record.message?.read, 'check'),
  ],
  finance: [
    {
      name: 'financeDirection',
      label: 'kind',
      type: 'choice',
      options: (['expense', 'income', 'budget'] as const).map((value) => ({ value, label: value })),
      value: ({ record: { finance } }) => (finance?.budget === undefined ? finance?.direction : 'budget'),
    },
    {
      ...text('amount', 'amount', ({ record: { finance } }) => finance?.budget ?? finance?.amount, 'amount'),
      isRequired: true,
    },
    {
      ...text('currency', 'currency', ({ record }) => record.finance?.currency ?? DEFAULT_CURRENCY),
      isRequired: true,
      longest: 3,
      pattern: '[A-Za-z]{3}|[€₺£]',
    },
    text('paid', 'paid', ({ record }) => record.finance?.paid, 'check'),
  ],
  inventory: [
    text('serial', 'serial', ({ record }) => record.inventory?.serial),
    text('purchased', 'purchased', ({ record }) => record.inventory?.purchased, 'date'),
    text('warranty', 'warrantyDate', ({ record }) => record.inventory?.warranty, 'date'),
    text('maintenance', 'maintenance', ({ record }) => record.inventory?.maintenance, 'date'),
    text('loanTo', 'loanTo', ({ record }) => record.inventory?.loanTo),
  ],
  places: [
    text('address', 'address', ({ record }) => record.place?.address),
    { ...text('latitude', 'latitude', ({ record }) => record.place?.latitude, 'number'), min: -90, max: 90 },
    { ...text('longitude', 'longitude', ({ record }) => record.place?.longitude, 'number'), min: -180, max: 180 },
    text('visited', 'visited', ({ record }) => record.place?.visited, 'check'),
  ],
};

const LONGEST_TEXT = 500;

interface StandardCategoryFieldsProps {
  category: StandardOrderKey;
  record?: StandardRecord;
  node?: BoardNode;
  day?: string;
}

/** The fields in which the elements of an order differ from others. */
export function StandardCategoryFields({ category, record = {}, node, day = '' }: StandardCategoryFieldsProps) {
  // An edited element keeps the fields with which its form opened, whatever changes meanwhile.
  const [opened] = useState({ record, node });
  const source: FieldSource = { ...opened, day };
  const fields = FIELDS[category] ?? [];
  const hasUrl = fields.some(({ name }) => name === 'url');
  const shown = node?.url && !hasUrl ? [URL_FIELD, ...fields] : fields;
  return shown.map((field) => {
    const value = field.value(source);
    // Fields only read their value at first. Turning the calendar gives the date field of a new appointment another one.
    return <Field key={`${field.name} ${value}`} field={field} value={value} />;
  });
}

/** The date of an element that is in the calendar as well as in its own order, where it has no date. */
export function CalendarDateField({ node }: { node: BoardNode }) {
  const field = dateFields(true)[0]!;
  return <Field field={field} value={field.value({ record: {}, node, day: '' })} />;
}

/** Whether the fields of an order contain a date. */
export const hasDateField = (category: StandardOrderKey): boolean =>
  !!FIELDS[category]?.some(({ name }) => name === 'moment');

function Field({ field, value }: { field: OrderField; value: string | number | boolean | undefined }) {
  const { p, locale } = useLocale();
  const { name, type, options = [], isRequired, min, max, longest = LONGEST_TEXT, pattern } = field;
  const label = p(STANDARD_ORDER_LABELS[field.label]);
  if (type === 'check') return <TickField name={name} label={label} isTicked={!!value} />;
  const common = { name, required: isRequired, defaultValue: String(value ?? '') };
  if (type === 'choice') {
    return (
      <EntryField {...{ name, label }}>
        <select {...common} defaultValue={String(value ?? options[0]?.value)}>
          {options.map((option) => (
            <option key={option.value} value={option.value}>
              {p(STANDARD_ORDER_LABELS[option.label])}
            </option>
          ))}
        </select>
      </EntryField>
    );
  }
  if (type === 'lines') {
    return (
      <EntryField {...{ name, label }}>
        <textarea {...common} rows={3} maxLength={longest} dir="auto" />
      </EntryField>
    );
  }
  if (type === 'amount') {
    const shown = typeof value === 'number' ? shownAmount(value, locale) : value;
    return (
      <EntryField {...{ name, label }}>
        <input {...common} defaultValue={String(shown ?? '')} inputMode="decimal" maxLength={longest} dir="ltr" />
      </EntryField>
    );
  }
  const limits = type === 'number' ? { min, max, step: 'any' } : { maxLength: longest, pattern };
  const isWritten = type === 'text';
  return (
    <EntryField {...{ name, label }}>
      <input {...common} {...limits} type={type} dir={isWritten ? 'auto' : type === 'number' ? undefined : 'ltr'} />
    </EntryField>
  );
}

interface TickFieldProps {
  name: string;
  label: ReactNode;
  isTicked: boolean;
  /** The person can't change it. */
  isFixed?: boolean;
  value?: string;
}

/** A box of a form that is read as a whole. */
export function TickField({ name, label, isTicked, isFixed, value }: TickFieldProps) {
  return (
    <label className="tick">
      <input type="checkbox" name={name} value={value} defaultChecked={isTicked} disabled={isFixed} />
      <span>{label}</span>
    </label>
  );
}
