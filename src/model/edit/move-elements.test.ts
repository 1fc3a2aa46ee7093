/*
 * Checks that moving elements to another board carries along what belongs to them and redirects
 * what refers to them. Most cases build a small tree of boards, move one or more elements, and
 * then look at both the board they left and the one they reached. Results are compared by ids,
 * cells and counts, and by object identity where something must remain untouched. The second group
 * covers `createOrderFrame`, which gathers elements on a new board behind a portal element.
 */
import { describe, expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { findBoard } from '../board/board-path';
import { packGridSlots } from '../board/tile-grid';
import type { BoardDocument } from '../board/types';
import { addStroke } from '../canvas/canvas-changes';
import { duplicateNodes } from '../canvas/duplicate-nodes';
import { createOrderFrame } from '../categories/create-order-frame';
import { functionalRecordOf } from '../records/functional-workspace';
import { moveElementsToOrder, moveElementToOrder, moveTargetBoards } from './move-elements';
import { updateFunctionalRecord } from './update-record';

/**
 * An element is identified by board and node id together, since the same node id can occur on
 * several boards.
 */
const refTo = (nodeId: string, boardId = 'root') => ({ boardId, nodeId });
const elements = (count: number) => Array.from({ length: count }, (_, at) => element(`n${at}`));
const idsOn = (root: BoardDocument, boardId: string) => findBoard(root, boardId)?.nodes.map(({ id }) => id);
const photo = { id: 'photo', name: 'Foto.png', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };

/** root > garden > shed, with a picture, a task about it and a thought about both. */
function project(): BoardDocument {
  const shed = boardOf('shed', [element('rake')]);
  const garden = boardOf(
    'garden',
    [element('bed', { reactiveCell: { col: 1, row: 0 } }), element('toShed', { submapId: 'shed' }, 'map')],
    {
      maps: [shed],
    },
  );
  // The picture is referred to in several ways: by the thought, by the connection, as the centre
  // and in a priority scope. That way one move shows whether each of them follows.
  const nodes = [
    element('toGarden', { submapId: 'garden' }, 'map'),
    element('picture', { assetId: 'photo' }, 'image'),
    element('task', {}, 'task'),
    element('thought', { noteFor: { board: 'root', element: 'picture' } }),
    element('fixed', { locked: true }),
  ];
  const root = boardOf('root', nodes, {
    maps: [garden],
    assets: { photo },
    edges: [connection('picture', 'task')],
    mainmap: {
      version: 1,
      theme: 'cream',
      centerId: 'picture',
      priorityScopes: { wish: { refs: [refTo('picture')], ids: [] } },
    },
  });
  // The task's record points at the picture too, so a move has to rewrite references inside the
  // records of other elements.
  const historyLinks = [{ target: refTo('picture') }];
  return frozen(
    updateFunctionalRecord(updateFunctionalRecord(root, refTo('picture'), { amount: 3 }), refTo('task'), {
      historyLinks,
    }),
  );
}

describe('moving elements', () => {
  test('takes along what is drawn on them, as far as there is room for it', () => {
    // The point lies over `plan`, not over `toShed`, which is placed out of the way at x 900.
    const ink = { color: '#000000', width: 4, opacity: 1, brush: 'pen', points: [{ x: 40, y: 30 }] } as const;
    const drawn = (strokes: number) => {
      const shed = boardOf('shed', [element('rake')], {
        strokes: Array.from({ length: strokes }, (_, at) => ({ ...ink, id: `s${at}` })),
      });
      const root = boardOf('root', [element('toShed', { submapId: 'shed', x: 900 }, 'map'), element('plan')], {
        maps: [shed],
      });
      const moved = moveElementsToOrder(addStroke(root, ink), [refTo('plan')], 'shed').root;
      return [moved, findBoard(moved, 'shed')!] as const;
    };
    const [root, shed] = drawn(1);
    // The shed already holds `rake` and one stroke, so the arrivals are at index 1 of both lists.
    const { id, x, y } = shed.nodes[1]!;
    expect(root.strokes).toEqual([]);
    // The stroke keeps its offset of 40 and 30 from the element. Since y is above 0, its points
    // must really have been shifted.
    expect(shed.strokes[1]).toMatchObject({ card: id, points: [{ x: x + 40, y: y + 30 }] });
    expect(y).toBeGreaterThan(0);
    // A board with 1000 strokes takes no more: the drawing stays behind on the root, and the full
    // board keeps exactly its own.
    const [left, full] = drawn(1000);
    expect([left.strokes.length, full.strokes.length]).toEqual([1, 1000]);
  });

  test('keeps their files, records and all references to them', () => {
    // The picture is named twice but moved once, so two refs come back, in the order given.
    const { root, refs } = moveElementsToOrder(
      project(),
      [refTo('picture'), refTo('task'), refTo('picture')],
      'garden',
    );
    expect(refs).toEqual([refTo('picture', 'garden'), refTo('task', 'garden')]);
    const garden = findBoard(root, 'garden')!;
    expect(garden).toMatchObject({ assets: { photo }, edges: [{ from: 'picture', to: 'task' }] });
    // The elements that were there keep their cells, and `toShed`, which had none, isn't given one
    // by the move.
    expect(garden.nodes.map(({ id, reactiveCell }) => [id, reactiveCell])).toEqual([
      ['bed', { col: 1, row: 0 }],
      ['toShed', undefined],
      ['picture', expect.anything()],
      ['task', expect.anything()],
    ]);
    // The file leaves with the picture, the only element that used it. The centre is dropped
    // rather than redirected, because it must lie on the board itself.
    expect(root.assets).toEqual({});
    expect(root.mainmap).toMatchObject({ priorityScopes: { wish: { refs: [refs[0]] } } });
    expect(root.mainmap).not.toHaveProperty('centerId');
    expect(root.nodes.find(({ id }) => id === 'thought')!.noteFor).toEqual({ board: 'garden', element: 'picture' });
    expect(functionalRecordOf(root, refs[0]!)).toEqual({ amount: 3 });
    expect(functionalRecordOf(root, refs[1]!).historyLinks).toEqual([{ target: refs[0] }]);
  });

  test('keeps their connections until both ends are on one board again', () => {
    // Only the picture moves, so its connection to the task fits on neither board. It has to be
    // remembered until the picture returns, and then appears with the same ends.
    const apart = moveElementsToOrder(project(), [refTo('picture')], 'shed');
    expect(apart.root.edges).toEqual([]);
    const { edges } = moveElementsToOrder(apart.root, apart.refs, 'root').root;
    expect(edges).toMatchObject([{ from: 'picture', to: 'task', color: '#000000' }]);
  });

  test('gives each a free cell beside the centre, also when one of them is large', () => {
    const large = { axis: 'vertical', steps: 4, surface: 'inner', span: { cols: 2, rows: 2 } } as const;
    const below = boardOf('below', [element('there', { reactiveCell: { col: 1, row: 0 } })]);
    const nodes = [
      element('portal', { submapId: 'below' }, 'map'),
      element('a', { elementPresentation: large }),
      element('b'),
    ];
    const { root } = moveElementsToOrder(boardOf('root', nodes, { maps: [below] }), [refTo('a'), refTo('b')], 'below');
    const cells = new Map(findBoard(root, 'below')!.nodes.map(({ id, reactiveCell }) => [id, reactiveCell!]));
    const { col, row } = cells.get('a')!;
    // The large element covers two by two cells, counted from its own cell to the right and down.
    const covered = [0, 1].flatMap((right) => [0, 1].map((down) => `${col + right},${row + down}`));
    const others = ['0,0', '1,0', `${cells.get('b')!.col},${cells.get('b')!.row}`];
    // Four covered cells, the centre, the cell of `there` and that of `b` make seven. A smaller
    // set would mean that two of them overlap.
    expect(new Set([...covered, ...others]).size).toBe(7);
  });

  test('leaves the tiles of the map where they are, also one whose cell another tile has taken', () => {
    // The folder tile and `aside` both claim this cell, so `aside` is shown somewhere other than
    // where it is stored.
    const planner = { col: 1, row: 0 };
    const below = boardOf('below', [element('aside', { reactiveCell: planner })], {
      mainmap: { version: 1, theme: 'cream', spatial: { positions: { '@folder:planner': planner } } },
    });
    const nodes = [element('portal', { submapId: 'below' }, 'map'), element('a')];
    const board = boardOf('root', nodes, { maps: [below] });
    // Works out where the tiles appear, with the centre and the folder's cell given as occupied.
    // Comparing stored cells would miss an arrival that takes the place at which `aside` is shown.
    const shown = (root: BoardDocument) => {
      const cells = findBoard(root, 'below')!.nodes.map((node) => ({ id: node.id, slot: node.reactiveCell! }));
      return new Map(packGridSlots(cells, [{ col: 0, row: 0 }, planner]).map(({ id, slot }) => [id, slot]));
    };
    const moved = moveElementsToOrder(board, [refTo('a')], 'below').root;
    expect(shown(moved).get('aside')).toEqual(shown(board).get('aside'));
  });

  test('puts them below the others on the canvas, wherever they lay before', () => {
    const below = boardOf('below', [element('there')]);
    const nodes = [element('portal', { submapId: 'below' }, 'map'), element('far', { y: 8400 }), element('b')];
    const { root } = moveElementsToOrder(
      boardOf('root', nodes, { maps: [below] }),
      [refTo('far'), refTo('b')],
      'below',
    );
    const tops = findBoard(root, 'below')!.nodes.map(({ y }) => y);
    // The old y of 8400 has no influence: both follow the existing element in steps of 204, in the
    // order given.
    expect(tops).toEqual([0, 204, 408]);
  });

  test('includes their sub-boards', () => {
    const root = moveElementToOrder(project(), 'garden', 'toShed', 'root');
    // The shed was nested in the garden and now lies beside it, with its contents unchanged.
    expect(root.maps!.map(({ id }) => id)).toEqual(['garden', 'shed']);
    expect(idsOn(root, 'shed')).toEqual(['rake']);
    expect(root.nodes.at(-1)).toMatchObject({ id: 'toShed', submapId: 'shed', kind: 'map' });
  });

  test('out of a copied board doesn’t affect the element with the same id', () => {
    const start = project();
    // The copied garden has a `bed` of its own with the same id as the original, so both would
    // clash on one board.
    const copied = duplicateNodes(start, 'root', ['toGarden']);
    const copy = copied.root.nodes.find(({ id }) => id === copied.ids[0])!.submapId!;
    const { root, refs } = moveElementsToOrder(copied.root, [refTo('bed', copy)], 'garden');
    expect(idsOn(root, copy)).not.toContain('bed');
    // The arrival gets a new id, while the original `bed` remains the very same object. Callers
    // must therefore use the returned ref, not the id they passed in.
    expect(findBoard(root, 'garden')!.nodes[0]).toBe(findBoard(start, 'garden')!.nodes[0]);
    expect(refs[0]!.boardId).toBe('garden');
    expect(refs[0]!.nodeId).not.toBe('bed');
    expect(idsOn(root, 'garden')).toContain(refs[0]!.nodeId);
  });

  test('within a board only changes the surface; a profile has no centre', () => {
    const start = project();
    // Without a surface given, the element lands on the inner one.
    expect(moveElementToOrder(start, 'root', 'thought', 'root').nodes[3]).toMatchObject({
      elementPresentation: { surface: 'inner' },
    });
    // The picture was the centre of the root, and loses that role when it goes to the profile.
    // Repeating the move changes nothing and returns the same root.
    const onProfile = moveElementToOrder(start, 'root', 'picture', 'root', 'profile');
    expect(onProfile.nodes[1]).toMatchObject({ id: 'picture', elementPresentation: { surface: 'profile' } });
    expect(onProfile.mainmap).not.toHaveProperty('centerId');
    expect(moveElementToOrder(onProfile, 'root', 'picture', 'root', 'profile')).toBe(onProfile);
  });

  // The shed lies inside the garden, so moving `toGarden` there would cut both off from the tree.
  test.each([
    ['into its own board', 'toGarden', 'shed', 'move-target'],
    ['that is locked', 'fixed', 'garden', 'move-target'],
    ['that is gone', 'gone', 'garden', 'move-target'],
    ['to a board that is gone', 'task', 'gone', 'move-target'],
  ])('refuses an element %s', (_, nodeId, boardId, code) => {
    expect(outcome(() => moveElementToOrder(project(), 'root', nodeId, boardId))).toBe(code);
  });

  test('is refused if the board is full', () => {
    const nodes = [element('portal', { submapId: 'below' }, 'map'), element('a'), element('b')];
    const root = boardOf('root', nodes, { maps: [boardOf('below', elements(199))] });
    // A board holds at most 200 elements: 199 + 2 is refused as a whole, while a single one still
    // fits.
    expect(outcome(() => moveElementsToOrder(root, [refTo('a'), refTo('b')], 'below'))).toBe('limit');
    expect(idsOn(moveElementToOrder(root, 'root', 'a', 'below'), 'below')).toHaveLength(200);
  });

  test('offers all boards except those inside the element', () => {
    const targets = (nodeId: string) => moveTargetBoards(project(), refTo(nodeId)).map(({ id }) => id);
    // The task may also stay on its own board. For `toGarden` only the root remains, since the
    // garden and the shed lie inside it, and an element that is gone has no targets.
    expect([targets('task'), targets('toGarden'), targets('gone')]).toEqual([['root', 'garden', 'shed'], ['root'], []]);
  });
});

describe('a new frame', () => {
  const cell = { col: 290, row: 2 };

  test('contains elements and items, at its cell', () => {
    const refs = [refTo('task'), refTo('rake', 'shed')];
    // The elements come from two boards, and the blank title gives way to `Order`.
    const { root, portalId, boardId } = createOrderFrame(project(), 'garden', refs, ' ', cell, ['@public:sittra']);
    expect(findBoard(root, 'garden')!.nodes.find(({ id }) => id === portalId)).toMatchObject({
      kind: 'map',
      text: 'Order',
      submapId: boardId,
      elementPresentation: { frame: true, frameOrigin: cell },
    });
    expect(idsOn(root, boardId)).toEqual(['task', 'rake']);
    // Items that aren't elements can't lie on the new board, so they are listed under its id in
    // the root's priority scopes. The elements need no refs there.
    expect(root.mainmap!.priorityScopes![boardId]).toEqual({ refs: [], ids: ['@public:sittra'] });
  });

  test('fits on a full board if its elements are moved into it', () => {
    const root = boardOf('root', elements(200));
    const gathered = createOrderFrame(root, 'root', [refTo('n0'), refTo('n1')], 'Neu', cell);
    // Two elements leave the full board and the frame takes one place: 200 - 2 + 1 = 199.
    expect(gathered.root.nodes).toHaveLength(199);
    const below = boardOf('below', elements(3));
    const full = { ...root, nodes: [...elements(199), element('portal', { submapId: 'below' }, 'map')], maps: [below] };
    const elsewhere = createOrderFrame(full, 'root', [refTo('n0', 'below')], 'Neu', cell);
    expect(elsewhere.root.nodes).toHaveLength(200);
    expect(idsOn(elsewhere.root, elsewhere.boardId)).toHaveLength(1);
  });

  test('needs a board and contents', () => {
    expect(outcome(() => createOrderFrame(project(), 'gone', [refTo('task')], 'Neu', cell))).toBe('frame-source');
    expect(outcome(() => createOrderFrame(project(), 'root', [], 'Neu', cell))).toBe('frame-source');
  });
});
