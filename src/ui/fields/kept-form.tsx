import { type ComponentProps, useRef } from 'react';
import { type FormValues, forgetForm, useKeptFields } from './use-kept-form';

interface KeptFormProps extends Omit<ComponentProps<'form'>, 'name' | 'onSubmit' | 'onReset' | 'onInput' | 'ref'> {
  /** Under this name it keeps what was typed. */
  name: string;
  /** What is stored in its texts by now. */
  stored?: FormValues;
  /** Saves the fields, and returns whether that worked. Then the form is empty again. */
  onSave(form: FormData, changes: FormValues): boolean;
}

/**
 * A form that keeps what was typed into its named fields until it's saved, or until a button of the type "reset" is
 * pressed. Use it for every form in which people write.
 */
export function KeptForm({ name, stored, onSave, ...attributes }: KeptFormProps) {
  const form = useRef<HTMLFormElement>(null);
  const { changes, keepFields } = useKeptFields(name, form, stored);
  /** A second tap on the button would send the emptied form. */
  const isSaved = useRef(false);
  return (
    <form
      {...attributes}
      ref={form}
      onInput={() => {
        isSaved.current = false;
        keepFields();
      }}
      onReset={() => forgetForm(name)}
      onSubmit={(event) => {
        event.preventDefault();
        const { currentTarget } = event;
        if (isSaved.current) return;
        isSaved.current = onSave(new FormData(currentTarget), changes());
        if (isSaved.current) currentTarget.reset();
      }}
    />
  );
}
