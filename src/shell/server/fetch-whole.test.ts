import { afterEach, expect, test, vi } from 'vitest';
import { fetchWhole } from './fetch-whole';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a download ends half a minute after the last piece of a file', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async (_address: string, { signal }: RequestInit) => {
    const start = (stream: ReadableStreamDefaultController) => {
      signal!.addEventListener('abort', () => stream.error(signal!.reason));
      setTimeout(() => stream.enqueue(Uint8Array.of(1)), 20_000);
    };
    return new Response(new ReadableStream({ start }));
  });
  const failed = vi.fn();
  fetchWhole('/a').catch(failed);
  await vi.advanceTimersByTimeAsync(49_000);
  expect(failed).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2000);
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ name: 'AbortError' }));
});
