/*
 * Checks which tiles a view shows, in which cells, and what an id finds. The tests build a small
 * project, wrap it in a bare host and state, and read `levelItems` as texts of the form "title
 * col,row". Expected titles are mostly German, because the page language is stubbed before the
 * tests run. Items are also looked up by id, including ones that no tile shows.
 */
import { describe, expect, test, vi } from 'vitest';
import { createBoard, createNode } from '../../model/board/create';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { framePortal } from '../../model/categories/create-order-frame';
import { editRoot } from '../../model/edit/edit-root';
import { hideOnMap } from '../../model/edit/hidden-on-map';
import { addToPriorityScope } from '../../model/edit/select-elements';
import { STORAGE_FRAME_SOURCE } from '../../model/edit/storage-boards';
import { elementRefId } from '../../model/records/element-ref';
import { cellKey } from '../../model/records/grid-cell';
import { patchMainmap, type SpatialLayout } from '../../model/records/map/mainmap-document';
import { dockedPage } from '../camera/map-pages';
import { initialState } from '../state/initial-state';
import type { MapHost } from '../state/map-host';
import { noRecords } from '../state/map-records';
import type { MapState } from '../state/map-state';
import { findItem } from './find-item';
import { levelItems } from './level-items';
import { orderOfBoard } from './node-item';

// Tests run without a page here, so the language has to come from a stub. Titles such as "Profil"
// and "Ordner" depend on it.
vi.stubGlobal('document', { documentElement: { lang: 'de' } });

/**
 * `fields` is spread last, so it can add a cell or replace what `createNode` has set.
 */
const note = (text: string, fields: Partial<BoardNode> = {}) => ({ ...createNode('note', 0, 0, { text }), ...fields });

const withSpatial = (board: BoardDocument, spatial: SpatialLayout): BoardDocument => ({
  ...board,
  mainmap: patchMainmap(board.mainmap, { spatial }),
});

/**
 * The cast lets a host with just these four members pass. `changes` comes after `level: 0`, so a
 * test can move to another plane by giving its own level.
 */
function showing(root: BoardDocument, board: BoardDocument, changes: Partial<MapState> = {}) {
  const host = { board, rootBoard: root, getRoot: () => root, trail: [root, board] } as unknown as MapHost;
  const state = { ...initialState(host, noRecords), level: 0 as const, ...changes };
  const cellsOf = () => levelItems(state, host).map(({ title, slot }) => `${title} ${cellKey(slot!)}`);
  return { state, host, cellsOf };
}

/** A project whose board "Wohnung" lies on the root. */
function project(nodes: readonly BoardNode[], maps: readonly BoardDocument[] = [], spatial: SpatialLayout = {}) {
  const board = withSpatial({ ...createBoard('Wohnung'), nodes, maps }, spatial);
  const task = note('Aufgabe');
  // The frame of "Wohnung" lies on the root, while most tests show the board itself, where this
  // portal gets no tile.
  const root = {
    ...createBoard('Projekt'),
    nodes: [task, framePortal(board, { col: 7, row: 0 }, 'order', '#ffffff')],
    maps: [board],
  };
  return { root, board, task };
}

test('an element belongs to the order in which it lies, though others only store it', () => {
  const store: BoardDocument = { ...createBoard('Ablage'), nodes: [note('Hammer')] };
  const { root, board } = project(
    [{ ...framePortal(store, { col: 0, row: 0 }, 'order', '#ffffff'), source: STORAGE_FRAME_SOURCE }],
    [store],
  );
  // "Ablage" is opened by a storage portal, so the search steps back to "Wohnung", the nearest
  // board around it that is not storage. The root has no portal and gives undefined.
  const orders = [store, board, root].map(({ id }) => orderOfBoard(root, id)?.title);
  expect(orders).toEqual(['Wohnung', 'Wohnung', undefined]);
});

