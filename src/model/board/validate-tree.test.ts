import { expect, test } from 'vitest';
import { ModelError } from '../../base/refuse';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { createGraph } from '../graph/create-graph';
import { emptyProjectSection } from '../graph/project-section';
import type { BoardDocument, NodeKind } from './types';
import { validateBoardTree } from './validate-tree';

const png = { id: 'png', name: 'Bild', mime: 'image/png', src: 'data:image/png;base64,iVBO' };
const stroke = { id: 's', color: '#000000', width: 1, opacity: 1, brush: 'pen', points: [{ x: 1, y: 2 }] };
const picture = { assetId: 'png', crop: { x: 0, y: 0, zoom: 1, rotation: 0, flip: false, fit: 'cover' } };
const presentation = { axis: 'vertical', steps: 4, surface: 'inner' };
const concept = { officialDefinitionId: 'ruv-metamodel-v1:zeit' };

const checked = (root: unknown): unknown => outcome(() => validateBoardTree(frozen(root)));

const checkedBoard = (fields: object): unknown =>
  checked({ ...boardOf('root', [element('a'), element('b')], { assets: { png } }), ...fields });

/** The validated node, or the error code. */
const checkedNode = (fields: object, kind?: NodeKind): unknown => {
  const result = checkedBoard({ nodes: [{ ...element('a', {}, kind), ...fields }] });
  return typeof result === 'string' ? result : (result as BoardDocument).nodes[0];
};

test('valid records keep their identity and unknown fields', () => {
  const future = [{ a: 1 }];
  const root = boardOf('root', [element('a', { future } as object)], {
    strokes: [{ ...stroke, points: [{ x: 1, y: 2, tilt: 3 }] }],
    assets: { png: { ...png, size: 4 } },
    maps: [boardOf('map', [element('a'), element('b')], { edges: [connection('a', 'b')] })],
    future,
  } as object);
  expect(validateBoardTree(root)).toBe(root);
  const { snap, nodes, maps } = validateBoardTree({ ...root, snap: 1 });
  expect([snap, nodes === root.nodes, maps === root.maps]).toEqual([false, true, true]);
});

test.each<[object, string | object, NodeKind?]>([
  [
    { shape: 'blob', shadow: 'huge', status: 'lost' },
    { shape: 'round', shadow: 'soft', status: 'open' },
  ],
  [{ dash: 'wavy' }, { dash: 'dashed' }, 'frame'],
  [
    { symbol: null, tags: undefined, bold: 1 },
    { symbol: '✦', tags: '', bold: false },
  ],
  [{ url: 'ftp://example.org/' }, { url: '' }],
  [{ group: 'gone' }, { group: '' }],
  [{ noteFor: { board: 'x', more: 1 } }, { noteFor: { board: 'x' }, ruvKind: 'thought' }],
  [{ ruvEvidence: {}, source: 'Buch' }, { ruvEvidence: { source: 'Buch', location: 'Plexa', status: 'unresolved' } }],
  [
    { ...concept, definitionLocale: 1 },
    { text: 'Time', ruvKind: 'time', word: { id: 'a', form: 'Time' } },
  ],
  [{ assetId: 'builtin:paper-flower' }, { kind: 'image' }, 'image'],
  [{ assetId: 'png' }, { kind: 'file' }, 'file'],
  [{ start: '2026-02-28', end: '2026-02-28' }, { end: '2026-02-28' }],
  [{ end: '2026-02-27', start: '2026-02-28' }, 'invalid'],
  [{ start: '2026-02-30' }, 'invalid'],
  [{ w: '240' }, 'invalid'],
  [{ fill: 'red' }, 'invalid'],
  [{ kind: 'blob' }, 'invalid'],
  [{ id: '' }, 'invalid'],
  [{ future: { at: new Date(0) } }, 'invalid'],
  [{ url: `https://example.org/${'ü'.repeat(2000)}` }, 'invalid'],
  [{ submapId: 'gone' }, 'invalid'],
  [{}, 'invalid', 'map'],
  [{}, 'invalid', 'image'],
  [{ assetId: 'png' }, 'invalid', 'video'],
  [{ assetId: 'toString' }, 'invalid'],
  [{ moment: '2026-02-28T10:00:00Z' }, 'moment'],
  [{ reminderEnabled: 'yes' }, 'reminder'],
  [{ reactiveCell: { col: 301, row: 0 } }, 'invalid-cell'],
  [{ noteFor: { board: '' } }, 'note-anchor'],
  [{ ...concept, noteFor: { board: 'x' } }, 'note-anchor'],
  [{ officialDefinitionId: 'nothing' }, 'invalid-definition'],
  [{ ...concept, functionModelId: 'demut' }, 'invalid-function-model'],
  [{ dictra: {} }, 'invalid-dictra'],
  [{ elementPresentation: { ...presentation, wallpaperAssetId: 'builtin:paper-flower' } }, 'element-wallpaper'],
  [{ elementPresentation: { ...presentation, cover: { ...picture, assetId: 'gone' } } }, 'element-cover'],
])('a node with %j', (fields, expected, kind) => {
  const result = checkedNode(fields, kind);
  if (typeof expected === 'string') expect(result).toBe(expected);
  else expect(result).toMatchObject(expected);
});

