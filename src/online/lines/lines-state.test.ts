import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { consumeOrderIntent, readLineVisit, recordLineVisit, recordOrderIntent } from './memory';
import { FoundationRequestError, isSignedOutError, loadCollection } from './service';

function fakeStore(): Storage {
  const entries = new Map<string, string>();
  return {
    getItem: (key: string) => entries.get(key) ?? null,
    setItem: (key: string, value: string) => void entries.set(key, value),
    removeItem: (key: string) => void entries.delete(key),
  } as Storage;
}

beforeEach(() => {
  vi.stubGlobal('localStorage', fakeStore());
  vi.stubGlobal('sessionStorage', fakeStore());
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('loads the collection page by page', async () => {
  const asked: string[] = [];
  const sizes = [50, 50, 10];
  vi.stubGlobal('fetch', async (path: string) => {
    asked.push(path);
    const size = sizes[asked.length - 1] ?? 0;
    return Response.json({ items: new Array(size).fill({}), more: asked.length < 3 });
  });
  expect(await loadCollection('a')).toEqual([]);
  expect(asked).toEqual([
    '/api/foundation/collection?elementId=a',
    '/api/foundation/collection?offset=50&elementId=a',
    '/api/foundation/collection?offset=100&elementId=a',
  ]);
});

it('tells the signed-out state from failures', async () => {
  vi.stubGlobal('fetch', async () => new Response('', { status: 401 }));
  const error = await loadCollection().catch((failure: unknown) => failure);
  expect(isSignedOutError(error)).toBe(true);
  expect(isSignedOutError(new FoundationRequestError(500))).toBe(false);
});

it('keeps the newest revision that was seen', () => {
  recordLineVisit('a', 4);
  recordLineVisit('a', 2);
  expect([readLineVisit('a'), readLineVisit('b')]).toEqual([4, 0]);
});

it('an intent counts once, for its line and for a minute', () => {
  vi.useFakeTimers();
  recordOrderIntent({ elementId: 'a', blockId: 'b' });
  expect(consumeOrderIntent({ elementId: 'a' })).toBe(false);
  expect(consumeOrderIntent({ elementId: 'a', blockId: 'b' })).toBe(true);
  expect(consumeOrderIntent({ elementId: 'a', blockId: 'b' })).toBe(false);
  recordOrderIntent({ elementId: 'a' });
  vi.advanceTimersByTime(61_000);
  expect(consumeOrderIntent({ elementId: 'a' })).toBe(false);
});