describe('the order plane', () => {
  test('tiles stand where they were put; the others make room for them and for the cover', () => {
    const [a, b, c] = [note('a'), note('b'), note('c', { reactiveCell: { col: 2, row: 2 } })];
    const { root, board } = project([a, b, c], [], {
      positions: { [b.id]: { col: 2, row: 2 }, [a.id]: { col: 0, row: 1 } },
    });
    // b is stored at 2,2 and c merely wishes for that cell through its node, so c has to move. The
    // list keeps the order of the nodes, whichever tile was placed first.
    expect(showing(root, board).cellsOf()).toEqual(['a 0,1', 'b 2,2', 'c 1,1']);
  });

  test('what was put onto the board without lying there shows too, each thing once, until it is hidden', () => {
    const own = note('eigene', { reactiveCell: { col: 1, row: 1 } });
    const { root, board, task } = project([own], [], { positions: { '@folder:planner': { col: -1, row: 1 } } });
    // The second reference points to an element that already lies on the board, to show that it
    // does not become a second tile.
    const refs = [
      { boardId: root.id, nodeId: task.id },
      { boardId: board.id, nodeId: own.id },
    ];
    const ids = ['@folder:planner', '@library', '@public:public-order-werkstatt'];
    const scoped = addToPriorityScope(root, board.id, refs, ids);
    // Edits return a new root, so the board is read from that root again; the `board` from above
    // would still be the old one.
    const tiles = (project: BoardDocument) => showing(project, project.maps![0]!).cellsOf();
    const names = (project: BoardDocument) => tiles(project).map((text) => text.split(' ')[0]);
    expect(names(scoped)).toEqual(['eigene', 'Aufgabe', 'Planer', 'Zov', 'Werkstatt']);
    expect(tiles(scoped)).toContain('Planer -1,1');
    const hidden = editRoot(scoped, (draft) => hideOnMap(draft, board.id, ['@library', own.id])).root;
    expect(names(hidden)).toEqual(['Aufgabe', 'Planer', 'Werkstatt']);
    expect(names(addToPriorityScope(hidden, board.id, refs, ids))).toEqual(names(scoped));
  });

  test('cells in a frame count from its origin, and copied boards keep their ids apart', () => {
    // The node in the garden is a copy with the same id and the same wished cell 3,3. Its stored
    // position 1,1 wins over that wish.
    const twin = note('oben', { reactiveCell: { col: 3, row: 3 } });
    const garden = withSpatial(
      { ...createBoard('Garten'), nodes: [{ ...twin, text: 'unten' }] },
      { positions: { [twin.id]: { col: 1, row: 1 } } },
    );
    const portal = framePortal(garden, { col: 7, row: 2 }, 'order', '#ffffff');
    const { root, board } = project([twin, portal], [garden]);
    const { state, host, cellsOf } = showing(root, board);
    // The frame starts at 7,2 and the stored position counts from there: 7 + 1 and 2 + 1 give 8,3.
    expect(cellsOf()).toEqual(['oben 3,3', 'unten 8,3']);
    expect(findItem(state, host, twin.id, garden.id)).toMatchObject({ title: 'unten', framePortalId: portal.id });
    // Without a frame id, the tile that has none itself is preferred, which is the one on the
    // board.
    expect(findItem(state, host, twin.id)).toMatchObject({ title: 'oben' });
  });

  test('hidden tiles are left out', () => {
    const a = note('a');
    const { root, board } = project([a, note('b', { reactiveCell: { col: 1, row: 1 } })]);
    // The key is that of the page, a bar, and that of the tile. It has to match what `levelItems`
    // puts together, or nothing is hidden.
    const hiddenMenuItems = [`0:${board.id}::|root:${a.id}`];
    expect(showing(root, board, { hiddenMenuItems }).cellsOf()).toEqual(['b 1,1']);
  });
});

test('the elements plane gives everybody a cell, and takes stored ones', () => {
  const { root, board } = project([]);
  const { cellsOf } = showing(root, board, {
    level: 2,
    elementLayout: { '@public:public-order-werkstatt': { col: 0, row: 5 } },
  });
  // The cell is the last word, as titles may contain spaces. Equal sizes of set and list prove
  // that no two tiles share a cell.
  const cells = cellsOf().map((text) => text.split(' ').at(-1));
  expect(cellsOf()).toContain('Profil 0,0');
  expect(cellsOf()).toContain('Werkstatt 0,5');
  expect(new Set(cells).size).toBe(cells.length);
});

test('folders stand around their head', () => {
  const { root, board } = project([]);
  // An open folder takes the view off the board even on plane 0, so the folder's own tiles are
  // expected.
  expect(showing(root, board, { folderPath: ['folders'] }).cellsOf()).toEqual([
    'Ordner 0,0',
    'Notizen -1,-1',
    'Dateien 0,-1',
    'Einstellungen 1,-1',
    'Tutorial -1,0',
  ]);
  expect(showing(root, board, { folderPath: ['apps'] }).cellsOf()[0]).toBe('Messenger 0,0');
});

test('an id finds what no tile shows', () => {
  const { root, board, task } = project([]);
  const { state, host } = showing(root, board);
  const ref = elementRefId({ boardId: root.id, nodeId: task.id });
  // The task lies on the root while "Wohnung" is on show, so both its reference and its bare id
  // must be found outside the board. "constructor" is a name that plain objects inherit; a lookup
  // that did not check for own keys would return something for it.
  const titles = [ref, task.id, '@module:timer', '@public:public-order-apps', '@create', 'constructor'].map(
    (id) => findItem(state, host, id)?.title,
  );
  expect(titles).toEqual(['Aufgabe', 'Aufgabe', 'Timer', 'Apps', 'Neues Element', undefined]);
});

test('an element whose name was emptied is called untitled', () => {
  const blank = note(' ');
  const { root, board } = project([blank]);
  const { state, host } = showing(root, board);
  expect(findItem(state, host, blank.id)?.title).toBe('Ohne Titel');
});

test.each([
  ['en', /^Workshop/],
  ['de', /^Werkstatt/],
])('inside a public category, the page has its name in the language of the app: %s', (lang, name) => {
  // Stubbed again for each language, before the state is built and the title is read.
  vi.stubGlobal('document', { documentElement: { lang } });
  const { root, board } = project([]);
  const { state, host } = showing(root, board, { level: 2, publicPath: ['public-order-werkstatt'] });
  expect(dockedPage(state, host).title).toMatch(name);
});
