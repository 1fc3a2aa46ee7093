import { describe, expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { tidyProject } from '../board/all-boards/tidy-project';
import { findBoard, listBoards } from '../board/board-path';
import { boxAround, boxGap, overlaps } from '../board/geometry';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { moveElementsToOrder, moveTargetBoards } from '../edit/move-elements';
import { bringStorageHome } from '../edit/placing/storage';
import { rootEntries, STORAGE_FRAME_SOURCE } from '../edit/storage-boards';
import { updateFunctionalRecord } from '../edit/update-record';
import { createEditorElement } from '../editor/editor-element';
import { createOrderFolder } from '../order-table/fill-folders';
import { buildOrderBoard } from '../order-table/order-board';
import { placeOnOrderTable } from '../order-table/placements';
import { contentsOfOrders, gatherFormerContents, gatherLostContents, removeElements } from './removed-orders';

const refTo = (nodeId: string, boardId = 'root') => ({ boardId, nodeId });
const idsOn = (root: BoardDocument, boardId: string) => findBoard(root, boardId)?.nodes.map(({ id }) => id);
const portal = (id: string) => element(`to ${id}`, { submapId: id }, 'map');

/** root > house > shelf */
const shelf = boardOf('shelf', [element('book'), element('fixed', { locked: true })]);
const house = boardOf('house', [element('chair'), portal('shelf')], { maps: [shelf] });
const project = frozen(boardOf('root', [element('task'), portal('house')], { maps: [house] }));

test('what lies in a removed order is kept where the order lay', () => {
  const kept = removeElements(project, [refTo('to house')], 'keep');
  expect(idsOn(kept, 'root')).toEqual(['task', 'chair', 'to shelf']);
  expect(idsOn(kept, 'shelf')).toEqual(['book', 'fixed']);
  expect(listBoards(tidyProject(kept)).map(({ id }) => id)).toEqual(['root', 'shelf']);
});

test.each(['keep', 'remove'] as const)(
  'what an earlier version has stored in it stays with the first board: %s',
  (contents) => {
    const storage = boardOf('storage', [element('new')]);
    const frame = { ...portal('storage'), source: STORAGE_FRAME_SOURCE, locked: true };
    const garden = boardOf('garden', [element('tree'), frame], { maps: [storage] });
    const root = frozen(boardOf('root', [element('task'), portal('garden')], { maps: [garden] }));
    const left = tidyProject(removeElements(bringStorageHome(root), [refTo('to garden')], contents));
    const names = rootEntries(left).map(({ node }) => node.id);
    expect(names.sort()).toEqual(contents === 'keep' ? ['new', 'task', 'tree'] : ['new', 'task']);
    expect(listBoards(left).map(({ id }) => id)).toEqual(['root', 'storage']);
  },
);

test('or it goes too, except for what is locked', () => {
  expect(contentsOfOrders(project, [refTo('to house')]).map(({ nodeId }) => nodeId)).toEqual([
    'chair',
    'to shelf',
    'book',
    'fixed',
  ]);
  const removed = tidyProject(removeElements(project, [refTo('to house')], 'remove'));
  expect(flattenBoardTree(removed).map(({ node }) => node.id)).toEqual(['task', 'fixed']);
  expect(listBoards(removed)).toHaveLength(1);
});

test('a work in a removed order goes with its paragraphs, wherever they lie', () => {
  const made = createEditorElement(project, 'Balkon', null, true);
  const part = createEditorElement(made.root, 'Absatz', made.ref, false);
  const { root: filed } = moveElementsToOrder(part.root, [made.ref], 'house');
  const removed = removeElements(filed, [refTo('to house')], 'remove');
  expect(flattenBoardTree(removed).map(({ node }) => node.text)).toEqual(['task', 'fixed']);
});

test('an order with two cards keeps its contents until the last one is removed', () => {
  const second = element('second', { submapId: 'house' }, 'map');
  const root = frozen({ ...project, nodes: [...project.nodes, second] });
  expect(removeElements(root, [refTo('second')], 'remove')).toEqual(project);
  const removed = tidyProject(removeElements(root, [refTo('second'), refTo('to house')], 'remove'));
  expect(flattenBoardTree(removed).map(({ node }) => node.id)).toEqual(['task', 'fixed']);
});

test('an order with several cards that lay in a removed one stays whole, also when there isn’t room for all around it', () => {
  const things = Array.from({ length: 60 }, (_, at) => element(`thing ${at}`));
  const cards = Array.from({ length: 8 }, (_, at) => element(`card ${at}`, { submapId: 'shelf' }, 'map'));
  const full = boardOf('house', [cards[0]!, ...things, ...cards.slice(1)], { maps: [shelf] });
  for (const others of [140, 170, 197]) {
    const nodes = Array.from({ length: others }, (_, at) => element(`n${at}`));
    const root = frozen(boardOf('root', [...nodes, portal('house')], { maps: [full] }));
    const kept = tidyProject(removeElements(root, [refTo('to house')], 'keep'));
    const left = new Map(flattenBoardTree(kept).map(({ node, board }) => [node.id, board]));
    expect([...things, ...cards, ...shelf.nodes].filter(({ id }) => !left.has(id))).toEqual([]);
    expect(new Set(cards.map(({ id }) => left.get(id))).size).toBe(1);
  }
});

test('a board that nothing opens is no place to move to', () => {
  const lost = boardOf('root', [element('task')], { maps: [house] });
  expect(moveTargetBoards(lost, refTo('task')).map(({ id }) => id)).toEqual(['root']);
  expect(moveTargetBoards(project, refTo('task')).map(({ id }) => id)).toEqual(['root', 'house', 'shelf']);
});

test('63 orders that were removed with something in them leave room for new ones', () => {
  const maps = Array.from({ length: 63 }, (_, at) => boardOf(`old${at}`, [element(`a${at}`), element(`b${at}`)]));
  const nodes = Array.from({ length: 150 }, (_, at) => element(`n${at}`));
  const pairedCategories = { order: ['old1'], hidden: [], titles: {}, colors: { old1: '#aabbcc' }, motifs: {} };
  const mainmap = { version: 1, theme: 'cream', pairedCategories } as const;
  const opened = tidyProject(gatherLostContents(boardOf('root', nodes, { maps, mainmap })));
  expect(flattenBoardTree(opened).filter(({ node }) => /^[ab]\d{1,2}$/.test(node.id))).toHaveLength(126);
  expect(listBoards(opened).length).toBeLessThan(4);
  expect(gatherLostContents(opened)).toBe(opened);
});

test('boards that are in use without an element are left alone', () => {
  const design = boardOf('design', [element('card')]);
  const root = boardOf('root', [], { maps: [design], mainmap: { version: 1, theme: 'cream', publicMapId: 'design' } });
  expect(gatherLostContents(root)).toBe(root);
});

test('what lay in an order that was removed from the public page isn’t put back there when the project opens', () => {
  const page = boardOf('page', [element('card')], { maps: [boardOf('old', [element('letter')])] });
  const root = boardOf('root', [], { maps: [page], mainmap: { version: 1, theme: 'cream', publicMapId: 'page' } });
  const opened = gatherFormerContents(root);
  expect([idsOn(opened, 'root'), idsOn(opened, 'page')]).toEqual([['letter'], ['card']]);
});

test('cards of a removed order keep their arrangement, their connections and the drawing around them', () => {
  const points = [
    { x: 500, y: 300 },
    { x: 700, y: 300 },
  ];
  const line = { id: 'line', color: '#000000', width: 4, opacity: 1, brush: 'pen', points } as const;
  const nodes = [element('left', { x: 500, y: 100 }), element('right', { x: 900, y: 160 })];
  const plan = boardOf('plan', nodes, { strokes: [line], edges: [connection('left', 'right')] });
  const sketch = boardOf('sketch', [], { strokes: [line] });
  const root = boardOf('root', [element('task'), portal('plan'), portal('sketch')], { maps: [plan, sketch] });

  const kept = tidyProject(removeElements(root, [refTo('to plan')], 'keep'));
  const [left, right] = kept.nodes.slice(-2);
  expect([right!.x - left!.x, right!.y - left!.y]).toEqual([400, 60]);
  expect(left!.y).toBeGreaterThan(kept.nodes[0]!.h);
  expect(kept.strokes[0]!.points).toEqual(points.map(({ x, y }) => ({ x: x + left!.x - 500, y: y + left!.y - 100 })));
  expect(kept.edges).toHaveLength(1);

  const marked = { ...root, maps: [{ ...plan, strokes: [{ ...line, id: 'mark', card: 'left' }, line] }, sketch] };
  const { strokes } = tidyProject(removeElements(marked, [refTo('to plan')], 'keep'));
  expect(strokes.map((stroke) => stroke.points)).toEqual([kept.strokes[0]!.points, kept.strokes[0]!.points]);
  expect(listBoards(kept).map(({ id }) => id)).toEqual(['root', 'sketch']);

  const removed = tidyProject(removeElements(root, [refTo('to plan'), refTo('to sketch')], 'remove'));
  expect([removed.strokes, removed.maps]).toEqual([[], undefined]);

  // As projects were stored before.
  const opened = gatherLostContents(boardOf('root', [element('task')], { maps: [plan, sketch] }));
  expect(opened.strokes).toHaveLength(2);
  expect(gatherLostContents(opened)).toBe(opened);
});

describe('on the free canvas, what is kept of an order', () => {
  const at = (x: number, y: number) => ({ x, y, w: 240, h: 180 });
  const keep = (inside: readonly BoardNode[], others: readonly BoardNode[]) => {
    const card = element('to garden', { submapId: 'garden', ...at(300, 220) }, 'map');
    const root = boardOf('root', [...others, card], { maps: [boardOf('garden', inside)] });
    return removeElements(root, [refTo('to garden')], 'keep').nodes;
  };
  const pair = [element('rose', at(5000, 5000)), element('tulip', at(5264, 5000))];

  test('lies in the place of its card', () => {
    const kept = keep(pair, [element('above', at(300, 0))]).slice(-2);
    expect(kept).toMatchObject([at(300, 220), at(564, 220)]);
  });

  test('lies beside the others where these leave no room', () => {
    const others = [0, 300, 600].flatMap((x) => [0, 220, 440].map((y) => element(`${x} ${y}`, at(x, y))));
    const nodes = keep(
      pair,
      others.filter(({ id }) => id !== '300 220'),
    );
    const kept = nodes.slice(-2);
    expect(nodes.filter((node) => kept.some((one) => one !== node && overlaps(one, node)))).toEqual([]);
    expect(boxGap(boxAround(others), boxAround(kept))).toBeLessThan(30);
  });

  test('lies in rows when nobody has seen it there yet', () => {
    const written = Array.from({ length: 16 }, (_, index) => {
      const place = { x: 0, y: index * 210 };
      return element(`note ${index}`, { ...at(place.x, place.y), givenPlace: place });
    });
    expect(boxAround(keep(written, []).slice(-16)).h).toBeLessThan(1000);
  });
});

test('all other tiles stay on the order table, and what lay in a removed folder is in sight there', () => {
  const [member = '', ...others] = ['member', 'one', 'two', 'three'];
  const notes = boardOf(
    'root',
    [member, ...others].map((id) => element(id)),
  );
  // They have a day, but no place of their own on the table.
  const dated = others.reduce((root, id) => updateFunctionalRecord(root, refTo(id), { orderTable: {} }), notes);
  const place = { x: 0.5, y: 0.8, page: 0 };
  const { root: filed, ref: folder } = createOrderFolder(
    placeOnOrderTable(dated, refTo(member), undefined, place),
    null,
    [refTo(member)],
  );
  const table = placeOnOrderTable(filed, refTo('two'), undefined, place);
  const pointsOf = (root: BoardDocument) =>
    new Map([...buildOrderBoard(root).nodes.values()].map(({ item, point }) => [item.ref.nodeId, point]));

  const before = pointsOf(table);
  const after = pointsOf(removeElements(table, [folder, refTo('one')], 'remove'));
  expect([...after.keys()].sort()).toEqual(['member', 'three', 'two']);
  expect([after.get('two'), after.get('three')]).toEqual([before.get('two'), before.get('three')]);
  expect([place, before.get('three')]).not.toContainEqual(after.get(member));
});
