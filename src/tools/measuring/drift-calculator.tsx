import { useMemo, useState } from 'react';
import { type Locale, textForLocale } from '../../base/languages';
import { DRIFT_LABELS as LABELS } from '../../content/workshop/drift-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { computeDrift, type DriftResult } from './drift';
import { numberFormat } from './show-number';

const TIME_UNITS = ['days', 'weeks', 'months', 'cycles'] as const;
const DATA_KINDS = ['example', 'measurement', 'estimate'] as const;
const VALUES = ['previous', 'current', 'reference'] as const;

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

interface DriftCalculatorProps {
  onCollect?(text: string, body: string): void;
}

/** Measures how far one value has moved from its reference between two readings, and how fast. */
export function DriftCalculator({ onCollect }: DriftCalculatorProps) {
  const { locale, p } = useLocale();
  const [form, setForm] = useState(() => exampleOf(locale));
  const { message, save, clear } = useToolMessage();
  const result = computeDrift(form);
  const show = useMemo(() => numberFormat(locale, 6), [locale]);
  const label = (key: keyof typeof LABELS) => p(LABELS[key]);

  const change = (fields: Partial<DriftForm>) => {
    setForm({ ...form, ...fields });
    clear();
  };
  const decimalField = (key: 'previous' | 'current' | 'reference' | 'period') => (
    <PanelField key={key} label={label(key)} className="third">
      <input
        data-drift-field={key}
        inputMode="decimal"
        autoComplete="off"
        spellCheck={false}
        maxLength={32}
        value={form[key]}
        onChange={({ target }) => change({ [key]: target.value })}
      />
    </PanelField>
  );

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
          <PanelField label={label('indicator')} className="">
            <input
              maxLength={120}
              value={form.indicator}
              onChange={({ target }) => change({ indicator: target.value })}
            />
          </PanelField>
          <PanelField label={label('dataKind')} className="">
            <SelectInput
              options={DATA_KINDS}
              value={form.dataKind}
              label={label}
              onChange={(dataKind) => change({ dataKind })}
            />
          </PanelField>
          {VALUES.map(decimalField)}
          {decimalField('period')}
          <PanelField label={label('unit')} className="third">
            <input maxLength={32} value={form.unit} onChange={({ target }) => change({ unit: target.value })} />
          </PanelField>
          <PanelField label={label('timeUnit')} className="third">
            <SelectInput
              options={TIME_UNITS}
              value={form.timeUnit}
              label={label}
              onChange={(timeUnit) => change({ timeUnit })}
            />
          </PanelField>
          <PanelField label={label('source')} className="vx-tool-wide">
            <textarea
              rows={2}
              maxLength={2000}
              placeholder={label('sourcePlaceholder')}
              value={form.source}
              onChange={({ target }) => change({ source: target.value })}
            />
          </PanelField>
        </div>
      }
    >
      {result ? (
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
      ) : (
        <p className="vx-tool-invalid" role="status">
          {label('invalid')}
        </p>
      )}
      <p className="vx-tool-formula" dir="ltr">
        D = L − V<br />
        rate = (D(new) − D(old)) / T, T &gt; 0
      </p>
      <p className="vx-tool-note">{label('note')}</p>
      <ToolActions
        message={message}
        canSave={result !== undefined && form.unit.trim() !== '' && indicator !== ''}
        onSave={
          onCollect && (() => save(() => onCollect(`${label('title')} · ${indicator}`, describe(form, result!, label))))
        }
      >
        <button type="button" className="k-button" onClick={() => change(exampleOf(locale))}>
          {label('reset')}
        </button>
      </ToolActions>
    </ToolFrame>
  );
}

type LabelOf = (key: keyof typeof LABELS) => string;

/** The text of the element that is made from the form. Its numbers are plain, so that others can read them back. */
function describe(form: DriftForm, result: DriftResult, label: LabelOf): string {
  const deviationUnit = form.unit === '%' ? label('pp') : form.unit;
  const timeUnit = label(form.timeUnit);
  return [
    label(form.dataKind),
    form.indicator.trim(),
    ...VALUES.map((key) => `${label(key)}: ${result[key]} ${form.unit}`),
    `${label('period')}: ${result.period} ${timeUnit}`,
    `${label('oldDeviation')}: ${result.previousDeviation} ${deviationUnit}`,
    `${label('newDeviation')}: ${result.currentDeviation} ${deviationUnit}`,
    `${label('rate')}: ${result.rate} ${deviationUnit} / ${timeUnit}`,
    label(result.trend),
    label('single'),
    form.source && `${label('source')}: ${form.source}`,
  ]
    .filter(Boolean)
    .join('\n');
}
