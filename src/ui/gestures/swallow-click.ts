/**
 * Call this when a gesture has acted on a touch, while the finger is down or in the "pointerup" event. The browser then
 * sends no click after the touch. That click goes to whatever lies under the finger by then, so it would press the
 * panel that the gesture has opened there, or move the focus into it. Mouse clicks only reach what was pressed.
 */
export function swallowClick(): void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  window.addEventListener(
    'touchend',
    (event) => {
      listening.abort();
      if (event.cancelable) event.preventDefault();
    },
    { ...options, passive: false },
  );
  // The press was no touch, so the next touch is another one.
  window.addEventListener('pointerdown', () => listening.abort(), options);
}
