import { beforeEach, expect, test, vi } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import { patched } from '../../base/patched';
import { findBoard } from '../../model/board/board-path';
import { createBoard, createNode } from '../../model/board/create';
import { flattenBoardTree } from '../../model/board/tree';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { duplicateNodes } from '../../model/canvas/duplicate-nodes';
import { framePortal } from '../../model/categories/create-order-frame';
import { moveElementsToOrder } from '../../model/edit/move-elements';
import { addToPriorityScope, selectElements } from '../../model/edit/select-elements';
import { createEditorElement } from '../../model/editor/editor-element';
import { publicBoard } from '../../model/map/for-others';
import { listOrderFrames } from '../../model/map/order-frames';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { websiteCatalogue } from '../../model/public-map/websites';
import { patchMainmap } from '../../model/records/map/mainmap-document';
import { removeElements } from '../../model/removing/removed-orders';
import { closeNotices, noticeInSight, notices } from '../../ui/notices/notices';
import { contentsRequests } from '../../ui/removing/contents-requests';
import { destinations } from '../controls/destinations';
import { levelItems } from '../items/level-items';
import type { MapItem } from '../items/map-item';
import { nodeItem } from '../items/node-item';
import { publicElementItem } from '../items/system-items';
import { createPracticeProject, practiceView } from '../onboarding/practice-project';
import { menuItems } from '../panels/home/home-items';
import { createMapHandle, type MapHandle } from '../state/map-handle';
import type { MapState } from '../state/map-state';
import { select } from '../state/selector';
import { mapFrames } from '../surface/map-frames';
import { commitFrameRename, moveFrame } from './frames';
import { endStaleOffer, offerLocalUndo, undoLocal } from './local-undo';
import { swipeCatalogueCategory } from './places/catalogue';
import { closeLostLine } from './places/open-line';
import { chooseCollectDestination, collectResult } from './places/search-results';
import { toggleSelection } from './selection';
import { addMapNode, openCreatedNode } from './tiles/add-node';
import { arrangeTiles } from './tiles/arrange-tiles';
import { collectSelection, isOnKorvoHome, pinToHome, takeOffHome } from './tiles/collect';
import { collectPublicPack, isEntryCollected } from './tiles/collect-public';
import { dropTile } from './tiles/drop-tile';
import { storeHiddenElements } from './tiles/hidden-elements';
import { isMovable, moveTiles, placeItemInCell } from './tiles/move-tiles';
import { patchItem, setItemMoment } from './tiles/patch-item';
import { pinWebsite, pinWebsites } from './tiles/pin-website';
import { isPriority, togglePriority } from './tiles/priorities';
import { scheduleItem } from './tiles/reminder';
import { removeItems } from './tiles/remove-items';
import { stepTile } from './tiles/step-tile';

vi.stubGlobal('document', { documentElement: { lang: 'de' }, getSelection: () => null });
vi.stubGlobal('window', {});
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  closeNotices(() => true);
});

const note = (text: string) => ({ ...createNode('note', 0, 0, { text }), id: text });

/** A map of the board "Wohnung" that follows its project as it does inside the studio. */
function openMap(changes: Partial<MapState> = {}, change = (root: BoardDocument) => root) {
  const frame = { ...createBoard('Lesen'), id: 'lesen', nodes: [note('buch')] };
  const board = {
    ...createBoard('Wohnung'),
    id: 'wohnung',
    nodes: [note('stuhl'), note('plan'), framePortal(frame, { col: 9, row: 0 }, 'order', '#fffaf3')],
    maps: [frame],
  };
  const portal = createNode('map', 0, 0, { text: 'Wohnung', submapId: board.id });
  const root = { ...createBoard('Projekt'), id: 'projekt', nodes: [note('aufgabe'), portal], maps: [board] };
  const project = createPracticeProject('de');
  const withScope = addToPriorityScope(root, board.id, [], ['@folder:planner']);
  project.setState({ root: change(withScope), path: [board.id] });
  const host = () => ({
    ...project.actions,
    ...practiceView(project.getState()),
    practice: false,
    motion: false,
    interactive: true,
  });
  const map = createMapHandle(host());
  map.store.setState({ level: 0, searchCollapsed: true, ...changes });
  const follow = () => map.setHost(host());
  const titles = () => {
    follow();
    return select(map, levelItems).map(({ title }) => title);
  };
  const tile = (title: string) => {
    follow();
    return select(map, levelItems).find((item) => item.title === title)!;
  };
  return { map, titles, tile, follow, root: () => project.getState().root };
}

