import { describe, expect, test } from 'vitest';
import type { Point } from '../../../base/geometry';
import { STUDIO_TOOLS } from '../../../content/vocabulary/canvas-tools';
import type { BoardStroke } from '../../../model/board/types';
import { boardOf, connection, element, frozen } from '../../../testing/boards';
import { type CanvasPointerState, canvasPreview, NO_POINTERS, stepPointer } from './model';
import type { CanvasEffect, CanvasPointerEvent, CanvasPreview, CanvasScene } from './state';

const at = (x: number, y: number): Point => ({ x, y });
const box = (x: number, y: number, w = 200, h = 100) => ({ x, y, w, h });
const line = (id: string, ...points: Point[]): BoardStroke => ({
  id,
  points,
  color: '#000000',
  width: 2,
  opacity: 1,
  brush: 'pen',
});

const board = frozen(
  boardOf(
    'root',
    [
      element('frame', box(2000, 0, 600, 600), 'frame'),
      element('in', { ...box(2050, 50), group: 'frame' }),
      element('fixed', { ...box(2050, 300), group: 'frame', locked: true }),
      element('a', box(0, 0)),
      element('b', box(1000, 0)),
      element('turned', { ...box(0, 1000), rotation: 90 }),
      element('edge', box(89_900, 0)),
    ],
    {
      edges: [connection('a', 'b', { style: 'line' })],
      strokes: [
        line('first', at(500, 300), at(500, 400)),
        line('second', at(600, 300), at(600, 400)),
        line('around b', at(1020, 10), at(1150, 15), at(1150, 80), at(1020, 80), at(1020, 10)),
        line('past turned', at(-300, 900), at(500, 1500)),
      ],
    },
  ),
);

const sceneOf = (fields: Partial<CanvasScene> = {}): CanvasScene => ({
  board,
  view: { x: 0, y: 0, zoom: 1 },
  tool: 'select',
  selection: [],
  multiSelect: false,
  brush: 'highlight',
  brushColor: '#203f35',
  brushWidth: 4,
  ...fields,
});

type Input = Omit<CanvasPointerEvent, 'pointer'> & { pointer?: number };

/** All effects of some events, and what showed before the last one. */
function run(scene: CanvasScene, events: readonly Input[]) {
  let state: CanvasPointerState = NO_POINTERS;
  let shown: CanvasPreview | undefined;
  const effects: CanvasEffect[] = [];
  for (const event of events) {
    shown = canvasPreview(state);
    const [next, ...more] = stepPointer(state, { pointer: 1, ...event }, scene);
    state = next;
    effects.push(...more);
  }
  return { state, effects, shown };
}

type Extra = Partial<Omit<Input, 'type' | 'at'>>;

const drag = (from: Point, to: Point, extra: Extra = {}): Input[] => [
  { type: 'down', at: from, ...extra },
  { type: 'move', at: to, ...extra },
  { type: 'up', at: to, ...extra },
];
const tap = (point: Point, extra: Extra = {}): Input[] => drag(point, at(point.x + 4, point.y), extra);

const none = { type: 'select', nodes: [] };
const onEdge = at(600, 50);
const empty = at(600, 700);
const inFrame = at(2400, 500);

