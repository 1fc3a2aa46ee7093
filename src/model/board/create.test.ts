import { expect, test } from 'vitest';
import { createBoard, createNode } from './create';
import type { NodeKind } from './types';

test('a new board is empty, with the current time as its dates', () => {
  const board = createBoard('');
  expect(board).toMatchObject({ title: '', nodes: [], assets: {}, view: { x: 0, y: 0, zoom: 1 }, background: 'dots' });
  expect(board.updatedAt).toBe(board.createdAt);
  expect(createBoard('').id).not.toBe(board.id);
});

test.each<[NodeKind, object]>([
  ['note', { w: 240, h: 180, radius: 3, shadow: 'soft', fill: '#f6df9d', align: 'left', strokeWidth: 0 }],
  ['text', { w: 340, h: 100, bold: true, fontSize: 36, fill: 'transparent', radius: 18 }],
  ['frame', { w: 650, h: 450, fill: '#d0dab7', stroke: '#52796a', strokeWidth: 1.5, dash: 'dashed', radius: 18 }],
  ['symbol', { fill: 'transparent', align: 'center', symbol: '✦' }],
  ['constructor' as NodeKind, { w: 240, fill: '#f6df9d' }],
])('a new %s has the style of its kind', (kind, look) => {
  expect(createNode(kind, 5, 6)).toMatchObject({ kind, x: 5, y: 6, ...look });
});

test('overrides take precedence, also for the id', () => {
  const node = createNode('text', 0, 0, { id: 'a', bold: false });
  expect(node).toMatchObject({ id: 'a', bold: false, fontSize: 36 });
  expect(Object.keys(node)).toHaveLength(48);
});