test.each(['stuhl', 'Planer', 'buch'])('a removed tile is gone, and one step brings it back: %s', (title) => {
  const { map, titles, tile } = openMap();
  const before = titles();
  removeItems(map, tile(title));
  expect(titles()).toEqual(before.filter((other) => other !== title));
  undoLocal(map);
  expect(titles()).toEqual(before);
  expect(map.store.getState().hiddenMenuItems).toEqual([]);
});

test('a tile that is put back where it lay offers no undo, which would take back an earlier change', () => {
  const { map, tile, follow, root } = openMap();
  const place = () => placeItemInCell(map, tile('stuhl'), { col: 3, row: 3 }, 'wohnung');
  place();
  expect(map.store.getState().undoAvailable).toBe(true);
  patchItem(map, tile('plan'), { text: 'neuer plan' });
  place();
  collectSelection(map, 'wohnung', nodeItem(findBoard(root(), 'wohnung')!.nodes[0]!, findBoard(root(), 'wohnung')!));
  follow();
  expect(map.store.getState().undoAvailable).toBe(false);
  expect(noticeInSight(notices.getState())?.action).toBeUndefined();
});

test('the map’s offer to undo stays while another window saves, and still gives back what belongs to the step', () => {
  const { map } = openMap({ priorities: ['stuhl'] });
  const step = { isLast: () => true, undo: vi.fn() };
  map.store.setState({ priorities: [] });
  offerLocalUndo(map, 'Entfernt', { priorities: ['stuhl'] }, step);
  const { getRoot, onDocumentChange } = map.host();
  onDocumentChange({ ...getRoot(), title: 'Von dort' });
  endStaleOffer(map);
  noticeInSight(notices.getState())!.action!.run();
  expect(step.undo).toHaveBeenCalledOnce();
  expect(map.store.getState().priorities).toEqual(['stuhl']);
});

test('a swipe up from the list of a public category makes an order for it; pulling the list down changes nothing', () => {
  const { map, root } = openMap({ level: 2 });
  const before = root();
  const websites = findPublicEntry('public-order-websites')!;
  swipeCatalogueCategory(map, websites, 0, 180);
  expect(root()).toBe(before);
  swipeCatalogueCategory(map, websites, 0, -180);
  expect(root().maps!.map(({ title }) => title)).toContain('Websites');
});

test.each(['project-nelu', 'project-bib-magazine', 'web-wikipedia'])(
  'a reminder of something public leads there: %s',
  (id) => {
    const { map, root } = openMap();
    expect(scheduleItem(map, publicElementItem(findPublicEntry(id)!), Date.now() + 60_000, false)).toBe(true);
    expect(findBoard(root(), 'wohnung')!.nodes.at(-1)!.url).toMatch(/^https:\/\/\w/);
  },
);

test('the frame of an order with two cards goes with both, and with what lies in the order', () => {
  const { map, root, follow } = openMap({}, (project) => {
    const board = project.maps![0]!;
    const second = { ...board.nodes.at(-1)!, id: 'second' };
    return { ...project, maps: [{ ...board, nodes: [...board.nodes, second] }] };
  });
  const board = findBoard(root(), 'wohnung')!;
  removeItems(map, nodeItem(listOrderFrames(board)[0]!.portal, board));
  contentsRequests.getState().open!.answer('remove');
  follow();
  expect(findBoard(root(), 'wohnung')!.nodes.map(({ id }) => id)).toEqual(['stuhl', 'plan']);
});

test('a work goes from the map with its paragraphs, wherever they lie', () => {
  const { map, root, tile } = openMap({}, (project) => {
    const made = createEditorElement(project, 'Balkon', null, true);
    const part = createEditorElement(made.root, 'Absatz', made.ref, false);
    return moveElementsToOrder(part.root, [made.ref], 'wohnung').root;
  });
  const textsIn = () => flattenBoardTree(root()).map(({ node }) => node.text);
  expect(textsIn()).toEqual(expect.arrayContaining(['Balkon', 'Absatz']));
  removeItems(map, tile('Balkon'));
  expect(textsIn()).not.toContain('Balkon');
  expect(textsIn()).not.toContain('Absatz');
});

