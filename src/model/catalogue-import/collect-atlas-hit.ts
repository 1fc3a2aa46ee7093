import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import { INTAKE_ORDERS, type IntakeOrder, isIntakeOrder } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import type { CatalogueHit } from '../catalogue/catalogue-hit';
import { JUVRA_ENTRY_ID } from '../catalogue/juvra';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { buildFullElementTree, treeItems } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { joinCategory } from '../collection/file-elements';
import { listIntakeOrders } from '../collection/intake-orders';
import { knownManifestItems } from '../collection/known-items';
import { isInstalledCollection } from '../edit/collection-state';
import { type Draft, editRoot } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import { archive } from '../element/marks';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { collectHomepage } from './homepage-element';
import { installKnowledge } from './install-knowledge';
import { collectLegalCatalogue } from './legal-catalogue';
import { collectPacket } from './packets';
import { takeAtlasEntry } from './take-atlas-entry';
import { takeVolume } from './take-library';

/**
 * Adds the entry behind a hit, with all its contents, to the selected intake orders and categories. Without a selection
 * it is added to all four orders.
 */
export function collectAtlasHit(
  root: BoardDocument,
  hit: CatalogueHit,
  orderIds: readonly string[],
  locale: Locale,
): { root: BoardDocument; ref: ElementRef } {
  const known = new Set(listIntakeOrders(root).map(({ id }) => id));
  if (!orderIds.every((id) => known.has(id))) refuse('unknown-intake-order');
  const { root: next, value } = editRoot(root, (draft) => {
    const ref = takeHit(draft, hit, locale);
    const orders = orderIds.length === 0 ? INTAKE_ORDERS : orderIds.filter(isIntakeOrder);
    fileCollected(draft, root, ref, hit, orders);
    const categories: ReadonlySet<ElementKey> = new Set(orderIds.filter((id) => !isIntakeOrder(id)));
    for (const key of categories) joinCategory(draft, ref, parseElementKey(key));
    return ref;
  });
  return { root: next, ref: value };
}

function takeHit(draft: Draft, { id, packet, book, knowledge, entry }: CatalogueHit, locale: Locale): ElementRef {
  if (id === JUVRA_ENTRY_ID) return collectLegalCatalogue(draft, locale).ref;
  if (id === OWN_SITE_ENTRY.id) return collectHomepage(draft);
  if (packet) return collectPacket(draft, packet, locale).ref;
  if (book) return takeVolume(draft, book);
  if (knowledge) {
    installKnowledge(draft, knowledge.id, locale);
    const { ref } = knownManifestItems(draft.root).known.get(knowledge.id) ?? refuse('missing-intake-element');
    archive(draft, ref, false);
    return ref;
  }
  return entry ? takeAtlasEntry(draft, entry.category, entry).ref : refuse('uncollectable-element');
}

function fileCollected(
  draft: Draft,
  before: BoardDocument,
  ref: ElementRef,
  hit: CatalogueHit,
  orders: readonly IntakeOrder[],
): void {
  const collected =
    treeItems(buildFullElementTree(draft.root)).get(elementKey(ref)) ?? refuse('missing-intake-element');
  for (const item of withDescendants(collected)) {
    const record = draft.record(item.ref);
    const isCollected = item === collected;
    const wasPersonal = findElement(before, item.ref) && !isInstalledCollection(functionalRecordOf(before, item.ref));
    const changes: Partial<FunctionalRecord> = {
      atlasOrders: [...new Set([...(record.atlasOrders ?? []), ...orders])],
      collectionState: wasPersonal ? 'personal' : isCollected ? 'installed' : record.collectionState,
    };
    if (isCollected) {
      changes.packageParent = record.packageParent ?? null;
      changes.atlasSyntaxTags = hit.tags.map(({ tag }) => tag);
    }
    updateRecord(draft, item.ref, changes);
  }
}

function withDescendants(item: ElementTreeItem): ReadonlySet<ElementTreeItem> {
  const items = new Set([item]);
  // The loop also visits items that are added during it.
  for (const { children } of items) for (const child of children) items.add(child);
  return items;
}
