import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ANDROID_ASSET_ORIGIN, SITE_ORIGIN } from '../../content/settings';
import type { NativeBridge } from './bridge';
import { checkExternalUrl, listDeviceApps, openWebsiteNatively } from './device';
import { requestDevice } from './request-device';
import { clearNativeSelection } from './selection';

interface Sent extends Record<string, unknown> {
  type: string;
  requestId: string;
}

let sent: Sent[];
let bridge: NativeBridge;
/** Messages that reach the handler that was installed before the page's own. */
let passedOn: unknown[];

function newBridge(): NativeBridge {
  return {
    postMessage: (message) => sent.push(JSON.parse(message)),
    onmessage: (event) => passedOn.push(event.data),
  };
}

const receive = (message: unknown) => bridge.onmessage?.({ data: message });
const answer = (request: Sent | undefined, type: string, fields: object = { ok: true }) =>
  receive(JSON.stringify({ type, requestId: request?.requestId, ...fields }));

beforeEach(() => {
  vi.useFakeTimers();
  sent = [];
  passedOn = [];
  bridge = newBridge();
  vi.stubGlobal('window', { __PLEXA_ANDROID__: true, KorvoNative: bridge });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('responses in any order and of all kinds reach their requests', async () => {
  const apps = requestDevice('device-apps');
  const file = requestDevice('export', { name: 'a.txt' });
  const source = requestDevice('device-source', { url: 'https://example.org/' });
  const [appsSent, fileSent, sourceSent] = sent;
  expect(fileSent).toMatchObject({ type: 'export', name: 'a.txt' });

  answer(sourceSent, 'device-result', { ok: true, data: '<p>' });
  answer(fileSent, 'device-result');
  answer(fileSent, 'export-result', { ok: false, reason: 'full' });
  answer(appsSent, 'device-result', { ok: true, data: [] });

  expect(await source).toMatchObject({ ok: true, data: '<p>' });
  expect(await file).toMatchObject({ ok: false, reason: 'full' });
  expect(await apps).toMatchObject({ ok: true, data: [] });
  expect(passedOn).toEqual([]);
});

test('unknown messages go to the previous handler, except late responses to our own requests', async () => {
  const late = requestDevice('device-apps');
  await vi.advanceTimersByTimeAsync(25_000);
  expect(await late).toEqual({ ok: false, reason: 'timeout' });

  answer(sent[0], 'device-result');
  answer(sent[0], 'share-result');
  receive('{broken');
  receive('{}');
  expect(passedOn).toEqual([expect.stringContaining('share-result'), '{broken', '{}']);
});

test('a new bridge object is used as well', async () => {
  requestDevice('device-apps');
  bridge = newBridge();
  window.KorvoNative = bridge;
  const apps = requestDevice('device-apps');
  answer(sent[1], 'device-result');
  expect(await apps).toMatchObject({ ok: true });
});

test('without the bridge a request fails at once, and a refused message rejects', async () => {
  bridge.postMessage = () => {
    throw new Error('too large');
  };
  await expect(requestDevice('share')).rejects.toThrow('too large');
  expect(await clearNativeSelection()).toBe(false);
  window.KorvoNative = undefined;
  expect(await requestDevice('device-apps')).toEqual({ ok: false, reason: 'android' });
  expect(await openWebsiteNatively('https://example.org/')).toBe(false);
});

test('concurrent calls clear the selection once', async () => {
  const both = [clearNativeSelection(), clearNativeSelection()];
  expect(sent).toHaveLength(1);
  answer(sent[0], 'selection-clear-result');
  expect(await Promise.all(both)).toEqual([true, true]);

  const unanswered = clearNativeSelection();
  await vi.advanceTimersByTimeAsync(1_500);
  expect(await unanswered).toBe(false);
  expect(sent).toHaveLength(2);
});

test('only apps with a valid name and icon are listed, sorted by name', async () => {
  const app = (name: string, id: string, origin = ANDROID_ASSET_ORIGIN) => ({
    name,
    package: id,
    icon: `${origin}/device-icons/${id}`,
  });
  const apps = listDeviceApps();
  const data = [app('Uhr', 'org.clock'), app('Bad', 'single'), app('Far', 'a.b', 'https://x.org'), app('Ärzte', 'a.b')];
  answer(sent[0], 'device-result', { ok: true, data });
  expect((await apps).map(({ name }) => name)).toEqual(['Ärzte', 'Uhr']);
});

test('only public https addresses are opened outside the app', () => {
  expect(checkExternalUrl('/impressum')).toBe(`${SITE_ORIGIN}/impressum`);
  const longest = `https://example.org/${'a'.repeat(5980)}`;
  expect(checkExternalUrl(longest)).toBe(longest);
  const refused = [
    `${longest}a`,
    'http://example.org/',
    'https://me:secret@example.org/',
    'https://localhost/',
    'https://printer.local/',
    `${ANDROID_ASSET_ORIGIN}/index.html`,
    'javascript:alert(1)',
    'https://',
  ];
  for (const address of refused) expect(checkExternalUrl(address), address).toBeUndefined();
});