test('the notice of a change undoes that change and no other one', () => {
  const { map, tile, titles, follow } = openMap({ folderPath: ['planner'] });
  const offered = () => notices.getState().passing?.action;
  removeItems(map, tile(titles()[1]!));
  const late = offered()!;
  const edited = { ...map.host().getRoot(), title: 'Später' };
  undoLocal(map);
  expect(offered()).toBeUndefined();
  map.host().onDocumentChange(edited);
  follow();
  late.run();
  expect(map.host().getRoot().title).toBe('Später');
});

test.each<[string, (map: MapHandle) => void]>([
  ['one', (map) => openCreatedNode(map, addMapNode(map, 'note', { text: 'Neu', customElement: true }), () => {})],
  [
    'many web sites',
    (map) =>
      pinWebsites(
        map,
        ['Neu', 'Mehr'].map((title) => ({ title, url: `https://${title}.example` })),
      ),
  ],
])('what is added lies where the person is: in the folder, the order or the plane on show: %s', (_, add) => {
  const folder = openMap({ folderPath: ['planner'] });
  add(folder.map);
  expect(folder.titles()).toContain('Neu');
  const order = openMap({ dockedPageId: 'lesen' });
  add(order.map);
  expect(order.tile('Neu').frameId).toBe('lesen');
  const elements = openMap({ level: 2 });
  add(elements.map);
  expect(elements.titles()).toContain('Neu');
});

test('a web site is shown among the elements in the step that adds it, and a known one in a step of its own', () => {
  const { map } = openMap({ level: 2 });
  // Practice has no steps in the browser's history.
  map.setHost({ ...map.host(), practice: true });
  const change = vi.spyOn(map.host(), 'onDocumentChange');
  const undoKeys = ['first', 'second'].map(() => {
    pinWebsite(map, { title: 'Holz', url: 'https://holz.example/' });
    return change.mock.lastCall!.at(2);
  });
  expect(undoKeys).toEqual(['join', '']);
});

test('what was kept on Korvo Home is taken off there, and nothing else', () => {
  const { map, tile, root } = openMap({}, (before) => ({
    ...before,
    mainmap: { ...before.mainmap!, homeItems: ['stuhl', 'plan'] },
  }));
  const [chair, plan] = [tile('stuhl'), tile('plan')];
  takeOffHome(map, chair);
  expect([chair, plan].map((item) => isOnKorvoHome(item, root()))).toEqual([false, true]);
  undoLocal(map);
  expect(isOnKorvoHome(chair, root())).toBe(true);
});

test('of an element and its copy in another order, Korvo Home keeps the one that was put there', () => {
  const { map, root, follow } = openMap({}, (before) => {
    const portal = findBoard(before, 'wohnung')!.nodes.find(({ submapId }) => submapId === 'lesen')!;
    return duplicateNodes(before, 'wohnung', [portal.id]).root;
  });
  const books = () => select(map, levelItems).filter(({ title }) => title === 'buch');
  const onHome = () => books().map((item) => isOnKorvoHome(item, root()));
  const [book, copy] = books();
  // Practice has no steps in the browser's history.
  map.setHost({ ...map.host(), practice: true });
  pinToHome(map, copy);
  follow();
  expect(select(map, menuItems).flatMap(({ node, board }) => (node ? board!.id : []))).toEqual([copy!.frameId]);
  map.store.setState({ level: 0 });
  expect(onHome()).toEqual([false, true]);
  takeOffHome(map, book!);
  expect(onHome()).toEqual([false, true]);
});

test('on the elements plane a tile is only no longer chosen, in a folder it is hidden', () => {
  const ref = { boardId: 'projekt', nodeId: 'aufgabe' };
  const plane = openMap({ level: 2 }, (root) => selectElements(root, [ref], []));
  removeItems(plane.map, plane.tile('aufgabe'));
  expect(plane.titles()).not.toContain('aufgabe');
  expect(plane.root().nodes.some(({ id }) => id === 'aufgabe')).toBe(true);

  const folder = openMap({ folderPath: ['planner'] });
  const [, entry] = folder.titles();
  const project = folder.root();
  removeItems(folder.map, folder.tile(entry!));
  expect(folder.titles()).not.toContain(entry);
  expect(folder.root()).toBe(project);
  undoLocal(folder.map);
  expect(folder.titles()).toContain(entry);
});

