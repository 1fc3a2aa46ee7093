import { afterEach, expect, test, vi } from 'vitest';
import { loadAhead } from './load-ahead';

afterEach(() => void vi.useRealTimers());

test('what fails to load ahead is asked for again', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const load = vi.fn(async () => 'rules').mockRejectedValueOnce(new Error('offline'));
  const loaded = loadAhead(load);
  await vi.waitFor(() => expect(load).toHaveBeenCalled());
  await vi.advanceTimersByTimeAsync(5000);
  expect(await loaded).toBe('rules');
});
