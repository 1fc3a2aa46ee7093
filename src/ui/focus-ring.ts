const FIELDS = 'input, textarea, select, [contenteditable]';

/**
 * Who uses a finger or the mouse sees what happens. A ring around what has the focus only helps those who press keys, but
 * browsers also show it when the page itself passes the focus on.
 */
export function showFocusRingForKeys(): void {
  const page = document.documentElement;
  const isTyping = ({ key, target }: KeyboardEvent) =>
    key !== 'Tab' && target instanceof Element && target.matches(FIELDS);
  const setByHand = (isByHand: boolean) => page.toggleAttribute('data-by-hand', isByHand);

  setByHand(true);
  window.addEventListener('pointerdown', () => setByHand(true), true);
  window.addEventListener('keydown', (event) => !isTyping(event) && setByHand(false), true);
}
