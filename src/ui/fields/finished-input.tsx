import { type ComponentProps, type KeyboardEvent, useEffectEvent, useLayoutEffect, useReducer, useRef } from 'react';

/** What the places that use such a field may add to it. */
export type FinishedInputAttributes = Omit<
  ComponentProps<'input'>,
  'value' | 'defaultValue' | 'onChange' | 'onBlur' | 'onKeyDown' | 'onPointerDown' | 'ref' | 'type'
>;

interface FinishedInputProps extends FinishedInputAttributes {
  type: string;
  stored: string;
  /** Only complete values that the field allows; empty when it was emptied, never because it can't be read. */
  onFinish: (value: string) => void;
  /** Keys that write part of a value. After any other one a new value is whole: a picker or an arrow made it. */
  isTyping: (event: KeyboardEvent) => boolean;
}

// The browser tells about every value on the way: the years 2, 20 and 202 before 2026.
// So the input is the browser's while a person is at work in it, and speaks when they have finished.
export function FinishedInput({ stored, onFinish, isTyping, ...attributes }: FinishedInputProps) {
  const input = useRef<HTMLInputElement>(null);
  const touched = useRef(false);
  const typing = useRef(false);
  const [, showStored] = useReducer((count: number) => count + 1, 0);

  const finish = (field: HTMLInputElement) => {
    const { badInput, valueMissing, rangeUnderflow, rangeOverflow } = field.validity;
    // A day without its month changes no value, so nobody heard of it.
    if (!touched.current && !badInput) return;
    touched.current = false;
    typing.current = false;
    if (badInput || valueMissing || rangeUnderflow || rangeOverflow) field.value = stored;
    else if (field.value !== stored) onFinish(field.value);
    showStored();
  };

  useLayoutEffect(() => {
    const field = input.current;
    if (field && !touched.current && field.value !== stored) field.value = stored;
  });

  const finishInEffect = useEffectEvent(finish);
  useLayoutEffect(() => {
    const field = input.current;
    return () => {
      if (field) finishInEffect(field);
    };
  }, []);

  return (
    <input
      {...attributes}
      ref={input}
      defaultValue={stored}
      onPointerDown={() => {
        typing.current = false;
      }}
      onKeyDown={(event) => {
        if (event.key === 'Enter') finish(event.currentTarget);
        else typing.current = isTyping(event);
      }}
      onChange={(event) => {
        touched.current = true;
        if (!typing.current) finish(event.target);
      }}
      onBlur={(event) => {
        // Another window came to the front: the person is still in this field.
        if (document.activeElement !== event.target) finish(event.target);
      }}
    />
  );
}
