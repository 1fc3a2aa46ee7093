import { expect, test } from 'vitest';
import { CONTENT_RECOGNITION_SOURCE, PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import { buildFullElementTree } from '../../model/collection/element-tree';
import type { FunctionalRecord } from '../../model/records/functional-record';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { openingOfItem } from './opening-of-item';

const own = (originSource: string, fields: object = {}, record: FunctionalRecord = {}): ElementRow => ({
  record: {
    packageParent: null,
    element: { version: 1, kind: 'text', visibility: 'personal', originSource, ...fields },
    ...record,
  },
});
const EDITOR = 'korvo:element-editor:v1';
const fact = { kind: 'fact', issuer: 'Amt', locator: '3', sourceDate: '', medium: 'document' } as const;
const photo = { id: 'photo', name: 'photo', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
const table = { id: 'table', name: 'table', mime: 'text/csv', src: 'data:text/csv;base64,YTti' };

test.each<[string, ElementRow, object]>([
  ['a work', own(EDITOR, { kind: 'collection' }, { personalCategory: true }), { in: 'editor' }],
  ['a folder that wasn’t written', own('', {}, { personalCategory: true }), { in: 'reader' }],
  ['a block of a work', own(EDITOR), { in: 'reader' }],
  ['a packet of the library', own('x', { importId: 'catalogue:bib-packet:ruv' }), { in: 'line', line: 'ruv' }],
  ['a source', own('x', {}, { sourceOrder: fact }), { in: 'workspace' }],
  ['a saved page', own(PDF_PAGE_SOURCE, { kind: 'document' }), { in: 'workspace' }],
  ['a web site', { ...own('x', { kind: 'link' }), node: { url: 'https://example.org/' } }, { in: 'workspace' }],
  [
    'a photo with its address',
    { ...own('x', { kind: 'link' }), node: { url: 'https://example.org/', assetId: 'photo' } },
    { in: 'reader' },
  ],
  ['a table', { ...own('x', { kind: 'data' }), node: { assetId: 'table' } }, { in: 'workspace' }],
  [
    'an order with a board of its own',
    { ...own('x', { kind: 'collection' }), node: { submapId: 'below' } },
    { in: 'workspace' },
  ],
  ['a check list', { ...own('x'), node: { kind: 'list' } }, { in: 'workspace' }],
  ['the magazine', own('x', { kind: 'collection', importId: 'catalogue:sittra' }), { in: 'workspace' }],
  [
    'a payment that was read in a file',
    own(CONTENT_RECOGNITION_SOURCE, { sourceRef: { boardId: 'root', nodeId: 'file' } }),
    { in: 'workspace' },
  ],
])('%s opens where it belongs', (_, row, opening) => {
  const root = projectOf({ item: row }, { assets: { photo, table }, maps: [boardOf('below', [])] });
  expect(openingOfItem(root, buildFullElementTree(root).all[0]!)).toEqual(opening);
});
