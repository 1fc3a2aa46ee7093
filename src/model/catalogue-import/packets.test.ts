import { describe, expect, test } from 'vitest';
import { LIBRARY_PACKETS, type LibraryPacket } from '../../content/library/packets';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, element, frozen, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { catalogueOrderIdOf, ensureCatalogueOrder } from '../categories/catalogue-order';
import { categoryMembers } from '../categories/category-members';
import { setCategoryHidden } from '../categories/change-categories';
import { buildCollectionTree, treeItems } from '../collection/element-tree';
import { addElement } from '../edit/create-element';
import { updateFunctionalRecord } from '../edit/update-record';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { publicEntryLink } from '../public-map/entry-link';
import { functionalRecordOf } from '../records/functional-workspace';
import { ensureHomepageElement, installHomepageElement } from './homepage-element';
import { expandPacket, importPacket, installTutorialPacket } from './packets';

const empty = frozen(boardOf('root', []));
const packetOf = (id: LibraryPacket['id']) => LIBRARY_PACKETS.find((packet) => packet.id === id)!;

describe('a packet of the library', () => {
  test('adds its works in one language, and its videos', () => {
    const { root, ref } = importPacket(empty, packetOf('stein-und-weg'), 'de');
    const packet = treeItems(buildCollectionTree(root)).get(JSON.stringify([ref.boardId, ref.nodeId]));
    // A packet added alone becomes visible once the person has filed it.
    expect(packet).toBeUndefined();
    const placed = updateFunctionalRecord(root, ref, { packageParent: null });
    expect(buildCollectionTree(placed).roots.map(({ title }) => title)).toContain('Stein und Weg');
    const kinds = root.nodes.map(({ id }) => functionalRecordOf(root, { boardId: 'root', nodeId: id }).element?.kind);
    expect(kinds.filter((kind) => kind === 'video')).toHaveLength(5);
    expect(kinds.filter((kind) => kind === 'document').length).toBeGreaterThan(3);
  });

  test('adds nothing twice, and nothing to other elements', () => {
    const { root, ref } = importPacket(empty, packetOf('stein-und-weg'), 'de');
    expect(expandPacket(root, ref, 'de')).toBe(root);
    expect(importPacket(root, packetOf('stein-und-weg'), 'de').root).toBe(root);
    const note = addElement(empty, 'notes', { text: 'a' });
    expect(expandPacket(note.root, note.ref, 'de')).toBe(note.root);
  });

  test('includes the gesture lesson', () => {
    const root = installTutorialPacket(empty, 'en');
    const tutorial = root.nodes.find(({ text }) => text === 'Tutorial')!;
    expect(tutorial.url).toBe(`${SITE_ORIGIN}/?view=web&entry=tutorial`);
    expect(functionalRecordOf(root, { boardId: 'root', nodeId: tutorial.id }).packageParent).toBeNull();
    expect(installTutorialPacket(root, 'en')).toBe(root);
  });
});

describe('the maker’s site', () => {
  test('is added once, at the top level', () => {
    const { root, ref } = installHomepageElement(empty);
    expect(functionalRecordOf(root, ref)).toMatchObject({ collectionState: 'installed', packageParent: null });
    expect(buildCollectionTree(root).roots.map(({ title }) => title)).toEqual(['Korvo Ruv']);
    expect(ensureHomepageElement(root)).toBe(root);
  });

  test('reuses the person’s own link to it', () => {
    const element = { version: 1, kind: 'link', visibility: 'personal' } as const;
    const own = projectOf({ own: { node: { kind: 'link', url: `${SITE_ORIGIN}/` }, record: { element } } });
    const { root, ref } = installHomepageElement(own);
    expect(ref.nodeId).toBe('own');
    expect(functionalRecordOf(root, ref).collectionState).toBe('personal');
  });

  test('isn’t added again after the person has removed it', () => {
    const { root, ref } = installHomepageElement(empty);
    const unlisted = updateFunctionalRecord(root, ref, { collectionState: 'personal-hidden' });
    expect(ensureHomepageElement(unlisted)).toBe(unlisted);
  });
});

describe('the order of a public category', () => {
  const child: CatalogueEntry = { id: 'public-water', title: 'Wasser', body: '', source: '' };
  const entry: CatalogueEntry = {
    id: 'topic',
    title: 'Umwelt',
    body: '',
    source: '',
    contentType: 'category',
    children: [child],
  };
  const nodes = [
    element('taken', { source: publicEntryLink(child) }),
    element('tagged', { tags: 'a korvo-scope:topic b' }),
    element('other', { tags: 'korvo-scope:topics' }),
  ];
  const members = (root: BoardDocument, id: string) => categoryMembers(root, id).map(({ node }) => node.id);

  test('collects added elements, regardless of when they were added', () => {
    const first = ensureCatalogueOrder(boardOf('root', nodes.slice(0, 1)), entry);
    expect(members(first.root, first.categoryId)).toEqual(['taken']);
    const hidden = setCategoryHidden(
      { ...first.root, nodes: [...first.root.nodes, ...nodes.slice(1)] },
      first.categoryId,
      true,
    );
    const again = ensureCatalogueOrder(hidden, entry);
    expect(again.categoryId).toBe(first.categoryId);
    expect(members(again.root, again.categoryId)).toEqual(['taken', 'tagged']);
    expect(ensureCatalogueOrder(again.root, entry).root).toBe(again.root);
  });

  test('is found on a storage board too', () => {
    const full = boardOf(
      'root',
      Array.from({ length: 199 }, (_, index) => element(`n${index}`)),
    );
    const { root, categoryId } = ensureCatalogueOrder(full, entry);
    expect(ensureCatalogueOrder(root, entry)).toEqual({ root, categoryId });
    expect(catalogueOrderIdOf(root, categoryId)).toBe(entry.id);
  });

  test('only exists for categories', () => {
    expect(outcome(() => ensureCatalogueOrder(empty, child))).toBe('catalogue-order');
  });
});
