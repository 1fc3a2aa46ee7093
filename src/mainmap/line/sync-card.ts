import { clamp } from '../../base/clamp';
import type { MapHandle } from '../state/map-handle';

/** Stores which card is in the middle of the line after scrolling. */
export function syncLineCard({ store, elements: { lineScroller } }: MapHandle): void {
  const cards = [...(lineScroller?.querySelectorAll<HTMLElement>('[data-line-unit]') ?? [])];
  const first = cards[0];
  if (!lineScroller || !first) return;
  const { offsetHeight: height, offsetTop: top } = first;
  const gap = Number.parseFloat(getComputedStyle(lineScroller).rowGap) || 0;
  const middle = lineScroller.scrollTop - top + (lineScroller.clientHeight - height) / 2;
  const lineCard = clamp(Math.round(middle / (height + gap)), 0, cards.length - 1);
  if (store.getState().lineCard !== lineCard) store.setState({ lineCard });
}
