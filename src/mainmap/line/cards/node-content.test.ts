import { expect, test } from 'vitest';
import type { BoardNode, NodeKind } from '../../../model/board/types';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../../model/records/element-presentation';
import { DEFAULT_IMAGE_CROP } from '../../../model/records/image-crop';
import { boardOf, element } from '../../../testing/boards';
import { isReadingNode, nodeLook } from './node-content';

const file = (id: string, mime: string) => ({ id, name: id, mime, src: `data:${mime};base64,${id}` });
const board = boardOf('root', [], {
  assets: { photo: file('photo', 'image/png'), plan: file('plan', 'application/pdf'), film: file('film', 'video/mp4') },
});
const presented = (fields: object): Partial<BoardNode> => ({
  elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, ...fields },
});
const cover = { assetId: 'photo', crop: DEFAULT_IMAGE_CROP };
const PAGE = { url: 'https://a.example/text', source: 'https://a.example' };
const PDF = { url: 'https://a.example/Plan.PDF?v=2', source: 'https://a.example' };

test.each<[string, NodeKind, Partial<BoardNode>, string, boolean]>([
  ['a note', 'note', {}, 'text', false],
  ['a page that was read', 'link', PAGE, 'text', true],
  ['a PDF on the web', 'link', PDF, 'pdf', false],
  ['a PDF file with a source', 'file', { assetId: 'plan', source: 'Archiv' }, 'pdf', false],
  ['another file', 'file', { assetId: 'photo' }, 'text', false],
  ['a film', 'video', { assetId: 'film' }, 'video', false],
  ['a film without its file', 'video', { assetId: 'gone' }, 'text', false],
  ['a photo', 'image', { assetId: 'photo' }, 'picture', false],
  ['a note with a cover', 'note', presented({ cover }), 'picture', false],
  ['an order', 'map', { submapId: 'inner' }, 'text', false],
  [
    'an order with a preview picture',
    'map',
    { submapId: 'inner', ...presented({ previewImage: 'https://a.example/a.png' }) },
    'picture',
    false,
  ],
  ['the animals', 'note', presented({ learningPack: 'animals-v1' }), 'animals', false],
])('%s shows as it should', (_name, kind, fields, content, isReading) => {
  const node = element('a', fields, kind);
  expect(nodeLook(node, board).content).toBe(content);
  expect(isReadingNode(node)).toBe(isReading);
});