describe('a tap', () => {
  test.each<[what: string, scene: Partial<CanvasScene>, point: Point, extra: Extra, effects: object[]]>([
    ['selects a card', {}, at(20, 20), {}, [{ type: 'select', nodes: ['a'] }]],
    ['selects a card with its group', {}, at(2060, 60), {}, [{ type: 'select', nodes: ['frame', 'in', 'fixed'] }]],
    [
      'keeps the selection of several cards',
      { selection: ['b', 'a'] },
      at(20, 20),
      {},
      [{ type: 'select', nodes: ['b', 'a'] }],
    ],
    [
      'with shift removes a card',
      { selection: ['b', 'a'] },
      at(20, 20),
      { shift: true },
      [{ type: 'select', nodes: ['b'] }],
    ],
    ['adds a card', { selection: ['b'], multiSelect: true }, at(20, 20), {}, [{ type: 'select', nodes: ['b', 'a'] }]],
    ['selects a locked card', {}, at(2060, 310), {}, [{ type: 'select', nodes: ['frame', 'in', 'fixed'] }]],
    ['beside everything selects nothing', { selection: ['a'] }, empty, {}, [none]],
    ['on a card only pans', { tool: 'pan' }, at(20, 20), {}, []],
    ['makes a note', { tool: 'note' }, empty, {}, [{ type: 'create', kind: 'note', point: empty }]],
    ['makes a text in a frame', { tool: 'text' }, inFrame, {}, [{ type: 'create', kind: 'text', point: inFrame }]],
    [
      'begins a connection',
      { tool: 'connect' },
      at(20, 20),
      {},
      [
        { type: 'select', nodes: ['a'] },
        { type: 'connectFrom', node: 'a' },
        { type: 'notice', label: 'edgeSecond' },
      ],
    ],
    [
      'ends a connection',
      { tool: 'connect', connectionStart: 'b' },
      at(20, 20),
      {},
      [{ type: 'connect', from: 'b', to: 'a' }],
    ],
    [
      'at the start of a connection keeps it',
      { tool: 'connect', connectionStart: 'a' },
      at(20, 20),
      {},
      [{ type: 'select', nodes: ['a'] }],
    ],
    ['erases a card', { tool: 'eraser' }, at(20, 20), {}, [{ type: 'eraseNode', node: 'a' }, none]],
    ['erases a stroke beside it', { tool: 'eraser' }, at(508, 350), {}, [{ type: 'eraseStrokes', strokes: ['first'] }]],
    [
      'inside a circle on a card erases the circle',
      { tool: 'eraser' },
      at(1080, 45),
      {},
      [{ type: 'eraseStrokes', strokes: ['around b'] }],
    ],
    [
      'erases a card far from a slanting line',
      { tool: 'eraser' },
      at(50, 1030),
      {},
      [{ type: 'eraseNode', node: 'turned' }, none],
    ],
    ['erases no locked card', { tool: 'eraser' }, at(2060, 310), {}, [none]],
  ])('%s', (_, scene, point, extra, effects) => {
    expect(run(sceneOf(scene), tap(point, extra)).effects).toEqual(effects);
  });

  test.each(STUDIO_TOOLS)('on a connection selects it with the tool "%s"', (tool) => {
    const selected = [{ type: 'select', nodes: [], edge: 'a-b', inspect: true }];
    expect(run(sceneOf({ tool }), tap(onEdge)).effects).toEqual(selected);
  });

  test('on a full board says so in place of drawing or connecting', () => {
    const notice = { type: 'notice', label: 'limit' };
    const full = {
      ...board,
      edges: Array.from({ length: 1000 }, (_, i) => connection('a', 'gone', { id: `e${i}` })),
      strokes: Array.from({ length: 1000 }, (_, i) => line(`s${i}`, at(0, 0))),
    };
    expect(run(sceneOf({ board: full, tool: 'draw' }), drag(empty, at(0, 0))).effects).toEqual([notice]);
    const connecting = sceneOf({ board: full, tool: 'connect', connectionStart: 'b' });
    expect(run(connecting, tap(at(20, 20))).effects).toContainEqual(notice);
  });
});

