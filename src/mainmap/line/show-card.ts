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
  if (showCard(map, index)) map.elements.lineScroller!.addEventListener('scrollend', snapAgain, { once: true });
  else snapAgain();
}
