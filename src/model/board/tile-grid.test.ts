import { describe, expect, it, test } from 'vitest';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { cellKey } from '../records/grid-cell';
import { createBoard, createNode } from './create';
import { assignGridCells, nearestFreeCell, nodeSpan, packGridSlots, resizeNodeSpan, takenCells } from './tile-grid';
import type { BoardNode, GridCell, TileSpan } from './types';

const at = (col: number, row: number): GridCell => ({ col, row });
const node = (id: string, reactiveCell?: GridCell, fields: Partial<BoardNode> = {}) =>
  createNode('note', 0, 0, { id, ...(reactiveCell && { reactiveCell }), ...fields });
const spanning = (cols: number, rows: number): Partial<BoardNode> => ({
  elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, span: { cols, rows } as TileSpan },
});

test.each([
  [['0,0'], at(0, 0), '-1,-1'],
  [['0,0', '-1,-1', '0,-1', '1,-1', '-1,0'], at(0, 0), '1,0'],
  [['300,300'], at(300, 300), '299,299'],
  [[], at(500, 0), '500,0'],
])('beside %j the free cell nearest to %o is %s', (occupied, wanted, expected) => {
  expect(cellKey(nearestFreeCell(new Set(occupied), wanted))).toBe(expected);
});

test('a search on a full grid ends', () => {
  const everything: ReadonlySet<string> = Object.assign(new Set<string>(), { has: () => true });
  expect(() => nearestFreeCell(everything)).toThrow('limit');
});

test('of two nodes on one cell the first one stays, and others keep theirs', () => {
  const nodes = [node('a', at(5, 5)), node('b', at(5, 5)), node('c', at(4, 4)), createNode('note', 710, -420)];
  expect(assignGridCells(nodes).map(({ cell }) => cellKey(cell))).toEqual(['5,5', '5,4', '4,4', '2,-1']);
});

test('new tiles keep off the picture of a board, its name and all cells of a wide tile', () => {
  const elementPresentation = { ...DEFAULT_ELEMENT_PRESENTATION, span: { cols: 2, rows: 1 } };
  const wide = createNode('note', 0, 0, { reactiveCell: { col: 1, row: 0 }, elementPresentation });
  const cells = [0, 1, 2].map((col) => ({ col, row: 0 }));
  expect(takenCells([wide])).toEqual(new Set([...cells, { col: 0, row: 1 }].map(cellKey)));
});

describe('packGridSlots', () => {
  const slotsOf = (...entries: { span?: TileSpan; slot?: GridCell }[]) =>
    packGridSlots(entries.map((entry, i) => ({ id: `${i}`, ...entry }))).map(({ slot }) => cellKey(slot));

  it('fills the rings around the middle', () => {
    expect(slotsOf({}, {}, {}, {}, {})).toEqual(['0,0', '-1,-1', '0,-1', '1,-1', '-1,0']);
  });

  it('keeps tiles within the grid and apart from each other', () => {
    expect(slotsOf({ slot: at(299, 0), span: { cols: 3, rows: 2 } })).toEqual(['298,-1']);
    expect(slotsOf({ slot: at(0, 0), span: { cols: 2, rows: 2 } }, { slot: at(1, 1) })).toEqual(['0,0', '2,0']);
  });

  it('returns the centre of the covered cells', () => {
    const [slot] = packGridSlots([{ id: 'a', slot: at(2, 3), span: { cols: 2, rows: 2 }, more: 1 }]);
    expect(slot).toMatchObject({ id: 'a', more: 1, cell: at(2.5, 3.5) });
  });
});

describe('resizeNodeSpan', () => {
  const boardOf = (...nodes: BoardNode[]) => ({ ...createBoard(''), nodes });
  const double: TileSpan = { cols: 2, rows: 2 };

  it('moves a neighbour aside', () => {
    const board = resizeNodeSpan(boardOf(node('a', at(3, 3)), node('b', at(4, 3)), node('c', at(9, 9))), 'a', double);
    const [a, b, c] = board.nodes;
    expect(nodeSpan(a!)).toEqual(double);
    expect([a, b, c].map((node) => cellKey(node!.reactiveCell!))).toEqual(['3,3', '3,2', '9,9']);
  });

  it('changes nothing next to a locked tile, for a locked tile or with an invalid span', () => {
    const board = boardOf(node('a', at(3, 3)), node('b', at(4, 4), { locked: true }));
    expect(resizeNodeSpan(board, 'a', double)).toBe(board);
    expect(resizeNodeSpan(board, 'b', double)).toBe(board);
    expect(resizeNodeSpan(board, 'a', { cols: 4, rows: 1 })).toBe(board);
  });

  it('leaves the centre element in the middle', () => {
    const nodes = [node('centre', at(7, 7)), node('a', at(1, 0))];
    const mainmap = { version: 1, theme: 'cream', centerId: 'centre' } as const;
    const board = resizeNodeSpan({ ...boardOf(...nodes), mainmap }, 'a', double);
    expect(board.nodes.map(({ reactiveCell }) => reactiveCell)).toEqual([at(7, 7), at(1, 0)]);
  });
});

test('an invalid span counts as a single cell', () => {
  expect(nodeSpan(node('a', undefined, spanning(4, 1)))).toEqual({ cols: 1, rows: 1 });
  expect(nodeSpan(node('a', undefined, spanning(3, 2)))).toEqual({ cols: 3, rows: 2 });
  expect(nodeSpan(node('a', undefined, spanning(3, 2)), false)).toEqual({ cols: 1, rows: 1 });
});
