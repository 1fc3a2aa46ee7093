import 'fake-indexeddb/auto';
import { deleteDB } from 'idb';
import { beforeEach, expect, test, vi } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { randomProject } from '../../testing/random-project';
import type { BoardDocument } from '../board/types';
import { openLegacyBoardStore, openProjectStore } from './databases';
import { readProjectState } from './journal';
import { listProjects } from './list-projects';
import { loadProject } from './load-project';
import { continueProject, saveProjectGraph } from './save-project-graph';
import type { ProjectCatalogRow, SaveSession, StoredProject } from './types';

// Node has no worker, so jobs run on this thread.

const newSession = (): SaveSession => ({ revisions: new Map() });
const garden = boardOf('garden', [element('bed', { body: 'Im Mai' })], { title: 'Garten' });
const titled = (title: string): BoardDocument => ({ ...garden, title });

/** All data that people can see. */
const seen = (root: BoardDocument | null) => JSON.stringify({ ...root, ruvCore: undefined });
const storedRecord = async (id: string) => (await readProjectState(id)).record as StoredProject;

beforeEach(async () => {
  await deleteDB('korvo-ruv-core');
  await deleteDB('korvo-plexa-studio');
});

test('any project is equal after loading, and the next page can continue with it', async () => {
  const session = newSession();
  for (let seed = 1; seed <= 8; seed += 1) {
    const root = { ...randomProject(seed, 15 * seed), id: 'board-0' };
    await saveProjectGraph(root, session);
    const loaded = await loadProject(root.id);
    expect(seen(loaded)).toBe(seen(root));

    const before = await storedRecord(root.id);
    await saveProjectGraph(loaded!, newSession());
    const after = await storedRecord(root.id);
    expect(seen(await loadProject(root.id))).toBe(seen(root));
    expect(after.graph.project!.links).toEqual(before.graph.project!.links);
    expect([after.revision, after.graph.project!.revision]).toEqual([2 * seed, 2 * seed]);
    session.revisions.set(root.id, after.revision);
  }
});

test('projects that are read in pieces are the same, each with its own files, and can be saved', async () => {
  const fileOf = (id: string, text: string) => {
    return { id, name: id, mime: 'image/png', src: `data:image/png;base64,${btoa(text)}` };
  };
  const roots = ['attic', 'cellar'].map((id) => {
    const shared = fileOf('a', id);
    const below = boardOf(`${id}-box`, [element('lamp', { kind: 'image', assetId: 'a' })], { assets: { a: shared } });
    const portal = element('box', { kind: 'map', submapId: below.id });
    return boardOf(id, [portal, element('chair')], { assets: { a: shared, b: fileOf('b', `${id} 2`) }, maps: [below] });
  });
  const session = newSession();
  for (const root of roots) await saveProjectGraph(root, session);
  // This change is only in the journal.
  await saveProjectGraph({ ...roots[0]!, title: 'Boden' }, session);
  const loaded = await Promise.all(roots.map(({ id }) => loadProject(id, true)));
  const whole = await Promise.all(roots.map(({ id }) => loadProject(id)));
  expect(loaded.map(seen)).toEqual(whole.map(seen));
  expect(loaded.map((root) => root!.assets)).toEqual(roots.map((root) => root.assets));
  expect(loaded[0]!.title).toBe('Boden');

  await saveProjectGraph({ ...loaded[1]!, title: 'Keller' }, newSession());
  expect((await loadProject('cellar'))!.maps).toEqual(whole[1]!.maps);
});

test('a removed function block stays removed', async () => {
  const operation = { version: 1, type: 'countdown', params: {}, state: {}, outputs: {} } as const;
  await saveProjectGraph(boardOf('garden', [element('bed', { operation })]), newSession());
  const loaded = (await loadProject('garden'))!;
  const { operation: _, ...bed } = loaded.nodes[0]!;
  await saveProjectGraph({ ...loaded, nodes: [bed] }, newSession());
  expect((await loadProject('garden'))!.nodes[0]).not.toHaveProperty('operation');
});

test('of two windows that change one project, the second gets a conflict and overwrites nothing', async () => {
  const [first, second] = [newSession(), newSession()];
  await saveProjectGraph(garden, first);
  second.revisions.set('garden', 1);
  await saveProjectGraph(titled('Beete'), first);
  await expect(saveProjectGraph(titled('Rasen'), second)).rejects.toThrow('conflict');
  await expect(saveProjectGraph(titled('Rasen'), second)).rejects.toThrow('conflict');
  expect((await loadProject('garden'))!.title).toBe('Beete');

  second.revisions.set('garden', 2);
  await saveProjectGraph(titled('Rasen'), second);
  expect((await loadProject('garden'))!.title).toBe('Rasen');
});

