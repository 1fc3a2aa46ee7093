import { clamp } from '../../base/clamp';
import { asRecord } from '../../base/json';
import { openItem } from '../items/find-item';
import { lastingItemId, type MapItem } from '../items/map-item';
import type { MapHandle } from '../state/map-handle';
import type { ReadPosition } from '../state/map-state';
import { select } from '../state/selector';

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

const keyOf = ({ host }: MapHandle, item: MapItem): string => `:read:${lastingItemId(host().rootBoard, item)}`;

export const storedPosition = (map: MapHandle, item: MapItem): ReadPosition =>
  map.records.read(keyOf(map, item), readPosition);

/** Remembers where the open line is, so that one can read on there. */
export function saveReadPosition(map: MapHandle): void {
  const { lineScroller } = map.elements;
  const item = lineScroller && select(map, openItem);
  if (!item) return;
  const inner = innerScrollers(lineScroller).map(({ scrollTop }) => scrollTop);
  const { lineCard } = map.store.getState();
  map.records.write(keyOf(map, item), { outer: lineScroller.scrollTop, card: lineCard, inner });
}
