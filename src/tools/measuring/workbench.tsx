import { type ComponentProps, type ReactNode, useMemo, useRef } from 'react';
import { colonIn } from '../../base/languages';
import type { MeasuringAction } from '../../content/projects/public-tools';
import { WORKBENCH_LABELS as LABELS } from '../../content/workshop/workbench-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { Icon, IconButton } from '../../ui/icons/icon';
import type { FormProblems } from '../public-tool/field-problems';
import { ProblemNotice } from '../public-tool/problem-notice';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolField } from '../public-tool/tool-field';
import { ToolFrame } from '../public-tool/tool-frame';
import { useStoredForm } from '../public-tool/use-stored-form';
import { resultFormat } from './show-number';
import './workbench.css';
import { describeOutcome, WORKBENCH_NOTES, type WorkbenchWord, workbenchOutcome } from './workbench-outcome';
import { workbenchProblems } from './workbench-problems';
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
  action: MeasuringAction;
  onCollect?: PublicToolProps['onCollect'];
}

type RowField = keyof WorkbenchRow;

/** The number fields of each action. */
const NUMBERS: Readonly<Partial<Record<MeasuringAction, readonly WorkbenchText[]>>> = {
  flow: ['initial', 'inflow', 'outflow', 'loss'],
  tolerance: ['value', 'lower', 'upper'],
  feedback: ['previous', 'current', 'reference'],
};
const SCENARIO_FIELDS: readonly RowField[] = ['name', 'unit', 'a', 'b', 'reference', 'scale', 'weight'];
const GROUP_FIELDS: readonly RowField[] = ['name', 'amount', 'denominator'];

