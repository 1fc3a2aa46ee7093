/*
 * Shows the form for one material, keeps it in stored state and saves it as a map or as plain
 * text. Each render works out the balance, the problems and the balance text afresh from the
 * stored value, so none of them is held as state. An edit replaces the value and clears the last
 * message. Saving needs an empty problem list and a handler from the parent, and the labels for
 * the result are gathered only at that moment.
 */
import { useMemo } from 'react';
import { asRecord } from '../../base/json';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import { ProblemNotice } from '../public-tool/problem-notice';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { useStoredForm } from '../public-tool/use-stored-form';
import { CaseField, type CaseFieldProps, type CaseWord, DataTypeField } from './case-fields';
import { materialProblems } from './case-problems';
import './material.css';
import {
  DEFAULT_MATERIAL_CASE,
  MATERIAL_PARTS,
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

/**
 * Typed as a set of strings so that has() accepts any field word, not just these three.
 */
const WIDE_FIELDS: ReadonlySet<string> = new Set(['currentFunction', 'newFunction', 'source']);
const AMOUNTS = ['amount', ...MATERIAL_PARTS] as const;

interface Stored {
  value: MaterialCase;
  useBalance: boolean;
}

/**
 * The two halves fall back separately: an invalid case becomes the default while a stored choice
 * about the balance stays. Testing for a boolean keeps a stored false, which a test for truth
 * would turn back into true.
 */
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
  // The writer depends on the language alone, so typing doesn't build a new number format with
  // each render.
  const writer = useMemo(() => valueWriter(locale), [locale]);
  const { label } = writer;
  const balance = materialBalance(value);
  const problems = materialProblems(value, useBalance);
  // With the balance switched off, undefined is passed and the text becomes the word for unknown,
  // even if the amounts would balance.
  const texts = writer.balance(useBalance ? balance : undefined);

  const change = (fields: Partial<MaterialCase>) => {
    // Builds on the value of this render, so a handler should pass all its fields in one call; a
    // second call would start again from the old value.
    setState({ value: { ...value, ...fields }, useBalance });
    clear();
  };
  // The data type is left out because it has a field component of its own. Attributes are spread
  // last and can therefore replace any property set here.
  const field = (word: Exclude<keyof MaterialCase, 'dataType'>, attributes: Partial<CaseFieldProps> = {}) => (
    <CaseField
      key={word}
      word={word}
      value={value[word]}
      problem={problems.get(word)}
      onChange={(text) => change({ [word]: text })}
      {...attributes}
    />
  );
  // A parent with onCreate gets the structured map; otherwise onCollect gets a title and one plain
  // text. The result is built inside the callback, so a refusal arises while save is running it.
  // The helpers below are constants, but they are set by the time a click calls this.
  const onSave = () =>
    save(
      () =>
        onCreate
          ? onCreate(materialToolResult(value, useBalance, resultTexts()))
          : onCollect?.(value.name.trim(), describe()),
      LABELS.saved,
    );

  const resultTexts = (): MaterialResultTexts => {
    const fields = ['name', ...MATERIAL_PROCESS_STEPS, 'source'] as const;
    // Object.fromEntries loses the exact keys, so the cast restores them; it holds because the
    // keys come from this same list.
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
  // Steps left blank still get their line here, unlike in the list on screen. The name is missing
  // because it goes along as the title.
  const describe = () =>
    [
      label(value.dataType),
      ...MATERIAL_PROCESS_STEPS.map((step) => writer.line(step, value[step])),
      `${label('balance')}\n${texts}`,
      writer.line('source', value.source),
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
            {field('name', { kind: 'name' })}
            <DataTypeField value={value.dataType} onChange={(dataType) => change({ dataType })} />
            {[...MATERIAL_PROCESS_STEPS, 'source' as const].map((word) =>
              field(word, { className: WIDE_FIELDS.has(word) ? 'vx-tool-wide' : '' }),
            )}
          </div>
        </>
      }
    >
      <label className="vx-meta-check">
        <input
          type="checkbox"
          checked={useBalance}
          onChange={({ target }) => {
            // Passes the value on unchanged, so amounts that were typed are still there when the
            // balance is switched on again.
            setState({ value, useBalance: target.checked });
            // A message about a failure stays when the box is toggled; any other is cleared.
            if (!message?.isWrong) clear();
          }}
        />
        <span>{label('balance')}</span>
      </label>
      {useBalance && (
        <>
          <div className="vx-tool-fields">
            {AMOUNTS.map((word) => field(word, { kind: 'number' }))}
            {field('unit', { kind: 'unit' })}
          </div>
          {balance.ok && (
            <div aria-live="polite">
              <b>{writer.line('unassigned', writer.show(balance.unassigned, balance.unit))}</b>
              <p className="vx-tool-note">{label('missing')}</p>
            </div>
          )}
        </>
      )}
      <ProblemNotice problems={problems} nameOf={(word) => label(word as CaseWord)} />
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
        canSave={problems.size === 0}
        onSave={onCreate || onCollect ? onSave : undefined}
      />
      <ProjectLinks />
    </ToolFrame>
  );
}
