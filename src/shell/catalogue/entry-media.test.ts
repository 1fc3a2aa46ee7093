/*
 * Runs loadEntryMedia with made-up fetchers and checks which addresses it asks for, what it
 * returns and with which code it fails. A stubbed window and location decide where files of our
 * site come from. The limits are tested with bodies of the full size, the time limit with fake
 * timers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { EntryMedia } from '../../model/catalogue-import/install-entry';
import { loadEntryMedia } from './entry-media';

const PNG = Uint8Array.from([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10]);
/**
 * 20 × 1024 × 1024 bytes, the most that a single picture may have.
 */
const LARGEST = 20_971_520;
const never = new AbortController().signal;

beforeEach(() => {
  vi.stubGlobal('window', {});
  vi.stubGlobal('location', new URL('http://127.0.0.1:5870/'));
});

const picture = (address: string, more: Partial<EntryMedia> = {}): EntryMedia => ({ address, kind: 'image', ...more });

/**
 * The body starts with the PNG bytes and is filled up with zeros. The signature is cut to the
 * length, because set throws when the source is longer than the array, as it would be for length
 * 0.
 */
function pngOf(length: number, type = 'image/png'): Response {
  const bytes = new Uint8Array(length);
  bytes.set(PNG.subarray(0, length));
  return new Response(bytes, { headers: { 'content-type': type } });
}

/**
 * Turns success and failure into a string, so that both can be compared in the same way.
 */
const codeOf = (loading: Promise<unknown>) =>
  loading.then(
    () => 'loaded',
    (error: Error) => error.message,
  );

test('pictures of our site come from where the page was loaded, all others from their address', async () => {
  const fetcher = vi.fn(async () => pngOf(8));
  const wanted = ['https://korvo.example/projects/order.webp', 'https://a.example/x.png'].map((url) => picture(url));
  const media = await loadEntryMedia(wanted, never, fetcher);
  expect(fetcher.mock.calls.map(([address]: unknown[]) => address)).toEqual([
    '/projects/order.webp',
    'https://a.example/x.png',
  ]);
  // The result is keyed by the addresses as they were asked for, even where the file was fetched
  // from a root path.
  expect([...media.keys()]).toEqual(wanted.map(({ address }) => address));
  expect(media.get('https://a.example/x.png')).toEqual({
    mime: 'image/png',
    src: 'data:image/png;base64,iVBORw0KGgo=',
  });
});

// In the case of another content the header says JPEG while the bytes are PNG, so a matching
// header alone isn't enough.
test.each([
  ['a picture as large as allowed', () => pngOf(LARGEST), 'loaded'],
  ['one byte more', () => pngOf(LARGEST + 1), 'element-pack-limit'],
  ['another type', () => pngOf(8, 'text/html'), 'element-media-type'],
  ['another content', () => pngOf(8, 'image/jpeg'), 'element-media-type'],
  ['nothing', () => pngOf(0), 'element-media-empty'],
  ['a failure', () => Response.error(), 'element-media-type'],
])('%s: %s', async (_, answer, code) => {
  expect(await codeOf(loadEntryMedia([picture('https://a.example/x.png')], never, async () => answer()))).toBe(code);
});

test('all files together have a limit, and articles go on without their picture', async () => {
  const large = [1, 2, 3].map((number) => picture(`https://a.example/${number}.png`));
  // Each file is within its own limit, but three make 60 MiB. Two of them, 40 MiB, still fit, so
  // with optional files the third is left out and the rest is kept.
  expect(await codeOf(loadEntryMedia(large, never, async () => pngOf(LARGEST)))).toBe('element-pack-limit');
  const optional = large.map((file) => ({ ...file, isOptional: true }));
  expect((await loadEntryMedia(optional, never, async () => pngOf(LARGEST))).size).toBe(2);
});

test('whoever aborts gets nothing, and silence ends a download', async () => {
  const stop = new AbortController();
  // Never answers and rejects only when its signal is aborted, so the test decides what ends the
  // download.
  const hanging: typeof fetch = (_, request) =>
    new Promise((_resolve, reject) => request!.signal!.addEventListener('abort', () => reject(new Error('gone'))));
  const loading = codeOf(
    loadEntryMedia([picture('https://a.example/x.png', { isOptional: true })], stop.signal, hanging),
  );
  stop.abort();
  // The picture is optional, but an abort still fails the whole call instead of just skipping the
  // file.
  expect(await loading).toBe('aborted');

  vi.useFakeTimers();
  // Nobody aborts `never`, so the loader's own time limit has to end this one. The fake timers are
  // set up before, or the limit would run in real time.
  const silent = codeOf(loadEntryMedia([picture('https://a.example/x.png')], never, hanging));
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await silent).toBe('gone');
  vi.useRealTimers();
});

test('packaged files are used where there are some, after the same checks', async () => {
  const src = 'data:image/png;base64,iVBORw0KGgo=';
  // The second file is packaged as HTML under a picture's name, and it is refused just like a
  // downloaded one.
  vi.stubGlobal('window', { __PLEXA_PUBLIC_MEDIA__: { '/a.png': src, '/b.png': 'data:text/html;base64,PGI+' } });
  const fetcher = vi.fn();
  const media = await loadEntryMedia([picture('https://korvo.example/a.png')], never, fetcher);
  expect(media.get('https://korvo.example/a.png')?.src).toBe(src);
  expect(await codeOf(loadEntryMedia([picture('https://korvo.example/b.png')], never, fetcher))).toBe(
    'element-media-type',
  );
  expect(fetcher).not.toHaveBeenCalled();
});
