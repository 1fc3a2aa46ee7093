import { expect, test } from 'vitest';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { setStandardRecord } from '../element/standard-record';
import { priorityScopeEntries, selectedElementEntries, upcomingDatedEntries } from '../map/tree-queries';
import type { ElementPresentation } from '../records/element-presentation';
import { scheduleElement } from '../time/schedule-element';
import { addSubMapNode } from './add-sub-map';
import { cleanBoardForSharing } from './all-boards/clean-board';
import { reanchorNotes, resolveNoteAnchor } from './all-boards/note-anchor';
import { replaceSubBoard } from './all-boards/replace-sub-board';
import { boardAtPath, boardPath, boardTrail } from './board-path';
import type { BoardDocument } from './types';
import { validateBoardTree } from './validate-tree';

/** The root opens "map" twice, which opens "deep". */
const root = frozen(
  boardOf('root', [element('a', { submapId: 'map', text: 'map' }), element('b', { submapId: 'map', text: 'Haus' })], {
    maps: [
      boardOf('map', [element('c', { submapId: 'deep' }), element('twin')], {
        maps: [boardOf('deep', [element('d'), element('twin')])],
      }),
    ],
  }),
);
const ids = (entries: readonly { node: { id: string } }[]) => entries.map(({ node }) => node.id);

test('boards are found by their path, and paths by their board', () => {
  expect(boardPath(root, 'deep')).toEqual(['map', 'deep']);
  expect(boardPath(root, 'gone')).toBeUndefined();
  expect(boardTrail(root, ['map', 'deep']).map(({ id }) => id)).toEqual(['root', 'map', 'deep']);
  expect(outcome(() => boardAtPath(root, ['map', 'gone']))).toBe('invalid');
  expect(outcome(() => boardAtPath(root, Array(11).fill('gone')))).toBe('limit');
});

test('a changed board replaces the old one, and portals that showed its old title get the new one', () => {
  const map = { ...boardAtPath(root, ['map']), title: 'Neu', updatedAt: 'now' };
  const changed = replaceSubBoard(root, ['map'], map);
  expect(changed.maps).toEqual([map]);
  expect(changed.nodes.map(({ text }) => text)).toEqual(['Neu', 'Haus']);
  const deep = { ...boardAtPath(root, ['map', 'deep']), title: 'Tief', updatedAt: 'later' };
  const deeper = replaceSubBoard(root, ['map', 'deep'], deep);
  expect(boardTrail(deeper, ['map', 'deep']).map(({ updatedAt }) => updatedAt)).toEqual(['later', 'later', 'later']);
  expect(deeper.nodes).toBe(root.nodes);
  expect(outcome(() => replaceSubBoard(root, ['map'], deep))).toBe('invalid');
});

test('a new board comes with its portal', () => {
  const { board, map, nodeId } = addSubMapNode(root, 'x'.repeat(130), { x: 500, y: 400 });
  expect(board.nodes.at(-1)).toMatchObject({ id: nodeId, submapId: map.id, x: 380, y: 315 });
  expect(validateBoardTree(board).maps).toHaveLength(2);
  const full = boardOf('full', [], { maps: Array.from({ length: 63 }, (_, at) => boardOf(`map-${at}`, [])) });
  expect(outcome(() => addSubMapNode(full, 'x', { x: 0, y: 0 }))).toBe('limit');
});

test('a note finds its moved element, unless two have the same id', () => {
  const note = (anchor: string) => element('note', { noteFor: { board: 'root', element: anchor } });
  const withNote = (anchor: string) => frozen({ ...root, nodes: [...root.nodes, note(anchor)] });
  expect(resolveNoteAnchor(root, { board: 'root', element: 'd' })?.board.id).toBe('deep');
  expect(resolveNoteAnchor(root, { board: 'root', element: 'twin' })).toBeUndefined();
  expect(resolveNoteAnchor(root, { board: 'deep' })).toEqual({ board: boardAtPath(root, ['map', 'deep']) });
  expect(reanchorNotes(withNote('d')).nodes.at(-1)!.noteFor).toEqual({ board: 'deep', element: 'd' });
  const lost = withNote('gone');
  expect(reanchorNotes(lost)).toBe(lost);
});

