/**
 * Lets a comma mark the decimals in number fields. Browsers in other languages than the person's drop it, and 86,40
 * becomes 8640. Firefox follows the language of the page instead, and would misread the point.
 */
export function acceptDecimalComma(): void {
  if (CSS.supports('-moz-appearance', 'none')) return;
  window.addEventListener(
    'beforeinput',
    (event) => {
      if (event.data !== ',' || !(event.target instanceof HTMLInputElement) || event.target.type !== 'number') return;
      event.preventDefault();
      // The only way to write at the cursor of a number field.
      document.execCommand('insertText', false, '.');
    },
    true,
  );
}
