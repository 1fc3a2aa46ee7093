import { clamp } from '../../base/clamp';
import { isStill } from '../flights/fly';
import type { MapHandle } from '../state/map-handle';

/** Scrolls the line to a card, or to the first or last one. Returns whether the scrolling is animated. */
export function showCard(map: MapHandle, index: number): boolean {
  const { lineScroller } = map.elements;
  const cards = [...(lineScroller?.querySelectorAll<HTMLElement>('[data-line-unit]') ?? [])];
  const card = cards[clamp(index, 0, cards.length - 1)];
  if (!lineScroller || !card) return false;
  const isThere = Math.abs(lineScroller.scrollTop - card.offsetTop) < 1;
  const moves = !isThere && !isStill(map);
  lineScroller.scrollTo({ top: card.offsetTop, behavior: moves ? 'smooth' : 'auto' });
  return moves;
}

/** Switches scroll snapping off while the line is dragged. */
export function startLineDrag({ elements: { root } }: MapHandle): void {
  root!.dataset.lineDragging = 'true';
}

/**
 * Scrolls the line to a card after a drag, and switches snapping on again at its end, so that the line doesn't jump.
 */
export function endLineDrag(map: MapHandle, index: number): void {
  const snapAgain = () => {
    // The next drag may have begun meanwhile.
    if (!map.live.isHeld) delete map.elements.root?.dataset.lineDragging;
  };
  if (showCard(map, index)) whenAtRest(map.elements.lineScroller!, snapAgain);
  else snapAgain();
}

/** Safari reports the end of scrolling only since version 26.2. */
function whenAtRest(scroller: HTMLElement, action: () => void): void {
  if ('onscrollend' in window) {
    scroller.addEventListener('scrollend', action, { once: true });
    return;
  }
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      scroller.removeEventListener('scroll', wait);
      action();
    }, 150);
  };
  scroller.addEventListener('scroll', wait);
  wait();
}
