import { usesKeys } from '../focus-ring';

/** Screen readers have heard of the first step after this time, in milliseconds. */
const STEP = 100;

interface Step {
  surface: HTMLElement;
  control: HTMLElement;
}

let step: Step | undefined;
let finish = (): void => {};

/** Ends a stop at a surface at once, for who asks where the focus is. Returns what it was, if there was one. */
export function endFocusStep(): Step | undefined {
  const last = step;
  finish();
  return last;
}

/**
 * Moves the focus to a control while the focused one vanishes, as when a dialog opens or closes. Screen readers stay
 * silent when the focus comes from something that is gone, and may take what is typed next for commands. So for people who
 * use keys it stops at `surface`, which is around the control, for a moment. Keys pressed meanwhile reach the control.
 */
export function focusThrough(surface: HTMLElement | null, control: HTMLElement): void {
  finish();
  if (!surface || surface === control || !usesKeys()) {
    control.focus({ preventScroll: true });
    return;
  }
  const isFocusable = surface.hasAttribute('tabindex');
  if (!isFocusable) surface.tabIndex = -1;
  surface.focus({ preventScroll: true });
  step = { surface, control };
  finish = () => {
    finish = () => {};
    step = undefined;
    clearTimeout(timer);
    window.removeEventListener('keydown', end, true);
    if (document.activeElement === surface) control.focus({ preventScroll: true });
    if (!isFocusable) surface.removeAttribute('tabindex');
  };
  const end = () => finish();
  const timer = setTimeout(end, STEP);
  window.addEventListener('keydown', end, true);
}
