import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { everyKind } from '../../testing/every-kind';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { products } from '../catalogue/products';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { type Opening, openingOf } from './opening';

test('each kind of element opens in its place, and most show their contents', async () => {
  const { root, refs } = await everyKind();
  const elsewhere: Readonly<Record<string, Opening | undefined>> = {
    Gartenseite: { in: 'browser', url: 'https://garten.example/beete' },
    'hvv Fahrplanauskunft': { in: 'browser', url: expect.stringContaining('hvv') as string },
    'hvv switch': { in: 'browser', url: expect.stringContaining('hvv') as string },
    Reisebericht: { in: 'editor' },
    'Die Brücke': { in: 'sources' },
    Mietsachen: { in: 'desk', folder: expect.anything() as never },
    Sittra: { in: 'magazine' },
    Ruv: { in: 'reference-line', line: 'ruv' },
  };
  const found = Object.entries(refs).map(([name, ref]) => [name, openingOf(root, ref)]);
  const contents = expect.objectContaining({ in: 'contents' }) as never;
  expect(found).toEqual(found.map(([name]) => [name, elsewhere[name as string] ?? contents]));
  expect(openingOf(root, { ...refs.Rezept!, nodeId: 'gone' })).toBeUndefined();
});

const SITE = 'https://garten.example/beete';
const TIME = '2031-03-04T10:00:00.000Z';
const DAY = '2031-03-04';

const standard = (fields: Partial<ElementStandard>): FunctionalRecord => ({
  element: { version: 1, kind: 'text', visibility: 'personal', ...fields },
});
const looks = { axis: 'vertical', steps: 4, surface: 'inner' } as const;
const map = { version: 1, profile: 'notes' } as const;
const file = { id: 'file', name: 'a.txt', mime: 'text/plain', src: 'data:text/plain;base64,AAAA' };
const [product] = products();
const tool = standard({ importId: 'catalogue:public-water' });

test.each<[what: string, row: ElementRow, opening: Opening]>([
  ['a packet', { record: standard({ importId: 'catalogue:bib-packet:ruv' }) }, { in: 'reference-line', line: 'ruv' }],
  ['the magazine', { node: { source: 'korvo:system:sittra' } }, { in: 'magazine' }],
  [
    'a page that was kept of its PDF',
    {
      node: { source: 'korvo:system:sittra' },
      record: standard({
        originSource: 'korvo:pdf-page',
        sourceLocator: 'page:3',
        sourceRef: { boardId: 'root', nodeId: 'other' },
      }),
    },
    { in: 'contents' },
  ],
  [
    'an app',
    { node: { elementPresentation: { ...looks, devicePackage: 'org.a.b' } } },
    { in: 'contents', app: 'org.a.b' },
  ],
  ['a tool', { record: tool }, { in: 'contents', tool: expect.objectContaining({ id: 'public-water' }) as never }],
  ['a file of a tool', { node: { assetId: 'file' }, record: tool }, { in: 'contents' }],
  ['a tool in which something lies', { node: { submapId: 'inner' }, record: tool }, { in: 'contents' }],
  ['a tool that is a map', { record: { ...tool, functionalMap: map } }, { in: 'contents' }],
  ['a product', { record: standard({ importId: `catalogue:${product!.id}` }) }, { in: 'contents', product: product! }],
  [
    'a product by its address',
    { node: { url: `${SITE_ORIGIN}/plexa/app?product=${product!.slug}` } },
    { in: 'contents', product: product! },
  ],
  ['a note to which a site was added', { node: { url: SITE, body: 'Im März' } }, { in: 'contents' }],
  ...[{ node: { moment: TIME } }, { plan: { day: DAY, at: TIME } }, { node: { start: DAY }, plan: { day: DAY } }].map(
    ({ node, plan }): [string, ElementRow, Opening] => [
      `a link of the atlas for which one has set a time: ${JSON.stringify({ node, plan })}`,
      {
        node: { kind: 'link', url: SITE, ...node },
        record: { ...standard({ kind: 'link', importId: 'catalogue:x' }), orderTable: plan },
      },
      { in: 'contents' },
    ],
  ),
  ['a dated link', { node: { kind: 'link', url: SITE, start: '2031-03-04' } }, { in: 'contents' }],
  ['a paper on the web', { node: { url: `${SITE}/plan.PDF#page=2` } }, { in: 'contents' }],
  ['a site that only this device reaches', { node: { url: 'http://drucker/' } }, { in: 'contents' }],
  [
    'a link that was taken from another element',
    {
      node: { url: SITE },
      record: {
        element: {
          version: 1,
          kind: 'link',
          visibility: 'personal',
          sourceRef: { boardId: 'root', nodeId: 'other' },
        },
      },
    },
    { in: 'contents' },
  ],
  ['the site of the maker', { node: { url: OWN_SITE_ENTRY.url } }, { in: 'front-page' }],
  [
    'a published line',
    { node: { url: `${SITE_ORIGIN}/lines/a?block=b` } },
    { in: 'line', url: `${SITE_ORIGIN}/lines/a?block=b` },
  ],
  ['a task about one', { node: { kind: 'task', url: `${SITE_ORIGIN}/lines/a` } }, { in: 'contents' }],
  ['a board of one’s own', { node: { submapId: 'inner' } }, { in: 'contents' }],
  ...[SITE, `${SITE_ORIGIN}/lines/a`].map((url): [string, ElementRow, Opening] => [
    `${url}, which got a board of its own`,
    { node: { url, submapId: 'inner' } },
    { in: 'contents' },
  ]),
])('%s', (_, row, opening) => {
  const root = projectOf({ shown: row, other: {} }, { maps: [boardOf('inner', [])], assets: { file } });
  expect(openingOf(root, { boardId: 'root', nodeId: 'shown' })).toEqual(opening);
});
