import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import { element } from '../../../testing/boards';
import { richProject } from '../../../testing/rich-project';
import type { BoardDocument } from '../../board/types';
import { validateBoardTree } from '../../board/validate-tree';
import { editRoot } from '../../edit/edit-root';
import { moveToBoard } from '../../edit/move-elements';
import type { ProjectGraph } from '../../graph/types';
import { type ElementRef, elementKey } from '../../records/element-ref';
import { removeElements } from '../../removing/removed-orders';
import { readProjectState } from '../journal';
import { loadProject } from '../load-project';
import { continueProject, saveProjectGraph } from '../save-project-graph';
import type { SaveSession, StoredProject } from '../types';
import { writeProject } from '../write-project';
import { RECORDS_VERSION } from './records-version';

const ref: ElementRef = { boardId: 'board-0', nodeId: 'ada' };
const key = elementKey(ref);
const at = '2026-03-01T10:00:00.000Z';
const fact = { property: 'title', value: 'Ein Titel', origin: 'source', confirmed: true };
const card = { x: 10, y: 20, size: 144, page: 1, open: false };

/** What the element knows that has one of each kind of record. */
const functional = {
  element: {
    ...{ version: 1, kind: 'document', visibility: 'personal', sourceRef: ref },
    versions: [{ id: 'v', mime: 'application/pdf', name: 'a.pdf', createdAt: at, metadata: { facts: [fact] } }],
    facts: [fact, { ...fact, value: 'Ein anderer' }],
    relations: [{ type: 'evidence', target: ref, origin: 'source', confirmed: true, source: 'https://example.org/a' }],
  },
  orderTable: { day: '2026-03-01', at },
  sourceOrder: { kind: 'fact', issuer: 'Archiv', locator: 'S. 12', sourceDate: '', medium: 'document' },
  mapline: { role: 'event', fields: { duration: 1.5 } },
  productLine: {
    ...{ version: 1, groupBy: 'time', groups: [] },
    items: [{ id: 'a', title: 'Titel', body: '', source: 'Quelle', group: '', sourceRef: ref }],
  },
  historyLinks: [{ target: { boardId: 'board-0', nodeId: 'n1' } }],
  views: { bib: { position: 1 } },
};
const standard = {
  milestones: [{ id: 'a', title: 'A', done: true }],
  contact: { email: 'ada@example.org' },
  finance: { amount: 3 },
  inventory: { warranty: '' },
  place: { latitude: 50 },
};
const desk = {
  ...{ version: 1, legacyImported: true, books: { [key]: card }, notes: [{ ...card, id: 'n', text: 'Ein Gedanke' }] },
  ...{ frames: [{ id: 'f', name: '', x: 0, y: 0 }], camera: { x: 0, y: 0, scale: 1 } },
};

function wholeProject(): BoardDocument {
  const root = richProject();
  const { functionalWorkspace, ...mainmap } = root.mainmap!;
  return validateBoardTree({
    ...root,
    nodes: [...root.nodes, element(ref.nodeId)],
    mainmap: {
      ...mainmap,
      standardOrders: { version: 1, records: { [key]: standard } },
      functionalWorkspace: {
        ...functionalWorkspace,
        records: { ...functionalWorkspace!.records, [key]: functional },
        deskState: desk,
      },
    },
  });
}

/** Names of tables: only what stands in them are records. */
const TABLES = new Set([
  'assets',
  'assignments',
  'books',
  'fields',
  'links',
  'memberships',
  'priorityScopes',
  'records',
  'slots',
  'views',
]);

/** Gives each record a field that this version doesn't know. */
function withBirthdays(part: unknown, birthday: string, name = ''): unknown {
  if (typeof part !== 'object' || part === null) return part;
  if (Array.isArray(part)) return part.map((entry) => withBirthdays(entry, birthday));
  const fields = Object.entries(part).map(([name, entry]) => [name, withBirthdays(entry, birthday, name)]);
  return { ...Object.fromEntries(fields), ...(!TABLES.has(name) && { birthday }) };
}

/** The places of all records that have it, regardless of the board to which an element was moved. */
function placesOf(birthday: string, part: unknown, place = ''): string[] {
  if (typeof part !== 'object' || part === null) return [];
  const own = 'birthday' in part && part.birthday === birthday ? [place] : [];
  const below = Object.entries(part).flatMap(([name, entry]) =>
    placesOf(
      birthday,
      entry,
      `${place}/${entry?.id ?? name}`.replace('/maps/board-1', '').replace('board-1', 'board-0'),
    ),
  );
  return [...own, ...below];
}

test('whatever is done with a project of a newer version, its records keep the fields that this one doesn’t know', async () => {
  const root = wholeProject();
  const session: SaveSession = { revisions: new Map() };
  const stored = async () => (await readProjectState(root.id)).record as StoredProject;
  /** A newer version of the app saves the project, and this one shows that. */
  const follow = async (birthday: string): Promise<BoardDocument> => {
    const { revision, ...record } = await stored();
    const project = { ...record.graph.project!, revision: revision + 1 };
    const graph = withBirthdays({ ...record.graph, project }, birthday) as ProjectGraph;
    await writeProject(revision, { ...record, revision: revision + 1, graph, recordsVersion: RECORDS_VERSION + 1 });
    const opened = (await loadProject(root.id))!;
    continueProject(opened, session);
    return opened;
  };
  const lostAfter = async (next: BoardDocument, birthday: string, places: readonly string[]) => {
    await saveProjectGraph(next, session);
    const left = new Set(placesOf(birthday, await stored()));
    return places.filter((place) => !left.has(place));
  };

  await saveProjectGraph(root, session);
  const opened = await follow('1815-12-10');
  const places = placesOf('1815-12-10', await stored());
  expect(places.length).toBeGreaterThan(1000);
  const written = { ...opened, nodes: opened.nodes.map((node) => ({ ...node, text: `${node.text}!` })) };
  const moved = editRoot(written, (draft) => void moveToBoard(draft, [ref], 'board-1')).root;
  const removed = removeElements(written, [ref], 'keep');
  expect(await lostAfter(written, '1815-12-10', places)).toEqual([]);
  expect(await lostAfter(moved, '1815-12-10', places)).toEqual([]);
  expect(await lostAfter(removed, '1815-12-10', places)).not.toEqual([]);
  // Undone.
  expect(await lostAfter(written, '1815-12-10', places)).toEqual([]);

  // A change that was made before the other version has saved once more is undone.
  const newest = await follow('1852-11-27');
  expect(await lostAfter({ ...newest, mainmap: opened.mainmap! }, '1852-11-27', places)).toEqual([]);
  expect((await stored()).recordsVersion).toBe(RECORDS_VERSION + 1);
});
