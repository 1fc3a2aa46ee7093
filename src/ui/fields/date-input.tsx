import type { KeyboardEvent } from 'react';
import { FinishedInput, type FinishedInputAttributes } from './finished-input';

interface DateInputProps extends FinishedInputAttributes {
  type?: 'date' | 'time' | 'datetime-local' | 'month';
  /** As the browser's own field has it: "2026-03-09", "08:15"; empty without a value. */
  value: string;
  onChange: (value: string) => void;
}

/** Space, F4 and Alt with an arrow open the picker, whose choice is a whole value. */
const isTyping = ({ key, altKey }: KeyboardEvent) => key !== ' ' && key !== 'F4' && !altKey;

export function DateInput({ type = 'date', value, onChange, ...attributes }: DateInputProps) {
  return <FinishedInput {...attributes} type={type} stored={value} onFinish={onChange} isTyping={isTyping} />;
}