test('an element that was only hidden on this device is hidden for others, too, until it is put there again', async () => {
  const hiddenMenuItems = ['0:wohnung::|root:stuhl', '0:wohnung::|lesen:buch', '2:wohnung::|root:plan'];
  const { map, titles, root } = openMap({ hiddenMenuItems }, (project) =>
    patched(project, { mainmap: patchMainmap(project.mainmap, { publicMapId: 'wohnung' }) }),
  );
  const shown = titles();
  const change = map.host().onDocumentChange;
  const save = vi.spyOn(map.host(), 'onDocumentChange');
  save.mockImplementationOnce(async (next) => void change(next)).mockRejectedValueOnce(new Error('conflict'));
  storeHiddenElements(map);
  await expect(save.mock.results[1]!.value).rejects.toThrow('conflict');
  expect(map.store.getState().hiddenMenuItems).toEqual(hiddenMenuItems);
  storeHiddenElements(map);
  await expect.poll(() => map.store.getState().hiddenMenuItems).toEqual(hiddenMenuItems.slice(2));
  expect(titles()).toEqual(shown);
  const seen = () => flattenBoardTree(publicBoard(root())!).map(({ node }) => node.text);
  expect(seen()).toEqual(['plan', 'Lesen']);
  const found = { title: 'stuhl', boardId: 'wohnung', nodeId: 'stuhl' };
  const offered = () => destinations(root(), found).map(({ board }) => board.id);
  expect(offered()).toEqual(['projekt', 'wohnung', 'lesen']);
  collectResult(map, found, 'wohnung');
  expect([titles().includes('stuhl'), seen()]).toEqual([true, ['stuhl', 'plan', 'Lesen']]);
  expect(offered()).toEqual(['projekt', 'lesen']);
});

test('a tile of the maker that was removed comes back with the plus of its search result', () => {
  const { map, tile, titles } = openMap({ level: 2 });
  const before = titles();
  const workshop = tile('Werkstatt');
  removeItems(map, workshop);
  expect(titles()).not.toContain('Werkstatt');
  chooseCollectDestination(map, { title: 'Werkstatt', element: workshop.publicElement! });
  expect(titles()).toEqual(before);
  expect(map.store.getState().pinCandidate).toBeNull();
});

test('a web site that was selected in its line, but has no tile, is only no longer selected', () => {
  const { map, titles } = openMap({ level: 2 });
  const site = publicElementItem(websiteCatalogue()[0]!);
  toggleSelection(map, site);
  expect(map.store.getState().selection).toHaveLength(1);
  const before = { ...map.store.getState(), selection: [] };
  const shown = titles();
  removeItems(map);
  expect(map.store.getState()).toEqual(before);
  expect(titles()).toEqual(shown);
});

test('a tile lies on the cell of the frame in which it was dropped, and in sight', () => {
  const { map, tile, titles, root } = openMap();
  placeItemInCell(map, tile('stuhl'), { col: 10, row: 2 }, 'lesen');
  expect(titles()).toContain('stuhl');
  expect(tile('stuhl')).toMatchObject({ frameId: 'lesen', slot: { col: 10, row: 2 } });
  expect(map.store.getState().dockedPageId).toBe('lesen');
  expect(findBoard(root(), 'wohnung')?.nodes.some(({ id }) => id === 'stuhl')).toBe(false);
});

test('a tile that is dropped on another one’s order lies in there, and not in a new one', () => {
  const { map, tile, root } = openMap();
  dropTile(map, tile('stuhl'), { on: 'board', key: 'root:lesen', boardId: 'lesen' });
  expect(findBoard(root(), 'lesen')?.nodes.map(({ id }) => id)).toEqual(['buch', 'stuhl']);
  expect(listOrderFrames(findBoard(root(), 'wohnung')!)).toHaveLength(1);
});

