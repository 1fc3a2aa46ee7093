/**
 * Shows the whole control that the Tab key reaches, above what floats there (`scroll-margin`, `scroll-padding`). Browsers
 * are content with its edge, at the end of a row or below a fixed button.
 */
export function showFocused(signal: AbortSignal): void {
  let key = '';
  const press = (event: KeyboardEvent) => {
    key = event.key;
  };
  const reach = ({ target }: FocusEvent) => {
    if (key !== 'Tab' || !(target instanceof Element)) return;
    // The browser scrolls first.
    requestAnimationFrame(() => {
      if (target === document.activeElement) target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    });
  };
  window.addEventListener('keydown', press, { capture: true, signal });
  window.addEventListener('focusin', reach, { signal });
}
