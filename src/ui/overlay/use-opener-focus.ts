import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { focusableIn } from './focus-circle';
import { focusThrough } from './focus-through';
import { surroundings, topmostDialog } from './layers';

/**
 * For a stack of views of which only the topmost is rendered: a step back focuses the control that had opened the view
 * above. Returns a function to be called before another view opens. `places` hold the controls of the view in sight;
 * without them, each view is a dialog.
 */
export function useOpenerFocus(depth: number, places = dialogInSight): () => void {
  /** By depth. */
  const openers = useRef<(Opener | undefined)[]>([]);
  const depthBefore = useRef(depth);
  const controls = () => places().flatMap((place) => (place instanceof HTMLElement ? controlsIn(place) : []));
  const focusOpener = useEffectEvent((opener: Opener) => {
    const control = findAgain(opener, controls());
    if (!control) return;
    focusThrough(surroundings(control), control);
    scrollTo(control);
  });
  useLayoutEffect(() => {
    const opener = depth < depthBefore.current ? openers.current[depth] : undefined;
    depthBefore.current = depth;
    // The view takes the focus first.
    if (opener !== undefined) queueMicrotask(() => focusOpener(opener));
  }, [depth]);
  return () => {
    const focused = document.activeElement as HTMLElement;
    const position = controls().indexOf(focused);
    openers.current[depth] = position < 0 ? undefined : { position, name: nameOf(focused) };
  };
}

/** The view is rendered anew, so its control is another one by then. */
interface Opener {
  /** Among the controls of its view. */
  position: number;
  name: string;
}

const nameOf = (control: Element): string => control.getAttribute('aria-label') ?? control.textContent;

/** What one has done above may have brought or removed other buttons: at its old position could be the one that deletes. */
function findAgain({ position, name }: Opener, controls: readonly HTMLElement[]): HTMLElement | undefined {
  const distance = (control: HTMLElement) => Math.abs(controls.indexOf(control) - position);
  const [nearest] = controls.filter((control) => nameOf(control) === name).sort((a, b) => distance(a) - distance(b));
  return nearest ?? controls[position];
}

const dialogInSight = (): readonly (Element | null | undefined)[] => [topmostDialog()];

/** The scrolling part of a long sheet only becomes focusable once it has been measured. */
const controlsIn = (place: HTMLElement): HTMLElement[] =>
  focusableIn(place).filter((control) => !control.matches('.body'));

/** In a sheet, only its own list scrolls: the sheet may still be on its way in, and the page must not follow it. */
function scrollTo(control: HTMLElement): void {
  const list = control.closest('.body');
  if (!list) {
    if (!topmostDialog()) control.scrollIntoView({ block: 'nearest' });
    return;
  }
  const [row, frame] = [control.getBoundingClientRect(), list.getBoundingClientRect()];
  if (row.bottom > frame.bottom) list.scrollTop += row.bottom - frame.top - frame.height / 2;
}
