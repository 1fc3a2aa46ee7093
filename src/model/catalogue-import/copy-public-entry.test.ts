import { expect, test, vi } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, element, frozen } from '../../testing/boards';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { findPublicEntry } from '../public-map/public-tree';
import { importPublicMapEntry } from './copy-public-entry';

const PICTURE = 'data:image/png;base64,iVBORw0KGgo=';
const entry = (id: string, fields: Partial<CatalogueEntry> = {}): CatalogueEntry => ({
  ...{ id, title: id, body: '', source: 'S', ...fields },
});
const children = [
  entry('a', { image: '/x.png' }),
  entry('b', { url: '/b' }),
  entry('c'),
  entry('d', { image: '/x.png' }),
];
const root = frozen(boardOf('root', [element('own', { x: 360 })]));

test('an entry is copied once with its contents, and each picture is loaded once', async () => {
  const fetchPicture = vi.fn(async () => PICTURE);
  const copied = await importPublicMapEntry(root, entry('public-x', { image: '/y.png', children }), fetchPicture);
  expect(fetchPicture.mock.calls).toEqual([['/y.png'], ['/x.png']]);
  const map = copied.nodes[1]!;
  expect(map).toMatchObject({ kind: 'map', source: `${SITE_ORIGIN}/elements/public-x`, assetId: '' });
  expect(map.reactiveCell).not.toEqual({ col: 1, row: 0 });
  expect(copied.assets[map.elementPresentation!.cover!.assetId]?.src).toBe(PICTURE);

  const [below] = copied.maps!;
  expect(below!.id).toBe(map.submapId);
  expect(below!.nodes.map(({ kind, reactiveCell }) => [kind, reactiveCell!.col, reactiveCell!.row])).toEqual([
    ['image', -1, 1],
    ['link', 0, 1],
    ['note', 1, 1],
    ['image', -1, 2],
  ]);
  expect(below!.nodes[1]!.url).toBe(`${SITE_ORIGIN}/b`);
  expect(below!.assets[below!.nodes[0]!.assetId]?.src).toBe(PICTURE);

  expect(await importPublicMapEntry(copied, entry('public-x'), fetchPicture)).toBe(copied);
});

test('every entry fits onto a board', async () => {
  const project = findPublicEntry('project-korvo')!;
  const copied = await importPublicMapEntry(root, project, async () => PICTURE);
  expect(copied.maps![0]!.nodes.length).toBe(project.children!.length);
});

test('only pictures are copied', async () => {
  const gif = async () => 'data:image/gif;base64,R0lGODlh';
  await expect(importPublicMapEntry(root, entry('x', { image: '/x.gif' }), gif)).rejects.toThrow('media');
});
