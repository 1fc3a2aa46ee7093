import { expect, test } from 'vitest';
import { elementRefId } from '../records/element-ref';
import { createBoard, createNode } from './create';
import { flattenBoardTree, nodesWithTags } from './tree';
import type { BoardDocument, BoardNode } from './types';

const node = (id: string, fields: Partial<BoardNode> = {}) => createNode('note', 0, 0, { id, ...fields });
const board = (id: string, nodes: BoardNode[], maps?: BoardDocument[]): BoardDocument => ({
  ...createBoard(''),
  id,
  nodes,
  ...(maps && { maps }),
});

test('a board’s own nodes come before those of its sub-boards', () => {
  const inner = board('t', [node('d')]);
  const root = board('r', [node('a'), node('b')], [board('s', [node('c')], [inner]), board('u', [node('e')])]);
  const entries = flattenBoardTree(root);
  expect(entries.map(({ node, board, path }) => [node.id, board.id, path.join('/')])).toEqual([
    ['a', 'r', ''],
    ['b', 'r', ''],
    ['c', 's', 's'],
    ['d', 't', 's/t'],
    ['e', 'u', 'u'],
  ]);
  expect(flattenBoardTree(root)).toBe(entries);
});

test('nodes are found by their tags, the important ones first', () => {
  const presentation = { axis: 'vertical', steps: 4, surface: 'inner', priorityRank: 150 } as const;
  const nodes = [
    node('plain', { tags: 'Haus; garten' }),
    node('none'),
    node('starred', { tags: 'GÄRTEN,garten', priority: true }),
    node('ranked', { tags: 'x\nGarten', elementPresentation: presentation }),
  ];
  expect(nodesWithTags(board('r', nodes), ['Garten', '']).map((entry) => entry.node.id)).toEqual([
    'ranked',
    'starred',
    'plain',
  ]);
});

test('an element has one name for addresses, whatever its id holds', () => {
  expect(elementRefId({ boardId: 'a:b', nodeId: "ü!'" })).toBe("@ref:a%3Ab:%C3%BC!'");
  expect(elementRefId({ boardId: 'a', nodeId: '\ud83c' })).toBe('@ref:a:%EF%BF%BD');
});
