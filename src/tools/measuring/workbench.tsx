import { type ReactNode, useMemo, useRef } from 'react';
import { ownValue } from '../../base/lookup';
import { WORKBENCH_LABELS as LABELS } from '../../content/workshop/workbench-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { Icon, IconButton } from '../../ui/icons/icon';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { useStoredForm } from '../public-tool/use-stored-form';
import { numberFormat } from './show-number';
import './workbench.css';
import { describeOutcome, WORKBENCH_NOTES, type WorkbenchWord, workbenchOutcome } from './workbench-outcome';
import { WorkbenchResults } from './workbench-results';
import { emptyIndicatorRow, MOST_ROWS, type WorkbenchRow } from './workbench-row';
import {
  lengthOfField,
  lengthOfRowField,
  sanitizeWorkbenchState,
  WORKBENCH_STATUSES,
  type WorkbenchState,
  type WorkbenchText,
  workbenchDefaults,
} from './workbench-state';

interface WorkbenchProps {
  action: string;
  onCollect?(text: string, body: string): void;
}

type RowField = keyof WorkbenchRow;

/** The number fields of each action. */
const NUMBERS: Readonly<Record<string, readonly WorkbenchText[]>> = {
  flow: ['initial', 'inflow', 'outflow', 'loss'],
  tolerance: ['value', 'lower', 'upper'],
  feedback: ['previous', 'current', 'reference'],
};
const SCENARIO_FIELDS: readonly RowField[] = ['name', 'unit', 'a', 'b', 'reference', 'scale', 'weight'];
const GROUP_FIELDS: readonly RowField[] = ['name', 'amount', 'denominator'];

/** One form for five ways of measuring. What is typed stays until it is reset. */
export function Workbench({ action, onCollect }: WorkbenchProps) {
  const { locale, p } = useLocale();
  const [state, setState] = useStoredForm(`korvo_meta_workbench_v1:${action}`, (stored) =>
    sanitizeWorkbenchState(action, stored, locale),
  );
  const { message, save, clear } = useToolMessage();
  const show = useMemo(() => numberFormat(locale), [locale]);
  const label = (key: WorkbenchWord) => p(LABELS[key]);
  const voice = { label, show };
  const outcome = workbenchOutcome(state);
  const title = label((ownValue(LABELS, action) ? action : 'result') as WorkbenchWord);

  const change = (fields: Partial<WorkbenchState>) => {
    setState({ ...state, ...fields });
    clear();
  };
  const field = (key: WorkbenchText, attributes: { className?: string; type?: 'date'; name?: WorkbenchWord } = {}) => {
    const { className = '', type, name = key as WorkbenchWord } = attributes;
    const isNumber = key === 'period' || NUMBERS[action]?.includes(key);
    return (
      <PanelField key={key} label={label(name)} className={className}>
        <input
          type={type}
          inputMode={isNumber ? 'decimal' : undefined}
          maxLength={lengthOfField(key)}
          value={state[key]}
          onChange={({ target }) => change({ [key]: target.value })}
        />
      </PanelField>
    );
  };
  const area = (key: 'function' | 'boundary' | 'source' | 'measure') => (
    <PanelField key={key} label={label(key)} className="vx-tool-wide">
      <textarea
        rows={2}
        maxLength={lengthOfField(key)}
        value={state[key]}
        onChange={({ target }) => change({ [key]: target.value })}
      />
    </PanelField>
  );

  const rows = (fields: readonly RowField[], word: 'indicator' | 'group', add: 'add' | 'addGroup') => (
    <Rows
      rows={state.rows}
      fields={fields}
      caption={label(word)}
      addLabel={label(add)}
      removeLabel={label('remove')}
      // Adding or removing a row leaves the message where it is.
      onRows={(next) => setState({ ...state, rows: next })}
      onField={(index, patch) => change({ rows: state.rows.with(index, { ...state.rows[index]!, ...patch }) })}
      labelOf={(key) => {
        if (key === 'a') return state.scenarioA || label('scenarioA');
        if (key === 'b') return state.scenarioB || label('scenarioB');
        return label(key === 'name' ? word : key);
      }}
    />
  );

  return (
    <ToolFrame
      action={action}
      family="RUV Kalkora"
      className="vx-meta-workbench"
      title={title}
      about={label(ownValue(WORKBENCH_NOTES, action) ?? 'feedbackNote')}
      form={
        <>
          <div className="vx-tool-fields">
            {field('title', { className: 'vx-tool-wide', name: 'name' })}
            <PanelField label={label('status')} className="">
              <SelectInput
                options={WORKBENCH_STATUSES}
                value={state.status}
                label={label}
                onChange={(status) => change({ status })}
              />
            </PanelField>
            {action !== 'scenario' && field('unit')}
            {action !== 'feedback' && field('period')}
            {action !== 'feedback' && field('periodUnit')}
            {area('function')}
            {area('boundary')}
            {action === 'feedback' && field('previousDate', { type: 'date' })}
            {action === 'feedback' && field('currentDate', { type: 'date' })}
            {NUMBERS[action]?.map((key) => field(key, { className: action === 'flow' ? '' : 'third' }))}
            {action === 'feedback' && field('nextReview', { type: 'date', className: 'vx-tool-wide' })}
            {action === 'feedback' && area('measure')}
            {action === 'scenario' && field('scenarioA')}
            {action === 'scenario' && field('scenarioB')}
          </div>
          {action === 'scenario' && rows(SCENARIO_FIELDS, 'indicator', 'add')}
          {action === 'scenario' && (
            <label className="vx-meta-check">
              <input
                type="checkbox"
                checked={state.aggregate}
                onChange={({ target }) => change({ aggregate: target.checked })}
              />
              <span>{label('weighted')}</span>
            </label>
          )}
          {action === 'distribution' && rows(GROUP_FIELDS, 'group', 'addGroup')}
          <div className="vx-tool-fields">{area('source')}</div>
        </>
      }
    >
      {outcome ? (
        <WorkbenchResults {...{ outcome, state, voice }} />
      ) : (
        <p className="vx-tool-invalid" role="status">
          {label('invalid')}
        </p>
      )}
      <ToolActions
        message={message}
        canSave={outcome !== undefined}
        onSave={
          onCollect &&
          (() => save(() => onCollect(`${title} · ${state.title}`, describeOutcome(outcome!, state, voice))))
        }
      >
        <button type="button" className="k-button" onClick={() => change(workbenchDefaults(action, locale))}>
          {label('reset')}
        </button>
      </ToolActions>
    </ToolFrame>
  );
}

