import { textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { shortDay } from '../../base/time-formats';
import { FIELD_ADVICE } from '../../content/texts/field-advice';
import { pageLocale } from '../../shell/language/page-locale';

type Field = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

const WRONG = ':is(input, select, textarea):invalid';

/**
 * Says below the first field that keeps a form from being sent what it needs. The browser's own bubble covers other fields
 * and speaks the language of the device, and some hosts of the page don't show it. Forms with `noValidate` say it themselves.
 */
export function nameMissingFields(signal: AbortSignal): void {
  const told = new WeakMap<Element, () => void>();
  const listen = { signal, capture: true };
  window.addEventListener(
    'invalid',
    (event) => {
      event.preventDefault();
      const field = event.target as Field;
      if (field.form?.querySelector(WRONG) !== field) return;
      told.get(field)?.();
      told.set(field, markField(field, adviceFor(field)));
      field.focus();
    },
    listen,
  );
  window.addEventListener('input', ({ target }) => told.get(target as Element)?.(), listen);
}

/** Returns a function that takes the sentence away. */
function markField(field: Field, advice: string): () => void {
  const label = field.closest('.k-field');
  const line = document.createElement('small');
  line.setAttribute('role', 'alert');
  line.textContent = advice;
  if (label) label.append(line);
  else field.after(line);
  const marked = label ?? field;
  marked.toggleAttribute('data-wrong', true);
  return () => {
    line.remove();
    marked.removeAttribute('data-wrong');
  };
}

function adviceFor(field: Field): string {
  const { validity, value, type } = field;
  const { min = '', max = '', minLength = 0 } = field as Partial<HTMLInputElement>;
  const say = (name: keyof typeof FIELD_ADVICE, limit = '') =>
    fillText(textForLocale(FIELD_ADVICE[name], pageLocale()), { limit });
  if (validity.valueMissing && !validity.badInput) return say('missing');
  // A name needs more than blanks. Only currencies have another pattern.
  if (validity.patternMismatch) return say(value.trim() ? 'currency' : 'missing');
  if (validity.typeMismatch) return say(type === 'email' ? 'email' : 'url');
  if (validity.tooShort) return say('short', `${minLength}`);
  const shown = (limit: string) => (type === 'date' ? shortDay(limit, '', pageLocale()) : limit);
  if (validity.rangeUnderflow) return say('least', shown(min));
  if (validity.rangeOverflow) return say('most', shown(max));
  return say(type.startsWith('date') ? 'day' : 'unfinished');
}