/** One form for five ways of measuring. What is typed stays until it is reset. */
export function Workbench({ action, onCollect }: WorkbenchProps) {
  const { locale, p } = useLocale();
  const [state, setState, replaceForm] = useStoredForm(`korvo_meta_workbench_v1:${action}`, (stored) =>
    sanitizeWorkbenchState(action, stored, locale),
  );
  const { message, save, clear } = useToolMessage();
  const show = useMemo(() => resultFormat(locale), [locale]);
  const label = (key: WorkbenchWord) => p(LABELS[key]);
  const line = (key: WorkbenchWord, value: string | number) => label(key) + colonIn(locale) + value;
  const voice = { label, show, line };
  const problems = workbenchProblems(state);
  const outcome = problems.size === 0 ? workbenchOutcome(state) : undefined;
  const title = label(action);

  const change = (fields: Partial<WorkbenchState>) => {
    setState({ ...state, ...fields });
    clear();
  };
  const reset = () => {
    replaceForm(workbenchDefaults(action, locale));
    clear();
  };
  const field = (key: WorkbenchText, attributes: Partial<ComponentProps<typeof ToolField>> = {}) => (
    <ToolField
      key={key}
      kind={key === 'period' || NUMBERS[action]?.includes(key) ? 'number' : 'text'}
      label={nameOf(key)}
      maxLength={lengthOfField(key)}
      value={state[key]}
      problem={problems.get(key)}
      onChange={(typed) => change({ [key]: typed })}
      {...attributes}
    />
  );
  const area = (key: 'function' | 'boundary' | 'source' | 'measure') =>
    field(key, { kind: 'area', className: 'vx-tool-wide' });

  const rowWord = action === 'scenario' ? 'indicator' : 'group';
  const nameOfRowField = (key: RowField) => {
    if (key === 'a') return state.scenarioA || label('scenarioA');
    if (key === 'b') return state.scenarioB || label('scenarioB');
    return label(key === 'name' ? rowWord : key);
  };
  /** The name of any field; those of rows are numbered. */
  const nameOf = (key: string): string => {
    const [index, rowField] = key.split('.');
    if (rowField) return `${nameOfRowField(rowField as RowField)} · ${Number(index) + 1}`;
    return label(key === 'title' ? 'name' : (key as WorkbenchWord));
  };
  const rows = (fields: readonly RowField[], add: 'add' | 'addGroup') => (
    <Rows
      rows={state.rows}
      fields={fields}
      problems={problems}
      caption={label(rowWord)}
      addLabel={label(add)}
      removeLabel={label('remove')}
      // Adding or removing a row leaves the message where it is.
      onAdd={() => setState({ ...state, rows: [...state.rows, emptyIndicatorRow()] })}
      onRemove={(index, name) => replaceForm({ ...state, rows: state.rows.toSpliced(index, 1) }, name)}
      onField={(index, patch) => change({ rows: state.rows.with(index, { ...state.rows[index]!, ...patch }) })}
      nameOf={nameOfRowField}
    />
  );

  return (
    <ToolFrame
      action={action}
      family="RUV Kalkora"
      className="vx-meta-workbench"
      title={title}
      about={label(WORKBENCH_NOTES[action])}
      form={
        <>
          <div className="vx-tool-fields">
            {field('title', { className: 'vx-tool-wide' })}
            <PanelField label={label('status')}>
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
            {action === 'feedback' && field('previousDate', { kind: 'date' })}
            {action === 'feedback' && field('currentDate', { kind: 'date' })}
            {NUMBERS[action]?.map((key) => field(key, { className: action === 'flow' ? '' : 'third' }))}
            {action === 'feedback' && field('nextReview', { kind: 'date', className: 'vx-tool-wide' })}
            {action === 'feedback' && area('measure')}
            {action === 'scenario' && field('scenarioA')}
            {action === 'scenario' && field('scenarioB')}
          </div>
          {action === 'scenario' && rows(SCENARIO_FIELDS, 'add')}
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
          {action === 'distribution' && rows(GROUP_FIELDS, 'addGroup')}
          <div className="vx-tool-fields">{area('source')}</div>
        </>
      }
    >
      {outcome && <WorkbenchResults {...{ outcome, state, voice }} />}
      <ProblemNotice {...{ problems, nameOf }} />
      <ToolActions
        message={message}
        canSave={outcome !== undefined}
        onSave={
          onCollect &&
          (() => save(() => onCollect(`${title} · ${state.title}`, describeOutcome(outcome!, state, voice))))
        }
      >
        <button type="button" className="k-button" onClick={reset}>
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
  problems: FormProblems;
  nameOf(field: RowField): string;
  onAdd(): void;
  onRemove(index: number, name: string): void;
  onField(index: number, patch: Partial<WorkbenchRow>): void;
}

function Rows({
  rows,
  fields,
  problems,
  caption,
  addLabel,
  removeLabel,
  nameOf,
  onAdd,
  onRemove,
  onField,
}: RowsProps): ReactNode {
  const list = useRef<HTMLDivElement>(null);
  const remove = (index: number) => {
    onRemove(index, rows[index]!.name.trim() || `${caption} ${index + 1}`);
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
              name="remove"
              label={`${removeLabel} · ${number}`}
              disabled={rows.length === 1}
              onClick={() => remove(index)}
            />
            <div className="vx-tool-fields">
              {fields.map((field) => (
                <ToolField
                  key={field}
                  kind={field === 'name' || field === 'unit' ? 'text' : 'number'}
                  label={nameOf(field)}
                  aria-label={`${nameOf(field)} · ${number}`}
                  className={field === 'name' ? 'vx-tool-wide' : ''}
                  maxLength={lengthOfRowField(field)}
                  value={row[field]}
                  problem={problems.get(`${index}.${field}`)}
                  onChange={(typed) => onField(index, { [field]: typed })}
                />
              ))}
            </div>
          </fieldset>
        );
      })}
      <button type="button" className="k-button quiet" disabled={rows.length >= MOST_ROWS} onClick={onAdd}>
        <Icon name="plus" />
        {addLabel}
      </button>
    </div>
  );
}
