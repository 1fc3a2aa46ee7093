import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { setFavorite } from '../element/marks';
import { functionalRecordOf } from '../records/functional-workspace';
import {
  createCollectionEntry,
  createElementEntry,
  createPersonalCategory,
  type EntryInfo,
  pickedIcon,
} from './collection-entries';
import { buildCollectionTree } from './element-tree';
import { addCategoryMember, removeCategoryMember, setPackageParent } from './file-elements';

const PNG = 'data:image/png;base64,iVBORw0KGgo=';
const picture = { id: 'own', name: 'own.png', mime: 'image/png', src: PNG };
const empty = frozen(boardOf('root', []));

describe('a new element', () => {
  test('has the given fields', () => {
    const { root, ref, node } = createElementEntry(empty, {
      title: 'Konzert',
      url: ' https://example.org/a ',
      times: [{ kind: 'eventAt', value: '2026-05-01' }],
      location: ' Halle ',
      icon: 'music',
    });
    expect(node).toMatchObject({ kind: 'link', text: 'Konzert', elementPresentation: { motif: 'music', steps: 4 } });
    const fact = { origin: 'user', confirmed: true };
    expect(functionalRecordOf(root, ref)).toMatchObject({
      packageParent: null,
      element: {
        kind: 'link',
        visibility: 'personal',
        sourceURI: 'https://example.org/a',
        facts: [
          { ...fact, property: 'eventAt', value: '2026-05-01' },
          { ...fact, property: 'location', value: 'Halle' },
        ],
      },
    });
  });

  test.each<[EntryInfo, boolean, string, string]>([
    [{ title: 'a' }, false, 'note', 'text'],
    [{ title: 'a', kind: 'task' }, false, 'task', 'task'],
    [{ title: 'a', kind: 'task', url: 'https://a.de' }, false, 'link', 'task'],
    [{ title: 'a', kind: 'task' }, true, 'note', 'collection'],
  ])('from %o (category: %s) is a %s of kind %s', (info, isCategory, nodeKind, kind) => {
    const { root, ref, node } = createCollectionEntry(empty, info, null, isCategory);
    const record = functionalRecordOf(root, ref);
    expect([node.kind, record.element?.kind, !!record.personalCategory]).toEqual([nodeKind, kind, isCategory]);
  });

  test.each<[string, EntryInfo, string]>([
    ['an address that nobody can open', { title: 'a', url: 'ftp://a.de' }, 'element-url'],
    ['an unknown icon', { title: 'a', icon: 'constructor' }, 'element-icon'],
    ['a picture of another type', { title: 'a', iconAsset: { ...picture, mime: 'image/svg+xml' } }, 'element-icon'],
    ['no title', { title: ' ' }, 'functional-element'],
  ])('is refused with %s', (_, info, code) => {
    expect(outcome(() => createElementEntry(empty, info))).toBe(code);
  });

  test('reuses an equal icon of its board', () => {
    const picked = pickedIcon('ruv-buch', 'data:image/webp;base64,UklG');
    const first = createElementEntry(empty, { title: 'a', ...picked });
    const { root, node } = createElementEntry(first.root, { title: 'b', ...picked });
    expect(Object.keys(root.assets)).toEqual(['picker-ruv-buch']);
    expect(node.elementPresentation).toMatchObject({ motif: 'ruv-buch', cover: { assetId: 'picker-ruv-buch' } });
    const other = { ...picked.iconAsset!, src: 'data:image/webp;base64,AAAA' };
    expect(outcome(() => createElementEntry(root, { title: 'c', iconAsset: other }))).toBe('element-icon-id');
  });

  test('can only be placed below elements of the collection', () => {
    const root = boardOf('root', [element('loose')]);
    expect(outcome(() => createElementEntry(root, 'a', { boardId: 'root', nodeId: 'loose' }))).toBe(
      'element-package-missing',
    );
  });
});

describe('filing', () => {
  const shelf = createPersonalCategory(empty, 'Regal');
  const box = createPersonalCategory(shelf.root, 'Kiste', shelf.ref);
  const { root, ref } = createElementEntry(box.root, 'Buch');
  const outline = (from: typeof root) =>
    Object.fromEntries(
      buildCollectionTree(from).all.map(({ title, children }) => [title, children.map((c) => c.title)]),
    );

  test('an element may be in a category and at the top level', () => {
    const filed = addCategoryMember(root, ref, box.ref);
    expect(outline(filed)).toEqual({ Regal: ['Kiste'], Kiste: ['Buch'], Buch: [] });
    expect(buildCollectionTree(filed).roots.map(({ title }) => title)).toEqual(['Buch']);
    expect(addCategoryMember(filed, ref, box.ref)).toBe(filed);
    expect(outline(removeCategoryMember(filed, ref, box.ref))).toEqual({ Regal: ['Kiste'], Kiste: [], Buch: [] });
  });

  test('removing it from a category also removes it as a child', () => {
    const filed = setPackageParent(root, ref, box.ref);
    expect(outline(filed).Kiste).toEqual(['Buch']);
    expect(functionalRecordOf(removeCategoryMember(filed, ref, box.ref), ref).packageParent).toBeUndefined();
    expect(removeCategoryMember(filed, box.ref, ref)).toBe(filed);
  });

  test('an element can’t contain itself', () => {
    expect(outcome(() => setPackageParent(root, shelf.ref, box.ref))).toBe('element-package-cycle');
    expect(outcome(() => addCategoryMember(root, shelf.ref, box.ref))).toBe('element-package-cycle');
    expect(outcome(() => addCategoryMember(root, box.ref, box.ref))).toBe('element-package-cycle');
  });

  test('filing it again changes nothing', () => {
    expect(setPackageParent(root, ref, null)).toBe(root);
    expect(setPackageParent(root, box.ref, shelf.ref)).toBe(root);
    expect(setFavorite(root, ref, false)).toBe(root);
    expect(functionalRecordOf(setFavorite(root, ref, true), ref).favorite).toBe(true);
  });

  test('an element that isn’t in the collection can’t be filed', () => {
    const loose = projectOf({ loose: {}, category: { record: { personalCategory: true } } });
    const at = (nodeId: string) => ({ boardId: 'root', nodeId });
    expect(outcome(() => setPackageParent(loose, at('loose'), null))).toBe('element-package-missing');
    expect(outcome(() => addCategoryMember(loose, at('category'), at('loose')))).toBe('element-package-missing');
  });
});
