import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { products } from '../catalogue/products';
import { createDeskFolder } from '../desk/create-desk-folder';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { resolveOpenTarget } from './open-target';

const refTo = (nodeId: string) => ({ boardId: 'root', nodeId });
const standard = (fields: Partial<ElementStandard>): FunctionalRecord => ({
  element: { version: 1, kind: 'text', visibility: 'personal', ...fields },
});
const looks = { axis: 'vertical', steps: 4, surface: 'inner' } as const;
const file = { id: 'file', name: 'a.txt', mime: 'text/plain', src: 'data:text/plain;base64,AAAA' };
const map = { version: 1, profile: 'notes' } as const;
const [product] = products();
const tool = standard({ importId: 'catalogue:public-water' });

test.each<[string, ElementRow, object]>([
  [
    'a map of functions',
    { node: { submapId: 'below' }, record: { functionalMap: map } },
    { kind: 'functional-map', map },
  ],
  [
    'a board, when its map was detached',
    { node: { submapId: 'below' }, record: { functionalMap: { ...map, detached: true } } },
    { kind: 'suborder', submapId: 'below' },
  ],
  ['a packet', { record: standard({ importId: 'catalogue:bib-packet:ruv' }) }, { kind: 'bib-packet' }],
  [
    'a page of a PDF',
    { record: standard({ originSource: 'korvo:pdf-page', sourceLocator: 'page:3', sourceRef: refTo('other') }) },
    { kind: 'pdf-page' },
  ],
  ['the magazine', { node: { source: 'korvo:system:sittra' } }, { kind: 'sittra' }],
  [
    'an app',
    { node: { elementPresentation: { ...looks, devicePackage: 'org.a.b' } } },
    { kind: 'app', package: 'org.a.b' },
  ],
  ['a tool', { record: tool }, { kind: 'order-tool', tool: { id: 'public-water' } }],
  ['its file, though it stands for a tool', { node: { assetId: 'file' }, record: tool }, { kind: 'content' }],
  ['a product', { record: standard({ importId: `catalogue:${product!.id}` }) }, { kind: 'product', product }],
  [
    'a product by its address',
    { node: { url: `${SITE_ORIGIN}/plexa/app?product=${product!.slug}` } },
    { kind: 'product', product },
  ],
  ['what it says itself', {}, { kind: 'content' }],
])('an element opens %s', (_, row, expected) => {
  const root = projectOf({ x: row, other: {} }, { maps: [boardOf('below', [])], assets: { file } });
  const target = resolveOpenTarget(root, refTo('x'));
  expect(target).toMatchObject(expected);
  expect(target?.item.node).toBe(root.nodes[0]);
});

test('a folder of the reading desk opens there, and a deleted element opens nothing', () => {
  const { root, ref, mapRef } = createDeskFolder(
    projectOf({ book: { categories: ['bib'] } }),
    [refTo('book')],
    'Ferien',
  );
  expect(resolveOpenTarget(root, ref)).toMatchObject({ kind: 'desk-folder', mapRef });
  expect(resolveOpenTarget(root, refTo('gone'))).toBeUndefined();
});
