import { clamp } from '../../base/clamp';
import { asRecord } from '../../base/json';
import type { MapHandle } from '../state/map-handle';
import type { ReadPosition } from '../state/map-state';

const FARTHEST = 1_000_000;
const MOST_CARDS = 1000;
const MOST_INNER = 32;

/** What scrolls inside the cards of the line. */
export const innerScrollers = (line: HTMLElement): HTMLElement[] => [...line.querySelectorAll<HTMLElement>('.k-card')];

const offset = (value: unknown): number => (Number.isFinite(value) ? clamp(value as number, 0, FARTHEST) : 0);

/** Reads a stored position; without the number of cards, the line has to check the card itself. */
export function readPosition(value: unknown, cards = MOST_CARDS + 1): ReadPosition {
  const { outer, card, inner } = asRecord(value);
  return {
    outer: offset(outer),
    card: Math.min(Math.round(clamp(offset(card), 0, MOST_CARDS)), Math.max(0, cards - 1)),
    inner: Array.isArray(inner) ? inner.slice(0, MOST_INNER).map(offset) : [],
  };
}

const keyOf = (itemId: string): string => `:read:${itemId}`;

export const storedPosition = ({ records }: MapHandle, itemId: string): ReadPosition =>
  records.read(keyOf(itemId), readPosition);

/** Remembers where the open line is, so that one can read on there. */
export function saveReadPosition({ store, records, elements: { lineScroller } }: MapHandle): void {
  const { openItemId, lineCard } = store.getState();
  if (openItemId === null || !lineScroller) return;
  const inner = innerScrollers(lineScroller).map(({ scrollTop }) => scrollTop);
  records.write(keyOf(openItemId), { outer: lineScroller.scrollTop, card: lineCard, inner });
}
