import type { ClipboardEvent, MouseEvent } from 'react';
import { readAddress } from '../../base/web-address';

/**
 * Whoever has copied the address of a new link puts it where the form begins, into its title. From there it moves into the
 * field for addresses, if that is empty. For forms with the fields "title" and "url".
 */
export const addressInTitle = {
  /** Here the address is still whole: many are longer than a title. */
  onPaste(event: ClipboardEvent<HTMLFormElement>): void {
    const { currentTarget: form, target, clipboardData } = event;
    if (!(target instanceof HTMLInputElement) || target.name !== 'title') return;
    if (moveAddress(form, clipboardData.getData('text/plain'), target.value)) event.preventDefault();
  },
  /**
   * It was typed, or a phone's keyboard has inserted it. The browser checks the form after the click on its main button,
   * which the Enter key makes, too.
   */
  onClick({ currentTarget: form, target }: MouseEvent<HTMLFormElement>): void {
    const isSaving = target instanceof Element && target.closest('[type="submit"]');
    if (isSaving) moveAddress(form, textField(form, 'title')?.value ?? '');
  },
};

/** Returns whether the text was an address. Without another name, the link is called after its site. */
function moveAddress(form: HTMLFormElement, text: string, name = ''): boolean {
  const address = /\s/.test(text.trim()) ? undefined : readAddress(text, 'link');
  const url = textField(form, 'url');
  // A disabled field isn't saved.
  if (!address || !url || url.value || url.matches(':disabled')) return false;
  write(url, address.href);
  write(textField(form, 'title')!, name || address.hostname);
  return true;
}

function textField({ elements }: HTMLFormElement, name: string): HTMLInputElement | undefined {
  const field = elements.namedItem(name);
  return field instanceof HTMLInputElement ? field : undefined;
}

function write(field: HTMLInputElement, text: string): void {
  field.value = text;
  // The form keeps what was typed.
  field.dispatchEvent(new Event('input', { bubbles: true }));
}
