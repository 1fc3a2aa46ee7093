import { IDBFactory } from 'fake-indexeddb';
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { boardOf } from '../../testing/boards';

beforeEach(() => {
  vi.resetModules();
  vi.stubGlobal('indexedDB', new IDBFactory());
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('a page that the browser keeps leaves no write unfinished, which would lock the database for all others', async () => {
  const page = new EventTarget();
  vi.stubGlobal('window', page);
  const { openProjectStore } = await import('./databases');
  const { store, done } = (await openProjectStore()).transaction('versions', 'readwrite');
  const goOn = (): Promise<unknown> => store.put({ key: 'page' }).then(goOn);
  const writing = goOn().catch(() => 'undone');
  page.dispatchEvent(Object.assign(new Event('pagehide'), { persisted: true }));
  await expect(done).rejects.toThrow();
  expect(await writing).toBe('undone');

  vi.resetModules();
  const next = await (await import('./databases')).openProjectStore();
  await next.put('versions', { key: 'next' });
  expect(await next.getAllKeys('versions')).toEqual(['next']);
});

test('a worker ends no transaction before its first answer, and begins none before the last has ended', async () => {
  // Otherwise Safari keeps the database locked when the worker ends.
  const answered = new Set<IDBTransaction>();
  const unfinished = new Set<IDBTransaction>();
  const early: string[] = [];
  const { transaction } = IDBDatabase.prototype;
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(function (this: IDBDatabase, ...input) {
    const begun = transaction.apply(this, input);
    const { commit } = begun;
    if (unfinished.size > 0) early.push(`begins ${begun.mode} ${String(input[0])}`);
    unfinished.add(begun);
    begun.addEventListener('complete', () => unfinished.delete(begun));
    begun.addEventListener('success', () => answered.add(begun), { capture: true });
    begun.commit = () => {
      if (!answered.has(begun)) early.push(`ends ${begun.mode} ${String(input[0])}`);
      commit.call(begun);
    };
    return begun;
  });
  const { runJob } = await import('./jobs');
  const { saveProjectGraph } = await import('./save-project-graph');
  const session = { revisions: new Map() };
  const { graph: _, ...head } = await saveProjectGraph(boardOf('garden', []), session);
  const change = { members: [['revision', { value: 2 }]] } as const;
  expect(await runJob('addToJournal', [head, change])).toEqual({ result: true });
  expect(await runJob('updateProjectRecord', ['garden'])).toEqual({ result: expect.any(Number) });
  expect(await runJob('listProjects', [undefined])).toMatchObject({ result: { broken: [] } });
  expect(answered.size).toBeGreaterThan(5);
  expect(early).toEqual([]);
});

test('a page that has lost its connection without a word saves, reads and lists with a new one', async () => {
  const { openProjectStore } = await import('./databases');
  const { loadProject } = await import('./load-project');
  const { runJob } = await import('./jobs');
  const { saveProjectGraph } = await import('./save-project-graph');
  const session = { revisions: new Map() };
  const lose = async () => (await openProjectStore()).close();
  const garden = boardOf('garden', []);
  await saveProjectGraph(garden, session);
  await lose();
  await saveProjectGraph({ ...garden, title: 'Beete' }, session);
  await lose();
  expect(await loadProject('garden')).toMatchObject({ title: 'Beete' });
  await lose();
  expect(await runJob('listProjects', [undefined])).toMatchObject({ result: { projects: [{ title: 'Beete' }] } });

  // The phone ends a save that is running, too.
  const { add } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementationOnce(function (this: IDBObjectStore, ...input) {
    const request = add.apply(this, input);
    this.transaction.abort();
    return request;
  });
  await saveProjectGraph({ ...garden, title: 'Rasen' }, session);
  expect(await loadProject('garden')).toMatchObject({ title: 'Rasen' });
});
