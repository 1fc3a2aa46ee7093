import { type RefObject, useEffect, useRef } from 'react';
import { hasKeyboard } from '../../ui/focus-ring';
import { focusableIn, focusInside } from '../../ui/overlay/focus-circle';
import { focusThrough } from '../../ui/overlay/focus-through';
import type { EditorState } from './editor-state';

/** The panels above the page of a work. */
const PANELS = '.ked-panel, .ked-over';

/**
 * With a keyboard the focus moves into a panel that opens, since the whole work lies before it; a new block is always
 * written next. When the focused control disappears, the one that opened the panel gets the focus, or else the next page.
 */
export function useEditorFocus(
  surface: RefObject<HTMLElement | null>,
  { mode, plane, work, panels }: EditorState,
): void {
  const opener = useRef<HTMLElement>(undefined);
  useEffect(() => {
    const remember = ({ target }: FocusEvent) => {
      const control = target as HTMLElement;
      const isControl = control.tabIndex >= 0 && !control.closest(PANELS);
      if (surface.current?.contains(control) && isControl) opener.current = control;
    };
    document.addEventListener('focusin', remember);
    return () => document.removeEventListener('focusin', remember);
  }, [surface]);

  const { open, selected, toWrite } = panels;
  useEffect(() => {
    const panel = surface.current?.querySelector<HTMLElement>('.ked-panel .body');
    if ((open || selected) && panel && (toWrite || hasKeyboard())) focusInside(panel);
    const field = document.activeElement;
    if (!toWrite || !(field instanceof HTMLTextAreaElement)) return;
    const end = field.value.length;
    const caret = toWrite === true ? end : toWrite.caret;
    field.setSelectionRange(caret, caret);
    field.scrollTop = caret === end ? field.scrollHeight : (field.scrollHeight * caret) / end - field.clientHeight / 2;
    field.scrollIntoView({ block: 'nearest' });
  }, [surface, open, selected, toWrite]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may have removed the focused control
  useEffect(() => {
    if (mode === 'closed' || !surface.current || !isFocusLost()) return;
    const wanted = focusableIn(surface.current).find((control) => control === opener.current);
    if (wanted) focusThrough(surface.current, wanted);
    else focusInside(surface.current);
  }, [surface, mode, plane, work, panels]);
}

/** The browser takes the focus from inert elements only when it paints the next frame. */
const isFocusLost = () => document.activeElement === document.body || !!document.activeElement?.closest('[inert]');
