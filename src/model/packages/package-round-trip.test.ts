import { describe, expect, test } from 'vitest';
import { UPLOAD_LIMITS } from '../../content/files/uploads';
import { boardOf, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardAsset, BoardDocument } from '../board/types';
import { createElementEntry } from '../collection/collection-entries';
import { buildCollectionTree, buildFullElementTree } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { type Draft, editRoot } from '../edit/edit-root';
import { elementEntry } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { addEditorElement, findElementNode } from '../editor/editor-element';
import { toggleInLine, writeBlocks } from '../editor/editor-line';
import { attachMedia, keepPdf } from '../editor/editor-media';
import { editElement } from '../element/edit-element';
import { isArchived, setArchived } from '../element/marks';
import { newWorkPass, serializeWorkPass } from '../element/text/work-pass';
import { type ElementKey, type ElementRef, parseElementKey } from '../records/element-ref';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { listWorkPasses } from '../tool-records/work-pass-list';
import { archivedParts, exportElementPackage } from './export-package';
import { installElementPackage } from './install-package';
import type { ElementPackageFile } from './package-file';
import { removePackage } from './remove-package';
import { partsBesideLine, type ShownPart, shownLine } from './shown-line';
import { uninstallKeepableFiles } from './uninstall-plan';
import { validateElementPackage } from './validate-package';
import { workText } from './work-text';

const file = (id: string, mime: string, data: string): BoardAsset => ({
  id,
  name: `${id}.${mime.split('/')[1]}`,
  mime,
  src: `data:${mime};base64,${data}`,
});
const photo = file('photo', 'image/png', 'iVBORw0KGgo=');
const paper = file('paper', 'image/webp', 'UklGRg==');
const pdf = file('plan', 'application/pdf', 'JVBERi0x');

const empty = (id = 'root'): BoardDocument => frozen(boardOf(id, []));

/** A work that uses all features of packages. */
function balcony(): { root: BoardDocument; work: ElementRef; pdfBlock: ElementRef } {
  const { root, value } = editRoot(empty(), (draft) => {
    const add = (title: string, parent: ElementRef | null, isFolder = false) =>
      addEditorElement(draft, { title, parent, isFolder });
    const work = add('Balkon', null, true);
    editElement(draft, work, { body: 'Was hier wächst.', fill: '#aabbcc' });
    attachMedia(draft, work, photo, true);
    attachMedia(draft, work, paper, 'wallpaper');
    const text = add('Süden', work);
    const box = add('Kästen', work, true);
    const pdfBlock = add('Plan', work);
    const picture = add('Tomate', box);
    attachMedia(draft, pdfBlock, pdf, false);
    keepPdf(draft, pdfBlock, true);
    attachMedia(draft, picture, photo, false);
    writeBlocks(draft, work, [
      { target: pdfBlock },
      { target: box, layout: { height: 40, gap: 8, free: true, background: '#f4f1e8' } },
      { target: text, layout: { height: 0, gap: 80 } },
    ]);
    cite(draft, text);
    const related = { type: 'related', target: pdfBlock, origin: 'user', confirmed: true } as const;
    writeStandard(draft, text, { relations: [...(draft.record(text).element?.relations ?? []), related] });
    updateRecord(draft, text, {
      orderPlacements: [
        { table: 'work', parent: work, level: 1, x: 0.2, y: 0.3, links: [box] },
        { parent: null, level: 1 },
      ],
    });
    return { work, pdfBlock };
  });
  return { root: frozen(root), ...value };
}

function cite(draft: Draft, ref: ElementRef): void {
  const made = createElementEntry(draft.root, { title: 'Tomaten brauchen Sonne', url: 'https://example.org/a' });
  draft.replaceRoot(made.root);
  updateRecord(draft, made.ref, {
    sourceOrder: { kind: 'fact', issuer: 'Gartenamt', locator: 'S. 3', sourceDate: '2024-05-01', medium: 'document' },
  });
  const citation = { type: 'source', target: made.ref, origin: 'user', confirmed: true } as const;
  writeStandard(draft, ref, { relations: [{ ...citation, source: 'korvo:editor-citation' }] });
}

const outline = (items: readonly ElementTreeItem[]): object =>
  Object.fromEntries(items.map(({ title, children }) => [title, outline(children)]));

