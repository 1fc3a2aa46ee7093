import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { launchDeviceApp, listDeviceApps } from '../../src/shell/native/device';
import { requestDevice } from '../../src/shell/native/request-device';
import { type AndroidControls, installAndroid } from './stand-in';

let android: AndroidControls;

beforeEach(() => {
  window.__PLEXA_ANDROID__ = true;
  android = installAndroid();
});

afterEach(() => vi.useRealTimers());

test('the device answers what the page asks for', async () => {
  const apps = await listDeviceApps();
  expect(apps.map((app) => app.name)).toEqual(['Kamera', 'Karten', 'Notizen', 'Radio']);
  await launchDeviceApp(apps[0]!.package);
  await expect(launchDeviceApp('example.device.missing')).rejects.toThrow('app-unavailable');

  const page = await requestDevice('device-source', { url: 'https://chronik.example/alles' });
  expect((page.data as string).length).toBeGreaterThan(1_000_000);
  expect(await requestDevice('device-source', { url: 'https://nirgends.example/' })).toMatchObject({ ok: false });

  await requestDevice('reminder-sync', { scope: 'home', items: [{ id: 'a' }, { id: 'b' }] });
  await requestDevice('reminder-plan', {
    scope: 'home',
    id: 'b',
    at: 5,
    title: 'Brot',
    body: '',
    channel: 'Korvo Ruv',
  });
  expect(android.reminders.get('home')).toMatchObject([{ id: 'a' }, { id: 'b', title: 'Brot' }]);
});

test('answers in reverse order reach their own requests, and silence ends as a timeout', async () => {
  android.holding = true;
  const apps = requestDevice('device-apps');
  const file = requestDevice('export', { name: 'Plan.txt', mime: 'text/plain', base64: btoa('Plan') });
  const page = requestDevice('device-source', { url: 'https://backstube.example/roggenbrot' });
  const reminder = requestDevice('reminder-sync', { scope: 'home', items: [] });
  const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {});

  for (const message of [...android.requests].reverse()) android.answer(message);
  expect((await apps).data).toHaveLength(4);
  expect((await page).data).toContain('Sauerteig');
  expect(await file).toMatchObject({ ok: true });
  expect(download.mock.contexts).toMatchObject([{ download: 'Plan.txt' }]);
  expect(await reminder).toMatchObject({ ok: true });

  vi.useFakeTimers();
  const unanswered = requestDevice('device-apps');
  await vi.advanceTimersByTimeAsync(24_999);
  const ended = vi.fn();
  unanswered.then(ended);
  await vi.advanceTimersByTimeAsync(0);
  expect(ended).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalledWith({ ok: false, reason: 'timeout' });
});
