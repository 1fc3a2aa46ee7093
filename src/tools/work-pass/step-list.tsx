import { useRef } from 'react';
import { WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import { newWorkPassStep, type WorkPassStep } from '../../model/tool-records/work-pass';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { Icon, IconButton } from '../../ui/icons/icon';

const MOST_STEPS = 10;
const MOST_MINUTES = 10_000_000;

interface StepListProps {
  steps: readonly WorkPassStep[];
  onChange(steps: readonly WorkPassStep[]): void;
}

/** How a work was made, step by step. */
export function StepList({ steps, onChange }: StepListProps) {
  const { p } = useLocale();
  const list = useRef<HTMLOListElement>(null);

  const patch = (index: number, fields: Partial<WorkPassStep>) =>
    onChange(steps.with(index, { ...steps[index]!, ...fields }));
  /** The focus stays on what was moved, or in the place of what was removed. */
  const focusLater = (index: number) =>
    requestAnimationFrame(() => list.current?.querySelectorAll<HTMLElement>('.title input')[index]?.focus());
  const move = (index: number, offset: 1 | -1) => {
    onChange(steps.with(index, steps[index + offset]!).with(index + offset, steps[index]!));
    focusLater(index + offset);
  };
  const remove = (index: number) => {
    onChange(steps.toSpliced(index, 1));
    focusLater(Math.min(index, steps.length - 2));
  };
  const setMinutes = (index: number, typed: string) => {
    const { minutes: _, ...step } = steps[index]!;
    const minutes = Number(typed);
    const isGiven = typed !== '' && minutes >= 0 && minutes <= MOST_MINUTES;
    onChange(steps.with(index, isGiven ? { ...step, minutes } : step));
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
                <IconButton name="close" label={p(LABELS.remove)} onClick={() => remove(index)} />
              </div>
              <div className="fields">
                <PanelField label={p(LABELS.step)} className="title">
                  <input
                    maxLength={120}
                    value={step.title}
                    onChange={({ target }) => patch(index, { title: target.value })}
                  />
                </PanelField>
                <PanelField label={p(LABELS.minutes)} className="">
                  <input
                    type="number"
                    inputMode="decimal"
                    min={0}
                    max={MOST_MINUTES}
                    step="any"
                    value={step.minutes ?? ''}
                    onChange={({ target }) => setMinutes(index, target.value)}
                  />
                </PanelField>
                <PanelField label={p(LABELS.detail)} className="wide">
                  <textarea
                    rows={1}
                    maxLength={500}
                    value={step.body}
                    onChange={({ target }) => patch(index, { body: target.value })}
                  />
                </PanelField>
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
          onChange([...steps, newWorkPassStep()]);
          focusLater(steps.length);
        }}
      >
        <Icon name="plus" />
        {p(LABELS.add)}
      </button>
    </>
  );
}
