import { useEffect, useState } from 'react';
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
