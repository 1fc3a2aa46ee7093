import { expect, test } from 'vitest';
import { findBoard } from '../board/board-path';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument } from '../board/types';
import { onRoot } from '../edit/edit-root';
import { addToScope } from '../edit/select-elements';
import { listOrderFrames } from '../map/order-frames';
import { framePortal } from './create-order-frame';
import { type MovedTile, moveIntoOrder } from './move-into-order';

/** A project with a board of five notes and a frame with one. */
function project(): { root: BoardDocument; shown: BoardDocument; frame: BoardDocument } {
  const note = (text: string) => ({ ...createNode('note', 0, 0, { text }), id: text });
  const frame = { ...createBoard('Lesen'), nodes: [note('buch')] };
  const home = {
    ...createBoard('Wohnung'),
    nodes: [...['a', 'b', 'c', 'd', 'e'].map(note), framePortal(frame, { col: 9, row: 0 }, 'order', '#fffaf3')],
    maps: [frame],
  };
  const portal = createNode('map', 0, 0, { text: 'Wohnung', submapId: home.id });
  const root = onRoot(addToScope)(
    { ...createBoard('Projekt'), nodes: [portal], maps: [home] },
    home.id,
    [],
    ['@folder:planner'],
  );
  return { root, shown: findBoard(root, home.id)!, frame: findBoard(root, frame.id)! };
}

const elementTile = (board: BoardDocument, nodeId: string): MovedTile => ({
  id: nodeId,
  boardId: board.id,
  element: { boardId: board.id, nodeId },
});
const positionsOf = (root: BoardDocument, id: string) => findBoard(root, id)?.mainmap?.spatial?.positions;

test('a tile is placed at the drop position within its new frame, and removed from its board', () => {
  const { root, shown, frame } = project();
  const move = { boardId: shown.id, targetId: frame.id, cell: { col: 10, row: 1 } };
  const first = moveIntoOrder(root, [elementTile(shown, 'a')], { ...move, targetId: shown.id });
  expect(positionsOf(first.root, shown.id)).toEqual({ a: { col: 10, row: 1 } });

  const { root: moved, ids } = moveIntoOrder(first.root, [elementTile(shown, 'a')], move);
  expect(positionsOf(moved, shown.id)).toEqual({});
  expect(positionsOf(moved, frame.id)).toEqual({ [ids[0]!]: { col: 1, row: 1 } });
  expect(
    findBoard(moved, frame.id)!
      .nodes.map(({ text }) => text)
      .sort(),
  ).toEqual(['a', 'buch']);
  expect(findBoard(moved, shown.id)!.nodes.some(({ text }) => text === 'a')).toBe(false);
});

test('several tiles are placed side by side on free cells', () => {
  const { root, shown } = project();
  const tiles = ['a', 'b', 'b', 'c', 'd'].map((id) => elementTile(shown, id));
  const taken = [{ col: 1, row: 0 }];
  const { root: moved } = moveIntoOrder(root, tiles, {
    boardId: shown.id,
    targetId: shown.id,
    cell: { col: 0, row: 0 },
    taken,
  });
  const cells = Object.values(positionsOf(moved, shown.id)!).map(({ col, row }) => `${col},${row}`);
  expect(cells[0]).toBe('0,0');
  expect(new Set([...cells, '1,0']).size).toBe(5);
});

test('a new order keeps a distance from existing frames', () => {
  const { root, shown } = project();
  const planner: MovedTile = { id: '@folder:planner', boardId: shown.id };
  const {
    root: moved,
    targetId,
    portalId,
  } = moveIntoOrder(root, [elementTile(shown, 'e'), planner], {
    boardId: shown.id,
    cell: { col: 9, row: 0 },
    frames: listOrderFrames(shown),
  });
  const frames = listOrderFrames(findBoard(moved, shown.id)!);
  const made = frames.find(({ id }) => id === targetId)!;
  expect(made).toMatchObject({ title: 'Neue Ordnung', portal: { id: portalId } });
  expect(made.origin).not.toEqual({ col: 9, row: 0 });
  expect(made.board.mainmap?.spatial?.positions).toMatchObject({ '@folder:planner': { col: 1, row: 0 } });
  expect(moved.mainmap?.priorityScopes).toMatchObject({ [shown.id]: { ids: [] }, [targetId]: { ids: [planner.id] } });
  expect(findBoard(moved, shown.id)?.mainmap?.spatial?.hidden).toEqual([planner.id]);

  const back = moveIntoOrder(moved, [{ ...planner, boardId: targetId }], { boardId: shown.id, targetId: shown.id });
  expect(findBoard(back.root, shown.id)?.mainmap?.spatial?.hidden).toEqual([]);
});

test('a reference moves without its element', () => {
  const { root, shown, frame } = project();
  const reference = { boardId: frame.id, nodeId: 'buch' };
  const filed = onRoot(addToScope)(root, shown.id, [reference]);
  const { root: moved } = moveIntoOrder(filed, [{ id: '@ref:x:buch', boardId: shown.id, reference }], {
    boardId: shown.id,
    targetId: root.id,
    cell: { col: 4, row: 4 },
  });
  expect(moved.mainmap?.priorityScopes?.[root.id]?.refs).toEqual([reference]);
  expect(findBoard(moved, frame.id)?.nodes).toHaveLength(1);
});

test.each([
  ['move-source', (shown: BoardDocument) => moveIntoOrder(shown, [], { boardId: shown.id })],
  [
    'move-target',
    (shown: BoardDocument) =>
      moveIntoOrder(shown, [elementTile(shown, 'a')], {
        boardId: shown.id,
        targetId: 'gone',
        cell: { col: 0, row: 0 },
      }),
  ],
])('refuses with %s', (code, move) => {
  expect(() => move(project().shown)).toThrow(code);
});
