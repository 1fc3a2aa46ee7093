import { type FormEvent, useState } from 'react';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';

/**
 * Says in the app's language which field of a form is missing. The browser's own bubble speaks the language of the
 * device, and some hosts of the page don't show it.
 */
export function useMissingField() {
  const { p } = useLocale();
  const [missing, setMissing] = useState<string>();
  return {
    /** The error message of a field, if it's the one that is missing. */
    wrong: (name: string): string | undefined => (name === missing ? p(WORDS.missing) : undefined),
    /** To be set on the form. */
    handlers: {
      onInvalid(event: FormEvent<HTMLFormElement>) {
        event.preventDefault();
        const field = event.target as HTMLInputElement;
        if (event.currentTarget.querySelector(':invalid') !== field) return;
        setMissing(field.name);
        field.focus();
      },
      onInput: () => setMissing(undefined),
    },
  };
}