test('a project whose record was deleted while it is open is stored again as a whole', async () => {
  const session = newSession();
  await saveProjectGraph(garden, session);
  await deleteDB('korvo-ruv-core');
  expect((await saveProjectGraph(titled('Beete'), session)).revision).toBe(2);
  expect((await loadProject('garden'))!.nodes).toMatchObject([{ id: 'bed', body: 'Im Mai' }]);
  await saveProjectGraph(titled('Rasen'), session);
  expect(await storedRecord('garden')).toMatchObject({ revision: 3, graph: { title: 'Rasen' } });
});

test('of two windows that stay open when all data is deleted, the second to save gets a conflict, too', async () => {
  const [first, second] = [newSession(), newSession()];
  await saveProjectGraph(garden, first);
  continueProject((await loadProject('garden'))!, second);
  for (const title of ['Beete', 'Rasen', 'Teich']) await saveProjectGraph(titled(title), second);
  await deleteDB('korvo-ruv-core');
  await saveProjectGraph(titled('Von hier'), first);
  await expect(saveProjectGraph(titled('Von dort'), second)).rejects.toThrow('conflict');
  expect((await loadProject('garden'))!.title).toBe('Von hier');
});

test('a record that the browser loses while its project is open is written again', async () => {
  const session = newSession();
  await saveProjectGraph(garden, session);
  await (await openProjectStore()).delete('projects', 'garden');
  await saveProjectGraph(titled('Beete'), session);
  await vi.waitFor(async () => expect((await loadProject('garden'))!.title).toBe('Beete'));
});

test('waiting saves are merged, and a refused one doesn’t block others', async () => {
  const session = newSession();
  const refused = saveProjectGraph({ ...garden, updatedAt: 'soon' }, session);
  const saves = ['Beete', 'Rasen', 'Teich'].map((title) => saveProjectGraph(titled(title), session));
  const other = saveProjectGraph(boardOf('kitchen', []), session);
  await expect(refused).rejects.toThrow('invalid-date');
  expect((await Promise.all(saves)).map(({ revision, graph }) => [revision, graph.title])).toEqual(
    Array(3).fill([1, 'Teich']),
  );
  expect((await other).id).toBe('kitchen');
});

test('the list contains every project, and damaged records aren’t changed', async () => {
  const save = (root: BoardDocument) => saveProjectGraph(root, newSession());
  await save({ ...garden, updatedAt: '2026-05-01T10:00:00.000Z' });
  await save({ ...boardOf('pattern', []), isTemplate: true, updatedAt: '2026-05-02T12:00:00+02:00' });
  const database = await openProjectStore();
  const sound = await storedRecord('garden');
  const damaged = [
    { id: 'a', updatedAt: 'x' },
    { ...sound, id: 'b' },
    { ...sound, id: 'garden-2', revision: -1 },
  ];
  for (const record of damaged) await database.put('projects', record);
  const legacy = await openLegacyBoardStore();
  const attic = boardOf('attic', [], { updatedAt: '2024-01-01T00:00:00.000Z' });
  for (const board of [attic, { id: 'x' }, titled('Früher'), boardOf('b', [])]) await legacy.put('boards', board);

  const { projects, broken } = await listProjects();
  expect(projects.map(({ id, count, isTemplate }) => [id, count, isTemplate])).toEqual([
    ['b', 0, false],
    ['pattern', 0, true],
    ['garden', 1, false],
    ['attic', 0, false],
  ]);
  expect(broken.map(({ from, record }) => [from, record])).toEqual([
    ...damaged.map((record) => ['projects', record]),
    ['boards', { id: 'x' }],
  ]);
  for (const record of damaged) expect(await database.get('projects', record.id)).toEqual(record);

  expect((await loadProject('garden'))!.title).toBe('Garten');
  expect((await loadProject('attic'))!.title).toBe('attic');
  expect((await loadProject('b'))!.title).toBe('b');
  await expect(save(boardOf('b', []))).rejects.toThrow('conflict');
  await expect(loadProject('a')).rejects.toThrow('invalid');
  expect(await loadProject('nowhere')).toBeNull();
});

test('each save stores the search data', async () => {
  const nodes = Array.from({ length: 7 }, (_, index) => element(`n${index}`, { body: 'x'.repeat(9000) }));
  await saveProjectGraph(boardOf('garden', nodes, { title: 'Garten' }), newSession());
  const row: ProjectCatalogRow = await (await openProjectStore()).get('catalog', 'garden');
  expect(row).toMatchObject({ title: 'Garten', count: 7, relations: 0 });
  expect(row.text).toHaveLength(30_000);
  expect(row.text.startsWith(`n0 ${'x'.repeat(9000)} n1 xx`)).toBe(true);
  expect(row.nodes.map(({ label, notes }) => [label, notes.length])).toEqual(
    ['n0', 'n1', 'n2', 'n3', 'n4'].map((label) => [label, 1000]),
  );
});

test('opening a database is tried again after an error', async () => {
  const open = vi.spyOn(indexedDB, 'open').mockImplementationOnce(() => {
    throw new Error('locked');
  });
  await expect(loadProject('garden')).rejects.toThrow('locked');
  expect(await loadProject('garden')).toBeNull();
  open.mockRestore();
});
