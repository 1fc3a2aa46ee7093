import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { builtInSiteItems } from '../../model/public-map/site-items';
import { websiteCatalogue } from '../../model/public-map/websites';
import { fetchSiteLine, withSiteLineChildren } from './site-line';

const [first, second, third] = websiteCatalogue().filter((site) => builtInSiteItems(site).length > 0);
const unread = websiteCatalogue().find((site) => builtInSiteItems(site).length === 0)!;
const never = new AbortController().signal;

beforeEach(() => {
  vi.stubGlobal('window', {});
  vi.stubGlobal('location', new URL('https://app.example/'));
});
afterEach(() => void vi.unstubAllGlobals());

function serve(answer: () => Response | Error) {
  const fetcher = vi.fn(async () => {
    const response = answer();
    if (response instanceof Error) throw response;
    return response;
  });
  vi.stubGlobal('fetch', fetcher);
  return fetcher;
}

const lineOf = (id: string) =>
  Response.json({ items: [{ id: `${id}-read-1`, title: 'Neu', body: 'Heute', url: 'https://a.example/' }] });

test('an answer is kept for half an hour', async () => {
  vi.useFakeTimers();
  const fetcher = serve(() => lineOf(first!.id));
  const items = await fetchSiteLine(first!, never);
  expect(items).toMatchObject([{ title: 'Neu', source: expect.stringContaining(first!.title) }]);
  expect(await fetchSiteLine(first!, never)).toBe(items);
  expect(fetcher.mock.calls.map(([address]: unknown[]) => address)).toEqual([
    `https://app.example/api/korvo/site-line?source=${first!.id}`,
  ]);
  vi.advanceTimersByTime(1_800_001);
  expect(await fetchSiteLine(first!, never)).not.toBe(items);
  vi.useRealTimers();
});

test('without the server the packaged sections show, each time anew', async () => {
  const fetcher = serve(() => new Error('offline'));
  for (const _ of [1, 2]) expect(await fetchSiteLine(second!, never)).toBe(builtInSiteItems(second!));
  expect(fetcher).toHaveBeenCalledTimes(2);
  await expect(fetchSiteLine(unread, never)).rejects.toThrow('offline');
  serve(() => new Response('', { status: 500 }));
  await expect(fetchSiteLine(unread, never)).rejects.toThrow('site-unavailable');
  serve(() => Response.json({ items: [] }));
  await expect(fetchSiteLine(unread, never)).rejects.toThrow('site-empty');
});

test('a site gets its articles as children, and whoever stops gets nothing', async () => {
  serve(() => lineOf(third!.id));
  const site = await withSiteLineChildren({ ...third!, title: 'Meine' }, never);
  expect(site).toMatchObject({ id: third!.id, title: 'Meine', body: 'Heute', extracted: true });
  expect(site.line).toEqual(site.children?.map(({ id }) => id));
  const project = findPublicEntry('project-korvo')!;
  expect(await withSiteLineChildren(project, never)).toBe(project);
  serve(() => new Error('offline'));
  await expect(withSiteLineChildren(second!, AbortSignal.abort())).rejects.toThrow('aborted');
});
