import { westernDigits } from '../../base/text';

const GROUPED = /^-?\d{1,3}\.\d{3}$/;

/**
 * Lets people type numbers as they write them, with a comma before the decimals or with Arabic digits. Browsers drop what
 * doesn't belong to their own language, and 86,40 becomes 8640.
 */
export function acceptTypedNumbers(): void {
  // Firefox follows the language of the page instead, and would misread the point.
  const takesComma = CSS.supports('-moz-appearance', 'none');
  const readable = (text: string): string => {
    const typed = withoutGroups(westernDigits(text));
    return takesComma || /[.\u066b]/.test(typed) ? typed : typed.replace(',', '.');
  };
  // The only way to write at the cursor of a number field.
  const write = (text: string) => document.execCommand('insertText', false, text);
  const isNumber = (field: EventTarget | null): field is HTMLInputElement =>
    field instanceof HTMLInputElement && field.type === 'number';

  let mark = '';
  window.addEventListener(
    'beforeinput',
    (event) => {
      const { data, target, cancelable } = event;
      // What a keyboard is still composing can't be replaced.
      if (!data || !cancelable || !isNumber(target)) return;
      let typed = readable(data);
      if (typed === '.') {
        // A second mark shows that the first one has grouped the digits, as in 1.250,50.
        if (GROUPED.test(target.value)) {
          typed = target.value.replace('.', '') + (data === mark ? '' : typed);
          target.select();
        }
        mark = data;
      }
      if (typed === data) return;
      event.preventDefault();
      write(typed);
    },
    true,
  );

  let composesWhole = false;
  window.addEventListener('compositionstart', ({ data, target }) => {
    composesWhole = isNumber(target) && (target.value === '' || target.value === data);
  });
  window.addEventListener('compositionend', ({ data, target }) => {
    if (!composesWhole || !isNumber(target) || readable(data) === data) return;
    target.select();
    write(readable(data));
  });
}

/** Pasted and dictated amounts are grouped: 1.250,50. With two kinds of marks, the last one stands before the decimals. */
function withoutGroups(text: string): string {
  const marks: readonly string[] = text.match(/[.,]/g) ?? [];
  const last = marks.at(-1);
  if (!last || marks.length === 1) return text;
  const isGroup = marks.indexOf(last) < marks.length - 1;
  return text.replace(/[.,]/g, (mark) => (mark === last && !isGroup ? mark : ''));
}
