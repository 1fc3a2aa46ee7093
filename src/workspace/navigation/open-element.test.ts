import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { OWN_SITE_ENTRY } from '../../model/catalogue/own-site';
import { createDeskFolder } from '../../model/desk/create-desk-folder';
import type { ElementStandard } from '../../model/records/element-standard';
import { saveSourceOrder } from '../../model/sources/save-source-order';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { openingOf } from './open-element';

const SITE = 'https://garten.example/beete';
const other = { boardId: 'root', nodeId: 'other' };
const known = (element: Partial<ElementStandard>) => ({
  element: { version: 1, kind: 'link', visibility: 'personal', ...element } as ElementStandard,
});

test.each<[what: string, row: ElementRow, opening: object]>([
  ['a web site', { node: { url: SITE } }, { in: 'browser', url: SITE }],
  ['a paper on the web', { node: { url: `${SITE}/plan.PDF#page=2` } }, { in: 'panel' }],
  [
    'a web site that was taken from another element',
    { node: { url: SITE }, record: known({ sourceRef: other }) },
    { in: 'panel' },
  ],
  ['a site that only this device reaches', { node: { url: 'http://drucker/' } }, { in: 'panel' }],
  [
    'a published line',
    { node: { url: `${SITE_ORIGIN}/lines/a?block=b` } },
    { in: 'line', url: `${SITE_ORIGIN}/lines/a?block=b` },
  ],
  ['the site of the maker', { node: { url: OWN_SITE_ENTRY.url } }, { in: 'gate' }],
  ['a note', { node: { body: 'Brot' } }, { in: 'panel' }],
  ['a board', { node: { submapId: 'inner' } }, { in: 'page', view: 'order' }],
  ['a web site that got a board of its own', { node: { url: SITE, submapId: 'inner' } }, { in: 'panel' }],
  ['a packet', { record: known({ importId: 'catalogue:bib-packet:ruv' }) }, { in: 'page', view: 'work-table' }],
])('%s', (_, row, opening) => {
  const root = projectOf({ shown: row, other: {} }, { maps: [boardOf('inner', [])] });
  const ref = { boardId: 'root', nodeId: 'shown' };
  expect(openingOf(root, ref)).toEqual(opening);
  expect(openingOf(root, { ...ref, nodeId: 'gone' })).toBeUndefined();
});

test('folders of the desk and sources open in their own layers', () => {
  const project = projectOf({ book: { categories: ['bib'] } });
  const { root, ref, mapRef } = createDeskFolder(project, [{ boardId: 'root', nodeId: 'book' }], 'Ferien');
  expect(openingOf(root, ref)).toEqual({ in: 'layer', layer: { kind: 'desk', scope: mapRef } });

  const topic = saveSourceOrder(root, { title: 'Die Brücke', data: { kind: 'topic' } });
  const layer = { kind: 'tool', name: 'sources', source: topic.ref };
  expect(openingOf(topic.root, topic.ref)).toEqual({ in: 'layer', layer });
});
