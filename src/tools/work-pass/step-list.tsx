import { type ComponentProps, useRef } from 'react';
import type { LocalizedText } from '../../base/languages';
import { WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import type { FormProblems } from '../public-tool/field-problems';
import { ToolField } from '../public-tool/tool-field';
import { MOST_STEPS, newStep, STEP_LENGTHS, type StepForm } from './pass-form';

interface StepListProps {
  steps: readonly StepForm[];
  problems: FormProblems;
  onChange(steps: readonly StepForm[]): void;
  /** A step was removed. */
  onRemove(steps: readonly StepForm[], name: string): void;
}

/** How a work was made, step by step. */
export function StepList({ steps, problems, onChange, onRemove }: StepListProps) {
  const { p } = useLocale();
  const list = useRef<HTMLOListElement>(null);

  const field = (
    index: number,
    key: keyof typeof STEP_LENGTHS,
    label: LocalizedText,
    attributes: Partial<ComponentProps<typeof ToolField>> = {},
  ) => (
    <ToolField
      label={p(label)}
      maxLength={STEP_LENGTHS[key]}
      value={steps[index]![key]}
      problem={problems.get(`${index}.${key}`)}
      onChange={(typed) => onChange(steps.with(index, { ...steps[index]!, [key]: typed }))}
      {...attributes}
    />
  );
  /** The focus stays on what was moved, or in the place of what was removed. */
  const focusLater = (index: number) =>
    requestAnimationFrame(() => list.current?.querySelectorAll<HTMLElement>('.title input')[index]?.focus());
  const move = (index: number, offset: 1 | -1) => {
    onChange(steps.with(index, steps[index + offset]!).with(index + offset, steps[index]!));
    focusLater(index + offset);
  };
  const remove = (index: number) => {
    onRemove(steps.toSpliced(index, 1), steps[index]!.title.trim() || `${p(LABELS.step)} ${index + 1}`);
    focusLater(Math.min(index, steps.length - 2));
  };
  return (
    <>
      <h3 className="k-h4">{p(LABELS.steps)}</h3>
      {steps.length > 0 && (
        <ol ref={list} className="steps">
          {steps.map((step, index) => (
            <li key={step.id}>
              <div className="top">
                <b>{index + 1}</b>
                <span />
                <IconButton
                  name="earlier"
                  label={p(LABELS.up)}
                  disabled={index === 0}
                  onClick={() => move(index, -1)}
                />
                <IconButton
                  name="later"
                  label={p(LABELS.down)}
                  disabled={index === steps.length - 1}
                  onClick={() => move(index, 1)}
                />
                <IconButton name="remove" label={p(LABELS.remove)} onClick={() => remove(index)} />
              </div>
              <div className="vx-tool-fields">
                {field(index, 'title', LABELS.step, { className: 'title' })}
                {field(index, 'minutes', LABELS.minutes, { kind: 'number' })}
                {field(index, 'body', LABELS.detail, { kind: 'area', rows: 1, className: 'vx-tool-wide' })}
              </div>
            </li>
          ))}
        </ol>
      )}
      <button
        type="button"
        className="k-button quiet"
        disabled={steps.length >= MOST_STEPS}
        onClick={() => {
          onChange([...steps, newStep()]);
          focusLater(steps.length);
        }}
      >
        <Icon name="plus" />
        {p(LABELS.add)}
      </button>
    </>
  );
}
