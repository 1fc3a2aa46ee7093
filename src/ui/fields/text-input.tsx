import { type ComponentProps, type KeyboardEvent, useImperativeHandle, useRef } from 'react';
import { useFieldText, useTextDraft } from './use-text-draft';

interface DraftProps {
  value: string;
  /** Called after a pause in typing or on leaving the field. Return `false` to refuse the text: it stays as a draft. */
  onChange: (text: string) => unknown;
}

type InputProps = DraftProps & Omit<ComponentProps<'input'>, keyof DraftProps>;
type AreaProps = DraftProps & Omit<ComponentProps<'textarea'>, keyof DraftProps | 'ref'>;

/** A text input with a draft. Use the record's id as key, so that a draft never ends up in another record. */
export function TextInput({ ref, value, onChange, onBlur, onKeyDown, ...attributes }: InputProps) {
  const draft = useTextDraft(value, onChange, attributes.type === 'url');
  const field = useRef<HTMLInputElement>(null);
  useFieldText(field, draft.text);
  useImperativeHandle(ref, () => field.current!, []);
  return (
    <input
      ref={field}
      dir={draft.text ? 'auto' : undefined}
      {...attributes}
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

/** The same for several lines. */
export function TextArea({ value, onChange, onBlur, ...attributes }: AreaProps) {
  const draft = useTextDraft(value, onChange);
  const field = useRef<HTMLTextAreaElement>(null);
  useFieldText(field, draft.text);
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