test('a step moves a tile over taken cells, but not into another order', () => {
  const { map, tile } = openMap();
  placeItemInCell(map, tile('stuhl'), { col: 3, row: 5 }, 'wohnung');
  placeItemInCell(map, tile('plan'), { col: 4, row: 5 }, 'wohnung');
  stepTile(map, tile('stuhl'), 'right');
  expect(tile('stuhl')).toMatchObject({ slot: { col: 5, row: 5 } });
  const { slot } = tile('buch');
  placeItemInCell(map, tile('stuhl'), { col: slot!.col, row: slot!.row + 3 }, 'wohnung');
  for (let steps = 0; steps < 5; steps += 1) stepTile(map, tile('stuhl'), 'up');
  expect(tile('stuhl').frameId).toBeUndefined();
  expect(tile('stuhl').slot!.row).toBeGreaterThan(slot!.row);
  expect(tile('buch').slot).toEqual(slot);
});

test.each<[string, (map: MapHandle, item: MapItem) => void]>([
  ['moves', (map, item) => stepTile(map, item, 'down')],
  // Only hidden on this device, it would still be on the public page and the profile.
  ['goes', removeItems],
])('a locked tile only %s once one has pressed "Entsperren" in the notice that says why', async (_, change) => {
  const { map, tile, titles } = openMap({}, (project) => {
    const board = project.maps![0]!;
    return { ...project, maps: [{ ...board, nodes: board.nodes.map((node) => ({ ...node, locked: true })) }] };
  });
  const placeOf = () => titles().includes('stuhl') && tile('stuhl').slot;
  const before = placeOf();
  change(map, tile('stuhl'));
  expect(placeOf()).toEqual(before);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('gesperrt');
  noticeInSight(notices.getState())!.action!.run();
  change(map, tile('stuhl'));
  expect(placeOf()).not.toEqual(before);
});

test.each<[string, (test: ReturnType<typeof openMap>) => void]>([
  ['is removed', ({ map, tile }) => removeItems(map, tile('stuhl'))],
  ['moves away', ({ map, tile }) => placeItemInCell(map, tile('stuhl'), { col: 10, row: 2 }, 'lesen')],
  ['is added', ({ map }) => addMapNode(map, 'task', { text: 'Neu' })],
])('tiles that nobody has placed stay where they are when one %s', (_, change) => {
  // As the canvas makes them: all of them want the same cell.
  const opened = openMap({}, (root) => {
    const [board] = root.maps!;
    const more = ['a', 'b', 'c', 'd'].map((id) => note(id));
    return { ...root, maps: [{ ...board!, nodes: [...board!.nodes, ...more] }] };
  });
  const placesOf = () => ['plan', 'a', 'b', 'c', 'd', 'buch'].map((title) => opened.tile(title).slot);
  const before = placesOf();
  change(opened);
  expect(placesOf()).toEqual(before);
});

test('new tiles keep out of the frames of other orders, however many there are', () => {
  const opened = openMap({}, (root) => {
    const [board] = root.maps!;
    const more = Array.from({ length: 150 }, (_, at) => note(`n${at}`));
    return { ...root, maps: [{ ...board!, nodes: [...board!.nodes, ...more] }] };
  });
  addMapNode(opened.map, 'note', { text: 'Neu' });
  opened.follow();
  const { left, right, top, bottom } = select(opened.map, mapFrames).find(({ id }) => id === 'lesen')!;
  const inside = select(opened.map, levelItems).filter(
    ({ slot }) => slot!.col > left && slot!.col < right && slot!.row > top && slot!.row < bottom,
  );
  expect(inside.map(({ title }) => title)).toEqual(['buch']);
});

test.each([{ level: 0 }, { level: 2 }, { folderPath: ['planner'] }] as const)(
  'all tiles are arranged below each other, and one step puts them back: %j',
  (view) => {
    const chosen = ['stuhl', 'plan'].map((nodeId) => ({ boardId: 'wohnung', nodeId }));
    const { map, follow } = openMap(view, (root) => selectElements(root, chosen, []));
    const cells = () => {
      follow();
      return select(map, levelItems).flatMap((item) => (item.frameId || !isMovable(map, item) ? [] : item.slot!));
    };
    const before = cells();
    arrangeTiles(map, 'column');
    const after = cells();
    expect(new Set(after.map(({ col }) => col)).size).toBe(1);
    expect(after.map(({ row }) => row)).toEqual(after.map((_, at) => after[0]!.row + at));
    undoLocal(map);
    expect(cells()).toEqual(before);
  },
);

