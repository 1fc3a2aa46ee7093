import { expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { everyKind } from '../../testing/every-kind';
import { outcome } from '../../testing/outcome';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { createDeskFolder } from '../desk/create-desk-folder';
import { listDeskFolders } from '../desk/desk-folders';
import { defaultBookSlot } from '../desk/desk-layout';
import { deskStateOf, deskStateOrEmpty, saveDeskState } from '../desk/desk-store';
import { createElement } from '../edit/create-element';
import { editRoot } from '../edit/edit-root';
import { entryRef, findElement } from '../edit/element-index';
import { moveElementsToOrder } from '../edit/move-elements';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { STORAGE_FRAME_SOURCE } from '../edit/storage-boards';
import { createEditorElement } from '../editor/editor-element';
import { readEditorLine, setEditorLine } from '../editor/editor-line';
import { newWorkPass, parseWorkPass } from '../element/text/work-pass';
import { connectOnOrderTable } from '../order-table/connections';
import { buildOrderBoard } from '../order-table/order-board';
import { placeOnOrderTable } from '../order-table/placements';
import { elementKey } from '../records/element-ref';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { addStroke } from './canvas-changes';
import { duplicateNodes } from './duplicate-nodes';

const word = { id: 'w', kind: 'element', form: 'Wort', meaning: '', context: '', source: '', aliases: [] } as const;
const key = (boardId: string, nodeId: string) => elementKey({ boardId, nodeId });
const C = { boardId: 'inner', nodeId: 'c' };

/** On the board "map": a and b are connected, b opens "inner", where c is a thought about a. */
const project = validateBoardTree(
  boardOf('root', [element('portal', { submapId: 'map' })], {
    maps: [
      boardOf('map', [element('a', { word, locked: true }), element('b', { submapId: 'inner' }), element('d')], {
        edges: [connection('a', 'b'), connection('b', 'd')],
        maps: [boardOf('inner', [element('c', { word, noteFor: { board: 'map', element: 'a' } })])],
      }),
    ],
    mainmap: {
      version: 1,
      theme: 'cream',
      priorityScopes: { 'inner/folder': { refs: [C], ids: ['@settings'] } },
      standardOrders: { version: 1, records: { [key('inner', 'c')]: { favorite: true } } },
      functionalWorkspace: {
        version: 1,
        visible: [],
        assignments: { [key('map', 'a')]: ['bib'] },
        records: { [key('map', 'a')]: { amount: 3, packageParent: C } },
      },
    },
  }),
);

test('copies include sub-boards, connections and records, and refer to each other', () => {
  const { root, ids } = duplicateNodes(frozen(project), 'map', ['b', 'a']);
  const [a = '', b = ''] = ids;
  const map = root.maps![0]!;
  const copiedBoard = map.nodes.find(({ id }) => id === b)!.submapId!;
  const [inner, copy] = map.maps!;
  expect(map.nodes).toHaveLength(5);
  expect(map.nodes.find(({ id }) => id === a)).toMatchObject({ text: 'a', x: 32, y: 32, locked: false });
  expect(map.edges.slice(2)).toMatchObject([{ from: a, to: b }]);
  expect(inner).toEqual(project.maps![0]!.maps![0]);
  expect(copy).toMatchObject({ id: copiedBoard, nodes: [{ id: 'c', noteFor: { board: 'map', element: a } }] });
  const words = [...map.nodes, ...inner!.nodes, ...copy!.nodes].flatMap((node) => node.word?.id ?? []);
  expect(new Set(words).size).toBe(3);

  const copyOfC = { boardId: copiedBoard, nodeId: 'c' };
  const { assignments, records } = functionalWorkspaceOf(root);
  expect(assignments[key('map', a)]).toEqual(['bib']);
  expect(records[key('map', a)]).toEqual({ amount: 3, packageParent: copyOfC });
  expect(records[key('map', 'a')]).toEqual(functionalWorkspaceOf(project).records[key('map', 'a')]);
  expect(root.mainmap!.standardOrders!.records[elementKey(copyOfC)]).toMatchObject({ favorite: true });
  expect(root.mainmap!.priorityScopes![`${copiedBoard}/folder`]).toEqual({ refs: [copyOfC], ids: ['@settings'] });
});

test('copies of marked cards are marked, too', () => {
  const ink = { color: '#203f35', width: 4, opacity: 1, brush: 'pen', points: [{ x: 120, y: 120 }] } as const;
  const marked = addStroke(boardOf('root', [element('a', { x: 100, y: 100 })]), ink);
  const { root, ids } = duplicateNodes(marked, 'root', ['a']);
  expect(root.strokes).toMatchObject([
    { points: [{ x: 120, y: 120 }] },
    { card: ids[0], points: [{ x: 152, y: 152 }] },
  ]);
  expect(removeNodesEverywhere(root, [{ boardId: 'root', nodeId: 'a' }]).strokes).toEqual([root.strokes[1]]);
});

test('copies need space on their board', () => {
  const nodes = Array.from({ length: 150 }, (_, at) => element(`n-${at}`));
  const full = (count: number) =>
    outcome(() =>
      duplicateNodes(
        boardOf('root', nodes),
        'root',
        nodes.slice(0, count).map(({ id }) => id),
      ),
    );
  expect(full(51)).toBe('limit');
  expect(full(50)).toBeTypeOf('object');
});

test('a copy lies on no order table but that of a work that was copied, too', () => {
  const [a, d] = ['a', 'd'].map((nodeId) => ({ boardId: 'map', nodeId }));
  const onMain = placeOnOrderTable(project, a!, undefined, { x: 0.5, y: 0.5, page: 0 });
  const table = placeOnOrderTable(connectOnOrderTable(onMain, a!, d!), a!, undefined, { x: 0.2, y: 0.2, page: 0 }, d!);
  const { root, ids } = duplicateNodes(table, 'map', ['a', 'd']);
  const [copyOfA, copyOfD] = ids.map((nodeId) => ({ boardId: 'map', nodeId }));
  expect([...buildOrderBoard(root).nodes.keys()]).toEqual([...buildOrderBoard(table).nodes.keys()]);
  expect(buildOrderBoard(root, null, d!).nodes.has(elementKey(copyOfA!))).toBe(false);
  expect(buildOrderBoard(root, null, copyOfD!).nodes.get(elementKey(copyOfA!))?.point).toEqual({
    x: 0.2,
    y: 0.2,
    page: 0,
  });
});

test('copies of all kinds of elements lie on no order table, whatever their originals do', async () => {
  const { root } = await everyKind();
  const tiles = (now: BoardDocument) => [...buildOrderBoard(now).nodes.keys()];
  const before = tiles(root);
  expect(before.length).toBeGreaterThan(5);
  for (const { id, text, source } of root.nodes) {
    if (source !== STORAGE_FRAME_SOURCE) expect(tiles(duplicateNodes(root, root.id, [id]).root), text).toEqual(before);
  }
});

test('the copy of a work has a text of its own, wherever its paragraphs lie', () => {
  const made = createEditorElement(
    boardOf('root', [element('to shelf', { submapId: 'shelf' }, 'map')], { maps: [boardOf('shelf', [])] }),
    'Balkon',
    null,
    true,
  );
  const part = createEditorElement(made.root, 'Absatz', made.ref, false);
  const { root: filed, refs } = moveElementsToOrder(
    setEditorLine(part.root, made.ref, [part.ref]),
    [made.ref],
    'shelf',
  );
  for (const [boardId, nodeId] of [
    ['shelf', refs[0]!.nodeId],
    ['root', 'to shelf'],
  ] as const) {
    const { root } = duplicateNodes(filed, boardId, [nodeId]);
    const lines = flattenBoardTree(root)
      .filter(({ node }) => node.text === 'Balkon')
      .map((entry) => readEditorLine(root, entryRef(entry)));
    expect(lines.map((line) => line.length)).toEqual([1, 1]);
    expect(lines[0]).not.toEqual(lines[1]);
    expect(lines[1]!.map((ref) => findElement(root, ref)?.node.text)).toEqual(['Absatz']);
  }
});

test('the copy of a folder of the reading desk has thoughts of its own', () => {
  const books = [{ boardId: 'root', nodeId: 'book' }];
  const { root: made, ref, mapRef } = createDeskFolder(boardOf('root', [element('book')]), books, 'Mietrecht');
  const note = { ...defaultBookSlot(0), id: 'n', text: 'Frist prüfen' };
  const root = saveDeskState(made, { ...deskStateOrEmpty(made, mapRef), notes: [note] }, mapRef);
  const { root: twice } = duplicateNodes(root, 'root', [ref.nodeId]);
  const [, copy] = listDeskFolders(twice);
  const desk = deskStateOf(twice, copy!.mapRef)!;
  const changed = saveDeskState(twice, { ...desk, notes: [{ ...desk.notes[0]!, text: 'Erledigt' }] }, copy!.mapRef);
  const thoughts = listDeskFolders(changed).map((folder) => deskStateOf(changed, folder.mapRef)!.notes[0]!.text);
  expect(thoughts).toEqual(['Frist prüfen', 'Erledigt']);
});

test('the copy of a work pass is a pass of its own', () => {
  const work = { ...newWorkPass(), title: 'Krug' };
  const pass = element('pass', { source: `korvo:dopus:${work.id}`, body: JSON.stringify(work) });
  const { root } = duplicateNodes(boardOf('root', [pass]), 'root', ['pass']);
  const [first, copy] = root.nodes.map(({ body }) => parseWorkPass(body)!);
  expect(first).toEqual(work);
  expect(copy).toEqual({ ...work, id: copy!.id });
  expect(root.nodes[1]!.source).toBe(`korvo:dopus:${copy!.id}`);
  expect(copy!.id).not.toBe(work.id);
});

test('a work can be copied when the storage boards with its paragraphs are full', () => {
  const fill = (root: BoardDocument, count: number) =>
    editRoot(root, (draft) => {
      for (let at = 0; at < count; at++) createElement(draft, 'notes', { text: 'Notiz' });
    }).root;
  const made = createEditorElement(boardOf('root', []), 'Balkon', null, true);
  let root = fill(made.root, 197);
  const parts = [];
  for (let at = 0; at < 6; at++) {
    const part = createEditorElement(root, `Absatz ${at}`, made.ref, false);
    parts.push(part.ref);
    root = fill(part.root, 98);
  }
  // There is room for the work itself, but none beside its paragraphs.
  const gone = root.nodes.slice(1, 3).map(({ id }) => ({ boardId: 'root', nodeId: id }));
  const full = removeNodesEverywhere(setEditorLine(root, made.ref, parts), gone);
  const { root: copied, ids } = duplicateNodes(full, 'root', [made.ref.nodeId]);
  const line = readEditorLine(copied, { boardId: 'root', nodeId: ids[0]! });
  expect(line.map((ref) => findElement(copied, ref)?.node.text)).toEqual(parts.map((_, at) => `Absatz ${at}`));
  expect(flattenBoardTree(copied).filter(({ node }) => node.text === 'Notiz')).toHaveLength(195 + 6 * 98);
});