interface RowsProps {
  rows: readonly WorkbenchRow[];
  fields: readonly RowField[];
  caption: string;
  addLabel: string;
  removeLabel: string;
  labelOf(field: RowField): string;
  onRows(rows: readonly WorkbenchRow[]): void;
  onField(index: number, patch: Partial<WorkbenchRow>): void;
}

function Rows({ rows, fields, caption, addLabel, removeLabel, labelOf, onRows, onField }: RowsProps): ReactNode {
  const list = useRef<HTMLDivElement>(null);
  const remove = (index: number) => {
    onRows(rows.toSpliced(index, 1));
    // The focus stays at its place: on the row that moved up, or the one above.
    requestAnimationFrame(() => {
      const left = list.current?.querySelectorAll<HTMLInputElement>('fieldset input:first-of-type') ?? [];
      left[Math.min(index, rows.length - 2) * fields.length]?.focus();
    });
  };
  return (
    <div ref={list} className="vx-meta-rows">
      {rows.map((row, index) => {
        const number = index + 1;
        return (
          <fieldset key={index} className="vx-meta-indicator">
            <legend>
              {caption} {number}
            </legend>
            <IconButton
              name="close"
              label={`${removeLabel} · ${number}`}
              disabled={rows.length === 1}
              onClick={() => remove(index)}
            />
            <div className="vx-tool-fields">
              {fields.map((field) => (
                <PanelField key={field} label={labelOf(field)} className={field === 'name' ? 'vx-tool-wide' : ''}>
                  <input
                    aria-label={`${labelOf(field)} · ${number}`}
                    inputMode={field === 'name' || field === 'unit' ? undefined : 'decimal'}
                    maxLength={lengthOfRowField(field)}
                    value={row[field]}
                    onChange={({ target }) => onField(index, { [field]: target.value })}
                  />
                </PanelField>
              ))}
            </div>
          </fieldset>
        );
      })}
      <button
        type="button"
        className="k-button quiet"
        disabled={rows.length >= MOST_ROWS}
        onClick={() => onRows([...rows, emptyIndicatorRow()])}
      >
        <Icon name="plus" />
        {addLabel}
      </button>
    </div>
  );
}
