import type { KeyboardEvent } from 'react';
import { FinishedInput, type FinishedInputAttributes } from './finished-input';

interface DateInputProps extends FinishedInputAttributes {
  type?: 'date' | 'time' | 'datetime-local' | 'month';
  /** In the format of the browser's field: "2026-03-09", "08:15"; empty without a value. */
  value: string;
  onChange: (value: string) => void;
}

/** Space, F4 and Alt with an arrow open the picker, which sets a complete value. */
const isTyping = ({ key, altKey }: KeyboardEvent) => key !== ' ' && key !== 'F4' && !altKey;

export function DateInput({ type = 'date', value, onChange, ...attributes }: DateInputProps) {
  return <FinishedInput {...attributes} type={type} stored={value} onFinish={onChange} isTyping={isTyping} />;
}
