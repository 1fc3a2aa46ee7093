import {
  type ComponentProps,
  type KeyboardEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useReducer,
  useRef,
} from 'react';
import { finishBeforeLeaving } from '../pending-changes';

/** Attributes that callers may add. */
export type FinishedInputAttributes = Omit<
  ComponentProps<'input'>,
  'value' | 'defaultValue' | 'onChange' | 'onBlur' | 'onKeyDown' | 'onPointerDown' | 'ref' | 'type'
> & {
  /** Called when a value below `min` or above `max` was entered, in whose place the stored one returns. */
  onRefused?: () => void;
};

interface FinishedInputProps extends FinishedInputAttributes {
  type: string;
  stored: string;
  /** Called with complete, valid values only; empty when the field was cleared, never because it can't be read. */
  onFinish: (value: string) => void;
  /** Whether a key enters a part of the value. Changes by pickers and arrow keys are complete. */
  isTyping: (event: KeyboardEvent) => boolean;
}

/** Phones enter and delete digits without keys that can be told apart, and dictation without any. */
const isWritten = (event: Event): boolean => /^(insert(Composition)?Text|delete)/.test((event as InputEvent).inputType);

/** The first digits of 2026, as a date field has them. */
const UNFINISHED_YEAR = /^0\d{3}-/;

const isComplete = ({ validity }: HTMLInputElement): boolean =>
  !validity.badInput && !validity.valueMissing && !validity.rangeUnderflow && !validity.rangeOverflow;

// Browsers report every intermediate value: the years 2, 20 and 202 before 2026. So the input is uncontrolled while it
// is being edited, and reports its value when the person has finished.
export function FinishedInput({ stored, onFinish, onRefused, isTyping, ...attributes }: FinishedInputProps) {
  const input = useRef<HTMLInputElement>(null);
  const touched = useRef(false);
  const typing = useRef(false);
  const [, showStored] = useReducer((count: number) => count + 1, 0);

  const finish = (field: HTMLInputElement) => {
    // A day without its month changes no value, so there was no event.
    if (!touched.current && !field.validity.badInput) return;
    typing.current = false;
    // A form isn't sent then and says why. The former value would be saved as if it had been typed.
    touched.current = field.form !== null && field.required && !isComplete(field);
    if (touched.current) return;
    const { rangeUnderflow, rangeOverflow } = field.validity;
    if (rangeUnderflow || rangeOverflow) onRefused?.();
    if (!isComplete(field)) field.value = stored;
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

  // The page may not come back. If it does, the person goes on typing.
  const reportInEffect = useEffectEvent(() => {
    const field = input.current;
    if (field && touched.current && isComplete(field) && !UNFINISHED_YEAR.test(field.value) && field.value !== stored) {
      onFinish(field.value);
    }
  });
  useEffect(() => finishBeforeLeaving(reportInEffect), []);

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
        if (!typing.current && !isWritten(event.nativeEvent)) finish(event.target);
      }}
      onBlur={(event) => {
        // The window lost the focus, but the field is still active.
        if (document.activeElement !== event.target) finish(event.target);
      }}
    />
  );
}
