import { withoutUnseenSigns } from '../../base/unseen-signs';

/** Keeps signs that nobody sees out of copied texts, and out of what people paste into a field. */
export function cleanClipboard(signal: AbortSignal): void {
  window.addEventListener('copy', cleanCopy, { signal });
  window.addEventListener('paste', cleanPaste, { signal });
}

function cleanCopy(event: ClipboardEvent): void {
  const text = String(getSelection());
  const clean = withoutUnseenSigns(text);
  if (isField(event.target) || event.defaultPrevented || clean === text) return;
  event.preventDefault();
  event.clipboardData?.setData('text/plain', clean);
}

/** A pasted text as a field takes it. Office programs write the line breaks within a paragraph as vertical tabs. */
export const cleanPasted = (text: string): string => withoutUnseenSigns(text).replace(/\r\n?|\v/g, '\n');

function cleanPaste(event: ClipboardEvent): void {
  const text = event.clipboardData?.getData('text/plain').replace(/\r\n?/g, '\n') ?? '';
  const clean = cleanPasted(text);
  if (!isField(event.target) || event.defaultPrevented || clean === text) return;
  event.preventDefault();
  // The only way of writing into a field that the browser can undo.
  document.execCommand('insertText', false, clean);
}

const isField = (target: EventTarget | null): boolean =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
