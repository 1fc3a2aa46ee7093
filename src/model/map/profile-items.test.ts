import { expect, test } from 'vitest';
import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import { projectOf } from '../../testing/boards';
import { createBoard, createNode } from '../board/create';
import { overlaps } from '../board/geometry';
import type { BoardDocument, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { duplicateNodes } from '../canvas/duplicate-nodes';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { editRoot } from '../edit/edit-root';
import { moveElementsToOrder } from '../edit/move-elements';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { setArchived } from '../element/marks';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';
import { patchMainmap } from '../records/map/mainmap-document';
import { buildProfileBoard, isProfileMedia, listMediaNodes, listProfileItems, showOnProfile } from './profile-items';

const PICTURE = { id: 'p', name: 'Foto', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
const presentation = { axis: 'vertical', steps: 4, surface: 'profile' } as const;

test.each<[Partial<BoardNode>, boolean]>([
  [{ kind: 'link', url: 'https://a.example/buch.PDF?x=1' }, true],
  [{ kind: 'link', url: 'https://a.example/pdf' }, false],
  [{ kind: 'file', assetId: 'p' }, false],
  [{ kind: 'image' }, true],
  [{ kind: 'note' }, false],
])('whether %j can be on the profile: %s', (fields, isMedia) => {
  const board = { ...createBoard('x'), assets: { p: PICTURE } };
  expect(isProfileMedia(createNode('note', 0, 0, fields), board)).toBe(isMedia);
});

test('the profile can be shared, whatever its media are called and wherever they lie', () => {
  const fields = { text: 'Hof', personalNotes: 'nur für mich', elementPresentation: presentation };
  const photo = createNode('image', 0, 0, { assetId: 'p', ...fields });
  const inner: BoardDocument = { ...createBoard('Kopie'), nodes: [photo], assets: { p: PICTURE } };
  const portal = createNode('image', 0, 0, { assetId: 'p', submapId: inner.id, elementPresentation: presentation });
  const root: BoardDocument = {
    ...createBoard('Projekt'),
    nodes: [photo, portal, createNode('image', 0, 0, { assetId: 'p' })],
    assets: { p: PICTURE },
    maps: [inner],
    mainmap: patchMainmap(undefined, { profileName: 'N'.repeat(150) }),
  };
  const profile = validateBoardTree(buildProfileBoard(root));
  expect(profile.title).toHaveLength(120);
  expect(profile.nodes).toHaveLength(3);
  expect(Object.values(profile.assets).map(({ name }) => name)).toEqual(['Hof']);
  expect(JSON.stringify(profile)).not.toContain('nur für mich');

  const chosen = { ...root, mainmap: patchMainmap(root.mainmap, { profileItems: [] }) };
  expect(listProfileItems(chosen)).toEqual([]);
});

test('a photo that has another picture on its tile stays with the person', () => {
  const cover = { assetId: 'new', crop: { ...DEFAULT_IMAGE_CROP } };
  const photo = createNode('image', 0, 0, { assetId: 'p', elementPresentation: { ...presentation, cover } });
  const assets = { p: PICTURE, new: { ...PICTURE, id: 'new', src: `${PICTURE.src.slice(0, -4)}AAAA` } };
  const { nodes, assets: shared } = buildProfileBoard({ ...createBoard('Projekt'), nodes: [photo], assets });
  expect([nodes[0]!.assetId, Object.keys(shared)]).toEqual(['new', ['new']]);
});

test('what the person says about themselves stands above their media', () => {
  const photo = createNode('image', 40, 60, { assetId: 'p', elementPresentation: presentation });
  const root = { ...createBoard('Projekt'), nodes: [photo], assets: { p: PICTURE } };
  const mainmap = patchMainmap(undefined, { profileName: 'Ada', profileBio: 'Ich male.' }, 'black');
  const { nodes } = buildProfileBoard({ ...root, mainmap });
  expect(nodes).toMatchObject([{ text: 'Ada', body: 'Ich male.' }, { assetId: 'p' }]);
  expect(overlaps(nodes[0]!, nodes[1]!)).toBe(false);
});

test('of a picture and its copy in another order, each is chosen by itself', () => {
  const photo = { ...createNode('image', 0, 0, { assetId: 'p' }), id: 'photo' };
  const board = (id: string): BoardDocument => ({
    ...createBoard(id),
    id,
    nodes: [photo],
    assets: { p: PICTURE },
  });
  const portals = ['a', 'b'].map((submapId) => createNode('map', 0, 0, { submapId }));
  const root = { ...createBoard('Projekt'), nodes: portals, maps: [board('a'), board('b')] };
  const shownOn = (now: BoardDocument) => listProfileItems(now).map((entry) => entry.board.id);
  const one = showOnProfile(root, { boardId: 'b', nodeId: 'photo' }, true);
  expect(shownOn(one)).toEqual(['b']);
  const both = showOnProfile(one, { boardId: 'a', nodeId: 'photo' }, true);
  expect(shownOn(showOnProfile(both, { boardId: 'b', nodeId: 'photo' }, false))).toEqual(['a']);
});

test('pictures of several orders lie beside each other, and those of one order as they were', () => {
  const photo = (x: number, y: number) =>
    createNode('image', x, y, { assetId: 'p', elementPresentation: presentation, w: 300, h: 200 });
  const gardens = [0, 1, 2].map(() => ({
    ...createBoard('Garten'),
    nodes: [photo(0, 0), photo(0, 300), photo(1000, 0)],
    assets: { p: PICTURE },
  }));
  const portals = gardens.map(({ id }) => createNode('map', 0, 0, { submapId: id }));
  const collage = [photo(0, 0), photo(50, 50)];
  const root = { ...createBoard('Projekt'), nodes: [...collage, ...portals], assets: { p: PICTURE }, maps: gardens };
  const { nodes } = buildProfileBoard(root);
  expect(nodes.slice(0, 2)).toMatchObject([
    { x: 0, y: 0 },
    { x: 50, y: 50 },
  ]);
  expect(nodes).toHaveLength(11);
  const pairs = nodes.flatMap((node, at) => nodes.slice(at + 1).map((other) => [node, other] as const));
  expect(pairs.filter(([node, other]) => overlaps(node, other))).toEqual([[nodes[0], nodes[1]]]);
});

test('pictures of two orders that have the same id are both shared', () => {
  const other = { ...PICTURE, mime: 'image/gif', src: 'data:image/gif;base64,R0lGODdh' };
  const photo = createNode('image', 0, 0, { assetId: 'p', elementPresentation: presentation });
  const garden = { ...createBoard('Garten'), nodes: [photo], assets: { p: other } };
  const portal = createNode('map', 0, 0, { submapId: garden.id });
  const root = { ...createBoard('Projekt'), nodes: [photo, portal], assets: { p: PICTURE }, maps: [garden] };
  const { nodes, assets } = validateBoardTree(buildProfileBoard(root));
  expect(nodes.map(({ assetId }) => assets[assetId]!.src)).toEqual([PICTURE.src, other.src]);
});

test('a photo that was archived leaves the profile, too, and so does what lies in an archived work', () => {
  const photo = { kind: 'image', assetId: 'p', elementPresentation: presentation } as const;
  const element = { version: 1, kind: 'image', visibility: 'personal', originSource: ELEMENT_EDITOR_ORIGIN } as const;
  const [work, part] = ['work', 'part'].map((nodeId) => ({ boardId: 'root', nodeId }));
  const rows = { work: {}, part: { node: photo, record: { element, packageParent: work! } } };
  const root = projectOf(rows, { assets: { p: PICTURE } });
  for (const ref of [work!, part!]) {
    const archived = setArchived(showOnProfile(root, part!, true), ref, true);
    expect(buildProfileBoard(archived).nodes).toEqual([]);
    expect(listProfileItems(setArchived(archived, ref, false))).toHaveLength(1);
  }
});

test('of a copied order, and of one in the archive, nothing is on the profile that nobody has put there', () => {
  const photo = createNode('image', 0, 0, { text: 'Strand', assetId: 'p' });
  const inner = { ...createBoard('Urlaub'), nodes: [photo], assets: { p: PICTURE } };
  const order = createNode('map', 0, 0, { submapId: inner.id });
  const before = validateBoardTree({ ...createBoard('Projekt'), nodes: [order], maps: [inner] });
  const root = showOnProfile(before, { boardId: inner.id, nodeId: photo.id }, true);
  const shownOf = (project: BoardDocument) => listProfileItems(project).map(({ board }) => board.id);
  expect(shownOf(setArchived(root, { boardId: root.id, nodeId: order.id }, true))).toEqual([]);

  // As long as nobody has chosen, the profile shows what was added there.
  const { root: added } = editRoot(before, (draft) =>
    draft.changeBoard(inner.id, (board) => ({ ...board, nodes: [{ ...photo, elementPresentation: presentation }] })),
  );
  expect(shownOf(duplicateNodes(added, root.id, [order.id]).root)).toEqual([inner.id]);

  // Earlier versions have stored photos without their board.
  const former = { ...root, mainmap: patchMainmap(root.mainmap, { profileItems: [photo.id] }) };
  for (const project of [root, former]) {
    const twice = duplicateNodes(project, root.id, [order.id]).root;
    expect(shownOf(twice)).toEqual([inner.id]);
    // The panel ticks them by their records.
    expect(new Set(listMediaNodes(twice).map(({ node }) => node)).size).toBe(2);
    const copy = { boardId: twice.maps![1]!.id, nodeId: photo.id };
    const moved = moveElementsToOrder(twice, [copy], root.id);
    expect(shownOf(moved.root)).toEqual([inner.id]);
    expect(shownOf(removeNodesEverywhere(moved.root, [{ boardId: inner.id, nodeId: photo.id }]))).toEqual([]);
    expect(shownOf(showOnProfile(moved.root, moved.refs[0]!, true))).toEqual([root.id, inner.id]);

    // They have also copied orders, and a copy may lie before its original.
    const copied = { ...twice, mainmap: patchMainmap(twice.mainmap, { profileItems: [photo.id] }) };
    const opened = graphToBoardTree(boardTreeToGraph(copied));
    expect(shownOf({ ...opened, maps: opened.maps!.toReversed() })).toEqual([inner.id]);
  }
});
