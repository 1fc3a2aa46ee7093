import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { everyKind } from '../../testing/every-kind';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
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
  expect(found).toEqual(found.map(([name]) => [name, elsewhere[name as string] ?? { in: 'contents' }]));
  expect(openingOf(root, { ...refs.Rezept!, nodeId: 'gone' })).toBeUndefined();
});

const SITE = 'https://garten.example/beete';

test.each<[what: string, row: ElementRow, opening: Opening]>([
  ['a note to which a site was added', { node: { url: SITE, body: 'Im März' } }, { in: 'contents' }],
  [
    'a link of the atlas for which one has set a time',
    {
      node: { kind: 'link', url: SITE, moment: '2031-03-04T10:00:00.000Z' },
      record: { element: { version: 1, kind: 'link', visibility: 'personal', importId: 'catalogue:x' } },
    },
    { in: 'contents' },
  ],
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
  ['a board of one’s own', { node: { submapId: 'inner' } }, { in: 'contents' }],
  ...[SITE, `${SITE_ORIGIN}/lines/a`].map((url): [string, ElementRow, Opening] => [
    `${url}, which got a board of its own`,
    { node: { url, submapId: 'inner' } },
    { in: 'contents' },
  ]),
])('%s', (_, row, opening) => {
  const root = projectOf({ shown: row, other: {} }, { maps: [boardOf('inner', [])] });
  expect(openingOf(root, { boardId: 'root', nodeId: 'shown' })).toEqual(opening);
});
