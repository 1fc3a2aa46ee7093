import { afterEach, expect, test, vi } from 'vitest';
import { readInWorker } from './read-in-worker';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a file is read also when its worker never answers', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const terminate = vi.fn();
  vi.stubGlobal(
    'Worker',
    class {
      postMessage = vi.fn();
      terminate = terminate;
    },
  );
  const reading = readInWorker({ source: 'data:text/plain;base64,QnJvdA==' });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await (await reading).text()).toBe('Brot');
  expect(terminate).toHaveBeenCalledOnce();
});
