import { expect, it } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeElement } from '../edit/describe-element';
import { locateElement } from '../edit/element-index';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { hideFromOrderTable } from '../order-table/placements';
import {
  addLineToOrder,
  canonicalLineUrl,
  isLineInOrder,
  lineOrderChanges,
  parseLineImportId,
  sectionsNamedLikePhotos,
} from './line-in-order';

const empty = frozen(boardOf('root', []));
const line = { elementId: 'birds', title: 'Vögel am Futterhaus', url: '/lines/birds', cover: '/media/cover' };

it('files a line once, and each of its blocks beside it', () => {
  const first = addLineToOrder(empty, line, 'de');
  const again = addLineToOrder(first.root, line, 'de');
  const block = addLineToOrder(again.root, { ...line, blockId: 'b1' }, 'de');
  expect(again.ref).toEqual(first.ref);
  expect(block.ref).not.toEqual(first.ref);
  expect(locateElement(block.root, block.ref).node.url).toBe(`${SITE_ORIGIN}/lines/birds?block=b1`);
  const { previewImage } = locateElement(block.root, first.ref).node.elementPresentation ?? {};
  expect(previewImage).toBe(`${SITE_ORIGIN}/media/cover`);
  expect(isLineInOrder(again.root, { elementId: 'birds', blockId: 'b1' })).toBe(false);
  expect(isLineInOrder(block.root, { elementId: 'birds', blockId: 'b1' })).toBe(true);
});

it('takes a line whose title or cover can’t be kept, and refuses ids that are none', () => {
  const titleOf = (title: string, cover?: string) => {
    const { root, ref } = addLineToOrder(empty, { ...line, title, cover }, 'de');
    return locateElement(root, ref).node.text;
  };
  expect([titleOf(' '), titleOf('x'.repeat(200)).length, titleOf('A', 'http://[')]).toEqual(['Line', 120, 'A']);
  expect(outcome(() => addLineToOrder(empty, { ...line, blockId: 'a:b' }, 'de'))).toBe('foundation-reference');
});

it.each([
  ['IMG_20261228_231407', true],
  ['Screenshot_20261228_Kündigung_Entwurf', true],
  ['WhatsApp Image 2026-12-28 at 23.14.07', true],
  ['Foto 28.12.26, 23 14 07', true],
  ['Meisen', false],
  ['Winter 2026', false],
  ['Photosynthese', false],
])('tells whether a section is called like a photo: %s', (title, expected) => {
  const { root, ref } = addLineToOrder(empty, { ...line, blockId: 'b1', title }, 'de');
  const found = [{ ref, part: { elementId: 'birds', blockId: 'b1' } }];
  expect(sectionsNamedLikePhotos(root)).toEqual(expected ? found : []);
  expect(sectionsNamedLikePhotos(addLineToOrder(empty, { ...line, title }, 'de').root)).toEqual([]);
});

it('recognises a link that the person had made before', () => {
  const linked = frozen(boardOf('root', [element('own', { url: `${SITE_ORIGIN}/lines/birds` }, 'link')]));
  const { root, ref } = addLineToOrder(linked, line, 'de');
  expect([ref.nodeId, describeElement(root, ref).standard.importId]).toEqual(['own', 'catalogue:korvo-line:birds']);
});

it('tells which lines a change has laid on the table or taken off it', () => {
  const { root, ref } = addLineToOrder(empty, line, 'de');
  const hidden = hideFromOrderTable(root, ref, null);
  const change = { elementId: 'birds', boardId: 'root' };
  expect(lineOrderChanges(empty, root)).toEqual([{ ...change, inOrder: true }]);
  expect(lineOrderChanges(root, hidden)).toEqual([{ ...change, inOrder: false }]);
  expect(lineOrderChanges(root, removeNodesEverywhere(root, [ref]))).toEqual([{ ...change, inOrder: false }]);
  expect(lineOrderChanges(root, { ...root, title: 'x' })).toEqual([]);
  expect(lineOrderChanges({ ...root, id: 'other' }, hidden)).toEqual([]);
});

it.each([
  ['catalogue:korvo-line:a', { elementId: 'a' }],
  ['catalogue:korvo-line:a:b', { elementId: 'a', blockId: 'b' }],
  ['catalogue:korvo-line:a:', undefined],
  ['catalogue:korvo-line:a:b:c', undefined],
  ['catalogue:a', undefined],
])('reads %s', (importId, expected) => expect(parseLineImportId(importId)).toEqual(expected));

it.each([
  ['/lines/a?block=b', `${SITE_ORIGIN}/lines/a?block=b`],
  [`${SITE_ORIGIN}/lines/a`, `${SITE_ORIGIN}/lines/a`],
  ['/lines/a/b', undefined],
  ['https://elsewhere.test/lines/a', undefined],
  [`/lines/${'a'.repeat(81)}`, undefined],
])('takes %s for the page of a line', (address, expected) => expect(canonicalLineUrl(address)).toBe(expected));
