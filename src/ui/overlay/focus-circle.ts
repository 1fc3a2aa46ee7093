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

/** Focuses the element with `data-autofocus`, else the first control, else the surface until it has one. */
export function focusInside(surface: HTMLElement): void {
  const wanted = surface.querySelector<HTMLElement>('[data-autofocus]') ?? focusableIn(surface)[0];
  if (!wanted && !surface.hasAttribute('tabindex')) surface.tabIndex = -1;
  focusThrough(surface, wanted ?? surface);
  if (!wanted && usesKeys()) awaitControl(surface);
}

/** What a surface shows may still be loading. Screen readers would read all of it if the focus stayed on the surface. */
function awaitControl(surface: HTMLElement): void {
  const observer = new MutationObserver(() => {
    const isLeft = document.activeElement !== surface;
    if (!isLeft && focusableIn(surface).length === 0) return;
    observer.disconnect();
    if (!isLeft) focusInside(surface);
  });
  observer.observe(surface, { childList: true, subtree: true });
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
