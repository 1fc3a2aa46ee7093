import { cutText } from '../../base/text';
import { withoutUnseenSigns } from '../../base/unseen-signs';
import { isTextField, roomIn } from '../fields/field-room';

/**
 * Keeps signs that nobody sees out of copied texts, and out of what people paste into a field. Says so when a pasted text
 * is too long for it: browsers drop the rest without a word.
 */
export function cleanClipboard(signal: AbortSignal): void {
  window.addEventListener('copy', cleanCopy, { signal });
  window.addEventListener('paste', takePaste, { signal });
}

function cleanCopy(event: ClipboardEvent): void {
  const selection = getSelection();
  const text = String(selection);
  if (!selection || !text || isTextField(event.target) || event.defaultPrevented) return;
  const clean = withoutUnseenSigns(text);
  if (clean === text && !hasControls(selection)) return;
  event.preventDefault();
  event.clipboardData?.setData('text/plain', clean);
}

/** Browsers also copy the source of the page. That of texts has their links, that of controls ids and names of elements. */
const hasControls = (selection: Selection): boolean =>
  selection.getRangeAt(0).cloneContents().querySelector('button, input, select, textarea, [data-node-id]') !== null;

/** A pasted text as a field takes it. Office programs write the line breaks within a paragraph as vertical tabs. */
export const cleanPasted = (text: string): string => withoutUnseenSigns(text).replace(/\r\n?|\v/g, '\n');

function takePaste(event: ClipboardEvent): void {
  const { target } = event;
  if (!isTextField(target) || target.readOnly || event.defaultPrevented) return;
  const text = event.clipboardData?.getData('text/plain').replace(/\r\n?/g, '\n') ?? '';
  const room = Math.max(0, roomIn(target));
  const pasted = cleanPasted(text);
  // Whole lines are copied with their end, for which there may be no room.
  const clean = pasted.length > room ? pasted.trimEnd() : pasted;
  // Without the word that is cut in two.
  const fitting = clean.length > room ? cutText(clean, room).replace(/\s+\S*$/, '') : clean;
  if (fitting === text) return;
  event.preventDefault();
  // The only way of writing into a field that the browser can undo.
  document.execCommand('insertText', false, fitting);
  const missing = clean.length - fitting.length;
  if (missing > 0) void import('../notices/full-field').then(({ tellCut }) => tellCut(missing));
}
