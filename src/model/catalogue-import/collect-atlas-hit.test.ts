import { describe, expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { boardOf, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { buildCatalogueHits } from '../catalogue/catalogue-hits';
import { packetAtlasEntry } from '../catalogue/library';
import { createElementEntry, createPersonalCategory } from '../collection/collection-entries';
import { buildCollectionTree, treeItems } from '../collection/element-tree';
import { listIntakeOrders } from '../collection/intake-orders';
import { itemTags } from '../collection/item-tags';
import { elementEntry } from '../edit/element-index';
import { updateFunctionalRecord } from '../edit/update-record';
import { isArchived, setArchived } from '../element/marks';
import { elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { collectAtlasHit } from './collect-atlas-hit';
import { installLegalCatalogue, propagateLegalIntakeOrders } from './legal-catalogue';

const empty = frozen(boardOf('root', []));
const hits = buildCatalogueHits('de');
const collect = (root: BoardDocument, id: string, orders: readonly string[] = []) =>
  collectAtlasHit(root, hits.get(id)!, orders, 'de');
const itemAt = (root: BoardDocument, ref: { boardId: string; nodeId: string }) =>
  treeItems(buildCollectionTree(root)).get(elementKey(ref))!;

describe('collecting from the atlas', () => {
  const model = [...hits.keys()].find((id) => id.startsWith('dictra-model:'))!;
  test.each(['bib-packet:ruv', 'atlas-volume:sittra', 'bib-site:ruv', 'korvo:juvra', 'knowledge:civil', model])(
    '%s creates an element at the top level, and only once',
    (id) => {
      const { root, ref } = collect(empty, id);
      expect(itemTags(root, itemAt(root, ref))).toEqual(hits.get(id)!.tags.map(({ tag }) => tag));
      expect(functionalRecordOf(root, ref)).toMatchObject({ packageParent: null, atlasOrders: { length: 4 } });
      expect(collect(root, id).root).toBe(root);
      const again = collect(setArchived(root, ref, true), id).root;
      expect(isArchived(elementEntry(again, ref)!)).toBe(false);
    },
  );

  test('its contents are added to the same orders', () => {
    const { root, ref } = collect(empty, 'bib-packet:stein-und-weg', ['documents']);
    const { children } = itemAt(root, ref);
    expect(children.length).toBeGreaterThan(8);
    const records = children.map((child) => functionalRecordOf(root, child.ref));
    expect(records.every(({ atlasOrders }) => atlasOrders?.join() === 'documents')).toBe(true);
  });

  test('a category alone keeps it out of all orders', () => {
    const own = createPersonalCategory(empty, 'Lesen');
    const { id } = listIntakeOrders(own.root).at(-1)!;
    const { root, ref } = collect(own.root, 'knowledge:civil', [id, id]);
    expect(functionalRecordOf(root, ref).atlasOrders).toEqual([]);
    expect(itemAt(root, own.ref).children).toEqual([itemAt(root, ref)]);
  });

  test('elements of the person are kept', () => {
    const { url } = packetAtlasEntry(LIBRARY_PACKETS[0]!, 'de');
    const own = createElementEntry(empty, { title: 'Mein Link', url });
    const { root, ref } = collect(own.root, 'bib-packet:ruv');
    expect(ref).toEqual(own.ref);
    expect(functionalRecordOf(root, ref)).toMatchObject({ collectionState: 'personal', packageParent: null });
  });

  test('refuses invalid hits and unknown orders', () => {
    const nothing = { ...hits.get('knowledge:civil')!, knowledge: undefined };
    expect(outcome(() => collectAtlasHit(empty, nothing, [], 'de'))).toBe('uncollectable-element');
    expect(outcome(() => collect(empty, 'knowledge:civil', ['photos']))).toBe('unknown-intake-order');
  });
});

describe('the module on law', () => {
  test('is completed, and only new parts are added to its orders', () => {
    const { root, ref, intro } = installLegalCatalogue(empty, 'de');
    expect(propagateLegalIntakeOrders(root, ref, 'de')).toBe(root);
    const older = updateFunctionalRecord(
      updateFunctionalRecord(root, ref, {
        atlasOrders: ['sources'],
        element: { ...functionalRecordOf(root, ref).element!, relations: [] },
      }),
      intro,
      { atlasOrders: ['media'] },
    );
    const next = propagateLegalIntakeOrders(older, ref, 'de');
    expect(functionalRecordOf(next, intro).atlasOrders).toEqual(['media']);
    const [, area] = functionalRecordOf(next, ref).element!.relations!;
    expect(functionalRecordOf(next, area!.target!).atlasOrders).toEqual(['sources']);
    expect(propagateLegalIntakeOrders(next, intro, 'de')).toBe(next);
  });
});
