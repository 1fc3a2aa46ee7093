import { type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { pageStore, readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';

/**
 * Stores the input of an open form in case the page is reloaded, as phones do with pages in the background. Cleared
 * when the form closes.
 */
export function useKeptForm(name: string) {
  const key = `korvo_form:${name}`;
  const [kept] = useState(() => readStoredJson<Record<string, string>>(key, {}, pageStore));
  useEffect(() => () => removeStored(key, pageStore), [key]);
  const keep = (values: Readonly<Record<string, string>>) => writeStoredJson(key, values, pageStore);
  return {
    kept,
    keep,
    /** The stored value of a field. */
    keptValue: (field: string): string | undefined => ownValue(kept, field),
    keepForm: (form: HTMLFormElement): void => keep(Object.fromEntries(new FormData(form)) as Record<string, string>),
  };
}

/** The same for all fields of a form at once: after a reload they show what was typed. */
export function useKeptFields(name: string, form: RefObject<HTMLFormElement | null>) {
  const { kept, keep } = useKeptForm(name);
  const typed = ownValue(kept, 'typed');
  useLayoutEffect(() => {
    if (typed !== undefined) fillForm(form.current!, new URLSearchParams(typed));
  }, [form, typed]);
  return {
    isRestored: typed !== undefined,
    keepFields(): void {
      const fields = [...new FormData(form.current!)] as [string, string][];
      keep({ typed: new URLSearchParams(fields).toString() });
    },
  };
}

function fillForm({ elements }: HTMLFormElement, values: URLSearchParams): void {
  for (const field of elements) {
    if (field instanceof HTMLInputElement && field.type === 'checkbox') {
      field.checked = values.getAll(field.name).includes(field.value);
    } else if (
      field instanceof HTMLInputElement ||
      field instanceof HTMLTextAreaElement ||
      field instanceof HTMLSelectElement
    ) {
      field.value = values.get(field.name) ?? field.value;
    }
  }
}