describeInZones('moments', () => {
  test('are stored in UTC, with the day that people here call it', () => {
    const evening = new Date(2026, 4, 1, 23, 30).toISOString();
    const scheduled = scheduleElement(root, 'twin', evening.replace('.000Z', 'Z'), true, 'deep');
    expect(boardAtPath(scheduled, ['map'])).toMatchObject({ nodes: [{}, { id: 'twin', start: '' }] });
    const { nodes } = boardAtPath(validateBoardTree(scheduled), ['map', 'deep']);
    expect(nodes[1]).toMatchObject({ start: '2026-05-01', moment: evening, reminderEnabled: true });
    expect(outcome(() => scheduleElement(root, 'twin', 'morgen', true))).toBe('schedule-element');
    expect(outcome(() => scheduleElement(root, 'gone', evening, true))).toBe('schedule-element');
  });

  test('are upcoming until they pass, and days until they end', () => {
    const at = (hours: number, minutes = 0) => new Date(2026, 4, 1, hours, minutes);
    const dated = boardOf('root', [
      element('ten', { start: '2026-05-01', moment: at(10).toISOString() }),
      element('today', { start: '2026-05-01' }),
      element('yesterday', { start: '2026-04-30' }),
      element('never'),
    ]);
    expect(ids(upcomingDatedEntries(dated, at(9).getTime()))).toEqual(['today', 'ten']);
    expect(ids(upcomingDatedEntries(dated, at(23, 59).getTime()))).toEqual(['today']);
    expect(upcomingDatedEntries(dated, at(24).getTime())).toEqual([]);
    const repeating = setStandardRecord(dated, { boardId: 'root', nodeId: 'ten' }, { recurrence: 'weekly' });
    const coming = (hours: number) =>
      upcomingDatedEntries(repeating, at(hours).getTime()).map(({ node }) => node.start);
    expect([coming(9), coming(11)]).toEqual([
      ['2026-05-01', '2026-05-01'],
      ['2026-05-01', '2026-05-08'],
    ]);
  });
});

test('selected elements are in tree order, without device apps', () => {
  const look: ElementPresentation = { axis: 'vertical', steps: 4, surface: 'inner' };
  const app = element('app', { elementPresentation: { ...look, devicePackage: 'org.example' } });
  const refs = ['twin', 'c'].map((nodeId) => ({ boardId: 'map', nodeId }));
  const chosen: BoardDocument = {
    ...root,
    nodes: [...root.nodes, app],
    mainmap: {
      version: 1,
      theme: 'cream',
      elementIds: ['b', 'app'],
      elementRefs: refs,
      priorityScopes: { x: { refs, ids: [] } },
    },
  };
  expect(ids(selectedElementEntries(chosen))).toEqual(['b', 'c', 'twin']);
  expect(ids(priorityScopeEntries(chosen, 'x'))).toEqual(['c', 'twin']);
  expect(priorityScopeEntries(chosen, 'constructor')).toEqual([]);
});

test('a shared copy contains only what is needed to show the project', () => {
  const file = (id: string) => ({ id, name: 'privat.PNG', mime: 'image/png', src: 'data:image/png;base64,AAAA' });
  const secret = {
    personalNotes: 'privat',
    moment: '2026-05-01T10:00:00.000Z',
    noteFor: { board: 'root' },
    future: 'privat',
  };
  const project = frozen(
    boardOf(
      'root',
      [element('a', { ...secret, text: 'a', assetId: 'shown' }, 'image'), element('b', { submapId: 'map' })],
      {
        edges: [connection('a', 'b', { flowPort: 'out' })],
        strokes: [
          { id: 's', color: '#000000', width: 1, opacity: 1, brush: 'pen', points: [{ x: 1, y: 2, pressure: 1 }] },
        ],
        assets: { shown: file('shown'), privat: file('privat') },
        maps: [boardOf('map', []), boardOf('privat', [])],
        ruvHistory: [{ at: '', text: 'privat' }],
        mainmap: { version: 1, theme: 'cream', ownerName: 'Ich', profileBio: 'privat', homeItems: ['privat'] },
      },
    ),
  );
  const clean = cleanBoardForSharing(project);
  expect(JSON.stringify(clean)).not.toMatch(/privat|moment|noteFor|thought|pressure|flowPort/);
  expect(clean).toMatchObject({
    nodes: [{ assetId: 'shown' }, {}],
    assets: { shown: { name: 'a.PNG' } },
    maps: [{ id: 'map' }],
    mainmap: { ownerName: 'Ich' },
  });
  expect(validateBoardTree(clean)).toMatchObject({ title: 'root' });
});
