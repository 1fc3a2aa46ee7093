import { type FormEvent, useState } from 'react';
import { ADDRESS_ADVICE } from '../../content/texts/sharing/address-advice';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';

/**
 * Says below a field that it's missing, or what is wrong with it. The browser's own bubble covers other fields and speaks
 * the language of the device, and some hosts of the page don't show it.
 */
export function useMissingField() {
  const { p } = useLocale();
  const [fault, setFault] = useState<{ name: string; text: string }>();
  const textFor = ({ validity, type, validationMessage }: HTMLInputElement) => {
    if (validity.valueMissing) return p(WORDS.missing);
    return type === 'url' ? p(ADDRESS_ADVICE) : validationMessage;
  };
  return {
    /** The error message of a field, if it's the one. */
    wrong: (name: string): string | undefined => (name === fault?.name ? fault.text : undefined),
    /** To be set on the form. */
    handlers: {
      onInvalid(event: FormEvent<HTMLFormElement>) {
        event.preventDefault();
        const field = event.target as HTMLInputElement;
        if (event.currentTarget.querySelector(':invalid') !== field) return;
        setFault({ name: field.name, text: textFor(field) });
        field.focus();
      },
      onInput: () => setFault(undefined),
    },
  };
}
