import { describe, expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { randomProject } from '../../testing/random-project';
import { findBoard, listBoards } from '../board/board-path';
import { overlaps } from '../board/geometry';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { elementDisplayName } from '../edit/naming';
import { storageBoardIds } from '../edit/storage-boards';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { elementKey } from '../records/element-ref';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { createStandardElement } from '../standard-orders/standard-elements';
import { EXAMPLE_PROGRAM } from './example-program';
import { applyProgram, previewProgram } from './programs-on-board';

const texts = (board: BoardDocument) => board.nodes.map(({ text }) => text);
const portal = (id: string, fields: object = {}) => element(id, { submapId: `in-${id}`, ...fields }, 'map');

const home = () =>
  frozen(
    validateBoardTree(
      boardOf('home', [element('rent'), portal('flat'), portal('trip')], {
        edges: [connection('rent', 'flat')],
        maps: [boardOf('in-flat', [element('plan')]), boardOf('in-trip', [])],
        mainmap: {
          version: 1,
          theme: 'cream',
          elementRefs: [
            { boardId: 'home', nodeId: 'rent' },
            { boardId: 'in-flat', nodeId: 'plan' },
          ],
        },
      }),
    ),
  );

test('the example creates its elements, their connection, and an order that can be opened', () => {
  const { root, run } = applyProgram(home(), EXAMPLE_PROGRAM);
  expect(run).toMatchObject({ mode: 'apply', output: ['offen'] });
  expect(texts(root)).toEqual(['rent', 'flat', 'trip', 'Input', 'Details']);
  expect(texts(findBoard(root, root.nodes.at(-1)!.submapId!)!)).toEqual(['Review']);
  const graph = boardTreeToGraph(root);
  expect(graph.relations.map(({ label }) => label)).toContain('requires');
  expect(graph.project!.runs).toHaveLength(1);
  const reloaded = { ...graphToBoardTree(graph), updatedAt: '', ruvCore: undefined };
  expect(reloaded).toEqual({ ...root, updatedAt: '', ruvCore: undefined });

  expect(() => applyProgram(root, EXAMPLE_PROGRAM)).toThrow(
    expect.objectContaining({ code: 'structure', cause: expect.objectContaining({ code: 'duplicate', line: 3 }) }),
  );
});

test('new cards take a free place, and the others stay', () => {
  const grid = Array.from({ length: 12 }, (_, index) => `ELEMENT "e${index}" "E"`).join('\n');
  const before = home();
  const { nodes } = applyProgram(before, `${EXAMPLE_PROGRAM}\n${grid}\nSET "e1".x = 10000`).root;
  expect(nodes).toHaveLength(17);
  expect(nodes.slice(0, 3)).toEqual(before.nodes);
  const added = nodes.slice(3);
  const pairs = added.flatMap((card) => nodes.flatMap((other) => (other === card ? [] : [[card, other] as const])));
  expect(pairs.filter(([card, other]) => overlaps(card, other))).toEqual([]);
  expect(nodes.find(({ id }) => id === 'e1')).toMatchObject({ x: 100_000 });
});

describe('a preview lists by name', () => {
  test('additions and changes', () => {
    const { changes, run } = previewProgram(
      home(),
      `${EXAMPLE_PROGRAM}\nSET "rent".status = "in-arbeit"\nSET "plan".notes = "new"\nMOVE "rent" -> "in-flat"`,
    );
    expect(run.mode).toBe('preview');
    expect(changes).toMatchObject({
      removed: [],
      added: [
        { kind: 'element', name: 'Input', order: '' },
        { kind: 'order', name: 'Details', elements: 1 },
        { kind: 'element', name: 'Review', order: 'Details' },
        { kind: 'relation', name: 'Input', to: 'Review', label: 'requires' },
        { kind: 'variable', name: 'received', value: null },
      ],
      changed: [
        {
          kind: 'element',
          name: 'rent',
          fields: [
            { field: 'status', before: 'offen', after: 'in-arbeit' },
            { field: 'order', before: '', after: 'in-flat' },
          ],
        },
        { kind: 'element', name: 'plan', fields: [{ field: 'notes' }] },
      ],
    });
  });

  test('elements that a new order removes, with everything that refers to them', () => {
    const source = 'ORDNUNG "Neu"\nELEMENT rent "Miete"';
    const { changes } = previewProgram(home(), source);
    expect(changes).toMatchObject({
      removed: [
        { kind: 'order', name: 'flat', elements: 1 },
        { kind: 'order', name: 'trip', elements: 0 },
        { kind: 'element', name: 'plan' },
      ],
      changed: [
        { kind: 'project', fields: [{ field: 'name', before: 'home', after: 'Neu' }] },
        {
          kind: 'element',
          name: 'Miete',
          fields: expect.arrayContaining([{ field: 'name', before: 'rent', after: 'Miete' }]),
        },
      ],
    });
    const { root } = applyProgram(home(), source);
    expect([texts(root), root.maps, root.edges]).toEqual([['Miete'], undefined, []]);
    expect(root.mainmap!.elementRefs).toEqual([{ boardId: 'home', nodeId: 'rent' }]);
  });
});

test('a program can’t change the project’s id', () => {
  const before = home();
  const { root } = applyProgram(before, 'FELD ORDNUNG.id = "x"');
  expect([root.id, root.ruvCore!.id, root.ruvCore!.project!.revision]).toEqual(['home', 'home', 0]);
  expect(root.nodes).toEqual(before.nodes);
  expect(root.mainmap).toEqual(before.mainmap);
});

test('all that follows from an edit by hand follows from a program, also in another order', () => {
  const stroke = {
    id: 's',
    color: '#112233',
    width: 3,
    opacity: 1,
    brush: 'pen' as const,
    points: [{ x: 5, y: 5 }],
    card: 'bins',
  };
  const bins = {
    start: '2026-03-02',
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, name: 'Tonne' },
  };
  const before = validateBoardTree(
    boardOf(
      'home',
      [element('bins', bins, 'task'), element('rome', { start: '2026-03-02', end: '2026-03-06' }), portal('flat')],
      {
        maps: [boardOf('in-flat', [])],
        strokes: [stroke],
        mainmap: {
          version: 1,
          theme: 'cream',
          standardOrders: {
            version: 1,
            records: { [elementKey({ boardId: 'home', nodeId: 'bins' })]: { recurrence: 'weekly' } },
          },
        },
      },
    ),
  );
  const { root } = applyProgram(
    before,
    'SET "bins".label = "Müll"\nSET "bins".status = "erledigt"\nSET "bins".x = 100\nMOVE "bins" -> "in-flat"\nSET "rome".date = "2026-04-01"\nSET "rome".kind = "task"\nSET "flat".label = "Haus"',
  );
  const inside = root.maps![0]!;
  expect(inside).toMatchObject({ title: 'Haus', strokes: [{ card: 'bins', points: [{ x: 1005, y: 5 }] }] });
  expect(elementDisplayName(inside.nodes[0]!, inside)).toBe('Müll');
  // What repeats comes back.
  expect(inside.nodes[0]!.status).toBe('open');
  expect(root.nodes[0]).toMatchObject({ kind: 'task', start: '2026-04-01', end: '2026-04-05' });
  expect(root.strokes).toEqual([]);
});

