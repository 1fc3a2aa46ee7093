import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument, BoardNode } from '../board/types';
import { frameCells, isFramePortal, listOrderFrames } from './order-frames';

const looks = { axis: 'vertical', steps: 4, surface: 'inner' } as const;

function boardWithFrames(count: number, fields: Partial<BoardNode> = {}, map: Partial<BoardDocument> = {}) {
  const ids = Array.from({ length: count }, (_, at) => `map-${at}`);
  return boardOf(
    'root',
    [element('note'), ...ids.map((id) => element(`to-${id}`, { submapId: id, ...fields }, 'map'))],
    { maps: ids.map((id) => boardOf(id, [], map)) },
  );
}

test.each<[Partial<BoardNode>, boolean]>([
  [{ submapId: 'm' }, true],
  [{ submapId: 'm', source: 'korvo:storage:v1' }, false],
  [{ submapId: 'm', locked: true }, false],
  [{ submapId: 'm', locked: true, elementPresentation: { ...looks, frame: true } }, true],
  [{ elementPresentation: { ...looks, frame: true } }, false],
])('%o is a frame: %s', (fields, expected) => {
  expect(isFramePortal(element('x', fields, 'map'))).toBe(expected);
});

test('frames without an origin are placed in rows of three', () => {
  const frames = listOrderFrames(boardWithFrames(4));
  expect(frames.map(({ id, origin }) => [id, origin.col, origin.row])).toEqual([
    ['map-0', 7, 0],
    ['map-1', 13, 0],
    ['map-2', 19, 0],
    ['map-3', 7, 6],
  ]);
  expect(frames[0]).toMatchObject({ title: 'to-map-0', left: 6.125, right: 7.875, top: -1.3, bottom: 0.8 });
});

test('a frame surrounds its cells', () => {
  const fields = { elementPresentation: { ...looks, frame: true, frameOrigin: { col: 2, row: 1 } } };
  const nodes = [element('placed'), element('celled', { reactiveCell: { col: -2, row: 0 } }), element('third')];
  const spatial = { positions: { placed: { col: 3, row: 2 }, '@settings': { col: 0, row: 4 } } };
  const [frame] = listOrderFrames(
    boardWithFrames(1, fields, { nodes, mainmap: { version: 1, theme: 'cream', spatial } }),
  );
  expect(frameCells(frame!).map(({ node, cell }) => [node.id, cell.col, cell.row])).toEqual([
    ['placed', 5, 3],
    ['celled', 0, 1],
    ['third', 3, 1],
  ]);
  expect(frame).toMatchObject({ left: -0.7, right: 5.7, top: expect.closeTo(-0.3), bottom: 5.8 });
});
