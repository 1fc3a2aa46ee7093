/**
 * Closes the keyboard of a phone. The focus stays in the part of the page around the field, if that can take it;
 * screen readers would lose their place otherwise.
 */
export function leaveField(field: HTMLElement): void {
  const part = field.parentElement?.closest<HTMLElement>('[tabindex]');
  if (part) part.focus({ preventScroll: true });
  else field.blur();
}
