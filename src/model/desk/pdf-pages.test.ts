import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { moveElementsToOrder } from '../edit/move-elements';
import { updateFunctionalRecord } from '../edit/update-record';
import { editStandardElement } from '../element/edit-element';
import type { ElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { createDeskFolder } from './create-desk-folder';
import { listDeskFolders } from './desk-folders';
import { type PageDestination, resolvePageSource, savePdfPageElement } from './pdf-pages';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const pdf = (id: string) => ({
  id,
  name: `${id}.pdf`,
  mime: 'application/pdf',
  src: `data:application/pdf;base64,${id}`,
});
const works = [
  element('file', { assetId: 'AAAA' }, 'file'),
  element('online', { url: 'https://example.org/buch.PDF?seite=2' }, 'link'),
  element('magazine', { source: 'korvo:system:sittra' }, 'link'),
  element('note'),
  element('portal', { submapId: 'below' }, 'map'),
];
const root = frozen(
  boardOf('root', works, { assets: { AAAA: pdf('AAAA'), BBBB: pdf('BBBB') }, maps: [boardOf('below', [])] }),
);
const save = (project: BoardDocument, work: string, destination: PageDestination = { category: 'notes' }, page = 7) =>
  savePdfPageElement(project, refTo(work), page, 'Merken', destination);
const standardOf = (project: BoardDocument, ref: ElementRef) => functionalRecordOf(project, ref).element!;

test('a saved page stores its work, its file and its position', () => {
  const { root: next, ref, node } = save(root, 'file');
  expect(node).toMatchObject({ kind: 'note', text: 'Merken' });
  expect(standardOf(next, ref)).toMatchObject({
    sourceRef: refTo('file'),
    sourceLocator: 'page:7',
    sourceURI: 'korvo:asset:AAAA',
  });
  expect(functionalWorkspaceOf(next).visible).toEqual(['bib', 'notes']);
  const source = { page: 7, asset: pdf('AAAA'), src: pdf('AAAA').src, title: 'file', magazine: false };
  expect(resolvePageSource(next, standardOf(next, ref))).toEqual(source);

  const replaced = editStandardElement(next, refTo('file'), { assetId: 'BBBB' });
  expect(resolvePageSource(replaced, standardOf(replaced, ref))).toEqual(source);
  const moved = moveElementsToOrder(next, [refTo('file')], 'below').root;
  expect(resolvePageSource(moved, standardOf(moved, ref))).toEqual(source);
});

test('a page saved under the name of a list stands in it', () => {
  for (const order of ['projects', 'contacts', 'tasks'] as const) {
    const { root: next, ref } = save(root, 'file', { category: order });
    expect(listStandardOrder(next, order).map((entry) => entry.ref)).toEqual([ref]);
  }
});

test.each([
  ['online', { src: 'https://example.org/buch.PDF?seite=2', magazine: false }],
  ['magazine', { src: expect.stringMatching(/^https:.*\/sittra\/sittra-s01-e01\.pdf$/), magazine: true }],
])('a page of a work that is %s opens there', (work, source) => {
  const { root: next, ref } = save(root, work);
  const page = standardOf(next, ref);
  expect(resolvePageSource(next, page)).toEqual({ page: 7, title: work, ...source });
  expect(resolvePageSource(next, { ...page, sourceURI: 'javascript:alert(1)' })).toBeUndefined();
});

test('a page of a version belongs to that version only', () => {
  const version = {
    id: 'v1',
    mime: 'application/pdf',
    name: 'a.pdf',
    createdAt: '2026-03-01T00:00:00.000Z',
    assetId: 'AAAA',
  };
  const standard: ElementStandard = {
    version: 1,
    kind: 'document',
    visibility: 'personal',
    versions: [version],
    contentVersion: 'v1',
  };
  const { root: next, ref } = save(updateFunctionalRecord(root, refTo('file'), { element: standard }), 'file');
  const page = standardOf(next, ref);
  expect(page.sourceVersion).toBe('v1');
  expect(resolvePageSource(next, page)!.src).toBe(pdf('AAAA').src);
  expect(resolvePageSource(next, { ...page, sourceVersion: 'v0', sourceURI: undefined })).toBeUndefined();
});

test('a page can be saved directly into a folder of the desk', () => {
  const { root: withFolder, mapRef } = createDeskFolder(root, [refTo('file')], 'Reise');
  const { root: next, ref } = save(withFolder, 'file', { category: 'bib', folder: mapRef });
  expect(listDeskFolders(next)[0]!.members).toEqual([refTo('file'), ref]);
  expect(outcome(() => save(withFolder, 'file', { category: 'notes', folder: mapRef }))).toBe('pdf-page-destination');
});

test.each([
  ['file', 0, 'pdf-page'],
  ['file', 1.5, 'pdf-page'],
  ['note', 1, 'pdf-source'],
  ['gone', 1, 'pdf-source'],
])('of %s, page %d is refused', (work, page, code) => {
  expect(outcome(() => save(root, work, undefined, page))).toBe(code);
});
