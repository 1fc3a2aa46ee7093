import { type ComponentProps, type KeyboardEvent, useImperativeHandle, useRef, useState } from 'react';
import { inOneLine, typedIntoLines } from './one-line';
import { useNameField } from './use-name-field';
import { useFieldText, useTextDraft } from './use-text-draft';

interface DraftProps {
  value: string;
  /** Called after a pause in typing or on leaving the field. Return `false` to refuse the text: it stays as a draft. */
  onChange: (text: string) => unknown;
}

type InputProps = DraftProps & Omit<ComponentProps<'input'>, keyof DraftProps>;
type AreaProps = DraftProps & Omit<ComponentProps<'textarea'>, keyof DraftProps | 'ref'>;

/** Some texts may be longer elsewhere, as on the free canvas. One must be able to correct them here. */
function useRoomFor(value: string, maxLength: number | undefined): number | undefined {
  const [length] = useState(value.length);
  return maxLength && Math.max(maxLength, length);
}

/** A text input with a draft. Use the record's id as key, so that a draft never ends up in another record. */
export function TextInput({ ref, value, onChange, onBlur, onKeyDown, maxLength, ...attributes }: InputProps) {
  const draft = useTextDraft(value, onChange, attributes.type === 'url');
  const room = useRoomFor(value, maxLength);
  const field = useRef<HTMLInputElement>(null);
  useFieldText(field, inOneLine(draft.text));
  useImperativeHandle(ref, () => field.current!, []);
  return (
    <input
      ref={field}
      dir={draft.text ? 'auto' : undefined}
      {...attributes}
      maxLength={room}
      data-draft={draft.isDraft || undefined}
      onChange={(event) => draft.type(typedIntoLines(draft.text, event.target.value))}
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

/** The same for a name. */
export function NameInput({ value, onChange, ...attributes }: Omit<InputProps, 'onFocus' | 'onBlur'>) {
  return <TextInput {...attributes} {...useNameField(value, onChange)} />;
}

/** The same for several lines. */
export function TextArea({ value, onChange, onBlur, maxLength, ...attributes }: AreaProps) {
  const draft = useTextDraft(value, onChange);
  const room = useRoomFor(value, maxLength);
  const field = useRef<HTMLTextAreaElement>(null);
  useFieldText(field, draft.text);
  return (
    <textarea
      ref={field}
      dir={draft.text ? 'auto' : undefined}
      {...attributes}
      maxLength={room}
      data-draft={draft.isDraft || undefined}
      onChange={(event) => draft.type(event.target.value)}
      onBlur={(event) => {
        draft.leave();
        onBlur?.(event);
      }}
    />
  );
}

/** For a name that may need more than one line on a narrow screen, but gets no line breaks there. */
export function WrappingInput({ value, onChange, ...attributes }: AreaProps) {
  return (
    <TextArea
      rows={1}
      {...attributes}
      value={inOneLine(value)}
      onChange={(text) => onChange(typedIntoLines(value, text.replace(/\s*\n\s*/g, ' ')))}
      onKeyDown={(event) => {
        if (event.key === 'Enter') event.preventDefault();
      }}
    />
  );
}