test.each([
  ['row', { col: 4, row: 0 }],
  ['column', { col: 0, row: 5 }],
  ['grid', { col: 0, row: 4 }],
] as const)('arranged as a %s, many tiles stay apart from another order in their way', (layout, frameOrigin) => {
  const many = Array.from({ length: 12 }, (_, at) => note(`Notiz ${at}`));
  const moved = (node: BoardNode): BoardNode => {
    const { submapId, elementPresentation } = node;
    return submapId && elementPresentation
      ? { ...node, elementPresentation: { ...elementPresentation, frameOrigin } }
      : node;
  };
  const { map, follow } = openMap({}, (root) => ({
    ...root,
    maps: root.maps!.map((board) => ({ ...board, nodes: [...many, ...board.nodes.map(moved)] })),
  }));
  arrangeTiles(map, layout);
  follow();
  const [own, other] = select(map, mapFrames).map(({ left, right, top, bottom }) => ({ left, right, top, bottom }));
  const isApart =
    own!.right <= other!.left || own!.left >= other!.right || own!.bottom <= other!.top || own!.top >= other!.bottom;
  expect(isApart, JSON.stringify([own, other])).toBe(true);
});

test('in a folder, the map itself remembers the cell', () => {
  const { map, tile, titles } = openMap({ folderPath: ['planner'] });
  const [, entry] = titles();
  placeItemInCell(map, tile(entry!), { col: 1, row: 5 }, '');
  expect(tile(entry!).slot).toEqual({ col: 1, row: 5 });
});

test('selected tiles get an order of their own, whose name is asked for', () => {
  const { map, tile, root } = openMap();
  map.store.setState({ selection: ['root:stuhl', 'root:plan'] });
  moveTiles(map, undefined, { cell: { col: 0, row: 0 } });
  const { frameRename, selection } = map.store.getState();
  const frames = listOrderFrames(findBoard(root(), 'wohnung')!);
  const made = frames.find(({ portal }) => portal.id === frameRename?.id)!;
  expect(made.board.nodes.map(({ id }) => id).sort()).toEqual(['plan', 'stuhl']);
  expect(selection).toEqual([]);
  expect(tile('plan').frameId).toBe(made.id);
});

test('a frame keeps the name that another window has given it while one saved the old one', () => {
  const { map, root } = openMap();
  const frame = () => listOrderFrames(findBoard(root(), 'wohnung')!)[0]!;
  const save = (name: string) => {
    map.store.setState({ frameRename: { id: frame().portal.id, name: 'Früher' } });
    commitFrameRename(map, name);
    return frame().board.title;
  };
  expect([save('Früher'), save('Bücher')]).toEqual(['Lesen', 'Bücher']);
});

test.each([
  ['form', 'form'],
  ['edit', null],
] as const)('another window removes the open element: the panel "%s" becomes %s', (toolPanel, left) => {
  const { map, root, tile, follow } = openMap({ toolPanel });
  map.store.setState({ openItemId: tile('stuhl').id });
  closeLostLine(map);
  expect(map.store.getState()).toMatchObject({ openItemId: 'stuhl', toolPanel });
  map.host().onDocumentChange(removeElements(root(), [{ boardId: 'wohnung', nodeId: 'stuhl' }], 'keep'));
  follow();
  // There is no history here.
  map.setHost({ ...map.host(), practice: true });
  closeLostLine(map);
  expect(map.store.getState()).toMatchObject({ openItemId: null, toolPanel: left });
});

test('a frame moves by whole cells and keeps away from the others', () => {
  const { map, follow, root } = openMap();
  const originOf = () => listOrderFrames(findBoard(root(), 'wohnung')!)[0]!;
  const { portal } = originOf();
  moveFrame(map, portal.id, { col: 2, row: 1 });
  expect(originOf().origin).toEqual({ col: 11, row: 1 });
  follow();
  moveFrame(map, portal.id, { col: -11, row: -1 });
  const { left, right, top, bottom } = originOf();
  expect(left > 1 || right < -1 || top > 1 || bottom < -1).toBe(true);
});

