import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';
import { boardOf } from '../../testing/boards';
import { loadProject } from './load-project';
import { saveProject } from './save-project';

test('without a worker the page runs this job and all later ones', async () => {
  const started = vi.fn();
  class LostWorker {
    onerror?: () => void;
    constructor() {
      started();
      setTimeout(() => this.onerror?.());
    }
    postMessage() {}
  }
  vi.stubGlobal('Worker', LostWorker);
  const session = { revisions: new Map() };
  await saveProject(boardOf('garden', [], { title: 'Garten' }), session);
  await saveProject(boardOf('garden', [], { title: 'Beete' }), session);
  expect((await loadProject('garden'))!.title).toBe('Beete');
  expect(started).toHaveBeenCalledTimes(1);
});
