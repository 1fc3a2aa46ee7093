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

/** Sliders and colours are placed beside their label, texts and lists below it. */
const isBesideCaption = ({ type, props }: Control) =>
  type === RangeInput || type === ColourInput || /^(range|color|checkbox)$/.test(props.type ?? '');

/**
 * A labelled control in a design panel. Several controls become a named group: a `label` element would only belong to
 * the first one and activate it when pressed.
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
