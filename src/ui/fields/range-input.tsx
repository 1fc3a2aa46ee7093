import type { ComponentProps, CSSProperties } from 'react';
import { clamp } from '../../base/clamp';

interface RangeInputProps extends Omit<ComponentProps<'input'>, 'onChange' | 'type'> {
  value: number;
  min: number;
  max: number;
  onChange: (value: number) => void;
}

/** A slider. It tells every value on the way, since what it sets is watched while it moves. */
export function RangeInput({ value, min, max, step = 1, onChange, ...attributes }: RangeInputProps) {
  const share = max > min ? (value - min) / (max - min) : 0;
  return (
    <input
      className="k-range"
      {...attributes}
      type="range"
      min={min}
      max={max}
      step={step}
      value={value}
      style={{ '--at': `${clamp(share) * 100}%` } as CSSProperties}
      onChange={(event) => onChange(event.target.valueAsNumber)}
    />
  );
}
