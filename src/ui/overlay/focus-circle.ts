import { usesKeys } from '../focus-ring';
import { focusThrough } from './focus-through';

const FOCUSABLE =
  'a[href], button, input, select, textarea, summary, audio[controls], video[controls], [contenteditable], [tabindex]';

export function focusableIn(surface: HTMLElement): HTMLElement[] {
  return [...surface.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) =>
      element.tabIndex >= 0 &&
      !element.matches(':disabled') &&
      !element.closest('[inert]') &&
      element.checkVisibility(),
  );
}

/** For this time, in tenths of a second, a surface that is still loading is given to show a control. */
const PATIENCE = 10;

/** Focuses the element with `data-autofocus`, else the first control, else the surface itself. */
export function focusInside(surface: HTMLElement): void {
  const before = document.activeElement;
  const enter = (waited: number) => {
    const focused = document.activeElement;
    // The person has gone on meanwhile.
    if (waited > 0 && (!surface.isConnected || ![before, surface, document.body].includes(focused))) return;
    const wanted = surface.querySelector<HTMLElement>('[data-autofocus]') ?? focusableIn(surface)[0];
    if (wanted) {
      focusThrough(surface, wanted);
    } else if (usesKeys() && waited < PATIENCE) {
      // Screen readers would read all that arrives meanwhile if the surface had the focus.
      setTimeout(() => enter(waited + 1), 100);
    } else {
      if (!surface.hasAttribute('tabindex')) surface.tabIndex = -1;
      surface.focus({ preventScroll: true });
    }
  };
  enter(0);
}

/** Marks what can be used above every screen, such as the clock. Modal dialogs have it inside. */
const ALWAYS_USABLE = '[data-always-usable]';

/** Tab moves from the last control to what is usable above the surface, then to the first control, and back. */
export function keepFocusInside(surface: HTMLElement, event: KeyboardEvent): void {
  const inside = focusableIn(surface);
  const above = surface.matches(':modal') ? [] : [...document.querySelectorAll<HTMLElement>(ALWAYS_USABLE)];
  const circle = [...inside, ...above.filter((part) => !surface.contains(part)).flatMap(focusableIn)];
  if (event.shiftKey) circle.reverse();
  const focused = document.activeElement as HTMLElement;
  const last = event.shiftKey ? inside[0] : inside.at(-1);
  if (focused !== last && focused !== surface && surface.contains(focused)) return;
  event.preventDefault();
  const next = circle[(circle.indexOf(focused) + 1) % circle.length];
  (next ?? surface).focus();
}
