import { FIELD_SELECTOR } from './fields/field-selector';

/**
 * The focus ring only helps keyboard users, but browsers also show it when a script moves the focus. Hides it for touch
 * and mouse.
 */
export function showFocusRingForKeys(): void {
  const page = document.documentElement;
  const isTyping = ({ key, target }: KeyboardEvent) =>
    !['Tab', 'Escape'].includes(key) && target instanceof Element && target.matches(FIELD_SELECTOR);
  const setByHand = (isByHand: boolean) => page.toggleAttribute('data-by-hand', isByHand);

  setByHand(true);
  window.addEventListener('pointerdown', () => setByHand(true), true);
  window.addEventListener('keydown', (event) => !isTyping(event) && setByHand(false), true);
}

/** Whether the person works with keys at the moment. */
export const usesKeys = (): boolean => !document.documentElement.hasAttribute('data-by-hand');

/** Whether there is a keyboard, as beside a mouse. Elsewhere a focused field would open the one on the screen. */
export const hasKeyboard = (): boolean => usesKeys() || matchMedia('(pointer: fine)').matches;
