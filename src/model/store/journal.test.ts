import 'fake-indexeddb/auto';
import { deleteDB } from 'idb';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { removeDamagedChanges } from './damaged-changes';
import { openProjectStore } from './databases';
import type { JournalEntry } from './journal';
import { listProjects, rowOf } from './list-projects';
import { loadProject } from './load-project';
import { continueProject, saveProjectGraph } from './save-project-graph';
import type { SaveSession, StoredProject } from './types';
import { noteDuration } from './update-later';
import { updateProjectRecord } from './update-project-record';
import { writeProject } from './write-project';

// The tests choose the moment of each update.
vi.mock('./update-later', () => ({ noteDuration: vi.fn(), updateLater: vi.fn() }));

const newSession = (): SaveSession => ({ revisions: new Map() });
function sessionFrom(opened: BoardDocument): SaveSession {
  const next = newSession();
  continueProject(opened, next);
  return next;
}
const texts = (root: BoardDocument | null) => root?.nodes.map(({ text }) => text).join(' ');
const withFirst = (root: BoardDocument, text: string): BoardDocument => ({
  ...root,
  nodes: [element(text), ...root.nodes],
});

let session: SaveSession;
let garden: BoardDocument;

async function note(text: string): Promise<void> {
  garden = withFirst(garden, text);
  await saveProjectGraph(garden, session);
}

/** The project's record without the journal. */
const record = async (): Promise<StoredProject> => (await openProjectStore()).get('projects', 'garden');

/** What the next page shows, and after one more change and update the page after that. */
async function expectSafe(shown = texts(garden)): Promise<void> {
  const opened = (await loadProject('garden'))!;
  expect(texts(opened)).toBe(shown);
  const next = withFirst(opened, `Neu ${opened.nodes.length}`);
  await saveProjectGraph(next, sessionFrom(opened));
  expect(texts(await loadProject('garden'))).toBe(texts(next));
  await updateProjectRecord('garden');
  expect((await record()).graph.nodes.map(({ label }) => label).join(' ')).toBe(texts(next));
}

/** What earlier versions of the app do, which know no journal. */
async function saveAsBefore({ id, revision, graph }: StoredProject, label: string): Promise<void> {
  const nodes = graph.nodes.map((node, at) => (at === 0 ? { ...node, label } : node));
  const canvas = graph.project!.canvas as BoardDocument;
  const boardNodes = canvas.nodes.map((node, at) => (at === 0 ? { ...node, text: label } : node));
  const project = { ...graph.project!, revision: revision + 1, canvas: { ...canvas, nodes: boardNodes } };
  const database = await openProjectStore();
  const updatedAt = new Date(Date.now() + 1000 * revision).toISOString();
  await database.put('projects', { id, updatedAt, revision: revision + 1, graph: { ...graph, nodes, project } });
  await database.put('catalog', { id, updatedAt });
}

/** A file in which the browser stores a large entry is lost. */
function hideEntry(revision: number): void {
  for (const name of ['get', 'getAll'] as const) {
    const read = IDBObjectStore.prototype[name];
    vi.spyOn(IDBObjectStore.prototype, name).mockImplementation(function (this: IDBObjectStore, query?: unknown) {
      const isHidden = name === 'getAll' || (query as JournalEntry['key'])[1] === revision;
      if (this.name === 'versions' && isHidden) throw new DOMException('lost', 'NotReadableError');
      return read.call(this, query as IDBValidKey);
    });
  }
}

beforeEach(async () => {
  vi.restoreAllMocks();
  await deleteDB('korvo-ruv-core');
  session = newSession();
  garden = boardOf('garden', []);
  for (const text of ['Beet', 'Rasen', 'Teich']) await note(text);
});

test.each([0, 1, 2, 3, 4])(
  'nothing is lost or doubled when the page closes after %i steps of an update',
  async (steps) => {
    let left = steps;
    const { transaction } = IDBDatabase.prototype;
    const spy = vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(function (
      this: IDBDatabase,
      ...input
    ) {
      if (left === 0) throw new Error('closed');
      left -= 1;
      return transaction.apply(this, input);
    });
    await updateProjectRecord('garden').catch(() => {});
    spy.mockRestore();
    expect((await record()).revision).toBe(steps < 3 ? 1 : 3);
    await expectSafe();
  },
);

test('a start doesn’t wait for a pause to update the record when many changes have gathered', async () => {
  await loadProject('garden');
  expect(noteDuration).toHaveBeenLastCalledWith(
    'garden',
    expect.toSatisfy((duration) => duration > 0),
  );
  for (let count = 0; count < 200; count += 1) await saveProjectGraph({ ...garden, title: `${count}` }, session);
  await loadProject('garden');
  expect(noteDuration).toHaveBeenLastCalledWith('garden', 0);
});

test('changes are saved and stay when there is no room for the whole record', async () => {
  const { put } = IDBObjectStore.prototype;
  const spy = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, ...input) {
    if (this.name === 'projects') throw new DOMException('full', 'QuotaExceededError');
    return put.apply(this, input);
  });
  await expect(updateProjectRecord('garden')).rejects.toThrow('full');
  await note('Zaun');
  spy.mockRestore();
  await expectSafe();
});

