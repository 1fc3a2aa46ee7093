import { expect, test } from 'vitest';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, element } from '../../testing/boards';
import type { BoardNode } from '../board/types';
import { products } from '../catalogue/products';
import type { ElementPresentation } from '../records/element-presentation';
import type { ElementStandard } from '../records/element-standard';
import { resolveElementCover } from './element-cover';

const file = (id: string, mime: string) => ({ id, name: id, mime, src: `data:${mime};base64,${id}` });
const board = boardOf('root', [], {
  assets: { photo: file('photo', 'image/png'), text: file('text', 'application/pdf') },
});
const crop = { fit: 'cover', x: 0.5, y: 0.5, zoom: 1, rotation: 0, flip: false } as const;
const looks = (fields: Partial<ElementPresentation>) => ({
  elementPresentation: { axis: 'vertical', steps: 4, surface: 'inner', ...fields } as const,
});
const known = (fields: Partial<ElementStandard>): ElementStandard => ({
  version: 1,
  kind: 'document',
  visibility: 'personal',
  ...fields,
});
const page = known({
  originSource: 'korvo:pdf-page',
  sourceRef: { boardId: 'root', nodeId: 'magazine' },
  sourceLocator: 'page:7',
  sourceURI: `${SITE_ORIGIN}/sittra/sittra-s01-e01.pdf`,
});
const volume = ATLAS_VOLUMES.find(({ cover }) => cover)!;
const product = products()[0]!;
const photo = 'data:image/png;base64,photo';

test.each<[string, Partial<BoardNode>, ElementStandard | undefined, string | undefined]>([
  ['the chosen cover', { assetId: 'text', ...looks({ cover: { assetId: 'photo', crop } }) }, page, photo],
  [
    'a preview before the own picture',
    { assetId: 'photo', ...looks({ previewImage: 'https://a.org/b.png' }) },
    undefined,
    'https://a.org/b.png',
  ],
  ['the page of the magazine', {}, page, '/sittra/pages/007.webp'],
  ['the own picture', { assetId: 'photo' }, undefined, photo],
  ['a picture of the app', { assetId: 'builtin:paper-flower' }, undefined, '/plexa/assets/paper-flower.png'],
  ['what the catalogue has', {}, known({ importId: `catalogue:atlas-volume:${volume.key}` }), volume.cover],
  ['the cover of the work it leads to', { url: SITE_ORIGIN + volume.url }, undefined, volume.cover],
  ['the cover of the work it came from', {}, known({ sourceURI: SITE_ORIGIN + volume.url }), volume.cover],
  ['the cover of its product', { source: `catalogue:${product.id}` }, undefined, product.cover],
  ['the cover of the magazine', { source: 'korvo:system:sittra' }, undefined, '/sittra/sittra-s01-e01-cover.webp'],
  ['nothing', { assetId: 'text' }, undefined, undefined],
])('a card shows %s', (_, fields, standard, expected) => {
  expect(resolveElementCover({ node: element('x', fields), board, record: { element: standard } })).toBe(expected);
});
