import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { patched } from '../../base/patched';
import { BOARD_REACH, type Box, boardBounds, centreOf } from './geometry';
import type { BoardDocument, BoardNode } from './types';

export type Arrangement = 'grid' | 'row' | 'column' | 'circle' | 'left' | 'center' | 'top' | 'distribute';

const GAP = 36;

/** Aligns the given nodes. Locked ones stay in place. */
export function arrangeNodes(board: BoardDocument, ids: readonly string[], mode: Arrangement): BoardDocument {
  const chosen = new Set(ids);
  const selection = board.nodes.filter((node) => chosen.has(node.id) && !node.locked);
  if (selection.length === 0) return board;
  const bounds = boardBounds(
    board,
    selection.map((node) => node.id),
  );
  const spots = insideReach(arrange(selection, bounds, mode));
  const moved = new Map(selection.map((node, i) => [node.id, patched(node, spots[i]!)]));
  return { ...board, nodes: board.nodes.map((node) => moved.get(node.id) ?? node) };
}

function arrange(nodes: readonly BoardNode[], bounds: Box, mode: Arrangement): Point[] {
  const stepX = Math.max(...nodes.map((node) => node.w)) + GAP;
  const stepY = Math.max(...nodes.map((node) => node.h)) + GAP;
  const centre = centreOf(bounds);
  switch (mode) {
    case 'grid': {
      const columns = Math.ceil(Math.sqrt(nodes.length));
      return nodes.map((_, i) => ({
        x: bounds.x + (i % columns) * stepX,
        y: bounds.y + Math.floor(i / columns) * stepY,
      }));
    }
    case 'row':
      return nodes.map((_, i) => ({ x: bounds.x + i * stepX, y: bounds.y }));
    case 'column':
      return nodes.map((_, i) => ({ x: bounds.x, y: bounds.y + i * stepY }));
    case 'circle': {
      const radius = Math.max(280, 50 * nodes.length);
      return nodes.map(({ w, h }, i) => {
        const angle = (i / nodes.length) * 2 * Math.PI;
        return { x: centre.x + Math.cos(angle) * radius - w / 2, y: centre.y + Math.sin(angle) * radius - h / 2 };
      });
    }
    case 'left':
      return nodes.map(({ y }) => ({ x: bounds.x, y }));
    case 'center':
      return nodes.map(({ w, y }) => ({ x: centre.x - w / 2, y }));
    case 'top':
      return nodes.map(({ x }) => ({ x, y: bounds.y }));
    case 'distribute': {
      const byPlace = [...nodes].sort((a, b) => a.x - b.x);
      const step = (bounds.w - stepX + GAP) / Math.max(1, nodes.length - 1);
      return nodes.map((node) => ({ x: bounds.x + byPlace.indexOf(node) * step, y: node.y }));
    }
    default:
      return nodes.map(({ x, y }) => ({ x, y }));
  }
}

/** Moves a row that exceeds the board back as a whole; points that are still outside are limited to the edge. */
function insideReach(spots: readonly Point[]): Point[] {
  const shift = (values: readonly number[]): number =>
    Math.max(-BOARD_REACH - Math.min(...values), Math.min(0, BOARD_REACH - Math.max(...values)));
  const dx = shift(spots.map(({ x }) => x));
  const dy = shift(spots.map(({ y }) => y));
  return spots.map(({ x, y }) => ({
    x: clamp(x + dx, -BOARD_REACH, BOARD_REACH),
    y: clamp(y + dy, -BOARD_REACH, BOARD_REACH),
  }));
}
