import { usesKeys } from '../focus-ring';

/** Screen readers have heard of a stop after this time, in milliseconds. */
const LENGTH = 100;
/** If the surface vanishes for screen readers before this time has passed, they miss the control, too. */
const AFTERWARDS = 1000;

interface Stop {
  surface: HTMLElement;
  control: HTMLElement;
  end(): void;
}

let stop: Stop | undefined;

/** Ends a stop at a surface at once, for who asks where the focus is. Returns what it was, if there was one. */
export function endFocusStop(): Stop | undefined {
  const last = stop;
  last?.end();
  return last;
}

/**
 * Moves the focus to a control while the focused one vanishes, as when a dialog opens or closes. Screen readers stay
 * silent when the focus comes from something that is gone, and may take what is typed next for commands. So for people who
 * use keys it stops at `surface`, which is around the control, for a moment. Keys pressed meanwhile reach the control.
 */
export function focusThrough(surface: HTMLElement | null, control: HTMLElement): void {
  endFocusStop();
  if (!surface || surface === control || !usesKeys()) {
    control.focus({ preventScroll: true });
    return;
  }
  const isFocusable = surface.hasAttribute('tabindex');
  if (!isFocusable) surface.tabIndex = -1;
  surface.focus({ preventScroll: true });
  const release = () => {
    if (document.activeElement !== surface) surface.removeAttribute('tabindex');
  };
  const end = () => {
    stop = undefined;
    cancelAnimationFrame(frame);
    clearTimeout(timer);
    window.removeEventListener('keydown', end, true);
    if (document.activeElement === surface) control.focus({ preventScroll: true });
    if (!isFocusable) setTimeout(release, AFTERWARDS);
  };
  let timer: ReturnType<typeof setTimeout>;
  // Browsers tell of the focus only once they have drawn the page, which may take longer than the stop.
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(end, LENGTH);
  });
  window.addEventListener('keydown', end, true);
  stop = { surface, control, end };
}
