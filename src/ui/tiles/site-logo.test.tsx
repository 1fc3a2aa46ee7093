import { expect, onTestFinished, test, vi } from 'vitest';
import { decodeBase64 } from '../../base/files/base64';
import { show } from '../../testing/show';
import { SiteLogo } from './site-logo';

function pictureOf(width: number, height: number): string {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  return canvas.toDataURL();
}

const LARGE = pictureOf(300, 300);

function serve(answer: () => Promise<Response>) {
  const fetcher = vi.spyOn(window, 'fetch').mockImplementation(answer);
  onTestFinished(() => fetcher.mockRestore());
  return () => fetcher.mock.calls.map(([address]) => new URL(String(address)).search);
}

const logo = (type = 'image/png', headers = {}) =>
  new Response(decodeBase64(LARGE.slice(LARGE.indexOf(',') + 1)), { headers: { 'content-type': type, ...headers } });

test('a site shows its own logo if that is large enough', async () => {
  const asked = serve(() => Promise.reject(new Error('offline')));
  const { place } = show(<SiteLogo src={LARGE} title="Wikipedia" />);
  const image = place.querySelector('img')!;
  await image.decode();
  await vi.waitFor(() => expect(image.complete).toBe(true));
  expect(image).toMatchObject({ src: LARGE, alt: 'Wikipedia' });
  expect(asked()).toEqual([]);
});

test('instead of a small logo it shows that of the server', async () => {
  const asked = serve(async () => logo());
  const { place } = show(<SiteLogo src={pictureOf(200, 300)} title="Wikipedia" />);
  await vi.waitFor(() => expect(place.querySelector('img')!.src).toMatch(/^blob:/));
  expect(asked()).toEqual(['?source=web-wikipedia']);
});

test.each([
  ['the server has none', 'Wikipedia', { 'x-korvo-logo': 'unavailable' }, 'image/png'],
  ['the server answers with a page', 'Wikipedia', {}, 'text/html'],
  ['nobody knows the site', 'Hinterhof', {}, 'image/png'],
])('it shows initials when %s', async (_, title, headers, type) => {
  const asked = serve(async () => logo(type, headers));
  const { place } = show(<SiteLogo src="data:image/png;base64,AAAA" title={title} />);
  await vi.waitFor(() => expect(asked()).toHaveLength(title === 'Wikipedia' ? 1 : 0));
  await vi.waitFor(() => expect(decodeURIComponent(place.querySelector('img')!.src)).toContain(`>${title[0]}</text>`));
});
