import { useMemo } from 'react';
import { asRecord } from '../../base/json';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { Fold } from '../../ui/pieces/fold';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { useStoredForm } from '../public-tool/use-stored-form';
import { CaseField } from './case-fields';
import './material.css';
import {
  DATA_TYPES,
  DEFAULT_MATERIAL_CASE,
  MATERIAL_PROCESS_STEPS,
  type MaterialCase,
  type MaterialResultTexts,
  materialBalance,
  materialToolResult,
  validateMaterialCase,
} from './material-case';
import { ProjectLinks } from './project-links';
import { valueWriter } from './show-values';

export type CaseToolProps = Partial<Pick<PublicToolProps, 'onCollect' | 'onCreate'>>;

const WIDE_FIELDS: ReadonlySet<string> = new Set(['currentFunction', 'newFunction', 'source']);
const AMOUNTS = ['amount', 'reuse', 'recovery', 'waste'] as const;

interface Stored {
  value: MaterialCase;
  useBalance: boolean;
}

function readStored(stored: unknown): Stored {
  const { value, useBalance } = asRecord(stored);
  return {
    value: validateMaterialCase(value) ?? DEFAULT_MATERIAL_CASE(),
    useBalance: typeof useBalance === 'boolean' ? useBalance : true,
  };
}

/** Follows one material through repair and reuse, and balances its amount on request. */
export function MaterialWorkbench({ onCreate, onCollect }: CaseToolProps) {
  const { locale } = useLocale();
  const [{ value, useBalance }, setState] = useStoredForm('korvo_material_case_v1', readStored);
  const { message, save, clear } = useToolMessage();
  const writer = useMemo(() => valueWriter(locale), [locale]);
  const { label } = writer;
  const balance = materialBalance(value);
  const texts = writer.balance(useBalance ? balance : undefined);

  const change = (fields: Partial<MaterialCase>) => {
    setState({ value: { ...value, ...fields }, useBalance });
    clear();
  };
  const onSave = () =>
    save(() => {
      if (onCreate) onCreate(materialToolResult(value, useBalance, resultTexts()));
      else onCollect?.(value.name.trim(), describe());
    }, LABELS.saved);

  const resultTexts = (): MaterialResultTexts => {
    const fields = ['name', ...MATERIAL_PROCESS_STEPS, 'source'] as const;
    const labels = Object.fromEntries(fields.map((field) => [field, label(field)])) as Record<
      (typeof fields)[number],
      string
    >;
    return {
      ...labels,
      type: label(value.dataType),
      process: label('process'),
      balance: label('balance'),
      balanceBody: texts,
    };
  };
  const describe = () =>
    [
      label(value.dataType),
      ...MATERIAL_PROCESS_STEPS.map((step) => `${label(step)}: ${value[step]}`),
      `${label('balance')}\n${texts}`,
      `${label('source')}: ${value.source}`,
    ].join('\n\n');

  const steps = MATERIAL_PROCESS_STEPS.filter((step) => value[step].trim());
  return (
    <ToolFrame
      action="material"
      family="Element K"
      className="vx-material-workbench"
      title={label('materialTitle')}
      about={label('materialIntro')}
      form={
        <>
          {value.dataType === 'example' && <p className="vx-tool-note">{label('exampleNote')}</p>}
          <div className="vx-tool-fields">
            <CaseField word="name" kind="name" value={value.name} onChange={(name) => change({ name })} />
            <PanelField label={label('dataType')} className="">
              <SelectInput
                options={DATA_TYPES}
                value={value.dataType}
                label={label}
                onChange={(dataType) => change({ dataType })}
              />
            </PanelField>
            {[...MATERIAL_PROCESS_STEPS, 'source' as const].map((field) => (
              <CaseField
                key={field}
                word={field}
                className={WIDE_FIELDS.has(field) ? 'vx-tool-wide' : ''}
                value={value[field]}
                onChange={(text) => change({ [field]: text })}
              />
            ))}
          </div>
        </>
      }
    >
      <label className="vx-meta-check">
        <input
          type="checkbox"
          checked={useBalance}
          onChange={({ target }) => {
            setState({ value, useBalance: target.checked });
            if (!message?.isWrong) clear();
          }}
        />
        <span>{label('balance')}</span>
      </label>
      {useBalance && (
        <>
          <div className="vx-tool-fields">
            {AMOUNTS.map((field) => (
              <CaseField
                key={field}
                word={field}
                kind="number"
                value={value[field]}
                onChange={(text) => change({ [field]: text })}
              />
            ))}
            <CaseField word="unit" kind="unit" value={value.unit} onChange={(unit) => change({ unit })} />
          </div>
          {balance.ok ? (
            <div aria-live="polite">
              <b>
                {label('unassigned')}: {writer.show(balance.unassigned, balance.unit)}
              </b>
              <p className="vx-tool-note">{label('missing')}</p>
            </div>
          ) : (
            <p className="vx-tool-invalid" role="status">
              {label('invalidMaterial')}
            </p>
          )}
        </>
      )}
      <Fold title={label('process')}>
        <ol className="vx-material-steps">
          {steps.map((step) => (
            <li key={step}>
              <b>{label(step)}</b> <span dir="auto">{value[step]}</span>
            </li>
          ))}
        </ol>
      </Fold>
      <ToolActions
        message={message}
        canSave={value.name.trim() !== '' && value.currentFunction.trim() !== '' && (!useBalance || balance.ok)}
        onSave={onCreate || onCollect ? onSave : undefined}
      />
      <ProjectLinks />
    </ToolFrame>
  );
}