describe('a drag', () => {
  const placed = (boxes: object) => ({ type: 'place', boxes });
  const snapping = { board: { ...board, snap: true } };

  test.each<[what: string, scene: Partial<CanvasScene>, events: Input[], effect: object]>([
    ['moves a card', {}, drag(at(20, 20), at(25, 20)), placed({ a: at(5, 0) })],
    [
      'moves in board units',
      { view: { x: 10, y: 0, zoom: 0.5 } },
      drag(at(20, 20), at(30, 20)),
      placed({ a: at(20, 0) }),
    ],
    ['of 13 units snaps to the next line', snapping, drag(at(20, 20), at(33, 20)), placed({ a: at(24, 0) })],
    ['of 11 units snaps back', snapping, drag(at(20, 20), at(31, 20)), placed({ a: at(0, 0) })],
    [
      'moves a group except what is locked',
      {},
      drag(at(2060, 60), at(2070, 60)),
      placed({ frame: at(2010, 0), in: at(2060, 50) }),
    ],
    [
      'moves the whole selection while taps add to it',
      { selection: ['b'], multiSelect: true },
      drag(at(20, 20), at(30, 20)),
      placed({ a: at(10, 0), b: at(1010, 0) }),
    ],
    ['ends where the board does', {}, drag(at(89_950, 20), at(90_950, 20)), placed({ edge: at(90_000, 0) })],
    ['resizes', {}, drag(at(200, 100), at(300, 110), { handle: 'a' }), placed({ a: { w: 300, h: 110 } })],
    [
      'resizes in proportion',
      {},
      drag(at(200, 100), at(300, 100), { handle: 'a', shift: true }),
      placed({ a: { w: 300, h: 150 } }),
    ],
    [
      'resizes a turned card along its sides',
      {},
      drag(at(0, 1000), at(-50, 1000), { handle: 'turned' }),
      placed({ turned: { w: 200, h: 150 } }),
    ],
    [
      'stops at the smallest size',
      {},
      drag(at(200, 100), at(-900, -900), { handle: 'a' }),
      placed({ a: { w: 24, h: 24 } }),
    ],
    [
      'with shift selects what is wholly inside',
      {},
      drag(at(-10, -10), at(1100, 900), { shift: true }),
      { type: 'select', nodes: ['a'] },
    ],
    ['on a connection pans', {}, drag(onEdge, at(610, 70)), { type: 'view', view: { x: 10, y: 20, zoom: 1 } }],
    [
      'with the middle button pans over a card',
      {},
      drag(at(20, 20), at(30, 20), { middle: true }),
      { type: 'view', view: { x: 10, y: 0, zoom: 1 } },
    ],
    [
      'with shift and the hand pans',
      { tool: 'pan' },
      drag(empty, at(610, 700), { shift: true }),
      { type: 'view', view: { x: 10, y: 0, zoom: 1 } },
    ],
    [
      'sweeps over strokes',
      { tool: 'eraser' },
      drag(at(400, 350), at(700, 350)),
      { type: 'eraseStrokes', strokes: ['first', 'second'] },
    ],
    [
      'is as short as that of a finger over a letter',
      { tool: 'eraser' },
      drag(at(486, 350), at(499, 350), { byFinger: true }),
      { type: 'eraseStrokes', strokes: ['first'] },
    ],
  ])('%s', (_, scene, events, effect) => {
    expect(
      run(sceneOf(scene), events)
        .effects.filter(({ type }) => type !== 'offer')
        .at(-1),
    ).toEqual(effect);
  });

  test.each([
    [8, []],
    [9, [{ type: 'offer', pair: { from: 'b', to: 'near' } }]],
  ])('of %i pixels beside another card: offers %j', (way, offers) => {
    const crowded = { ...board, nodes: [...board.nodes, element('near', box(1000, 140))] };
    const offered = (selection: string[]) =>
      run(sceneOf({ board: crowded, selection }), drag(at(1050, 50), at(1050 + way, 50))).effects.filter(
        ({ type }) => type === 'offer',
      );
    expect(offered([])).toEqual(offers);
    expect(offered(['a', 'b'])).toEqual([]);
  });

  test('draws, also from a connection on and beyond the board', () => {
    const path = [at(600, 50.5), at(605, 50), at(605.5, 50), at(95_000, 50)];
    const { effects, shown } = run(sceneOf({ tool: 'draw' }), [
      { type: 'down', at: onEdge },
      { type: 'move', at: path.at(-1)!, path },
      { type: 'up', at: path.at(-1)! },
    ]);
    const points = [onEdge, at(600.05, 50.05), at(605, 50), at(90_000, 50)];
    const stroke = { points, brush: 'highlight', color: '#203f35', width: 20, opacity: 0.3 };
    expect(effects).toEqual([{ type: 'ink', stroke }]);
    expect(shown).toEqual({ type: 'ink', stroke });
    expect(run(sceneOf({ tool: 'draw' }), tap(empty)).effects).toMatchObject([{ type: 'ink' }]);
  });

  test('that is cancelled leaves nothing', () => {
    const events = [...drag(at(20, 20), at(90, 20)).slice(0, 2), { type: 'cancel' as const, at: at(90, 20) }];
    const { effects, state, shown } = run(sceneOf(), events);
    expect(shown).toMatchObject({ type: 'place' });
    expect(effects).toEqual([{ type: 'select', nodes: ['a'] }]);
    expect([state, canvasPreview(state)]).toEqual([NO_POINTERS, undefined]);
  });
});

