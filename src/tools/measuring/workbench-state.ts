import { isPlainObject } from '../../base/json';
import { type Locale, textForLocale } from '../../base/languages';
import { cutText } from '../../base/text';
import type { MeasuringAction } from '../../content/projects/public-tools';
import { WORKBENCH_EXAMPLES } from '../../content/workshop/workbench-examples';
import { emptyIndicatorRow, MOST_ROWS, type WorkbenchRow } from './workbench-row';

export const WORKBENCH_STATUSES = ['example', 'measured', 'estimate'] as const;

const TEXT_FIELDS = [
  'title',
  'unit',
  'period',
  'periodUnit',
  'function',
  'boundary',
  'source',
  'initial',
  'inflow',
  'outflow',
  'loss',
  'value',
  'lower',
  'upper',
  'previousDate',
  'currentDate',
  'nextReview',
  'previous',
  'current',
  'reference',
  'measure',
  'scenarioA',
  'scenarioB',
] as const;

export type WorkbenchText = (typeof TEXT_FIELDS)[number];

/** All that is typed into the measuring workbench. Each action uses some of the fields. */
export interface WorkbenchState extends Record<WorkbenchText, string> {
  action: MeasuringAction;
  status: (typeof WORKBENCH_STATUSES)[number];
  /** Shows the weighted mean. */
  aggregate: boolean;
  rows: readonly WorkbenchRow[];
}

const LONG_FIELDS: ReadonlySet<WorkbenchText> = new Set(['function', 'boundary', 'source', 'measure']);

/** The characters that a field holds. */
export const lengthOfField = (field: WorkbenchText): number => (LONG_FIELDS.has(field) ? 1200 : 160);
export const lengthOfRowField = (field: keyof WorkbenchRow): number => (field === 'name' ? 100 : 60);

const emptyTexts = () => Object.fromEntries(TEXT_FIELDS.map((field) => [field, ''])) as Record<WorkbenchText, string>;

/** What an action opens with: an everyday example in the person's language. */
export function workbenchDefaults(action: MeasuringAction, locale: Locale): WorkbenchState {
  const { texts = {}, values = {}, rows = [] } = WORKBENCH_EXAMPLES[action];
  const localized = Object.entries(texts).map(([field, text]) => [field, textForLocale(text, locale)]);
  return {
    ...emptyTexts(),
    ...Object.fromEntries(localized),
    ...values,
    action,
    status: 'example',
    aggregate: false,
    rows: rows.length
      ? rows.map((row) => ({ ...emptyIndicatorRow(), ...row.values, name: textForLocale(row.name, locale) }))
      : [emptyIndicatorRow()],
  };
}

/** Reads a stored form. Whatever it lacks comes from the defaults. */
export function sanitizeWorkbenchState(action: MeasuringAction, stored: unknown, locale: Locale): WorkbenchState {
  const defaults = workbenchDefaults(action, locale);
  if (!isPlainObject(stored)) return defaults;
  const texts = { ...defaults };
  for (const field of TEXT_FIELDS) {
    const value = stored[field];
    if (typeof value === 'string') texts[field] = cutText(value, lengthOfField(field));
  }
  const rows = Array.isArray(stored.rows) && stored.rows.length > 0 ? readRows(stored.rows) : defaults.rows;
  if (rows.length === 0) return defaults;
  const status = WORKBENCH_STATUSES.find((known) => known === stored.status) ?? 'example';
  return { ...texts, status, aggregate: stored.aggregate === true, rows };
}

function readRows(rows: readonly unknown[]): WorkbenchRow[] {
  const fields = Object.keys(emptyIndicatorRow()) as (keyof WorkbenchRow)[];
  return rows
    .slice(0, MOST_ROWS)
    .filter(isPlainObject)
    .map((row) => {
      const entries = fields.map((field) => {
        const value = row[field];
        return [field, typeof value === 'string' ? cutText(value, lengthOfRowField(field)) : ''];
      });
      return Object.fromEntries(entries) as WorkbenchRow;
    });
}