test('a program makes a note of a task, also of one that is in the list of tasks', () => {
  const { root, node } = createStandardElement(home(), 'tasks', { text: 'Miete' });
  const { root: after } = applyProgram(root, `SET "${node.id}".kind = "note"`);
  expect(listStandardOrder(root, 'tasks')).toHaveLength(1);
  expect(listStandardOrder(after, 'tasks')).toEqual([]);
});

test.each([
  'SET "fixed".label = "Neu"',
  'SET "free".x = 1\nMOVE "fixed" -> "in-flat"',
  'FELD fixed.date = "2027-01-02"',
  'ORDNUNG Neu',
])('a program changes nothing that is locked: %s', (source) => {
  const nodes = [element('fixed', { locked: true }), element('free'), portal('flat')];
  const before = boardOf('home', nodes, { maps: [boardOf('in-flat', [])] });
  expect(() => applyProgram(before, source)).toThrow('locked');
  expect(() => previewProgram(before, source)).toThrow('locked');
});

test('an order moves with its portal', () => {
  const { root } = applyProgram(home(), 'MOVE "flat" -> "in-trip"');
  const [trip] = root.maps!;
  expect([root.maps!.length, trip!.id, trip!.maps![0]!.id]).toEqual([1, 'in-trip', 'in-flat']);
  expect(trip!.nodes[0]).toMatchObject({ text: 'flat', kind: 'map', submapId: 'in-flat' });

  // Without its portal it stays in place and gets a new one.
  const keptAlone = 'ORDNUNG "Neu"\nTEILORDNUNG in-flat {"parent":"","title":"Flat","boundary":"","x":0,"y":0}';
  expect(applyProgram(home(), keptAlone).root.nodes).toMatchObject([{ text: 'Flat', submapId: 'in-flat' }]);
});

const manyElements = (count: number) =>
  Array.from({ length: count }, (_, index) => `ELEMENT new${index} "N"`).join('\n');

test('elements without an order go to a storage board when the root is full', () => {
  const full = boardOf(
    'home',
    Array.from({ length: 198 }, (_, index) => element(`e${index}`)),
  );
  const source = `${manyElements(250)}\nBINDUNG new0 -> new249 : "x"\nTEILORDNUNG o {"parent":"","title":"O","boundary":"","x":1,"y":2}`;
  const { root } = applyProgram(full, source);
  const storage = storageBoardIds(root);
  expect(storage.size).toBe(2);
  expect(root.nodes).toHaveLength(200);
  const lying = listBoards(root).flatMap((board) => board.nodes.filter(({ id }) => /^(new|e)\d+$/.test(id)));
  expect(lying).toHaveLength(448);
  expect(boardTreeToGraph(root).relations).toHaveLength(1);
  expect(listBoards(root).some((board) => board.nodes.some(({ submapId }) => submapId === 'o'))).toBe(true);

  const withoutBoards = { ...full, maps: Array.from({ length: 63 }, (_, index) => boardOf(`m${index}`, [])) };
  expect(() => previewProgram(withoutBoards, manyElements(2))).toThrow(expect.objectContaining({ code: 'limit' }));
});

test.each([1, 2, 3, 4])('a project only changes where the program says so (%i)', (seed) => {
  const before = randomProject(seed, 80);
  const { changes } = previewProgram(before, 'ELEMENT "new element" "Neu"');
  expect(changes).toMatchObject({ removed: [], changed: [], added: [{ name: 'Neu' }] });
  const { root } = applyProgram(before, 'LET "x" = 1');
  expect(root.nodes).toEqual(before.nodes);
  expect(root.mainmap).toEqual(before.mainmap);
});