describe('a second finger', () => {
  const pinch = (first: Point, to = first): Input[] => [
    { type: 'down', at: first },
    { type: 'move', at: to },
    { type: 'down', pointer: 2, at: at(to.x + 100, to.y) },
    { type: 'move', pointer: 2, at: at(to.x + 200, to.y) },
    { type: 'up', pointer: 2, at: at(to.x + 200, to.y) },
    { type: 'move', at: at(0, 0) },
    { type: 'up', at: at(0, 0) },
  ];
  const places = [at(20, 20), onEdge, at(500, 350), empty];

  test.each(STUDIO_TOOLS)('makes a pinch of a press with the tool "%s" and does nothing else', (tool) => {
    for (const place of places) {
      const { effects, state } = run(sceneOf({ tool }), pinch(place));
      expect(effects).toEqual([{ type: 'view', view: expect.objectContaining({ zoom: 2 }) }]);
      expect(state).toEqual(NO_POINTERS);
    }
  });

  test('keeps what was moved, and drops ink, sweeps and boxes', () => {
    const lasting = (scene: Partial<CanvasScene>, events: Input[]) =>
      run(sceneOf(scene), events).effects.filter(({ type }) => type !== 'view' && type !== 'select');
    expect(lasting({}, pinch(at(20, 20), at(70, 20)))).toEqual([{ type: 'place', boxes: { a: at(50, 0) } }]);
    expect(lasting({ tool: 'draw' }, pinch(empty, at(0, 0)))).toEqual([]);
    expect(lasting({ tool: 'eraser' }, pinch(at(400, 350), at(700, 350)))).toEqual([]);
    const boxed = run(sceneOf(), [{ type: 'down', at: empty, shift: true }, ...pinch(empty, at(0, 0)).slice(1, 3)]);
    expect(canvasPreview(boxed.state)).toBeUndefined();
  });

  test('leaves the board where it was when the touches turn out to be a hand that writes', () => {
    const { effects, state } = run(sceneOf({ tool: 'draw' }), [
      ...pinch(empty).slice(0, 4),
      { type: 'cancel', at: empty },
      { type: 'cancel', pointer: 2, at: empty },
    ]);
    expect(effects.at(-1)).toEqual({ type: 'view', view: { x: 0, y: 0, zoom: 1 } });
    expect(state).toEqual(NO_POINTERS);
  });

  test('keeps the board under both fingers', () => {
    const { effects } = run(sceneOf({ view: { x: 50, y: 0, zoom: 0.5 } }), [
      { type: 'down', at: at(100, 100) },
      { type: 'down', pointer: 2, at: at(200, 100) },
      { type: 'move', pointer: 2, at: at(300, 100) },
    ]);
    expect(effects).toEqual([{ type: 'view', view: { x: 0, y: -100, zoom: 1 } }]);
  });
});