test('a tile is collected into another order', () => {
  const { map, tile, root } = openMap();
  collectSelection(map, 'projekt', tile('plan'));
  expect(root().nodes.some(({ id }) => id === 'plan')).toBe(true);
});

test('an order takes elements from another plane, and lists the tools that are none', () => {
  const chosen = [{ boardId: 'projekt', nodeId: 'aufgabe' }];
  const { map, tile, root } = openMap({ level: 2 }, (given) => selectElements(given, chosen, ['@dictra']));
  for (const title of ['aufgabe', 'Dictra']) collectSelection(map, 'lesen', tile(title));
  expect(findBoard(root(), 'lesen')?.nodes.map(({ id }) => id)).toEqual(['buch', 'aufgabe']);
  expect(root().mainmap?.priorityScopes?.lesen?.ids).toEqual(['@dictra']);
});

test('choosing an item twice leaves everything as it was, but shows what was hidden', () => {
  const { map, follow, root } = openMap({ hiddenMenuItems: ['2:x|root:@dictra'] });
  togglePriority(map, '@dictra');
  follow();
  expect(root().mainmap?.elementIds).toEqual(['@dictra']);
  togglePriority(map, '@dictra');
  expect(root().mainmap?.elementIds).toEqual([]);
  expect(map.store.getState()).toMatchObject({ priorities: [], hiddenMenuItems: [] });
});

test('an item counts as chosen no longer when the choice is undone', () => {
  const { map, follow, root } = openMap();
  const before = root();
  togglePriority(map, '@dictra');
  follow();
  expect(isPriority(map, '@dictra')).toBe(true);
  map.host().onDocumentChange(before);
  follow();
  expect(isPriority(map, '@dictra')).toBe(false);
});

test.each(['public-water', 'sittra'])('%s can be collected again once that was undone', async (id) => {
  const { map, follow, root } = openMap();
  const entry = findPublicEntry(id)!;
  const isKept = () => select(map, isEntryCollected(entry));
  const before = root();
  for (const _ of ['first', 'again']) {
    expect(isKept()).toBe(false);
    await collectPublicPack(map, entry);
    follow();
    expect(isKept()).toBe(true);
    map.host().onDocumentChange(before);
    follow();
  }
});

test('a public entry that was chosen lies on the elements plane until it is taken away', () => {
  const { map, titles, tile } = openMap({ level: 2 });
  const site = websiteCatalogue()[0]!;
  const before = titles();
  togglePriority(map, `@public:${site.id}`);
  expect(titles()).toContain(site.title);
  removeItems(map, tile(site.title));
  expect(titles()).toEqual(before);
  expect(map.store.getState()).toMatchObject({ priorities: [], hiddenMenuItems: [] });
});

test('a date is that of the person’s own day', () => {
  const { map, root } = openMap();
  const board = () => findBoard(root(), 'wohnung')!;
  const chair = () => board().nodes.find(({ id }) => id === 'stuhl')!;
  const setMoment = (day: string, clock = '') =>
    setItemMoment(map, { node: chair(), board: board() }, day, clock && utcText(localTime(day, clock)));
  patchItem(map, { node: chair(), board: board() }, { reminderEnabled: true });
  setMoment('2026-12-27', '00:30');
  expect(chair(), 'a reminder that is over').toMatchObject({ start: '2026-12-27', reminderEnabled: false });
  const before = root();
  setMoment('2026-12-27', '00:30');
  expect(root()).toBe(before);
  setMoment('2026-12-27');
  expect(chair().start, 'a day without an hour').toBe('2026-12-27');
  expect(chair().moment).toBeUndefined();
  setMoment('');
  expect(chair().start).toBe('');
});

test('a task is ticked off on whichever board it lies, and a notice says when it is locked', async () => {
  const task = (changes: Partial<BoardNode>) =>
    openMap({}, (root) => ({
      ...root,
      nodes: [{ ...root.nodes[0]!, ...changes }, root.nodes[1]!],
    }));
  const free = task({});
  const tick = ({ map, root }: typeof free) =>
    patchItem(map, { node: root().nodes[0]!, board: root() }, { status: 'done' });
  tick(free);
  expect(free.root().nodes[0]!.status).toBe('done');

  const locked = task({ locked: true });
  tick(locked);
  expect(locked.root().nodes[0]!.status).toBe('open');
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('gesperrt');
});