test('pages save during updates, also when two pages update at once', async () => {
  await Promise.all([updateProjectRecord('garden'), note('Zaun'), updateProjectRecord('garden')]);
  await Promise.all([note('Tor').then(() => updateProjectRecord('garden')), updateProjectRecord('garden')]);
  await expect(saveProjectGraph(garden, { revisions: new Map([['garden', 3]]) })).rejects.toThrow('conflict');
  await expectSafe();
});

test('the page of the open project can save while the projects are listed: nothing of it is read', async () => {
  const read = vi.spyOn(IDBObjectStore.prototype, 'getAll');
  expect((await listProjects(rowOf(garden))).projects).toEqual([rowOf(garden)]);
  expect(read).not.toHaveBeenCalled();
});

test('a change that was stored before the connection was lost is no conflict', async () => {
  const { transaction } = IDBDatabase.prototype;
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(function (this: IDBDatabase, ...input) {
    const lost = transaction.apply(this, input);
    const listen = lost.addEventListener.bind(lost);
    lost.addEventListener = (type: string, listener: EventListener) => {
      if (type !== 'complete') listen(type === 'abort' ? 'complete' : type, listener);
    };
    return lost;
  });
  await note('Zaun');
  await note('Tor');
  await expectSafe();
});

test('a record that is written again, since its worker has ended before it could answer, is no conflict', async () => {
  const stored = await saveProjectGraph(boardOf('kitchen', [element('Herd')]), newSession());
  await writeProject(0, stored);
  await expect(writeProject(0, { ...stored, updatedAt: '2030-01-01T00:00:00.000Z' })).rejects.toThrow('conflict');
});

test.each([
  ['together', 'getAll'],
  ['one by one, since one has failed', 'getAllKeys'],
] as const)('a page that reads the changes %s misses nothing when they are moved meanwhile', async (_, name) => {
  const database = await openProjectStore();
  const read = database[name];
  let isUpdated = false;
  const readSlowly = async (store: string, query: IDBKeyRange) => {
    const result = await read.call(database, store, query);
    if (isUpdated) return result;
    isUpdated = true;
    await updateProjectRecord('garden');
    return result;
  };
  Object.assign(database, { getAll: () => Promise.reject(new Error('lost')), [name]: readSlowly });
  expect(texts(await loadProject('garden'))).toBe(texts(garden));
  expect((await record()).revision).toBe(3);
});

test.each([
  ['makes no sense', { members: [['graph', { entries: 7 }]] }],
  ['is something else', { value: 'x' }],
  ['is gone', undefined],
  ['can’t be read', 'unreadable'],
])('when a change %s, the person is told, and the project opens as it was before', async (_, change) => {
  for (const text of ['Zaun', 'Tor']) await note(text);
  const database = await openProjectStore();
  if (change === 'unreadable') hideEntry(4);
  else if (change) await database.put('versions', { key: ['garden', 4], change });
  else await database.delete('versions', ['garden', 4]);
  await expectSafe('Teich Rasen Beet');
  // Another page still shows the lost changes.
  await expect(note('Laube')).rejects.toThrow('conflict');

  const { broken } = await listProjects();
  expect(broken.map(({ id, from }) => [id, from])).toEqual(Array(change ? 2 : 1).fill(['garden', 'versions']));
  expect(JSON.stringify(broken)).toContain('Tor');
  await removeDamagedChanges(broken);
  expect((await listProjects()).broken).toEqual([]);
  await expectSafe('Neu 3 Teich Rasen Beet');
});

test('changes of a project whose record is gone don’t stand in the way of a new one with its id', async () => {
  for (const store of ['projects', 'catalog']) await (await openProjectStore()).delete(store, 'garden');
  expect(await loadProject('garden')).toBeNull();
  expect((await listProjects()).broken).toHaveLength(2);
  session = newSession();
  garden = boardOf('garden', []);
  await note('Beet');
  await expectSafe();
});

describe('an earlier version of the app, in another window', () => {
  test('has stored the project: its first change here is a short entry, unless it has changed there since', async () => {
    await updateProjectRecord('garden');
    await (await openProjectStore()).clear('versions');
    const [opened, former] = [(await loadProject('garden'))!, (await loadProject('garden'))!];
    await saveAsBefore(await record(), 'Teiche');
    await expect(saveProjectGraph(former, newSession())).rejects.toThrow('conflict');
    const newest = (await loadProject('garden'))!;
    session = sessionFrom(newest);
    // Moving elements to another board replaces the graph, too.
    garden = { ...newest, ruvCore: { ...newest.ruvCore! } };
    await note('Zaun');
    expect((await record()).revision).toBe(4);
    await expect(saveProjectGraph(opened, newSession())).rejects.toThrow('conflict');
    await expectSafe('Zaun Teiche Rasen Beet');
  });

  test('replaces the record: changes since are kept for the person, and this page gets a conflict', async () => {
    await saveAsBefore(await record(), 'Beete');
    await updateProjectRecord('garden');
    await expect(note('Zaun')).rejects.toThrow('conflict');
    await expectSafe('Beete');
    expect(JSON.stringify((await listProjects()).broken)).toMatch(/Rasen.*Teich/);
  });

  test('continues after an update, and this page after that', async () => {
    await updateProjectRecord('garden');
    await saveAsBefore(await record(), 'Teiche');
    await expectSafe('Teiche Rasen Beet');
  });
});
