import { clamp } from '../../base/clamp';
import type { Box } from '../board/geometry';
import type { BoardNode } from '../board/types';

/** Narrower cards can't be read. */
const NARROWEST_LINE = 240;
/** Wide windows have room for cards on which two tools stand beside each other. */
const WIDE = { window: 900, line: 400 };

/** The area of the line of cards on the screen. */
export function lineBox(width: number, height: number, full: boolean): Box {
  if (full) return { x: 0, y: 0, w: width, h: height };
  const h = Math.max(160, Math.min(0.56 * height, height - 128));
  const w = Math.min(width - 40, Math.max(width < WIDE.window ? NARROWEST_LINE : WIDE.line, (h * 9) / 16));
  return { x: (width - w) / 2, y: (height - h) / 2, w, h };
}

interface LineSwipe {
  dx: number;
  dy: number;
  /** Milliseconds. */
  duration: number;
  index: number;
  count: number;
  /** The card itself can still scroll in that direction. */
  canReadInside: boolean;
}

/** The card that a swipe over the line leads to, if any. */
export function lineSwipeTarget({ dx, dy, duration, index, count, canReadInside }: LineSwipe): number | undefined {
  const isSwipe = duration >= 50 && duration <= 800 && Math.abs(dy) >= 48 && Math.abs(dy) >= 1.2 * Math.abs(dx);
  if (canReadInside || !isSwipe) return undefined;
  const target = clamp(index + (dy < 0 ? 1 : -1), 0, count - 1);
  return target === index ? undefined : target;
}

/** Sorts nodes by the person's order; others follow in their own order. */
export function sortByLineOrder<Node extends { id: string }>(
  nodes: readonly Node[],
  lineOrder?: readonly string[],
): readonly Node[] {
  if (!lineOrder) return nodes;
  const places = new Map(lineOrder.map((id, place) => [id, place]));
  const placeOf = ({ id }: Node): number => places.get(id) ?? lineOrder.length;
  return [...nodes].sort((a, b) => placeOf(a) - placeOf(b));
}

export function nodeOpenRole({ kind, submapId }: BoardNode): 'order' | 'content' {
  return kind === 'map' || submapId ? 'order' : 'content';
}

/**
 * Whether the person has given an element a web address as well as a board of its own. Its tile leads to the board, so each
 * screen also has to offer the address. Orders from the public map only name their source there.
 */
export const hasBoardAndAddress = ({ kind, submapId, url }: BoardNode): boolean =>
  kind !== 'map' && submapId !== undefined && url !== '';
