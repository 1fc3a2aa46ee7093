import { describe, expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { findBoard } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { STORAGE_FRAME_SOURCE } from '../edit/storage-boards';
import { updateFunctionalRecord } from '../edit/update-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { groupIntoSubMap, moveIntoSubMap } from './group-nodes';

const photo = { id: 'photo', name: 'Foto.png', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
const other = { ...photo, src: 'data:image/png;base64,iVBORw0KGgoA' };

function project(): BoardDocument {
  const nodes = [
    element('first'),
    element('picture', { x: 300, y: 50, assetId: 'photo' }, 'image'),
    element('task', { x: 100, y: 400 }, 'task'),
    element('last'),
    element('toShed', { submapId: 'shed' }, 'map'),
    element('thought', { noteFor: { board: 'root', element: 'picture' } }),
    element('fixed', { locked: true }),
    element('storage', { submapId: 'store', source: STORAGE_FRAME_SOURCE }, 'map'),
  ];
  const root = boardOf('root', nodes, {
    assets: { photo },
    edges: [connection('picture', 'task'), connection('task', 'last')],
    maps: [
      boardOf('shed', [element('rake', { assetId: 'photo' }, 'image')], { assets: { photo: other } }),
      boardOf('store', []),
    ],
  });
  return frozen(updateFunctionalRecord(root, { boardId: 'root', nodeId: 'task' }, { amount: 3 }));
}

const ids = (board: BoardDocument) => board.nodes.map(({ id }) => id);

describe('grouping into a new sub-board', () => {
  test('puts its portal in the place of the elements and takes all that belongs to them along', () => {
    const before = project();
    const { root, mapId, portalId } = groupIntoSubMap(before, 'root', ['task', 'picture', 'gone', 'toShed'], 'Garten');
    expect(ids(root)).toEqual(['first', portalId, 'last', 'thought', 'fixed', 'storage']);
    expect(root.nodes[1]).toMatchObject({ kind: 'map', text: 'Garten', submapId: mapId, x: 0, y: 0, w: 280, h: 280 });
    expect(root.edges).toEqual([]);
    const map = findBoard(root, mapId)!;
    expect(ids(map)).toEqual(['picture', 'task', 'toShed']);
    expect(map).toMatchObject({ title: 'Garten', assets: { photo }, edges: [{ from: 'picture', to: 'task' }] });
    expect(map.nodes[0]).toMatchObject({ x: 300, y: 50 });
    expect(map.maps?.map(({ id }) => id)).toEqual(['shed']);
    expect(functionalRecordOf(root, { boardId: mapId, nodeId: 'task' })).toMatchObject({ amount: 3 });
    expect(root.nodes[3]!.noteFor).toEqual({ board: mapId, element: 'picture' });
  });

  test('covers none of the elements beside it', () => {
    const at = (id: string, y: number) => element(id, { x: 0, y, w: 240, h: 180 });
    const column = boardOf('root', [at('above', 0), at('chosen', 200), at('below', 400)]);
    const { root, portalId } = groupIntoSubMap(column, 'root', ['chosen'], 'Garten');
    expect(root.nodes.find(({ id }) => id === portalId)).toMatchObject({ x: 0, y: 200, w: 240, h: 180 });
  });

  test('covers none of the elements between them', () => {
    const at = (id: string, x: number, y: number) => element(id, { x, y, w: 240, h: 180 });
    const rows = boardOf('root', [at('map', 0, 0), at('one', 280, 0), at('other', 0, 220), at('last', 280, 220)]);
    const { root, portalId } = groupIntoSubMap(rows, 'root', ['one', 'other'], 'Garten');
    expect(root.nodes.find(({ id }) => id === portalId)).toMatchObject({ x: 280, y: 0, w: 240, h: 180 });
  });

  test('works on a full board', () => {
    const full = boardOf(
      'root',
      Array.from({ length: 200 }, (_, i) => element(`n${i}`)),
    );
    expect(groupIntoSubMap(full, 'root', ['n7'], 'Sieben').root.nodes).toHaveLength(200);
  });

  test.each([[[]], [['gone']], [['first', 'fixed']], [['storage']]])('refuses %j', (chosen) => {
    expect(outcome(() => groupIntoSubMap(project(), 'root', chosen, 'Garten'))).toBe('invalid');
  });
});

describe('moving into a sub-board', () => {
  test('keeps pictures apart that have the same id', () => {
    const root = moveIntoSubMap(project(), 'root', ['picture', 'task'], 'shed');
    const shed = findBoard(root, 'shed')!;
    expect(ids(shed)).toEqual(['rake', 'picture', 'task']);
    const sources = shed.nodes.slice(0, 2).map(({ assetId }) => shed.assets[assetId]?.src);
    expect(sources).toEqual([other.src, photo.src]);
    expect(shed.edges).toMatchObject([{ from: 'picture', to: 'task' }]);
  });

  test('gives what lay far away a cell beside the others on the map', () => {
    const far = element('far', { y: 11_340 });
    const before = project();
    const root = moveIntoSubMap({ ...before, nodes: [...before.nodes, far] }, 'root', ['far'], 'shed');
    expect(findBoard(root, 'shed')!.nodes[1]).toMatchObject({ y: 11_340, reactiveCell: { col: 1, row: 0 } });
  });

  test.each([
    [['first', 'toShed'], 'shed'],
    [['first'], 'gone'],
    [['first'], 'store'],
    [['fixed'], 'shed'],
    [[], 'shed'],
  ])('refuses %j into %s', (chosen, target) => {
    expect(outcome(() => moveIntoSubMap(project(), 'root', chosen, target))).toBe('invalid');
  });
});
