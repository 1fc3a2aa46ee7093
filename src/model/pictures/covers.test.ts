import { describe, expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { coverForCatalogueId, localCoverForUrl, projectImageUrl, resolveCoverUrl, volumeForUrl } from './covers';

const RUV = '/plexa/assets/products/atlas-source-covers/ruv.webp';
const VELKAR = '/works/bib-covers/velkar.webp';
const VELKAR_PDF = '/works/velkar.pdf';
const OTHER = 'https://other.example';

test.each([
  ['atlas-volume:velkar', VELKAR],
  ['atlas-math-foundations', '/plexa/assets/products/atlas-source-covers/atlas-math-foundations.webp'],
  ['korvo:juvra:intro', '/plexa/assets/korvo-navigation/juvra.webp'],
  ['atlas-product-time', '/plexa/assets/products/time.webp'],
  ['constructor', 'fallback.png'],
])('the cover of %s is %s', (id, cover) => {
  expect(resolveCoverUrl(id, 'fallback.png')).toBe(cover);
});

test('an imported element has the cover of its entry', () => {
  const ids = ['catalogue:bib-packet:ruv', 'manifest:bib-packet:ruv', 'catalogue:nothing'];
  expect(ids.map(coverForCatalogueId)).toEqual([RUV, undefined, undefined]);
});

test('a volume is found by the address of its PDF on our site', () => {
  const { host } = new URL(SITE_ORIGIN);
  const found = [VELKAR_PDF, SITE_ORIGIN + VELKAR_PDF, `http://www.${host}${VELKAR_PDF}#page=2`];
  const refused = ['', OTHER + VELKAR_PDF, `https://${host}:8443${VELKAR_PDF}`, `https://me@${host}${VELKAR_PDF}`];
  expect(found.map((address) => volumeForUrl(address)?.key)).toEqual(['velkar', 'velkar', 'velkar']);
  expect(refused.map(volumeForUrl)).toEqual(refused.map(() => undefined));
});

describe('a picture of our site is replaced by the packaged one', () => {
  const own = `${SITE_ORIGIN}/picture-of-my-own.webp`;
  test.each<[string, string, string | undefined, string, string]>([
    ['a volume', SITE_ORIGIN + VELKAR, undefined, VELKAR_PDF, VELKAR],
    [
      'the magazine',
      `${SITE_ORIGIN}/sittra/element.webp`,
      undefined,
      '/sittra/sittra-s01-e01.pdf',
      '/sittra/sittra-s01-e01-cover.webp',
    ],
    ['a packet, by the path that ships', SITE_ORIGIN + RUV, 'bib-packet:ruv', '', RUV],
    [
      'a tool',
      `${SITE_ORIGIN}/plexa/assets/products/time.webp`,
      'atlas-product-time',
      '',
      '/plexa/assets/products/time.webp',
    ],
    [
      'a project',
      `${SITE_ORIGIN}/project-elements/nelu/logo.webp`,
      'project-nelu',
      '',
      '/plexa/assets/products/atlas-source-covers/nelu.webp',
    ],
    [
      'an older tile',
      `${SITE_ORIGIN}/plexa/assets/mainmap-goal.png`,
      'atlas-osmand',
      '',
      '/plexa/assets/products/atlas-source-covers/atlas-osmand.webp',
    ],
    ['but not another picture', own, 'project-nelu', '', own],
    ['nor one from elsewhere', OTHER + VELKAR, undefined, VELKAR_PDF, OTHER + VELKAR],
    ['nor that of another thing', SITE_ORIGIN + VELKAR, 'my-note', `${OTHER}/a.pdf`, SITE_ORIGIN + VELKAR],
    ['nor none at all', '', 'bib-packet:ruv', '', ''],
  ])('%s', (_, image, id, address, cover) => {
    expect(localCoverForUrl(id, image, address)).toBe(cover);
  });
});

test('pictures of projects are numbered with two digits', () => {
  expect([projectImageUrl('nelu', 3), projectImageUrl('nelu', 'logo')]).toEqual([
    '/project-elements/nelu/03.webp',
    '/project-elements/nelu/logo.webp',
  ]);
});
