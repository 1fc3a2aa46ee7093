import { clamp } from '../../base/clamp';
import { isStill } from '../flights/fly';
import type { MapHandle } from '../state/map-handle';

/**
 * Scrolls the line to one of its cards. Those at the ends are as far as it goes. True while it is still on the way.
 */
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

/** Cards don't snap while a hand drags the line. */
export function startLineDrag({ elements: { root } }: MapHandle): void {
  root!.dataset.lineDragging = 'true';
}

/** Brings the line to rest on a card. If cards snapped before, they would jump there. */
export function endLineDrag(map: MapHandle, index: number): void {
  const snapAgain = () => {
    // The next drag may have begun on the way.
    if (!map.live.isHeld) delete map.elements.root?.dataset.lineDragging;
  };
  if (showCard(map, index)) map.elements.lineScroller!.addEventListener('scrollend', snapAgain, { once: true });
  else snapAgain();
}
