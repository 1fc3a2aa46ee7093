/** The code of keys that a keyboard or an input method has used itself, in all browsers. */
const USED = 229;

/**
 * Keeps keys from the app that belong to the keyboard: Enter takes a suggested word, Escape drops it, arrows choose among
 * several. `isComposing` doesn't tell them apart: phones compose every word, and their Enter is meant for the app.
 */
export function leaveComposingKeys(): void {
  window.addEventListener('keydown', (event) => event.keyCode === USED && event.stopImmediatePropagation(), true);
}
