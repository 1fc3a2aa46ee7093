import { type ReactNode, useId } from 'react';
import { useLocale } from '../../shell/language/locale';
import { RangeInput } from './range-input';

interface PanelFieldProps {
  label: ReactNode;
  className?: string;
  /** Help for filling in the field. */
  hint?: string;
  /** An error message that replaces the hint. */
  wrong?: string;
  children: ReactNode;
}

/** A label above one control. */
export function PanelField({ label, className = 'vx-field', hint, wrong, children }: PanelFieldProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the control is the child
    <label className={`${className} k-field`} data-wrong={wrong ? true : undefined}>
      <span>{label}</span>
      {children}
      {(wrong || hint) && <small role={wrong ? 'alert' : undefined}>{wrong || hint}</small>}
    </label>
  );
}

interface RangeFieldProps {
  label: string;
  value: number;
  min: number;
  max: number;
  step?: number;
  /** Stands behind the value. */
  unit?: '%';
  onChange: (value: number) => void;
}

export function RangeField({ label, value, unit, ...range }: RangeFieldProps) {
  // An `output` can be labelled too: without the id the label would belong to that one. It isn't read out, since the
  // slider says its value itself.
  const id = useId();
  const { locale } = useLocale();
  return (
    <label className="vx-range k-set" htmlFor={id}>
      <span>
        <bdi>{label}</bdi>{' '}
        <span className="value">
          · <output aria-live="off">{(Math.round(value * 100) / 100).toLocaleString(locale)}</output>
          {unit && ` ${unit}`}
        </span>
      </span>
      <RangeInput id={id} aria-label={label} value={value} {...range} />
    </label>
  );
}
