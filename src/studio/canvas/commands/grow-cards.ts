import { clamp } from '../../../base/clamp';
import { NODE_SIDES, type NodeBoxes, placeNodes } from '../../../model/canvas/canvas-changes';
import type { Canvas } from '../canvas';

/** Makes cards higher whose words don't fit any more, as a part of the change that was just made. */
export function growCards(canvas: Canvas, ids: readonly string[]): void {
  requestAnimationFrame(() => {
    const boxes: Record<string, NodeBoxes[string]> = {};
    for (const { id, h } of canvas.store.getBoard().nodes) {
      const words = ids.includes(id) && canvas.parts.cards.get(id)?.querySelector('.vx-card-content');
      const missing = words ? words.scrollHeight - words.clientHeight : 0;
      if (missing > 0) boxes[id] = { h: clamp(h + missing, ...NODE_SIDES) };
    }
    if (Object.keys(boxes).length > 0) canvas.changeBoard((board) => placeNodes(board, boxes), 'join');
  });
}
