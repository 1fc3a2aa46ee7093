/*
 * Removes packages from small boards and compares the element ids, records and files that are
 * left. Most cases start from `project`, a hand-built board where `work` holds `folder`, `folder`
 * holds `file` and cites `cited`, and `mine` belongs to the person. A case swaps or adds rows to
 * create one link, calls `remove` and checks which of the four package elements stay. The last
 * tests import real packets and catalogue entries instead, and expect removal to bring the board
 * back to empty.
 */
import { describe, expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { boardOf, type ElementRow, frozen, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { flattenBoardTree } from '../board/tree';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { buildCatalogueHits } from '../catalogue/catalogue-hits';
import { knowledgeHitId } from '../catalogue/entry-hits';
import { collectAtlasHit } from '../catalogue-import/collect-atlas-hit';
import { installLegalCatalogue } from '../catalogue-import/legal-catalogue';
import { importPacket } from '../catalogue-import/packets';
import { buildCollectionTree } from '../collection/element-tree';
import { knownManifestItems } from '../collection/known-items';
import { updateFunctionalRecord } from '../edit/update-record';
import { buildReferenceFolders } from '../order-table/reference-folders';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { changeCollection, removePackage } from './remove-package';
import { uninstallKeepableFiles } from './uninstall-plan';

const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const keyOf = (id: string) => elementKey(at(id));
const idsOf = (root: BoardDocument) => flattenBoardTree(root).map(({ node }) => node.id);

/**
 * `source` is spread in only when given, so a plain relation has no such key at all.
 */
const relation = (type: ElementRelation['type'], id: string, source?: string): ElementRelation => ({
  type,
  target: at(id),
  origin: 'user',
  confirmed: true,
  ...(source && { source }),
});

const element = (originSource?: string, fields: object = {}): FunctionalRecord['element'] => ({
  version: 1,
  kind: 'text',
  visibility: 'personal',
  ...(originSource && { originSource }),
  ...fields,
});

/**
 * `fields` go into the element and `record` beside it. `record` is spread last, so it can replace
 * `packageParent` or the whole element.
 */
const installed = (parent: string | null, fields: object = {}, record: FunctionalRecord = {}): ElementRow => ({
  record: {
    packageParent: parent === null ? null : at(parent),
    element: element('korvo:element-import:v1', fields),
    ...record,
  },
});

/**
 * In the basic project this is the only link to `cited`, which has no package parent. So `cited`
 * stays or goes with `folder`.
 */
const CITING = { relations: [relation('source', 'cited')] };

const PDF = { id: 'pdf', name: 'pdf', mime: 'application/pdf', src: 'data:application/pdf;base64,JVBERi0x' };
const PHOTO = { id: 'photo', name: 'photo', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
const assets: Record<string, BoardAsset> = { pdf: PDF, photo: PHOTO };

/** A package "work" with a folder, a file in it and a source, and one element of the person's. */
const project = (rows: Readonly<Record<string, ElementRow>> = {}, fields: Partial<BoardDocument> = {}) => {
  // Rows from a case come last and replace the basic row of the same id completely. A case that
  // gives its own `file` thus loses the PDF and the retention mark unless it sets them again.
  const root = projectOf(
    {
      work: installed(null, {}, { personalCategory: true, collectionState: 'installed' }),
      folder: installed('work', CITING, { personalCategory: true }),
      file: { ...installed('folder', { retainPdfOnUninstall: true }), node: { assetId: 'pdf' } },
      cited: { record: { packageParent: null, element: element('korvo:package-citation') } },
      mine: { record: { packageParent: null, element: element('korvo:element-editor:v1') } },
      ...rows,
    },
    { assets, ...fields },
  );
  // The start board passes the same validation that the result has to pass later.
  return frozen(validateBoardTree(root));
};

const remove = (root: BoardDocument, keep: string[] = []) => removePackage(root, at('work'), keep.map(keyOf));
/**
 * The elements that go by default, in board order. `mine` is left out because it isn't part of the
 * package.
 */
const ALL = ['work', 'folder', 'file', 'cited'];

describe('removing a package', () => {
  test('removes all its elements, and nothing else', () => {
    // `pdf` is used by `file` and goes with it, while `photo` stays because `other` still shows
    // it.
    const after = remove(project({ other: { node: { assetId: 'photo' } } }));
    expect(idsOf(after)).toEqual(['mine', 'other']);
    expect(Object.keys(after.assets), 'a file that nobody needed before may have been meant for later').toEqual([
      'photo',
    ]);
  });

  // An element of the person. Its three parameters are the three places where a link can sit: the
  // element, the record around it and the node on the board.
  const own = (fields: object, record: FunctionalRecord = {}, node: Partial<BoardNode> = {}): ElementRow => ({
    node,
    record: { packageParent: null, element: element('korvo:element-editor:v1', fields), ...record },
  });
  // Calculation inputs are stored as JSON inside a string, so this reference can't be found by
  // looking at object fields alone.
  const inputs = JSON.stringify({ a: at('file') });

  /**
   * Each case has one kind of link. Kept elements are listed, others are deleted; the package itself stays when it is
   * listed.
   */
  test.each<[string, Readonly<Record<string, ElementRow>>, string[]]>([
    ['is cited', { own: own({ relations: [relation('source', 'cited')] }) }, ['cited']],
    ['proves something', { own: own({ relations: [relation('evidence', 'file')] }) }, ['file']],
    ['is a block of another work', { own: own({ relations: [relation('material', 'file')] }) }, ['file']],
    [
      'lies in a collection',
      { own: own({ relations: [relation('collection', 'folder')] }) },
      ['folder', 'file', 'cited'],
    ],
    ['is only related', { own: own({ relations: [relation('related', 'file')] }) }, []],
    ['is what something came from', { own: own({ sourceRef: at('file') }) }, ['file']],
    ['is thought about', { own: own({}, {}, { noteFor: { board: 'root', element: 'file' } }) }, ['file']],
    ['is calculated with', { own: own({}, { mapline: { fields: { inputs } } }) }, ['file']],
    ['is locked', { file: { ...installed('folder'), node: { locked: true } } }, ['file']],
    ['has become the person’s', { file: installed('folder', {}, { collectionState: 'personal' }) }, ['file']],
    [
      'is a package of its own',
      { folder: installed('work', CITING, { collectionState: 'installed' }) },
      ['folder', 'file', 'cited'],
    ],
    [
      'was collected by itself',
      {
        file: installed(null, { importId: 'catalogue:x', relations: [] }),
        folder: installed('work', { relations: [...CITING.relations, relation('collection', 'file')] }),
      },
      ['file'],
    ],
    [
      'was made by the person, with all that lies in it',
      { folder: own(CITING, { packageParent: at('work') }) },
      ['folder', 'file', 'cited'],
    ],
    [
      'lies in a folder of the table',
      {
        own: own(
          {},
          { orderFolder: { work: null }, orderFolderViews: [{ work: null, members: [at('file')], excluded: [] }] },
        ),
      },
      [],
    ],
  ])('leaves what %s', (_, rows, kept) => {
    // What is kept pulls its own contents and sources along: a link to `folder` also saves `file`
    // and `cited`, whereas a link to `file` saves only `file` and lets its parents go.
    const before = project(rows);
    const after = remove(before);
    // Both sides of the comparison are filtered from `ALL`, so the order in a case doesn't matter.
    // For a cited source, `gone` is `work`, `folder` and `file`, which leaves `cited`.
    const gone = ALL.filter((id) => !idsOf(after).includes(id));
    expect(ALL.filter((id) => !gone.includes(id))).toEqual(ALL.filter((id) => kept.includes(id)));
    expect(validateBoardTree(after)).toBe(after);
    // No reference to a deleted element may remain. The first alternative finds an id as a plain
    // value, like `:"file"`, the second one inside a nested JSON string, where the quotes are
    // escaped. This is also why a `related` link or a member of a table folder has to vanish with
    // its target.
    for (const id of gone) expect(JSON.stringify(after)).not.toMatch(new RegExp(`:"${id}"|\\\\"${id}\\\\"`));
  });

  test('keeps it as long as it is in a personal category', () => {
    // This `source` marks the relation as membership in a category. Here the link leads to the
    // package itself, so nothing is deleted and only its state changes from `installed` to
    // `detached`.
    const membership = relation('collection', 'work', 'korvo:elements:category-membership');
    const shelf = {
      record: { personalCategory: true, packageParent: null, element: element(undefined, { relations: [membership] }) },
    };
    const after = remove(project({ shelf }));
    expect(idsOf(after)).toEqual([...ALL, 'mine', 'shelf']);
    expect(functionalRecordOf(after, at('work')).collectionState).toBe('detached');
  });

  test('moves the PDFs to be kept to the top level', () => {
    const root = project();
    expect(uninstallKeepableFiles(root, at('work')).map(({ title }) => title)).toEqual(['file']);
    // `file` loses both parents, so it becomes a top element with `packageParent` null and stays
    // `installed`. Its asset has to survive with it.
    const after = remove(root, ['file']);
    expect(idsOf(after)).toEqual(['file', 'mine']);
    expect(functionalRecordOf(after, at('file'))).toMatchObject({ collectionState: 'installed', packageParent: null });
    expect(Object.keys(after.assets)).toContain('pdf');
    // Only files that `uninstallKeepableFiles` offers may be named. A package, a folder or a
    // foreign element makes the whole removal fail.
    for (const id of ['work', 'folder', 'mine']) expect(outcome(() => remove(root, [id]))).toBe('pdf-retention');
  });

  test('is refused for elements of the person, or if another way was offered', () => {
    const root = project();
    expect(outcome(() => removePackage(root, at('mine')))).toBe('uninstall-original');
    // `changeCollection` gets the way that the person was offered and refuses if it isn't the one
    // that fits the element: `uninstall` for `work`, `unlist` for `mine`.
    expect(outcome(() => changeCollection(root, at('mine'), 'uninstall'))).toBe('collection-changed');
    expect(outcome(() => changeCollection(root, at('work'), 'unlist'))).toBe('collection-changed');
    // Unlisting deletes nothing; only the state of the record changes.
    const unlisted = changeCollection(root, at('mine'), 'unlist');
    expect(idsOf(unlisted)).toEqual(idsOf(root));
    expect(functionalRecordOf(unlisted, at('mine')).collectionState).toBe('personal-hidden');
  });

  // The id comes first in each pair so that it fills the test name.
  test.each(LIBRARY_PACKETS.map((packet) => [packet.id, packet] as const))(
    'removes the packet %s completely',
    (_, packet) => {
      const start = frozen(boardOf('root', []));
      const { root, ref } = importPacket(start, packet, 'de');
      // The reference folders are built before the removal, so the board must end up empty with
      // them too.
      const onTable = buildReferenceFolders(root, ref, 'de');
      const after = removePackage(onTable, ref);
      expect(idsOf(after)).toEqual([]);
      // Records are kept apart from the nodes, so an empty board alone wouldn't show that they are
      // gone.
      expect(after.mainmap?.functionalWorkspace?.records).toEqual({});
    },
  );

  test('removes the legal module with the publisher of its laws, unless the person has collected that', () => {
    const { root, ref } = installLegalCatalogue(frozen(boardOf('root', [])), 'de');
    expect(idsOf(removePackage(root, ref))).toEqual([]);
    const publisher = knownManifestItems(root).known.get('federal-law')!.ref;
    // Marking the publisher as a favourite is enough to count as collecting it. The first removal
    // left `root` as it was, so it can be used again.
    const collected = updateFunctionalRecord(root, publisher, { favorite: true });
    expect(idsOf(removePackage(collected, ref))).toEqual([publisher.nodeId]);
  });

  test('removes a norm with the code that came along unseen, unless another norm needs that', () => {
    const take = (root: BoardDocument, id: string) =>
      collectAtlasHit(root, buildCatalogueHits('de').get(knowledgeHitId(id))!, [], 'de');
    const { root, ref } = take(frozen(boardOf('root', [])), 'bgb-433');
    expect(idsOf(removePackage(root, ref))).toEqual([]);
    // Both norms need `bgb`. After the first is removed, the collection shows only the second, yet
    // the code is still known; it goes with the last norm that needs it.
    const both = take(root, 'bgb-929');
    const after = removePackage(both.root, ref);
    expect(buildCollectionTree(after).all.map((item) => item.ref)).toEqual([both.ref]);
    expect(knownManifestItems(after).known.has('bgb')).toBe(true);
    expect(idsOf(removePackage(after, both.ref))).toEqual([]);
  });
});
