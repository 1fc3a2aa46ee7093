import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { ElementKey } from '../../../model/records/element-ref';
import type { DeskSurface } from '../gestures/desk-surface';
import type { DeskSelection } from './use-desk-selection';

/**
 * Keeps the focus when the focused button disappears with the selection or its actions: it moves to the first action, or
 * back to the card that was selected last.
 */
export function useSelectionFocus(
  { active, mode, keys }: DeskSelection,
  viewport: RefObject<HTMLElement | null>,
  surface: RefObject<DeskSurface | null>,
): void {
  const last = useRef<ElementKey>(undefined);
  const shown = useRef(`${active} ${mode}`);
  const moveFocus = useEffectEvent(() => {
    const target = active
      ? viewport.current!.parentElement!.querySelector<HTMLElement>('.selection :is(.actions, .choices) > button')
      : surface.current?.item(last.current ?? '')?.querySelector<HTMLElement>('footer > :last-child');
    (target ?? viewport.current!).focus({ preventScroll: true });
  });
  useEffect(() => {
    const next = `${active} ${mode}`;
    if (next !== shown.current && document.activeElement === document.body) moveFocus();
    shown.current = next;
  }, [active, mode]);
  useEffect(() => {
    last.current = keys.at(-1) ?? last.current;
  }, [keys]);
}