test('an empty moment is removed', () => {
  expect(checkedNode({ moment: '' })).not.toHaveProperty('moment');
});

test.each<[string, object, string | object]>([
  ['no board', { format: 'other' }, 'invalid'],
  ['ends that are no texts', { edges: [{ ...connection('a', 'b'), from: { toString: null } }] }, 'invalid'],
  ['ends that lie elsewhere', { edges: [connection('a', 'x')] }, 'invalid'],
  ['twins', { nodes: [element('a'), element('a')] }, 'invalid'],
  ['a port in capitals', { edges: [connection('a', 'b', { flowPort: 'Out' })] }, 'flow-port'],
  ['a stroke of 5001 points', { strokes: [{ ...stroke, points: Array(5001).fill({ x: 0, y: 0 }) }] }, 'invalid'],
  ['a gap in a stroke', { strokes: [{ ...stroke, points: [{ x: 0, y: 0 }, { x: 0 }] }] }, 'invalid'],
  ['an unknown brush', { strokes: [{ ...stroke, brush: 'comb' }] }, { strokes: [{ brush: 'pen' }] }],
  ['no camera', { view: null, background: 'lava' }, { view: { x: 0, y: 0, zoom: 1 }, background: 'dots' }],
  ['an id twice', { maps: [boardOf('root', [])] }, 'invalid'],
  ['an id that no order can have', { maps: [boardOf('ORDNUNG', [])] }, 'invalid'],
  [
    'a portal to a board two levels below',
    { nodes: [element('a', { submapId: 'deep' })], maps: [boardOf('map', [], { maps: [boardOf('deep', [])] })] },
    'invalid',
  ],
  [
    'boards inside the graph',
    { ruvCore: { ...createGraph(), project: { ...emptyProjectSection(), canvas: boardOf('x', []) } } },
    'recursive-project',
  ],
])('a board with %s', (_, fields, expected) => {
  const result = checkedBoard(fields);
  if (typeof expected === 'string') expect(result).toBe(expected);
  else expect(result).toMatchObject(expected);
});

const boards = (count: number, nodes = 0) =>
  Array.from({ length: count }, (_, at) => boardOf(`map-${at}`, elements(nodes)));
const elements = (count: number) => Array.from({ length: count }, (_, at) => element(`n-${at}`));
const deep = (depth: number): BoardDocument => boardOf(`d-${depth}`, [], depth > 0 ? { maps: [deep(depth - 1)] } : {});
const points = Array.from({ length: 1000 }, (_, at) => ({ x: at / 3, y: at, pressure: 0.5 }));
const strokes = (count: number) =>
  Array.from({ length: count }, (_, at) => ({ ...stroke, brush: 'pen' as const, id: `s-${at}`, points }));
