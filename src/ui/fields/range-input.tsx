import type { CSSProperties } from 'react';
import { clamp } from '../../base/clamp';
import { LiveInput, type LiveInputAttributes } from './live-input';

interface RangeInputProps extends Omit<LiveInputAttributes, 'min' | 'max'> {
  value: number;
  min: number;
  max: number;
  onChange: (value: number) => void;
}

/** A slider. */
export function RangeInput({ value, min, max, step = 1, onChange, ...attributes }: RangeInputProps) {
  /** The position at which the track changes its colour. */
  const placeOf = (at: number) => `${clamp(max > min ? (at - min) / (max - min) : 0) * 100}%`;
  return (
    <LiveInput
      className="k-range"
      {...attributes}
      type="range"
      min={min}
      max={max}
      step={step}
      value={String(value)}
      style={{ '--at': placeOf(value) } as CSSProperties}
      onInput={({ currentTarget }) => currentTarget.style.setProperty('--at', placeOf(currentTarget.valueAsNumber))}
      onLive={(text) => onChange(Number(text))}
    />
  );
}
