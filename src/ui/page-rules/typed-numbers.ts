import { westernDigits } from '../../base/text';

/**
 * Lets people type numbers as they write them, with a comma before the decimals or with Arabic digits. Browsers drop what
 * doesn't belong to their own language, and 86,40 becomes 8640.
 */
export function acceptTypedNumbers(): void {
  // Firefox follows the language of the page instead, and would misread the point.
  const takesComma = CSS.supports('-moz-appearance', 'none');
  window.addEventListener(
    'beforeinput',
    (event) => {
      const { data, target } = event;
      if (!data || !(target instanceof HTMLInputElement) || target.type !== 'number') return;
      const typed = westernDigits(takesComma || /[.\u066b]/.test(data) ? data : data.replace(',', '.'));
      if (typed === data) return;
      event.preventDefault();
      // The only way to write at the cursor of a number field.
      document.execCommand('insertText', false, typed);
    },
    true,
  );
}
