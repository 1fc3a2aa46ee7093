import { useEffect, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { pageStore, readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';

/**
 * Keeps what stands in an open form while its page loads anew: phones do that with pages that were long out of sight.
 * It's forgotten when the form closes.
 */
export function useKeptForm(name: string) {
  const key = `korvo_form:${name}`;
  const [kept] = useState(() => readStoredJson<Record<string, string>>(key, {}, pageStore));
  useEffect(() => () => removeStored(key, pageStore), [key]);
  return {
    /** What a field said before. */
    keptValue: (field: string): string | undefined => ownValue(kept, field),
    keepForm(form: HTMLFormElement): void {
      writeStoredJson(key, Object.fromEntries(new FormData(form)), pageStore);
    },
  };
}
