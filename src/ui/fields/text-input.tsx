import { type ComponentProps, type KeyboardEvent, useLayoutEffect, useRef } from 'react';
import { caretAfter, useTextDraft } from './use-text-draft';

interface DraftProps {
  value: string;
  /** Called after a pause in typing or on leaving the field. Return `false` to refuse the text: it stays as a draft. */
  onChange: (text: string) => unknown;
}

type InputProps = DraftProps & Omit<ComponentProps<'input'>, keyof DraftProps>;
type AreaProps = DraftProps & Omit<ComponentProps<'textarea'>, keyof DraftProps>;

/** A text input with a draft. Use the record's id as key, so that a draft never ends up in another record. */
export function TextInput({ value, onChange, onBlur, onKeyDown, ...attributes }: InputProps) {
  const draft = useTextDraft(value, onChange);
  return (
    <input
      dir={draft.text ? 'auto' : undefined}
      {...attributes}
      value={draft.text}
      data-draft={draft.isDraft || undefined}
      onChange={(event) => draft.type(event.target.value)}
      onKeyDown={(event: KeyboardEvent<HTMLInputElement>) => {
        if (event.key === 'Enter') draft.leave();
        onKeyDown?.(event);
      }}
      onBlur={(event) => {
        draft.leave();
        onBlur?.(event);
      }}
    />
  );
}

/**
 * The same for several lines. React isn't given the value: it would also write it into the page as the content of the
 * element, and with each letter the browser would look for `:has()` rules that this concerns.
 */
export function TextArea({ value, onChange, onBlur, ...attributes }: Omit<AreaProps, 'ref'>) {
  const draft = useTextDraft(value, onChange);
  const field = useRef<HTMLTextAreaElement>(null);
  useLayoutEffect(() => {
    if (field.current && field.current.value !== draft.text) writeInto(field.current, draft.text);
  }, [draft.text]);
  return (
    <textarea
      ref={field}
      dir={draft.text ? 'auto' : undefined}
      {...attributes}
      data-draft={draft.isDraft || undefined}
      onChange={(event) => draft.type(event.target.value)}
      onBlur={(event) => {
        draft.leave();
        onBlur?.(event);
      }}
    />
  );
}

function writeInto(field: HTMLTextAreaElement, text: string): void {
  const caret = field === document.activeElement ? caretAfter(field.value, text, field.selectionStart) : undefined;
  field.value = text;
  if (caret !== undefined) field.setSelectionRange(caret, caret);
}

/** For a name that may need more than one line on a narrow screen, but never holds any. */
export function WrappingInput({ onChange, ...attributes }: AreaProps) {
  return (
    <TextArea
      rows={1}
      {...attributes}
      onChange={(text) => onChange(text.replace(/\s*\n\s*/g, ' '))}
      onKeyDown={(event) => {
        if (event.key === 'Enter') event.preventDefault();
      }}
    />
  );
}
