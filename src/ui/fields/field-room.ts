export type TextField = HTMLInputElement | HTMLTextAreaElement;

export const isTextField = (target: EventTarget | null): target is TextField =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** How many UTF-16 units a field can take in place of what is selected. Below 0 while a word is composed. */
export function roomIn({ value, maxLength, selectionStart, selectionEnd }: TextField): number {
  return maxLength < 0
    ? Number.POSITIVE_INFINITY
    : maxLength - value.length + (selectionEnd ?? 0) - (selectionStart ?? 0);
}
