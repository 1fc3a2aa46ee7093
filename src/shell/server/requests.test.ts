import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ANDROID_ASSET_ORIGIN, SITE_ORIGIN } from '../../content/settings';
import { requestServerJson, serverErrorText } from './requests';
import { loadSession, readSessionState, subscribeSession } from './session';

const fetchMock = vi.fn<typeof fetch>();
const answerWith = (text: string, status = 200) => fetchMock.mockResolvedValueOnce(new Response(text, { status }));

beforeEach(() => {
  vi.stubGlobal('fetch', fetchMock);
  vi.stubGlobal('location', new URL('https://example.org/page'));
});

afterEach(() => {
  fetchMock.mockReset();
  vi.unstubAllGlobals();
});

test('a request goes to the server of the page', async () => {
  answerWith('{"id":1}');
  expect(await requestServerJson('/api/korvo/posts', 'POST', { text: 'ä' })).toEqual({ id: 1 });
  const [address, request] = fetchMock.mock.calls[0]!;
  expect(String(address)).toBe('https://example.org/api/korvo/posts');
  expect(request).toMatchObject({ method: 'POST', body: '{"text":"ä"}' });

  vi.stubGlobal('location', new URL(`${ANDROID_ASSET_ORIGIN}/index.html`));
  answerWith('');
  expect(await requestServerJson('/api/korvo/me')).toBeUndefined();
  expect(String(fetchMock.mock.calls[1]![0])).toBe(`${SITE_ORIGIN}/api/korvo/me`);
});

test('a path that leads elsewhere is never requested', async () => {
  for (const path of [
    '/\\evil.org/a',
    '/\t/evil.org',
    `/api/korvo/blocks/${encodeURIComponent('..')}`,
    'https://evil.org',
  ]) {
    await expect(requestServerJson(path), path).rejects.toThrow(/^invalid$/);
  }
  expect(fetchMock).not.toHaveBeenCalled();
});

test.each([
  [401, '', 'auth'],
  [403, '{"error":"terms"}', 'terms'],
  [404, '<h1>Not found</h1>', 'notfound'],
  [409, '{"error":"<b>no id</b>"}', 'invalid'],
  [502, 'Bad gateway', 'unavailable'],
  [200, '<!doctype html>', 'unavailable'],
])('status %i with %s fails as %s', async (status, text, id) => {
  answerWith(text, status);
  await expect(requestServerJson('/api/korvo/me')).rejects.toThrow(new RegExp(`^${id}$`));
});

test('an answer that never ends is dropped', async () => {
  let pieces = 0;
  const pull = (answer: ReadableStreamDefaultController) => {
    pieces += 1;
    if (pieces < 100) answer.enqueue(new Uint8Array(2 ** 20));
    else answer.close();
  };
  fetchMock.mockResolvedValueOnce(new Response(new ReadableStream({ pull })));
  await expect(requestServerJson('/a')).rejects.toThrow('unavailable');
  expect(pieces).toBeLessThan(50);
});

test('a request ends after twelve seconds, or with its signal', async () => {
  const timeout = vi.spyOn(AbortSignal, 'timeout');
  fetchMock.mockRejectedValue(new TypeError('network'));
  await expect(requestServerJson('/a')).rejects.toThrow('unavailable');
  expect(timeout).toHaveBeenCalledExactlyOnceWith(12_000);
  const request = new AbortController();
  await expect(requestServerJson('/a', 'GET', undefined, request)).rejects.toThrow('unavailable');
  request.abort();
  expect(fetchMock.mock.calls.map(([, sent]) => sent?.signal?.aborted)).toEqual([false, true]);
});

test('every failure has a message, unknown ones too', () => {
  const text = (error: unknown) => serverErrorText(error, 'en');
  expect(text(new Error('terms'))).toContain('terms');
  expect(text('anything')).toBe(text(new Error('unavailable')));
  expect(text(new Error('constructor'))).toBe(text(new Error('invalid')));
});

test('concurrent calls load the session once, and it is kept when a reload fails', async () => {
  const listener = vi.fn();
  const unsubscribe = subscribeSession(listener);
  const session = { authenticated: true, termsAccepted: false };

  answerWith(JSON.stringify(session));
  await Promise.all([loadSession(), loadSession(), loadSession()]);
  expect(fetchMock).toHaveBeenCalledOnce();
  expect(readSessionState()).toEqual({ session });

  answerWith('null');
  await loadSession();
  expect(readSessionState()).toMatchObject({ session, error: { message: 'unavailable' } });

  unsubscribe();
  answerWith(JSON.stringify(session));
  await loadSession();
  expect(readSessionState().error).toBeUndefined();
  expect(listener).toHaveBeenCalledTimes(2);
});
