import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { pageStore, readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';

type Values = Readonly<Record<string, string | undefined>>;

const keyOf = (name: string) => `korvo_form:${name}`;

/**
 * Keeps what was typed into a form until `forgetForm`, which belongs after saving and to the button that cancels. So
 * neither a step back nor a reload loses it. `stored` has the values of the project: `keepForm` keeps only the fields that
 * differ, so that the others follow what is changed elsewhere.
 */
export function useKeptForm(name: string, stored: Values = {}) {
  const [kept] = useState(() => readStoredJson<Record<string, string>>(keyOf(name), {}, pageStore));
  const keep = (values: Values) => writeStoredJson(keyOf(name), values, pageStore);
  return {
    kept,
    keep,
    /** The kept value of a field. */
    keptValue: (field: string): string | undefined => ownValue(kept, field),
    keepForm: (form: HTMLFormElement): void => keep(changedValues(valuesOf(form), stored)),
  };
}

export const forgetForm = (name: string): void => removeStored(keyOf(name), pageStore);

/** The same for a form with a single text. Setting an empty text forgets it. */
export function useKeptText(name: string) {
  const { keptValue, keep } = useKeptForm(name);
  const [text, setText] = useState(keptValue('text') ?? '');
  const write = (typed: string): void => {
    setText(typed);
    if (typed) keep({ text: typed });
    else forgetForm(name);
  };
  return [text, write] as const;
}

/** The same for forms whose fields React doesn't control: they show what was kept by themselves. */
export function useKeptFields(name: string, form: RefObject<HTMLFormElement | null>) {
  const { kept, keep } = useKeptForm(name);
  const [isChanged, setChanged] = useState(Object.keys(kept).length > 0);
  const stored = useRef<Values>(undefined);
  useLayoutEffect(() => {
    stored.current ??= valuesOf(form.current!);
    fillForm(form.current!, kept);
  }, [form, kept]);
  return {
    isChanged,
    keepFields(): void {
      setChanged(true);
      keep(changedValues(valuesOf(form.current!), stored.current!));
    },
  };
}

const changedValues = (values: Values, stored: Values): Values =>
  Object.fromEntries(Object.entries(values).filter(([field, value]) => value !== (ownValue(stored, field) ?? '')));

/** Ticked boxes of the same name are lines of one value. Chosen files can't be kept. */
function valuesOf(form: HTMLFormElement): Values {
  const written = new FormData(form);
  const names = [...form.elements].map((field) => (field as HTMLInputElement).name).filter(Boolean);
  const textsOf = (name: string) => written.getAll(name).filter((value) => typeof value === 'string');
  return Object.fromEntries(names.map((name) => [name, textsOf(name).join('\n')]));
}

function fillForm({ elements }: HTMLFormElement, values: Values): void {
  for (const field of elements) {
    const value = ownValue(values, (field as HTMLInputElement).name);
    if (value === undefined) continue;
    if (field instanceof HTMLInputElement && field.type === 'checkbox') {
      field.checked = value.split('\n').includes(field.value);
    } else if (
      field instanceof HTMLInputElement ||
      field instanceof HTMLTextAreaElement ||
      field instanceof HTMLSelectElement
    ) {
      field.value = value;
    }
  }
}
