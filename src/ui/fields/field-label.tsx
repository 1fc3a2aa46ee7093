import { cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import { ColourInput } from './colour-input';
import { DateInput } from './date-input';
import { NumberInput } from './number-input';
import { RangeInput } from './range-input';
import { TextArea, TextInput } from './text-input';

const CONTROLS = new Set<unknown>([
  'input',
  'select',
  'textarea',
  TextInput,
  TextArea,
  NumberInput,
  DateInput,
  ColourInput,
  RangeInput,
]);

type Control = ReactElement<{ type?: string; 'aria-label'?: string }>;

const isControl = (child: ReactNode): child is Control => isValidElement(child) && CONTROLS.has(child.type);

/** Sliders and colours stand at the end of their caption's line, texts and lists below it. */
const isBesideCaption = ({ type, props }: Control) =>
  type === RangeInput || type === ColourInput || /^(range|color|checkbox)$/.test(props.type ?? '');

/**
 * The frame of a field on a design panel. Several controls together are no field: a label would give its words
 * to the first of them and press it when touched, so they become a named group.
 */
export function FieldLabel({ name, children }: { name: string; children: ReactNode }) {
  if (!isControl(children)) {
    return (
      <fieldset className="k-set" data-vx-control aria-label={name}>
        <span>{name}</span>
        {children}
      </fieldset>
    );
  }
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the control is the child
    <label className={isBesideCaption(children) ? 'k-set' : 'k-field'} data-vx-control>
      <span>{name}</span>
      {cloneElement(children, { 'aria-label': name })}
    </label>
  );
}
