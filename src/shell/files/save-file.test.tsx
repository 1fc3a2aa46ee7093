import { afterEach, expect, test, vi } from 'vitest';
import { installAndroid } from '../../../platform/android/stand-in';
import { saveBlob, saveJson } from './save-file';

const page = window as unknown as Record<string, unknown>;

afterEach(() => {
  vi.restoreAllMocks();
  for (const name of ['KorvoNative', 'KorvoDesktop', '__PLEXA_ANDROID__', '__KORVO_DESKTOP__']) delete page[name];
});

/** Names and contents of the page's downloads. */
function watchDownloads() {
  const downloads: Promise<string>[] = [];
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    const { download, href } = this;
    downloads.push(fetch(href).then(async (file) => `${download}: ${await file.text()}`));
  });
  return downloads;
}

test('the Android app gets one message with the file, and its response decides', async () => {
  const downloads = watchDownloads();
  const android = installAndroid();
  page.__PLEXA_ANDROID__ = true;
  android.holding = true;
  const file = new Blob(['Grüße'], { type: 'text/plain;charset=utf-8' });
  const refused = saveBlob(file, '../Garten.txt');
  await vi.waitFor(() => expect(android.requests).toHaveLength(1));
  const [request] = android.requests;
  expect(request).toMatchObject({ type: 'export', name: 'Garten.txt', mime: 'text/plain', base64: 'R3LDvMOfZQ==' });
  android.answer(request!, { ok: false });
  await expect(refused).rejects.toThrow('export-cancelled');
  expect(android.requests).toHaveLength(1);
  expect(downloads).toEqual([]);
});

test('a desktop host saves with its command', async () => {
  page.__KORVO_DESKTOP__ = true;
  await expect(saveBlob(new Blob(['a']), 'a.txt')).rejects.toThrow('native-unavailable');
  const invoke = vi.fn(async (_command: string, { name }: { name: string }) => name !== 'b.txt');
  page.KorvoDesktop = { invoke };
  await saveBlob(new Blob(['a']), 'a.txt');
  expect(invoke).toHaveBeenCalledWith('save_file', { name: 'a.txt', data: 'YQ==' });
  await expect(saveBlob(new Blob(['b']), 'b.txt')).rejects.toThrow('export-cancelled');
});

test('other bridges get files of 20 MiB at most', async () => {
  const android = installAndroid();
  android.holding = true;
  const large = new Blob([new Uint8Array(20 * 2 ** 20 + 1)]);
  await expect(saveBlob(large, 'a.bin')).rejects.toThrow('limit');
  expect(android.requests).toEqual([]);
  page.__PLEXA_ANDROID__ = true;
  const saved = saveBlob(large, 'a.bin');
  await vi.waitFor(() => expect(android.requests).toHaveLength(1));
  android.answer(android.requests[0]!, { ok: true });
  await saved;
});

test('without a host the file is downloaded', async () => {
  const downloads = watchDownloads();
  await saveJson({ title: 'Garten' }, 'Garten.json');
  expect(await Promise.all(downloads)).toEqual(['Garten.json: {\n  "title": "Garten"\n}']);
});

test('a project with photos is written in pieces, so that the page stays alive', async () => {
  const downloads = watchDownloads();
  const photo = 'ä"\\'.repeat(50_000);
  const project = { title: 'Garten', photos: [photo, photo.slice(1), 'klein'], [photo]: photo };
  let pauses = 0;
  const counting = setInterval(() => {
    pauses += 1;
  });
  await saveJson(project, 'Fotos.json');
  clearInterval(counting);
  expect(await Promise.all(downloads)).toEqual([`Fotos.json: ${JSON.stringify(project, null, 2)}`]);
  expect(pauses).toBeGreaterThan(0);
});

test('a double tap saves a file once, but never leaves out a change, and a cancelled one can be saved at once', async () => {
  const downloads = watchDownloads();
  for (const title of ['Haus', 'Hausflur', 'Hausboot']) {
    await Promise.all([saveJson({ title }, 'Haus.json'), saveJson({ title }, 'Haus.json')]);
  }
  const saved = await Promise.all(downloads);
  expect(saved.map((file) => /title": "(.*)"/.exec(file)?.[1])).toEqual(['Haus', 'Hausflur', 'Hausboot']);

  page.__KORVO_DESKTOP__ = true;
  const invoke = vi.fn(async () => invoke.mock.calls.length > 1);
  page.KorvoDesktop = { invoke };
  await expect(saveJson({}, 'Hof.json')).rejects.toThrow('export-cancelled');
  await saveJson({}, 'Hof.json');
  expect(invoke).toHaveBeenCalledTimes(2);
});
