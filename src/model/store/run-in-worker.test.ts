import { IDBFactory } from 'fake-indexeddb';
import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { boardOf } from '../../testing/boards';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each([
  ['fails', 0],
  ['never answers', undefined],
])('when the worker %s, the page runs this job and all later ones', async (_, failure) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  vi.resetModules();
  vi.stubGlobal('indexedDB', new IDBFactory());
  const { loadProject } = await import('./load-project');
  const { saveProjectGraph } = await import('./save-project-graph');
  const started = vi.fn();
  class LostWorker {
    onerror?: () => void;
    constructor() {
      started();
      if (failure !== undefined) setTimeout(() => this.onerror?.(), failure);
    }
    postMessage() {}
    terminate() {}
  }
  vi.stubGlobal('Worker', LostWorker);
  const session = { revisions: new Map() };
  const saved = saveProjectGraph(boardOf('garden', [], { title: 'Garten' }), session);
  await vi.advanceTimersByTimeAsync(10_000);
  await saved;
  await saveProjectGraph(boardOf('garden', [], { title: 'Beete' }), session);
  expect((await loadProject('garden', true))!.title).toBe('Beete');
  expect(started).toHaveBeenCalledTimes(1);
});
