import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { NativeBridge } from '../native/bridge';
import { fetchWebsiteReading } from './website-reading';

const PAGE = 'https://garten.example/';
const never = new AbortController().signal;
const codeOf = (reading: Promise<unknown>) =>
  reading.then(
    () => 'read',
    (error: Error) => error.message,
  );

const serve = (body: BodyInit | null, type = 'text/html; charset=utf-8', status = 200) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(body, { status, headers: { 'content-type': type } })),
  );

beforeEach(() => void vi.stubGlobal('window', {}));
afterEach(() => void vi.unstubAllGlobals());

describe('in a browser', () => {
  test('the page is fetched without telling who asks', async () => {
    serve('<title>Grün</title>');
    expect(await fetchWebsiteReading(PAGE, never)).toMatchObject({ title: 'Grün', read: true });
    expect(vi.mocked(fetch).mock.calls[0]).toMatchObject([
      PAGE,
      { credentials: 'omit', referrerPolicy: 'no-referrer', redirect: 'error' },
    ]);
  });

  test('PDFs aren’t loaded', async () => {
    serve(null);
    const reading = await fetchWebsiteReading(`${PAGE}buch.pdf?x=1`, never);
    expect(reading).toMatchObject({ read: false, parts: [{ id: 'document' }] });
    expect(fetch).not.toHaveBeenCalled();
  });

  test.each([
    ['a million bytes', 'x'.repeat(1_000_000), 'text/html', 200, 'read'],
    ['one byte more', 'x'.repeat(1_000_001), 'text/html', 200, 'limit'],
    ['a picture', 'x', 'image/png', 200, 'source'],
    ['a missing page', 'x', 'text/html', 404, 'source'],
  ])('%s: %5$s', async (_, body, type, status, code) => {
    serve(body, type, status);
    expect(await codeOf(fetchWebsiteReading(PAGE, never))).toBe(code);
  });
});

describe('in the app', () => {
  let answer: ((result: object) => void) | undefined;

  beforeEach(() => {
    const bridge: NativeBridge = {
      onmessage: null,
      postMessage(text) {
        const { requestId } = JSON.parse(text);
        answer = (result) =>
          bridge.onmessage?.({ data: JSON.stringify({ type: 'device-result', requestId, ...result }) });
      },
    };
    vi.stubGlobal('window', { __PLEXA_ANDROID__: true, KorvoNative: bridge });
  });

  test('the device reads the page', async () => {
    const reading = fetchWebsiteReading(PAGE, never);
    answer!({ ok: true, data: '<title>Vom Gerät</title>' });
    expect(await reading).toMatchObject({ title: 'Vom Gerät' });
    const failed = codeOf(fetchWebsiteReading(PAGE, never));
    answer!({ ok: true, data: 3 });
    expect(await failed).toBe('source');
  });

  test('whoever stops waiting needn’t wait for the device', async () => {
    const stop = new AbortController();
    const reading = codeOf(fetchWebsiteReading(PAGE, stop.signal));
    stop.abort();
    expect(await reading).toBe('aborted');
  });
});