const EXIF = 'Exif\0\0MM\0*\0\0\0\x08\0\0 Bremen';

test.each([
  ['image/jpeg', `\xff\xd8\xff\xe1\0${String.fromCharCode(EXIF.length + 2)}${EXIF}\xff\xd9`, '\xff\xd8\xff\xd9'],
  ['image/webp', `RIFF\x20\0\0\0WEBPEXIF${String.fromCharCode(EXIF.length)}\0\0\0${EXIF}`, 'RIFF\x04\0\0\0WEBP'],
  ['image/png', 'RIFF, not what it says', 'RIFF, not what it says'],
])('an exported work doesn’t tell where its photos were taken: %s', (mime, taken, passedOn) => {
  const { root, value: work } = editRoot(empty(), (draft) => {
    const ref = addEditorElement(draft, { title: 'Hof', parent: null, isFolder: true });
    attachMedia(draft, ref, file('hof', mime, btoa(taken)), true);
    return ref;
  });
  const [photo] = exportElementPackage(root, work).assets;
  expect(atob(photo!.src.split(',')[1]!)).toBe(passedOn);
});

describe('an exported work', () => {
  const { root, work, pdfBlock } = balcony();
  const pack = exportElementPackage(root, work);
  const received = JSON.parse(JSON.stringify(pack));

  test('is equal after it was installed in another project', () => {
    expect(pack.items.map(({ id, parent, title }) => [id, parent, title])).toEqual([
      [pack.root, null, 'Balkon'],
      ['item-1', pack.root, 'Süden'],
      ['item-2', pack.root, 'Kästen'],
      ['item-3', pack.root, 'Plan'],
      ['item-4', 'item-2', 'Tomate'],
    ]);
    expect(pack.assets.map(({ name }) => name)).toEqual(['Balkon.png', 'Balkon.webp', 'Plan.pdf']);
    const installed = installElementPackage(empty('other'), received);
    const again = exportElementPackage(installed.root, installed.ref);
    expect(again).toEqual(pack);
    expect(Object.keys(installed.root.assets)).toHaveLength(3);
  });

  test('tells nothing of the project from which it comes, and changed ones are other packages', () => {
    const ids = new RegExp(
      Object.keys(functionalWorkspaceOf(root).records)
        .map((key) => parseElementKey(key as ElementKey).nodeId)
        .join('|'),
    );
    expect(JSON.stringify(pack)).not.toMatch(ids);
    const changed = editRoot(root, (draft) => editElement(draft, work, { body: 'Was dort wächst.' })).root;
    expect(exportElementPackage(changed, work).root).not.toBe(pack.root);
  });

  test('is shown with what lies in its free blocks, and without what was taken out of its line', () => {
    const names = (parts: readonly ShownPart[]): unknown[] =>
      parts.flatMap(({ item, contents }) => (contents.length > 0 ? [item.title, names(contents)] : item.title));
    expect(names(shownLine(pack))).toEqual(['Plan', 'Kästen', ['Tomate'], 'Süden']);
    expect(partsBesideLine(pack)).toEqual([]);
    const shorter = { ...pack, items: pack.items.with(0, { ...pack.items[0]!, line: pack.items[0]!.line.slice(1) }) };
    expect(partsBesideLine(shorter)).toMatchObject([{ title: 'Plan' }]);
  });

  test('reads as one text, without the names of its files', () => {
    const written = editRoot(root, (draft) => editElement(draft, work, { body: 'Was dort wächst.' })).root;
    expect(workText(exportElementPackage(written, work), 'de')).toBe('Balkon\n\nWas dort wächst.\n\nKästen\n\nSüden');
  });

  test('keeps an archived part only where its line shows it, and names that', () => {
    const archived = setArchived(root, pdfBlock, true);
    const titles = (project: BoardDocument) => exportElementPackage(project, work).items.map(({ title }) => title);
    expect(titles(archived)).toContain('Plan');
    expect(archivedParts(archived, work).map(({ node }) => node.text)).toEqual(['Plan']);
    expect(titles(editRoot(archived, (draft) => toggleInLine(draft, work, pdfBlock)).root)).not.toContain('Plan');
  });

  test('is installed once', () => {
    const first = installElementPackage(empty('other'), received);
    const second = installElementPackage(first.root, received);
    expect(second).toEqual({ ...first, reused: true });
    expect(second.root).toBe(first.root);
    expect(functionalRecordOf(first.root, first.ref).collectionState).toBe('installed');
    const back = installElementPackage(setArchived(first.root, first.ref, true), received);
    expect([back.reused, isArchived(elementEntry(back.root, first.ref)!)]).toEqual([false, false]);
    expect(outline(buildCollectionTree(first.root).categories)).toEqual({
      Balkon: { Süden: {}, Kästen: { Tomate: {} }, Plan: {} },
    });
  });

  test('tells that a project is full which has no room for its files', () => {
    const data = 'A'.repeat(UPLOAD_LIMITS.total / 4);
    const assets = Object.fromEntries(['a', 'b', 'c', 'd'].map((id) => [id, file(id, 'image/png', data.slice(30))]));
    expect(outcome(() => installElementPackage({ ...empty('other'), assets }, received))).toBe('element-capacity');
  });

  test('reuses a file that was kept when it was removed', () => {
    const first = installElementPackage(empty('other'), received);
    const [kept] = uninstallKeepableFiles(first.root, first.ref);
    const removed = removePackage(first.root, first.ref, [kept!.key]);
    expect(outline(buildCollectionTree(removed).roots)).toEqual({ Plan: {} });
    const second = installElementPackage(removed, received);
    expect(findElementNode(second.root, kept!.ref)).toBeTruthy();
    expect(exportElementPackage(second.root, second.ref).items).toHaveLength(pack.items.length);
    expect(buildFullElementTree(second.root).all).toHaveLength(buildFullElementTree(first.root).all.length);
  });

  test('brings a work pass along, which is a pass of its own in the other project', () => {
    const body = serializeWorkPass({ ...newWorkPass(), id: 'pass-of-ada', title: 'Boot', artist: 'Ada' });
    const items = received.items.map((item: object, at: number) => (at === 1 ? { ...item, body } : item));
    const installed = installElementPackage(empty('other'), { ...received, items });
    expect(listWorkPasses(installed.root).map(({ work: pass }) => [pass.title, pass.id === 'pass-of-ada'])).toEqual([
      ['Boot', false],
    ]);
  });

  test('is placed where the person wants it', () => {
    const { root: project, value: shelf } = editRoot(empty('other'), (draft) =>
      addEditorElement(draft, { title: 'Garten', parent: null, isFolder: true }),
    );
    const { root: filled, ref } = installElementPackage(project, received, shelf);
    expect(functionalRecordOf(filled, ref).packageParent).toEqual(shelf);
    const gone = { boardId: 'other', nodeId: 'gone' };
    expect(outcome(() => installElementPackage(project, received, gone))).toBe('element-package-missing');
  });

  test.each<[string, (pack: ElementPackageFile) => unknown, string]>([
    ['a title that is too long', (one) => ({ ...one.items[1], title: 'x'.repeat(121) }), 'functional-element'],
    ['a text that is too long', (one) => ({ ...one.items[1], body: 'x'.repeat(10_001) }), 'element-body'],
    [
      'a place that no table has',
      (one) => ({ ...one.items[1], placements: [{ parent: one.root, level: 1, rank: -1 }] }),
      'order-rank',
    ],
    [
      'two places on one table',
      (one) => ({ ...one.items[1], placements: [0, 0].map(() => ({ parent: one.root, level: 1 })) }),
      'order-placement',
    ],
  ])('is refused as a whole with %s', (_, item, code) => {
    const changed = { ...pack, items: pack.items.with(1, item(pack) as ElementPackageFile['items'][0]) };
    expect(() => validateElementPackage(changed)).not.toThrow();
    expect(outcome(() => installElementPackage(empty('other'), changed))).toBe(code);
  });
});

test('only works can be exported', () => {
  const { root, ref } = createElementEntry(empty(), 'Notiz');
  expect(outcome(() => exportElementPackage(root, ref))).toBe('editor-origin');
});

test('addresses with a login aren’t exported', () => {
  const { root, work } = balcony();
  const fact = exportElementPackage(root, work).items[1]!.citations![0]!;
  expect(fact.url).toBe('https://example.org/a');
  const changed = JSON.parse(JSON.stringify(root).replaceAll('https://example.org/a', 'https://me:pw@example.org/a'));
  expect(exportElementPackage(changed, work).items[1]!.citations![0]!.url).toBeUndefined();
});
