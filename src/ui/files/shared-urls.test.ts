import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createSharedUrls } from './shared-urls';

const revoke = vi.spyOn(URL, 'revokeObjectURL');

beforeEach(() => {
  vi.useFakeTimers();
  revoke.mockClear();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a URL is created once, shared, and revoked some time after its last use', async () => {
  const make = vi.fn(async () => new Blob(['a']));
  const showUrl = createSharedUrls(make, 1000);
  const shows = [vi.fn(), vi.fn(), vi.fn()] as const;
  const returns = [showUrl('a', shows[0]), showUrl('a', shows[1])];
  await vi.runAllTimersAsync();
  const [address] = shows[0].mock.calls[0]!;
  expect(shows[1]).toHaveBeenCalledExactlyOnceWith(address);

  for (const giveBack of [...returns, ...returns]) giveBack();
  vi.advanceTimersByTime(999);
  const giveBackLast = showUrl('a', shows[2]);
  expect(shows[2]).toHaveBeenCalledExactlyOnceWith(address);
  vi.advanceTimersByTime(5000);
  expect(revoke).not.toHaveBeenCalled();

  giveBackLast();
  vi.advanceTimersByTime(1000);
  expect(revoke).toHaveBeenCalledExactlyOnceWith(address);
  showUrl('a', shows[0]);
  expect(make).toHaveBeenCalledTimes(2);
});

test('a URL isn’t returned if it was released before, and an unreadable file gives its source', async () => {
  const make = vi.fn(async (source: string, isWanted: () => boolean) => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    if (source === 'broken') throw new Error('media');
    return isWanted() ? new Blob([source]) : undefined;
  });
  const showUrl = createSharedUrls(make, 1000);
  const show = vi.fn();
  showUrl('a', show)();
  showUrl('broken', show);
  await vi.runAllTimersAsync();
  expect(show).toHaveBeenCalledExactlyOnceWith('broken');
  showUrl('a', show);
  await vi.runAllTimersAsync();
  expect(show).toHaveBeenCalledTimes(2);
});
