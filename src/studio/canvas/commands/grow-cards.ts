import { clamp } from '../../../base/clamp';
import { NODE_SIDES, type NodeBoxes, placeNodes } from '../../../model/canvas/canvas-changes';
import { placesBeside } from '../../../model/canvas/place-beside';
import type { Canvas } from '../canvas';
import { keepSelectionInSight } from './keep-in-sight';

/** The heights of cards before they have grown, and since. */
const grown = new WeakMap<Canvas, Map<string, { from: number; to: number }>>();

/**
 * Makes cards higher whose words don't fit any more, as a part of the change that was just made. With fewer words or
 * smaller letters they become as low again as they were, unless somebody has given them another height since. New cards
 * whose place nobody has chosen cover no others then, either: for their `flatness` see `freePlace`.
 */
export function growCards(canvas: Canvas, ids: readonly string[], flatness?: number): void {
  const heights = grown.get(canvas) ?? new Map<string, { from: number; to: number }>();
  grown.set(canvas, heights);
  requestAnimationFrame(() => {
    const boxes: Record<string, NodeBoxes[string]> = {};
    for (const { id, h } of canvas.store.getBoard().nodes) {
      const card = ids.includes(id) ? canvas.parts.cards.get(id) : undefined;
      const words = card?.querySelector('.vx-card-content');
      if (!card || !words) continue;
      const former = heights.get(id);
      const from = former?.to === h ? former.from : h;
      const { height } = card.style;
      card.style.height = `${from}px`;
      // Else only the lines that fit would count.
      card.toggleAttribute('data-measured', true);
      const to = clamp(from + words.scrollHeight - words.clientHeight, ...NODE_SIDES);
      card.style.height = height;
      card.toggleAttribute('data-measured', false);
      heights.set(id, { from, to });
      if (to !== h) boxes[id] = { h: to };
    }
    if (Object.keys(boxes).length === 0) return;
    canvas.changeBoard((board) => {
      const higher = placeNodes(board, boxes);
      return flatness ? placeNodes(higher, placesBeside(higher, ids, flatness)) : higher;
    }, 'join');
    if (flatness) keepSelectionInSight(canvas, true);
  });
}
