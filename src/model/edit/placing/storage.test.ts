import { expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../../testing/boards';
import { findBoard, listBoards } from '../../board/board-path';
import type { BoardDocument } from '../../board/types';
import { BOARD_LIMITS } from '../../records/limits';
import { addElement, createDerivedElement } from '../create-element';
import { findElement } from '../element-index';
import { rootEntries, STORAGE_FRAME_SOURCE } from '../storage-boards';
import { bringStorageHome } from './storage';

const frameOf = (id: string) =>
  element(`to ${id}`, { submapId: id, source: STORAGE_FRAME_SOURCE, locked: true }, 'frame');
const cards = (name: string, count: number, fields = {}) =>
  Array.from({ length: count }, (_, at) => element(`${name} ${at}`, { x: at * 300, ...fields }));
const names = (boards: readonly BoardDocument[]) => boards.flatMap(({ nodes }) => nodes.map(({ id }) => id)).sort();

/** A full first board whose storage boards lie on the public page and in an order, as earlier versions have left them. */
function published(fields: object, ...sizes: readonly number[]): BoardDocument {
  const store = ([size, ...more]: readonly number[], at = 0): BoardDocument => {
    const below = more.length > 0 ? store(more, at + 1) : undefined;
    const nodes = [...cards(`note ${at}`, size!), ...(below ? [frameOf(below.id)] : [])];
    return boardOf(`storage ${at}`, nodes, below && { maps: [below] });
  };
  const storage = store(sizes);
  const page = boardOf('page', [element('about me'), frameOf(storage.id)], { maps: [storage] });
  const garden = boardOf('garden', [element('rose'), frameOf('shed')], {
    maps: [boardOf('shed', [element('letter')])],
  });
  const mainmap = { version: 1, theme: 'cream', publicMapId: 'page' } as const;
  const nodes = [
    ...cards('card', BOARD_LIMITS.nodes - 1, fields),
    element('to garden', { submapId: 'garden', y: 600 }, 'map'),
  ];
  return frozen(boardOf('root', nodes, { maps: [page, garden], mainmap }));
}

test.each([
  ['a few notes', {}, [4]],
  ['a year of notes', {}, [199, 199, 198]],
  ['notes of a project in which everything is locked', { locked: true }, [4]],
])('%s that lay on the public page and in an order lie with the first board again', (_, fields, sizes) => {
  const before = published(fields, ...sizes);
  const root = bringStorageHome(before);
  const page = findBoard(root, 'page')!;
  expect(names(listBoards(page))).toEqual(['about me']);
  expect(names(listBoards(findBoard(root, 'garden')!))).toEqual(['rose']);
  expect(names(listBoards(root)), 'nothing is lost').toEqual(names(listBoards(before)));
  expect(rootEntries(root).map(({ node }) => node.id)).toEqual(
    expect.arrayContaining(['card 0', 'note 0 3', 'letter']),
  );
  expect(findBoard(root, 'storage 0')!.nodes.map(({ id }) => id)).toContain('note 0 3');
  const places = root.nodes.map(({ x, y }) => `${x} ${y}`);
  const portals = root.nodes.filter(({ source }) => source === STORAGE_FRAME_SOURCE);
  for (const { x, y } of portals) expect(places.filter((place) => place === `${x} ${y}`)).toHaveLength(1);
  expect(bringStorageHome(root)).toBe(root);
  const { ref } = addElement(root, 'notes', { text: 'Geheim' });
  expect(findBoard(page, ref.boardId)).toBeUndefined();
});

test('on a first board full of placed cards, the portal takes the place of one without ties, which lies behind it', () => {
  const placed = Array.from({ length: BOARD_LIMITS.nodes - 2 }, (_, at) =>
    element(`card ${at}`, { x: at * 300, y: 7 }),
  );
  const nodes = [element('frame', {}, 'frame'), element('in it', { group: 'frame' }), ...placed];
  const full = boardOf('root', nodes, { edges: [connection('card 0', 'card 1')] });
  const { root, ref } = addElement(full, 'notes', { text: 'Milch' });
  const portal = root.nodes.find(({ source }) => source === STORAGE_FRAME_SOURCE);
  expect(portal).toMatchObject({ x: 600, y: 7, w: placed[2]!.w, h: placed[2]!.h, submapId: ref.boardId });
  expect(names(root.maps!)).toEqual(['card 2', ref.nodeId].sort());

  const about = { boardId: 'root', nodeId: 'card 2' };
  const payment = createDerivedElement(full, about, 'finance', { text: 'Miete' });
  expect(findElement(payment.root, about), 'not the one to which the new element refers').toBeDefined();
});
