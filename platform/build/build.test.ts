import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { runInNewContext } from 'node:vm';
import { expect, it } from 'vitest';
import { assetTables } from './page-scripts';
import { isUsableSiteOrigin } from './site-origin';

it('lists packaged files by path and finds them in the folder of the page', () => {
  const folder = mkdtempSync(join(tmpdir(), 'asset-tables-'));
  for (const file of ['sittra/pages/080.webp', 'projects/bib.webp', 'plexa/assets/catalogue/a.svg', 'works/book.pdf']) {
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), '');
  }
  const page = { document: { currentScript: { src: 'https://app.example/assets/asset-tables.js' } }, URL } as Record<
    string,
    unknown
  >;
  runInNewContext(assetTables(folder), page);
  rmSync(folder, { recursive: true });

  expect(page.__PLEXA_PUBLIC_MEDIA__).toEqual({
    '/plexa/assets/catalogue/a.svg': 'https://app.example/assets/plexa/assets/catalogue/a.svg',
    '/projects/bib.webp': 'https://app.example/assets/projects/bib.webp',
    '/sittra/pages/080.webp': 'https://app.example/assets/sittra/pages/080.webp',
  });
  expect(page.__PLEXA_ASSETS__).toMatchObject({
    'idea-world': 'https://app.example/assets/plexa/assets/idea-world.png',
  });
});

it.each([
  ['https://korvo.example', true],
  ['http://korvo.example', false],
  ['https://korvo.example:8443', false],
  ['https://korvo.example/', false],
  ['https://localhost', false],
  ['korvo.example', false],
])('takes %s as the origin of the maker’s site: %s', (origin, usable) => {
  expect(isUsableSiteOrigin(origin)).toBe(usable);
});
