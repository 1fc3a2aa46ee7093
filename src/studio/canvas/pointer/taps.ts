import type { BoardNode } from '../../../model/board/types';
import { strokeAround, strokesAlong } from '../../../model/canvas/hit-test';
import { BOARD_LIMITS } from '../../../model/records/limits';
import type { CanvasEffect, CanvasScene, Press } from './state';

const NOTHING_SELECTED: CanvasEffect = { type: 'select', nodes: [] };

/** What a press does that didn't travel, or that has no drag of its own. */
export function tapEffects(scene: CanvasScene, press: Press): CanvasEffect[] {
  const { tool, multiSelect } = scene;
  const { node, edge, point } = press;
  if (tool === 'eraser' && !press.middle) return eraseAt(scene, press);
  if (edge) return [selectEdge(edge)];
  if (tool === 'draw')
    return scene.board.strokes.length < BOARD_LIMITS.strokes ? [] : [{ type: 'notice', label: 'limit' }];
  if (node && (tool === 'pan' || press.middle)) return [];
  const isOnCard = scene.board.nodes.some(({ id, kind }) => id === node && kind !== 'frame');
  if ((tool === 'note' || tool === 'text') && !isOnCard && !press.middle)
    return [{ type: 'create', kind: tool, point }];
  if (node && tool === 'connect') return connectAt(scene, node);
  if (node)
    return [{ type: 'select', nodes: press.shift || multiSelect ? toggled(scene, node) : grabbed(scene, node) }];
  return multiSelect ? [] : [NOTHING_SELECTED];
}

const selectEdge = (edge: string): CanvasEffect => ({ type: 'select', nodes: [], edge, inspect: true });

/** Ink lies on top, so it goes first. A card only goes when no ink is near: who taps there means the ink. */
function eraseAt({ board, view }: CanvasScene, { point, node, edge }: Press): CanvasEffect[] {
  const touched = strokesAlong(board, point, point, view.zoom).at(-1);
  if (edge && !touched) return [selectEdge(edge)];
  const stroke = touched ?? (node ? strokeAround(board, point, view.zoom) : undefined);
  if (stroke) return [{ type: 'eraseStrokes', strokes: [stroke.id] }];
  const isLocked = board.nodes.find(({ id }) => id === node)?.locked;
  return node && !isLocked ? [{ type: 'eraseNode', node }, NOTHING_SELECTED] : [NOTHING_SELECTED];
}

/** The first card is the start of a connection, the second one its end. */
export function connectAt({ board, connectionStart: start }: CanvasScene, node: string): CanvasEffect[] {
  const selected: CanvasEffect = { type: 'select', nodes: [node] };
  if (start === node) return [selected];
  if (!start || !board.nodes.some(({ id }) => id === start)) {
    return [selected, { type: 'connectFrom', node }, { type: 'notice', label: 'edgeSecond' }];
  }
  if (board.edges.length >= BOARD_LIMITS.edges) return [selected, { type: 'notice', label: 'limit' }];
  return [{ type: 'connect', from: start, to: node }];
}

const toggled = ({ selection }: CanvasScene, node: string): readonly string[] =>
  selection.includes(node) ? selection.filter((id) => id !== node) : [...selection, node];

/** The selection after a node was grabbed: the former one if the node is in it, else the node with its group. */
export function grabbed({ board, selection }: CanvasScene, nodeId: string): readonly string[] {
  if (selection.includes(nodeId)) return selection;
  const node = board.nodes.find(({ id }) => id === nodeId);
  const group = node && groupOf(node);
  if (!group) return [nodeId];
  const members = board.nodes.filter((other) => other.id === group || other.group === group);
  return members.map(({ id }) => id);
}

const groupOf = ({ id, kind, group }: BoardNode): string => group || (kind === 'frame' ? id : '');
