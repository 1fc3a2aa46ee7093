import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { prefersReducedMotion } from '../../ui/media-query';

const DURATION = 210;

/** The tile or row of an element on the page below the editor, if that shows it. */
export function tileOf(element: ElementRef): HTMLElement | undefined {
  const key = elementKey(element);
  const tiles = [...document.querySelectorAll<HTMLElement>('[data-personal-tile]')];
  return tiles.find(({ dataset }) => dataset.personalTile === key);
}

/** Animates a closing work into its tile, if that is visible. Calls `done` at the end. */
export function foldIntoTile(surface: HTMLElement | null, work: ElementRef, done: () => void): void {
  const art = tileOf(work)?.querySelector('.pes-art');
  // A dialog lies between them.
  const isHidden = surface?.matches(':modal');
  if (!surface || !art || isHidden || prefersReducedMotion()) {
    done();
    return;
  }
  const from = surface.getBoundingClientRect();
  const to = art.getBoundingClientRect();
  const place = `translate(${to.left - from.left}px, ${to.top - from.top}px)`;
  const small = `${place} scale(${to.width / from.width}, ${to.height / from.height})`;
  const flight = surface.animate(
    [
      { transform: 'none', transformOrigin: '0 0', opacity: 1 },
      { transform: small, transformOrigin: '0 0', opacity: 0.2 },
    ],
    { duration: DURATION, easing: 'ease-out', fill: 'forwards' },
  );
  // Also when something has cancelled it.
  flight.finished.then(done, done);
}
