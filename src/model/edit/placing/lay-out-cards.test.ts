import { expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { overlaps } from '../../board/geometry';
import type { BoardDocument, BoardNode } from '../../board/types';
import { validateBoardTree } from '../../board/validate-tree';
import { placeNodes } from '../../canvas/canvas-changes';
import { createAnimalPackNode } from '../../catalogue-import/animal-pack';
import { ensureMagazineElement } from '../../catalogue-import/keep-magazine';
import { boardTreeToGraph } from '../../convert/board-tree-to-graph';
import { graphToBoardTree } from '../../convert/graph-to-board-tree';
import { createOrderFolder } from '../../order-table/fill-folders';
import { addElement } from '../create-element';
import { layOutCards } from './lay-out-cards';

const at = (id: string, x: number, y: number, more?: Partial<BoardNode>) =>
  element(id, { x, y, w: 240, h: 180, ...more });
const collect = (root: BoardDocument, count: number) =>
  Array.from({ length: count }).reduce<BoardDocument>(
    (board) => addElement(board, 'notes', { text: 'neu' }).root,
    root,
  );
const placesOf = ({ nodes }: BoardDocument) => Object.fromEntries(nodes.map(({ id, x, y }) => [id, [x, y]]));
const isTidy = ({ nodes }: BoardDocument) =>
  nodes.every((one, index) => nodes.slice(index + 1).every((other) => !overlaps(one, other)));

test('collected cards lie in rows, which later ones continue', () => {
  const laid = layOutCards(validateBoardTree(collect(boardOf('root', []), 38)));
  expect(new Set(laid.nodes.map(({ y }) => y)).size).toBe(6);
  expect(isTidy(laid)).toBe(true);
  expect(layOutCards(laid)).toBe(laid);

  // Read from the disk before the canvas opens again.
  const stored = JSON.parse(JSON.stringify(boardTreeToGraph(collect(laid, 3))));
  const later = layOutCards(graphToBoardTree(stored));
  expect(placesOf(later)).toMatchObject(placesOf(laid));
  expect(later.nodes.at(-1)!.y).toBe(laid.nodes.at(-1)!.y);
  expect(isTidy(later)).toBe(true);
});

test('new cards cover none that were placed at fractions of a unit, as fingers do', () => {
  const mine = boardOf('root', [at('above', 140, -468.00000000000006, { h: 240 }), at('below', 0, 16)]);
  expect(isTidy(layOutCards(collect(mine, 9)))).toBe(true);
});

test('the magazine and the animals come to lie beside the other cards', () => {
  const mine = boardOf('root', [at('mine', 360, 280)]);
  const laid = layOutCards(ensureMagazineElement({ ...mine, nodes: [...mine.nodes, createAnimalPackNode(mine)] }));
  expect(laid.nodes).toHaveLength(3);
  expect(isTidy(laid)).toBe(true);
  expect(placesOf(laid)).toMatchObject({ mine: [360, 280] });
});

test('folders of the order table lie beside each other, also those that were once put on top of each other', () => {
  const titles = ['Personen', 'Orte', 'Briefe'];
  const folders = titles.reduce((root, title) => createOrderFolder(root, null, [], title).root, boardOf('root', []));
  const piled = {
    ...folders,
    nodes: folders.nodes.map((node) => ({ ...node, x: 0, y: 0, givenPlace: undefined })),
  };
  for (const board of [folders, piled]) expect(isTidy(layOutCards(board))).toBe(true);
});

test('cards that somebody has moved stay, also when all were moved together', () => {
  const collected = collect(boardOf('root', []), 5);
  const down = collected.nodes.map(({ id, x, y }) => [id, { x, y: y + 210 }]);
  const moved = placeNodes(collected, Object.fromEntries(down));
  expect(layOutCards(moved)).toBe(moved);

  const first = collected.nodes[2]!;
  const one = placeNodes(collected, { [first.id]: { x: 300, y: 0 } });
  const laid = layOutCards(one);
  expect(placesOf(laid)[first.id]).toEqual([300, 0]);
  expect(isTidy(laid)).toBe(true);
});

test.each<[string, Partial<BoardDocument>]>([
  ['locked', { nodes: [at('a', 0, 0, { locked: true }), at('b', 0, 210, { locked: true })] }],
  ['in a frame', { nodes: [at('a', 0, 0, { group: 'f' }), at('b', 0, 210, { group: 'f' })] }],
  ['under a photo', { nodes: [at('a', 0, 0), at('b', 0, 210), at('photo', 50, 100)] }],
  ['snapped to the grid', { nodes: [at('a', 0, 840), at('b', 264, 840)] }],
])('cards that are %s stay', (_, changes) => {
  const board = { ...boardOf('root', []), ...changes };
  expect(layOutCards(board)).toBe(board);
});

test('the column of former versions is laid out too', () => {
  const column = boardOf(
    'root',
    Array.from({ length: 12 }, (_, index) => at(`n${index}`, 0, index * 210)),
  );
  expect(new Set(layOutCards(column).nodes.map(({ y }) => y)).size).toBeLessThan(5);
});
