import { type ComponentProps, useMemo } from 'react';
import { oneOf } from '../../base/checks';
import { colonIn, type Locale, textForLocale } from '../../base/languages';
import { DRIFT_LABELS as LABELS } from '../../content/workshop/drift-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { formProblems, numberProblem, textProblem } from '../public-tool/field-problems';
import { ProblemNotice } from '../public-tool/problem-notice';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolField } from '../public-tool/tool-field';
import { ToolFrame } from '../public-tool/tool-frame';
import { takeFields, useStoredForm } from '../public-tool/use-stored-form';
import { computeDrift, type DriftResult } from './drift';
import { resultFormat } from './show-number';

const TIME_UNITS = ['days', 'weeks', 'months', 'cycles'] as const;
const DATA_KINDS = ['example', 'measurement', 'estimate'] as const;
const VALUES = ['previous', 'current', 'reference'] as const;
type DriftNumber = (typeof VALUES)[number] | 'period';

interface DriftForm {
  indicator: string;
  previous: string;
  current: string;
  reference: string;
  period: string;
  timeUnit: (typeof TIME_UNITS)[number];
  unit: string;
  source: string;
  dataKind: (typeof DATA_KINDS)[number];
}

const exampleOf = (locale: Locale): DriftForm => ({
  indicator: textForLocale(LABELS.reuse, locale),
  previous: '50',
  current: '65',
  reference: '80',
  period: '4',
  timeUnit: 'weeks',
  unit: '%',
  source: '',
  dataKind: 'example',
});

const LIMITS = {
  indicator: 120,
  previous: 32,
  current: 32,
  reference: 32,
  period: 32,
  timeUnit: oneOf(TIME_UNITS),
  unit: 32,
  source: 2000,
  dataKind: oneOf(DATA_KINDS),
};

interface DriftCalculatorProps {
  onCollect?: PublicToolProps['onCollect'];
}

/** Measures how far one value has moved from its reference between two readings, and how fast. */
export function DriftCalculator({ onCollect }: DriftCalculatorProps) {
  const { locale, p } = useLocale();
  const [form, setForm, replaceForm] = useStoredForm('korvo_drift_v1', (stored) =>
    takeFields(stored, exampleOf(locale), LIMITS),
  );
  const { message, save, clear } = useToolMessage();
  const result = computeDrift(form);
  const problems = formProblems({
    indicator: textProblem(form.indicator),
    previous: numberProblem(form.previous),
    current: numberProblem(form.current),
    reference: numberProblem(form.reference),
    period: numberProblem(form.period, { above: 0 }),
    unit: textProblem(form.unit),
  });
  const show = useMemo(() => resultFormat(locale, 6), [locale]);
  const label = (key: keyof typeof LABELS) => p(LABELS[key]);

  const change = (fields: Partial<DriftForm>) => {
    setForm({ ...form, ...fields });
    clear();
  };
  const reset = () => {
    replaceForm(exampleOf(locale));
    clear();
  };
  const field = (
    key: 'indicator' | 'unit' | 'source' | DriftNumber,
    attributes: Partial<ComponentProps<typeof ToolField>> = {},
  ) => (
    <ToolField
      key={key}
      label={label(key)}
      maxLength={LIMITS[key]}
      value={form[key]}
      problem={problems.get(key)}
      onChange={(typed) => change({ [key]: typed })}
      {...attributes}
    />
  );
  const numberField = (key: DriftNumber) => field(key, { kind: 'number', className: 'third', 'data-drift-field': key });

  const unit = form.unit === '%' ? label('pp') : form.unit || label('unit');
  const rateUnit = `${unit} / ${label(form.timeUnit)}`;
  const indicator = form.indicator.trim();

  return (
    <ToolFrame
      action="drift"
      family="RUV Kalkora"
      title={label('title')}
      about={label('single')}
      form={
        <div className="vx-tool-fields">
          {field('indicator')}
          <PanelField label={label('dataKind')}>
            <SelectInput
              options={DATA_KINDS}
              value={form.dataKind}
              label={label}
              onChange={(dataKind) => change({ dataKind })}
            />
          </PanelField>
          {VALUES.map(numberField)}
          {numberField('period')}
          {field('unit', { className: 'third' })}
          <PanelField label={label('timeUnit')} className="third">
            <SelectInput
              options={TIME_UNITS}
              value={form.timeUnit}
              label={label}
              onChange={(timeUnit) => change({ timeUnit })}
            />
          </PanelField>
          {field('source', { kind: 'area', className: 'vx-tool-wide', placeholder: label('sourcePlaceholder') })}
        </div>
      }
    >
      {result && (
        <div className="vx-tool-results" aria-live="polite" aria-atomic="true">
          <dl>
            {(
              [
                ['oldDeviation', result.previousDeviation, unit],
                ['newDeviation', result.currentDeviation, unit],
                ['change', result.change, unit],
                ['rate', result.rate, rateUnit],
              ] as const
            ).map(([key, value, its]) => (
              <div key={key}>
                <dt>{label(key)}</dt>
                <dd>
                  <b>{show(value)}</b> {its}
                </dd>
              </div>
            ))}
          </dl>
          <p className="k-h4">{label(result.trend)}</p>
        </div>
      )}
      <ProblemNotice problems={problems} nameOf={(key) => label(key as DriftNumber)} />
      <p className="vx-tool-formula" dir="ltr">
        D = L − V<br />
        rate = (D(new) − D(old)) / T, T &gt; 0
      </p>
      <p className="vx-tool-note">{label('note')}</p>
      <ToolActions
        message={message}
        canSave={problems.size === 0}
        onSave={
          onCollect &&
          (() => save(() => onCollect(`${label('title')} · ${indicator}`, describe(form, result!, locale))))
        }
      >
        <button type="button" className="k-button" onClick={reset}>
          {label('reset')}
        </button>
      </ToolActions>
    </ToolFrame>
  );
}

/** The text of the element that is made from the form. Its numbers are plain, so that others can read them back. */
function describe(form: DriftForm, result: DriftResult, locale: Locale): string {
  const label = (key: keyof typeof LABELS) => textForLocale(LABELS[key], locale);
  const line = (key: keyof typeof LABELS, text: string) => label(key) + colonIn(locale) + text;
  const deviationUnit = form.unit === '%' ? label('pp') : form.unit;
  const timeUnit = label(form.timeUnit);
  return [
    label(form.dataKind),
    form.indicator.trim(),
    ...VALUES.map((key) => line(key, `${result[key]} ${form.unit}`)),
    line('period', `${result.period} ${timeUnit}`),
    line('oldDeviation', `${result.previousDeviation} ${deviationUnit}`),
    line('newDeviation', `${result.currentDeviation} ${deviationUnit}`),
    line('rate', `${result.rate} ${deviationUnit} / ${timeUnit}`),
    label(result.trend),
    label('single'),
    form.source && line('source', form.source),
  ]
    .filter(Boolean)
    .join('\n');
}
