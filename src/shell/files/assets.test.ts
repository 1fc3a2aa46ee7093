import { afterEach, describe, expect, test, vi } from 'vitest';
import { ANDROID_ASSET_ORIGIN, SITE_ORIGIN } from '../../content/settings';
import { loadableUrl, resolveAssetUrl } from './assets';

const PACKAGED = `${ANDROID_ASSET_ORIGIN}/assets/app/`;

function openPage(address: string, isApp = true): void {
  const media = { '/sittra/pages/080.webp': `${PACKAGED}sittra/pages/080.webp` };
  vi.stubGlobal('location', new URL(address));
  const pictures = { 'paper-flower': 'blob:flower' };
  vi.stubGlobal('window', {
    __PLEXA_ANDROID__: isApp,
    __PLEXA_PUBLIC_MEDIA__: media,
    __PLEXA_ASSETS__: pictures,
  });
}

afterEach(() => vi.unstubAllGlobals());

describe('a packaged page', () => {
  test.each([
    ['/sittra/pages/080.webp', `${PACKAGED}sittra/pages/080.webp`],
    [`${SITE_ORIGIN}/sittra/pages/080.webp`, `${PACKAGED}sittra/pages/080.webp`],
    ['/plexa/assets/paper-flower.png', 'blob:flower'],
    ['/plexa/assets/icons-573/book.webp', `${PACKAGED}plexa/assets/icons-574/book.jpg`],
    [`${SITE_ORIGIN}/plexa/assets/rc1/atlas.webp`, `${PACKAGED}plexa/assets/rc1/atlas.webp`],
    ['/works/a.pdf', `${SITE_ORIGIN}/works/a.pdf`],
    ['/project-elements/nelu/04.webp', `${SITE_ORIGIN}/project-elements/nelu/04.webp`],
    [`${SITE_ORIGIN}/bib`, `${SITE_ORIGIN}/bib`],
    ['data:image/png;base64,AA==', 'data:image/png;base64,AA=='],
    ['constructor', 'constructor'],
    ['//host/a.png', '//host/a.png'],
  ])('loads %s from %s', (source, loaded) => {
    openPage(`${PACKAGED}index.html?board=b1`);
    expect(resolveAssetUrl(source)).toBe(loaded);
  });
});

test('a page from a server loads the site’s files from that server', () => {
  const server = 'http://localhost:4173';
  openPage(`${server}/?lang=de`);
  expect(resolveAssetUrl('/works/a.pdf')).toBe(`${server}/works/a.pdf`);
  expect(resolveAssetUrl(`${SITE_ORIGIN}/works/a.pdf`)).toBe(`${server}/works/a.pdf`);
  expect(resolveAssetUrl('/plexa/a.png')).toBe(`${server}/plexa/a.png`);
  expect(loadableUrl(`${SITE_ORIGIN}/bib?lang=de`)).toBe(`${server}/bib?lang=de`);
  expect(loadableUrl(`${SITE_ORIGIN}.evil.org/`)).toBe(`${SITE_ORIGIN}.evil.org/`);

  openPage(`${server}/plexa/app`, false);
  expect(resolveAssetUrl('/plexa/a.png')).toBe('/plexa/a.png');
});
