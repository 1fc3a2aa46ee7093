import { usesKeys } from '../focus-ring';

/** Screen readers have heard of a stop after this time, in milliseconds. They skip one that is over when they come to it. */
const LENGTH = 200;
/** If the surface vanishes for screen readers before this time has passed, they miss the control, too. */
const AFTERWARDS = 1000;
/** Screen readers read all text of a focused dialog. This is good for a question, but not for a book. In characters. */
const LONG = 300;

interface Stop {
  /** The element that has the focus meanwhile. */
  place: HTMLElement;
  control: HTMLElement;
  /** Removes the timers. The focus stays where it is. */
  cancel(): void;
}

let stop: Stop | undefined;

/** Ends a stop at once, for who asks where the focus is. Returns what it was, if there was one. */
export function endFocusStop(): Stop | undefined {
  const last = stop;
  last?.cancel();
  if (last && document.activeElement === last.place) {
    last.control.focus({ preventScroll: true });
    // The control may have vanished with its page. Then the new page takes the focus, as from any control that vanishes.
    if (document.activeElement === last.place && !last.place.hasChildNodes()) last.place.remove();
  }
  return last;
}

/**
 * Moves the focus to a control while the focused one vanishes, as when a dialog opens or closes. Screen readers stay
 * silent when the focus comes from something that is gone, and may take what is typed next for commands. So for people who
 * use keys it stops for a moment in `surface`, which is around the control. Keys pressed meanwhile reach the control.
 */
export function focusThrough(surface: HTMLElement | null, control: HTMLElement): void {
  stop?.cancel();
  if (!surface || surface === control || !usesKeys()) {
    control.focus({ preventScroll: true });
    return;
  }
  const place = placeIn(surface);
  place.focus({ preventScroll: true });
  let timer: ReturnType<typeof setTimeout>;
  // Browsers tell of the focus only once they have drawn the page, which may take longer than the stop. The second frame
  // begins when the first has been drawn.
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      timer = setTimeout(endFocusStop, LENGTH);
    });
  });
  const cancel = () => {
    stop = undefined;
    cancelAnimationFrame(frame);
    clearTimeout(timer);
    window.removeEventListener('keydown', endFocusStop, true);
    if (place !== surface) setTimeout(() => place.remove(), AFTERWARDS);
  };
  window.addEventListener('keydown', endFocusStop, true);
  stop = { place, control, cancel };
}

/** A simple dialog itself, so that its name and question are said for certain, or else an empty element. */
function placeIn(surface: HTMLElement): HTMLElement {
  if (surface.matches('dialog:not(.k-screen)') && isSimple(surface)) {
    if (!surface.hasAttribute('tabindex')) surface.tabIndex = -1;
    return surface;
  }
  const place = document.createElement('span');
  place.className = 'k-hidden';
  place.tabIndex = -1;
  surface.append(place);
  return place;
}

function isSimple(dialog: HTMLElement): boolean {
  if (dialog.querySelector('input:not([type="checkbox"]), select, textarea')) return false;
  // The names of buttons and links aren't read.
  const controls = [...dialog.querySelectorAll('button, a')];
  const length = controls.reduce((sum, { textContent }) => sum - textContent.length, dialog.textContent.length);
  return length < LONG;
}