const text = 'x'.repeat(10_000);
const wordy = Array.from({ length: 200 }, (_, at) => element(`n-${at}`, { body: text, personalNotes: text }));
const shared = boardOf('map', []);

test.each<[string, BoardDocument, boolean]>([
  ['200 elements', boardOf('root', elements(200)), true],
  ['201 elements', boardOf('root', elements(201)), false],
  ['4000 elements on 20 boards', boardOf('root', [], { maps: boards(20, 200) }), true],
  ['one more', boardOf('root', elements(1), { maps: boards(20, 200) }), false],
  ['64 boards', boardOf('root', [], { maps: boards(63) }), true],
  ['65 boards', boardOf('root', [], { maps: boards(64) }), false],
  ['300 strokes of 1000 points', boardOf('root', [], { strokes: strokes(300) }), true],
  ['10 levels', deep(10), true],
  ['11 levels', deep(11), false],
  ['a board twice', boardOf('root', [], { maps: [shared, shared] }), false],
  [
    'more connections than can be stored',
    boardOf('root', [], {
      maps: boards(33, 2).map((map) => ({
        ...map,
        edges: Array.from({ length: 1000 }, (_, at) => connection('n-0', 'n-1', { id: `e-${at}` })),
      })),
    }),
    false,
  ],
  [
    'text beyond what can be stored',
    boardOf('root', [], { maps: boards(20).map((map) => ({ ...map, nodes: wordy })) }),
    false,
  ],
])('a project of %s', (_, root, fits) => {
  const result = outcome(() => validateBoardTree(root));
  if (fits) expect(result).toBe(root);
  else expect(result).toBe('limit');
});

test('files of all boards share one limit', () => {
  const head = 'data:image/png;base64,';
  const half = { ...png, src: head + 'A'.repeat((65 * 1024 * 1024) / 2 - head.length) };
  const map = boardOf('map', [], { assets: { png: half } });
  const project = (maps: BoardDocument[]) => boardOf('root', [], { assets: { png: half }, maps });
  expect(outcome(() => validateBoardTree(project([map])))).toBeTypeOf('object');
  expect(outcome(() => validateBoardTree(project([map, boardOf('more', [], { assets: { png } })])))).toBe('limit');
});

test('an error names the place of any refusal', () => {
  const place = (root: BoardDocument) => {
    try {
      validateBoardTree(root);
    } catch (error) {
      if (error instanceof ModelError) return [error.message, error.boardId, error.nodeId];
    }
    return undefined;
  };
  const inMap = (fields: Partial<BoardDocument>) =>
    boardOf('root', [], { maps: [boardOf('map', [element('a')], fields)] });
  expect(place(inMap({ nodes: [element('a'), element('b', { w: 1 })] }))).toEqual(['invalid', 'map', 'b']);
  expect(place(inMap({ edges: [connection('a', 'x')] }))).toEqual(['invalid', 'map', 'a']);
  expect(place(inMap({ title: text }))).toEqual(['invalid', 'map', undefined]);
  const records = { '["map","a"]': { amount: -1 } };
  const workspace = { version: 1, visible: [], assignments: {}, records } as const;
  const mainmap = { version: 1, theme: 'cream', functionalWorkspace: workspace } as const;
  expect(place({ ...inMap({}), mainmap })).toEqual(['functional-amount', 'map', 'a']);
});

test('a graph written into a validated root is checked too', () => {
  const root = validateBoardTree(boardOf('root', []));
  root.ruvCore = createGraph();
  expect(validateBoardTree(root)).toBe(root);
  root.ruvCore = { ...createGraph(), nodes: 'many' } as never;
  expect(outcome(() => validateBoardTree(root))).toBe('Die Datei enthält keinen RuvLocal-Graphen.');
});
