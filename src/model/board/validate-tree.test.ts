import { expect, test } from 'vitest';
import { ModelError } from '../../base/refuse';
import { outcome } from '../../testing/outcome';
import { createBoard, createNode } from './create';
import type { BoardDocument, BoardNode, NodeKind } from './types';
import { validateBoardTree } from './validate-tree';

const png = { id: 'png', name: 'Bild', mime: 'image/png', src: 'data:image/png;base64,iVBO' };
const node = (fields: object, kind: NodeKind = 'note') => createNode(kind, 0, 0, { id: 'n', ...fields });
const board = (fields: object = {}): BoardDocument => ({ ...createBoard('Tafel'), ruvHistory: [], ...fields });
const withNode = (fields: object, kind?: NodeKind) => board({ nodes: [node(fields, kind)], assets: { png } });
const edge = {
  id: 'e',
  from: 'a',
  to: 'b',
  label: '',
  effect: '',
  source: '',
  style: 'curve',
  color: '#000000',
  width: 2,
  date: '',
};
const pair = [node({ id: 'a' }), node({ id: 'b' })];

const checked = (root: unknown) => outcome(() => validateBoardTree(root));
const checkedNode = (fields: object, kind?: NodeKind) => {
  const result = checked(withNode(fields, kind));
  return typeof result === 'string' ? result : (result as BoardDocument).nodes[0];
};

test('what is in order comes back as the same objects, whatever nobody has a rule for included', () => {
  const strokes = [
    { id: 's', color: '#000000', width: 1, opacity: 1, brush: 'pen', points: [{ x: 1, y: 2, tilt: 3 }] },
  ];
  const root = board({
    nodes: [node({ future: { deep: [1] } })],
    strokes,
    assets: { png },
    maps: [board({ nodes: pair, edges: [edge] })],
    future: [{ a: 1 }],
  });
  expect(validateBoardTree(root)).toBe(root);
  expect(validateBoardTree({ ...root, snap: 1 }).nodes).toBe(root.nodes);
});
