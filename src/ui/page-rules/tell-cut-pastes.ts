/**
 * Says so when a pasted text is too long for its field: browsers drop the rest without a word, and a long chapter would
 * end in the middle.
 */
export function tellCutPastes(signal: AbortSignal): void {
  window.addEventListener(
    'paste',
    ({ target, clipboardData }) => {
      const isField = target instanceof HTMLTextAreaElement || target instanceof HTMLInputElement;
      if (!isField || target.maxLength < 0 || target.readOnly) return;
      const pasted = clipboardData?.getData('text/plain').replace(/\r\n?/g, '\n') ?? '';
      const replaced = (target.selectionEnd ?? 0) - (target.selectionStart ?? 0);
      const missing = target.value.length - replaced + pasted.length - target.maxLength;
      if (missing > 0) void import('../notices/cut-text').then(({ tellCutText }) => tellCutText(missing));
    },
    { signal },
  );
}
