import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { findBoard } from '../board/board-path';
import { overlaps } from '../board/geometry';
import type { BoardDocument } from '../board/types';
import { listUploads } from '../collection/top-level-elements';
import { editRoot } from '../edit/edit-root';
import { elementEntry } from '../edit/element-index';
import { prepareFile } from '../files/prepare-file';
import { NOTHING_RECOGNIZED } from '../files/recognition/recognize-content';
import { listProfileItems, showOnProfile } from '../map/profile-items';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { insertMedia, type MediaPlace, type ReadMedia, setBackground, setCover } from './insert-media';

const file = (id: string, mime = 'image/png', size?: ReadMedia['size']): ReadMedia => ({
  file: {
    asset: { id, name: `${id}.png`, mime, src: `data:${mime};base64,iVBORw0KGgo=` },
    sha256: `sha256:${'0'.repeat(64)}`,
    bytes: 8,
    content: NOTHING_RECOGNIZED,
    category: 'images',
  },
  size,
});

const bed = boardOf('bed', [
  element('seed', { reactiveCell: { col: 1, row: 0 } }),
  element('leaf', { reactiveCell: { col: 4, row: 4 }, locked: true }),
]);
const root = frozen(boardOf('garden', [element('portal', { submapId: 'bed' }, 'map')], { maps: [bed] }));

function insert(files: ReadMedia[], place: MediaPlace) {
  const { root: next, value: refs } = editRoot(root, (draft) => insertMedia(draft, 'bed', files, place));
  const board = findBoard(next, 'bed')!;
  return { next, board, refs, nodes: board.nodes.slice(2) };
}

test('tiles take the free cells around the wanted one, each with its file', () => {
  const files = [file('rose'), file('hum', 'audio/mpeg'), file('plan', 'application/pdf')];
  const { board, nodes } = insert(files, { cell: { col: 1, row: 0 }, surface: 'profile' });
  const cells = nodes.map(({ reactiveCell }) => reactiveCell!);
  expect(new Set(cells.map(({ col, row }) => `${col} ${row}`)).size).toBe(3);
  for (const { col, row } of cells) expect(Math.max(Math.abs(col - 1), Math.abs(row))).toBe(1);
  expect(nodes).toMatchObject([
    { kind: 'image', text: 'rose.png', assetId: 'rose', elementPresentation: { surface: 'profile', motif: 'image' } },
    { kind: 'audio', elementPresentation: { motif: 'audio' } },
    { kind: 'file', elementPresentation: { motif: 'document' } },
  ]);
  expect(Object.keys(board.assets)).toEqual(['rose', 'hum', 'plan']);
});

test('what is added to the profile is on it, whichever board is open and whatever was chosen before', () => {
  const onProfile = (project: BoardDocument) => {
    const { root: next } = editRoot(project, (draft) =>
      insertMedia(draft, 'bed', [file('rose'), file('hum', 'audio/mpeg')], { surface: 'profile' }),
    );
    return listProfileItems(next).map(({ node }) => node.text);
  };
  expect(onProfile(root)).toEqual(['rose.png']);
  const { next, refs } = insert([file('tulip'), file('lily')], { point: { x: 0, y: 0 } });
  expect(onProfile(showOnProfile(next, refs[0]!, true))).toEqual(['tulip.png', 'rose.png']);
});

test('an invoice on a board is filed with its payment, and a second card of it has none of its own', async () => {
  const text = 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nFällig am 15.3.2026';
  const read = async (): Promise<ReadMedia> => ({
    file: await prepareFile(new File([text], 'Brief.txt'), () => Promise.reject(new Error())),
  });
  const files = [await read(), await read()];
  const { next, refs } = insert(files, { point: { x: 0, y: 0 } });
  expect(listUploads(next).map(({ ref }) => ref)).toEqual(refs);
  expect(elementEntry(next, refs[1]!)!.categories).toEqual(['finance', 'notes', 'time']);
  expect(listStandardOrder(next, 'finance')).toHaveLength(1);
});

test.each([
  [1000, 2000, { w: 248, h: 496, tileFormat: 'portrait' }],
  [1000, 1000, { w: 380, h: 380, tileFormat: 'square' }],
  [1600, 900, { w: 380, h: 213.75, tileFormat: 'wide' }],
  [9000, 900, { w: 380, h: 80, tileFormat: 'banner' }],
  [100, 9000, { w: 248, h: 675, tileFormat: 'portrait' }],
])('a picture of %i × %i keeps its proportions', (w, h, shape) => {
  expect(insert([file('rose', 'image/png', { w, h })], {}).nodes).toMatchObject([shape]);
});

test('cards dropped on the free canvas are placed behind each other', () => {
  const { nodes } = insert([file('rose'), file('lily'), file('oak')], { point: { x: 1000, y: 1000 }, catalogue: true });
  expect(nodes.map(({ x, y }) => [x, y])).toEqual([
    [810, 875],
    [844, 909],
    [878, 943],
  ]);
  expect(nodes[0]!.elementPresentation).toBeUndefined();
});

test('where nobody has chosen a place, they lie beside the other cards', () => {
  const { board, nodes } = insert([file('rose'), file('lily')], { point: { x: 120, y: 90 }, flatness: 2 });
  const others = board.nodes.slice(0, 2);
  for (const node of nodes) expect(others.filter((other) => overlaps(node, other))).toEqual([]);
  expect([nodes[1]!.x - nodes[0]!.x, nodes[1]!.y - nodes[0]!.y]).toEqual([34, 34]);
});

test('new elements are also selected for the map, or added to a category', () => {
  const { next, refs } = insert([file('rose')], { catalogue: true, categoryId: 'bed' });
  expect(next.mainmap?.elementRefs).toEqual(refs);
  expect(next.mainmap?.priorityScopes?.bed?.refs).toEqual(refs);
  expect(outcome(() => insert([file('rose')], { categoryId: 'gone' }))).toBe('category-destination');
});

test('a picture becomes the cover of an element, or the background of a surface', () => {
  const { asset } = file('rose').file;
  const cover = (nodeId: string) => editRoot(root, (draft) => setCover(draft, { boardId: 'bed', nodeId }, asset)).root;
  const covered = findBoard(cover('seed'), 'bed')!;
  expect(covered.nodes[0]!.elementPresentation?.cover).toMatchObject({ assetId: 'rose', crop: { zoom: 1 } });
  expect(outcome(() => cover('leaf'))).toBe('standard-locked');
  expect(outcome(() => cover('gone'))).toBe('element-reference');

  const grounded = editRoot(root, (draft) => setBackground(draft, 'bed', 'profile', asset)).root;
  expect(findBoard(grounded, 'bed')!.mainmap?.appearance).toMatchObject({
    profile: { backgroundAssetId: 'rose', accent: '#806249' },
  });
});
