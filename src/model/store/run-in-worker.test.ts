import { IDBFactory } from 'fake-indexeddb';
import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { boardOf } from '../../testing/boards';
import type { JobAnswer, JobRequest } from './jobs';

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

test('a page that the browser keeps has no worker, and finishes its jobs when it is shown again', async () => {
  vi.resetModules();
  const page = new EventTarget();
  vi.stubGlobal('window', page);
  const workers: FakeWorker[] = [];
  class FakeWorker {
    requests: JobRequest[] = [];
    terminate = vi.fn();
    onmessage?: (event: { data: JobAnswer }) => void;
    constructor() {
      workers.push(this);
    }
    postMessage(request: JobRequest) {
      this.requests.push(request);
    }
  }
  vi.stubGlobal('Worker', FakeWorker);
  const { runInWorker } = await import('./run-in-worker');
  const turn = (type: string) => page.dispatchEvent(Object.assign(new Event(type), { persisted: true }));

  const before = runInWorker('updateProjectRecord', 'garden');
  turn('pagehide');
  // The page saves once more while it is left.
  const last = runInWorker('updateProjectRecord', 'kitchen');
  expect(workers).toHaveLength(1);
  expect(workers[0]!.terminate).toHaveBeenCalled();

  turn('pageshow');
  const { requests, onmessage } = workers[1]!;
  expect(requests.map(({ input }) => input)).toEqual([['garden'], ['kitchen']]);
  for (const { ticket } of requests) onmessage!({ data: { ticket, outcome: { result: ticket } } });
  expect(await Promise.all([before, last])).toEqual([1, 2]);
});
