import type { ReactNode } from 'react';
import { CheckButton } from '../pieces/check-button';

interface CheckFieldProps {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** Shown in place of the label's plain text. */
  children?: ReactNode;
  /** What the box does. */
  hint?: string;
}

/** A label with a checkbox at the end of the line; both can be pressed. */
export function CheckField({ label, checked, onChange, children, hint }: CheckFieldProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the button is inside
    <label className="k-set">
      <span>
        {children ?? label}
        {hint && <small>{hint}</small>}
      </span>
      <CheckButton label={label} checked={checked} onChange={onChange} />
    </label>
  );
}
