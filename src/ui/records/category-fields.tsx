import { type ComponentProps, createContext, type ReactNode, useContext } from 'react';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { DatedNode } from '../../model/board/stored-dates';
import type { StandardRecord } from '../../model/records/standard-record';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../fields/panel-field';
import {
  dateFields,
  FIELDS_OF_ORDER,
  type FieldValue,
  LONGEST_TEXT,
  type OrderField,
  RECURRENCE_FIELD,
  URL_FIELD,
} from './record-fields';
import { shownAmount } from './record-form';

/** Tells what is wrong with the field of that name. */
export const FieldFault = createContext<(name: string) => string | undefined>(() => undefined);

/** A field of an element's form, which says what is wrong with it. */
export function EntryField({ name, ...field }: ComponentProps<typeof PanelField> & { name: string }) {
  return <PanelField {...field} wrong={useContext(FieldFault)(name)} />;
}

interface StandardCategoryFieldsProps {
  category: StandardOrderKey;
  record?: StandardRecord;
  node?: DatedNode;
  day?: string;
  /** The element keeps its address and its dates; what is known about it can be changed. */
  isLocked?: boolean;
  /** The element is in the order besides its own, and may have nothing to say there. */
  isOptional?: boolean;
}

/** The fields in which the elements of an order differ from others. */
export function StandardCategoryFields({
  category,
  record = {},
  node,
  day = '',
  isLocked,
  isOptional,
}: StandardCategoryFieldsProps) {
  const ofOrder = FIELDS_OF_ORDER[category] ?? [];
  const fields = isOptional ? ofOrder.map((field) => ({ ...field, isRequired: false })) : ofOrder;
  const hasUrl = fields.some(({ name }) => name === 'url');
  return (
    <Fields fields={node?.url && !hasUrl ? [URL_FIELD, ...fields] : fields} {...{ record, node, day, isLocked }} />
  );
}

/** The date of an element that is in the calendar as well as in its own order, where it has no date. */
export const CalendarDateFields = (element: { node: DatedNode; isLocked?: boolean }) => (
  <Fields fields={dateFields(true)} record={{}} day="" {...element} />
);

/** Whether the fields of an order contain a date. */
export const hasDateField = (category: StandardOrderKey): boolean =>
  !!FIELDS_OF_ORDER[category]?.some(({ name }) => name === 'day');

interface FieldsProps {
  fields: readonly OrderField[];
  record: StandardRecord;
  node: DatedNode | undefined;
  day: string;
  isLocked?: boolean;
}

function Fields({ fields, record, node, day, isLocked = false }: FieldsProps) {
  const draw = (field: OrderField) => {
    const value = 'read' in field ? field.read(record) : field.readNode(node, day);
    // Fields only read their value at first. Turning the calendar gives the date field of a new appointment another one.
    const readOnly = isLocked && ('readNode' in field || field === RECURRENCE_FIELD);
    return <Field key={`${field.name} ${value}`} {...{ field, value, readOnly }} />;
  };
  const isOfDate = ({ name }: OrderField) => name === 'day' || name === 'time';
  const dates = fields.filter(isOfDate);
  return (
    <>
      {dates.length > 0 && <div className="pair">{dates.map(draw)}</div>}
      {fields.filter((field) => !isOfDate(field)).map(draw)}
    </>
  );
}

function Field({ field, value, readOnly }: { field: OrderField; value: FieldValue; readOnly: boolean }) {
  const { p, locale } = useLocale();
  const { name, type, options = [], isRequired, min, max, longest = LONGEST_TEXT, pattern } = field;
  const label = p(STANDARD_ORDER_LABELS[field.label]);
  if (type === 'check') return <TickField name={name} label={label} isTicked={!!value} />;
  const common = { name, required: isRequired, defaultValue: String(value ?? '') };
  if (type === 'choice') {
    return (
      <EntryField {...{ name, label }}>
        <select {...common} defaultValue={String(value ?? options[0])} disabled={readOnly}>
          {options.map((option) => (
            <option key={option} value={option}>
              {p(STANDARD_ORDER_LABELS[option])}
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
      <input
        {...common}
        {...limits}
        {...{ type, readOnly }}
        dir={isWritten ? 'auto' : type === 'number' ? undefined : 'ltr'}
      />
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
  /** What the person should know before they save. */
  note?: string;
}

/** A box of a form that is read as a whole. */
export function TickField({ name, label, isTicked, isFixed, value, note }: TickFieldProps) {
  return (
    <label className="tick">
      <input type="checkbox" name={name} value={value} defaultChecked={isTicked} disabled={isFixed} />
      <span>
        {label}
        {note !== undefined && <small role="status">{note}</small>}
      </span>
    </label>
  );
}
