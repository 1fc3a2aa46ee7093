/**
 * Makes fields for several lines as high as their text in browsers that don't know `field-sizing`, such as Firefox. The
 * limits are those of the style sheet.
 */
export function growWithText(signal: AbortSignal): void {
  if (CSS.supports('field-sizing', 'content')) return;
  const fields = document.getElementsByTagName('textarea');
  const fitted = new WeakSet<HTMLTextAreaElement>();
  const fitHeight = (field: HTMLTextAreaElement) => {
    if (!field.matches('.k-field *, .k-input') || field.clientWidth === 0) return;
    fitted.add(field);
    field.style.height = 'auto';
    field.style.height = `${field.scrollHeight + field.offsetHeight - field.clientHeight}px`;
  };
  const fitTarget = ({ target }: Event) => {
    if (target instanceof HTMLTextAreaElement) fitHeight(target);
  };
  document.addEventListener('input', fitTarget, { signal });
  // Also after a script has changed the text
  document.addEventListener('focusin', fitTarget, { signal });
  const fitNew = () => {
    for (const field of fields) if (!fitted.has(field)) fitHeight(field);
  };
  const page = new MutationObserver(fitNew);
  page.observe(document.body, { childList: true, subtree: true });
  signal.addEventListener('abort', () => page.disconnect());
  fitNew();
}
