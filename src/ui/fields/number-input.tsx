import type { KeyboardEvent } from 'react';
import { FinishedInput, type FinishedInputAttributes } from './finished-input';

interface NumberInputProps extends FinishedInputAttributes {
  value: number | null;
  /** `null` when the field was cleared; never with `required`. */
  onChange: (value: number | null) => void;
}

const isTyping = ({ key }: KeyboardEvent) => key !== 'ArrowUp' && key !== 'ArrowDown';

export function NumberInput({ value, onChange, ...attributes }: NumberInputProps) {
  return (
    <FinishedInput
      {...attributes}
      type="number"
      inputMode="decimal"
      step="any"
      stored={value === null ? '' : String(value)}
      onFinish={(text) => {
        const next = text === '' ? null : Number(text);
        if (next !== value) onChange(next);
      }}
      isTyping={isTyping}
    />
  );
}
