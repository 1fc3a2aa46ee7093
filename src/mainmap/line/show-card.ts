import { clamp } from '../../base/clamp';
import { isStill } from '../flights/fly';
import type { MapHandle } from '../state/map-handle';

/** Scrolls the line to one of its cards. Those at the ends are as far as it goes. */
export function showCard(map: MapHandle, index: number): void {
  const { lineScroller } = map.elements;
  const cards = [...(lineScroller?.querySelectorAll<HTMLElement>('[data-line-unit]') ?? [])];
  const card = cards[clamp(index, 0, cards.length - 1)];
  if (card) lineScroller!.scrollTo({ top: card.offsetTop, behavior: isStill(map) ? 'auto' : 'smooth' });
}
