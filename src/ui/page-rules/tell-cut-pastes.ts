import { cleanPasted } from './clean-clipboard';

/**
 * Says so when a text is too long for its field: browsers drop the rest without a word. A long chapter would end in the
 * middle, and what is typed into a full field would be missing.
 */
export function tellCutPastes(signal: AbortSignal): void {
  window.addEventListener(
    'paste',
    (event) => {
      const { target, clipboardData } = event;
      // A screen may have taken the text itself. What has only been cleaned comes here, too.
      if (event.defaultPrevented || !isLimited(target)) return;
      const pasted = cleanPasted(clipboardData?.getData('text/plain') ?? '');
      const missing = lengthWithout(target) + pasted.length - target.maxLength;
      if (missing > 0) void import('../notices/cut-text').then(({ tellCutText }) => tellCutText(missing));
    },
    { signal },
  );
  window.addEventListener(
    'beforeinput',
    ({ target, inputType }) => {
      const isTyped = inputType.startsWith('insert') && inputType !== 'insertFromPaste';
      if (!isTyped || !isLimited(target) || lengthWithout(target) < target.maxLength) return;
      void import('../notices/cut-text').then(({ tellFullField }) => tellFullField());
    },
    { signal },
  );
}

type Field = HTMLTextAreaElement | HTMLInputElement;

const isLimited = (target: EventTarget | null): target is Field =>
  (target instanceof HTMLTextAreaElement || target instanceof HTMLInputElement) &&
  target.maxLength >= 0 &&
  !target.readOnly;

/** The length of the text without what is selected, which is replaced. */
const lengthWithout = ({ value, selectionStart, selectionEnd }: Field): number =>
  value.length - ((selectionEnd ?? 0) - (selectionStart ?? 0));
