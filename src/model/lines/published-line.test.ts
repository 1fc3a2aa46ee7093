import { expect, it } from 'vitest';
import { lineReference, lineUrl, resolveMaterials } from './line-reference';
import { type PublishedLine, readCollectionItems, readPublishedLine, readPublishedLines } from './published-line';

const LINE: PublishedLine = {
  id: 'line',
  revision: 2,
  isOwner: false,
  publishedAt: '2026-12-01T10:00:00Z',
  owner: { displayName: 'Mira' },
  assets: [
    { id: 'cover', url: '/media/cover', mimeType: 'image/webp' },
    { id: 'plan', url: '/media/plan', mimeType: 'application/pdf' },
    { id: 'bird', url: '/media/bird', mimeType: 'image/png' },
  ],
  draft: {
    title: 'Vögel am Haus',
    coverId: 'cover',
    atlasColor: '#ffffff',
    atlasFont: 'serif',
    line: [
      { id: 'a', kind: 'text', text: '\n\nIm Winter\nkommen sie', materialIds: [] },
      { id: 'b', kind: 'series', materialIds: ['gone', 'm1', 'm2'] },
    ],
    materials: [
      { id: 'm1', title: 'Bauplan', assetId: 'plan' },
      { id: 'm2', title: '', assetId: 'bird' },
      { id: 'm3', title: 'Ohne Datei', assetId: 'gone' },
    ],
    folders: [],
  },
};

it('reads what a server sends, and leaves out what is broken', () => {
  const { draft } = LINE;
  const sent = { ...LINE, more: 1, draft: { ...draft, line: [...draft.line, { id: '../x' }], foldersTitle: null } };
  expect(readPublishedLine(sent)).toEqual(LINE);
  expect(readPublishedLine({ ...LINE, draft: undefined })).toBeUndefined();
  expect(readPublishedLine({ ...LINE, publishedAt: 'gestern' })).toBeUndefined();
  expect(readPublishedLines([LINE, null, { ...LINE, id: '' }])).toEqual([LINE]);
  const item = { elementId: 'line', blockId: null, collected: true, inOrder: false, savedAt: LINE.publishedAt };
  expect(
    readCollectionItems([
      { ...item, line: LINE },
      { ...item, line: {} },
    ]),
  ).toHaveLength(1);
});

it.each([
  [undefined, { title: 'Vögel am Haus', url: '/lines/line', cover: '/media/cover' }],
  ['a', { title: 'Im Winter', blockId: 'a', url: '/lines/line?block=a', cover: '/media/cover' }],
  ['b', { title: 'Bauplan', blockId: 'b', url: '/lines/line?block=b', cover: '/media/bird' }],
  ['gone', { title: 'Vögel am Haus', blockId: 'gone', url: '/lines/line?block=gone', cover: '/media/cover' }],
])('refers to the block %s', (block, reference) => {
  expect(lineReference(LINE, block)).toEqual({ elementId: 'line', ...reference });
});

it('lists the materials that have a file, and writes addresses', () => {
  expect(resolveMaterials(LINE).map(({ id }) => id)).toEqual(['m1', 'm2']);
  expect(lineUrl({ elementId: 'a', blockId: 'b', publicationId: 'p', from: 'own-element' })).toBe(
    '/lines/a?block=b&publication=p&from=own-element',
  );
  expect(lineUrl({ elementId: 'a', blockId: '' })).toBe('/lines/a');
});
