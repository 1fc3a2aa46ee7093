import { refuse } from '../../base/refuse';
import { INTAKE_ORDER_LOCATOR } from '../../content/vocabulary/element-provenance';
import { INTAKE_ORDERS, type IntakeOrder, isIntakeOrder } from '../../content/vocabulary/element-vocabulary';
import { INTAKE_CATEGORIES } from '../../content/vocabulary/intake-categories';
import type { BoardDocument } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { entriesByKey } from '../edit/element-index';
import { writeStandard } from '../edit/write-standard';
import { isPutAway } from '../element/marks';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { addEntry } from './collection-entries';
import { buildCollectionTree, treeItems } from './element-tree';
import type { ElementTreeItem } from './element-tree-item';

/** One of the four intake orders, or a personal category. */
export interface IntakeOrderEntry {
  id: IntakeOrder | ElementKey;
  title: string;
  /** Its category; the category of an intake order is created when first needed. */
  ref?: ElementRef;
}

/** The intake order of a category. */
export function intakeOrderIdOf(record: FunctionalRecord | undefined): IntakeOrder | undefined {
  const { sourceLocator = '' } = record?.element ?? {};
  const id = sourceLocator.slice(INTAKE_ORDER_LOCATOR.length);
  return sourceLocator.startsWith(INTAKE_ORDER_LOCATOR) && isIntakeOrder(id) ? id : undefined;
}

export function listIntakeOrders(root: BoardDocument): readonly IntakeOrderEntry[] {
  const refs = new Map<IntakeOrder, ElementRef>();
  const others: IntakeOrderEntry[] = [];
  for (const { isCategory, key, title, ref } of buildCollectionTree(root).all) {
    const order = isCategory && intakeOrderIdOf(functionalRecordOf(root, ref));
    if (order) refs.set(order, ref);
    else if (isCategory) others.push({ id: key, title, ref });
  }
  const fixed = INTAKE_ORDERS.map((id) => {
    const ref = refs.get(id);
    return { id, title: INTAKE_CATEGORIES[id].title, ...(ref && { ref }) };
  });
  return [...fixed, ...others];
}

/** Finds or creates the category of an intake order. */
export function ensureIntakeOrder(root: BoardDocument, id: string): { root: BoardDocument; ref: ElementRef } {
  const ref = listIntakeOrders(root).find((entry) => entry.id === id)?.ref;
  if (ref) return { root, ref };
  if (!isIntakeOrder(id)) return refuse('unknown-intake-order');
  const { root: next, value } = editRoot(root, (draft) => addIntakeCategory(draft, id));
  return { root: next, ref: value };
}

/** Where something new is made: below an element, in an intake order, or nowhere in particular. */
export type CreationPlace = ElementRef | IntakeOrder | null;

/** The element below which something is made at a place. The category of an intake order is created for it. */
export const parentAt = (root: BoardDocument, place: CreationPlace): { root: BoardDocument; ref: ElementRef | null } =>
  typeof place === 'string' ? ensureIntakeOrder(root, place) : { root, ref: place };

function addIntakeCategory(draft: Draft, order: IntakeOrder): ElementRef {
  const ref = addEntry(draft, INTAKE_CATEGORIES[order], null, true);
  writeStandard(draft, ref, { sourceLocator: INTAKE_ORDER_LOCATOR + order });
  return ref;
}

const MEDIUM = /\.(jpe?g|png|webp|gif|avif|heic|svg|mp3|mp4|webm|ogg|flac|wav|mov)$/i;
const DOCUMENT = /\.(pdf|docx?|odt|rtf|txt|md|epub|xlsx?|csv|ods|pptx?|odp)$/i;

/** Whether an element belongs to an intake order because of its kind. */
export function matchesIntakeOrder(
  { kind, media, url = '' }: ElementTreeItem,
  record: FunctionalRecord,
  order: IntakeOrder,
): boolean {
  const address = media?.src || url;
  // A data URL may be several megabytes and has no file name.
  const [path = ''] = address.startsWith('data:') ? [] : address.split(/[?#]/, 1);
  const isMedium =
    ['image', 'video', 'audio'].includes(kind) || /^(image|audio|video)\//.test(media?.mime ?? '') || MEDIUM.test(path);
  const { element, historyRole, mapline } = record;
  switch (order) {
    case 'media':
      return isMedium;
    case 'documents':
      return !isMedium && (kind === 'document' || kind === 'data' || DOCUMENT.test(path));
    case 'sources':
      return (
        !!record.sourceOrder ||
        historyRole === 'source' ||
        historyRole === 'event' ||
        element?.contentType === 'source' ||
        !!element?.relations?.some(({ type, confirmed }) => type === 'evidence' && confirmed)
      );
    case 'social':
      return (element?.contentType === 'article' && kind === 'link') || mapline?.role === 'person';
  }
}

/** The contents of an intake order or a category. Below an intake order, a category only shows matching elements. */
export function intakeOrderEntries(root: BoardDocument, id: IntakeOrder | ElementKey): readonly ElementTreeItem[] {
  return isIntakeOrder(id) ? membersOfIntakeOrder(root, id) : membersOfCategory(root, id);
}

function membersOfIntakeOrder(root: BoardDocument, order: IntakeOrder): readonly ElementTreeItem[] {
  const { all } = buildCollectionTree(root);
  const entries = entriesByKey(root);
  // There are several once somebody has copied its card, or two windows have made it.
  const categories = all.filter(({ key }) => intakeOrderIdOf(entries.get(key)!.record) === order);
  const members = new Set(categories.flatMap(({ children }) => children));
  return all.filter((item) => {
    const entry = entries.get(item.key)!;
    const { record, categories } = entry;
    if (isPutAway(entry)) return false;
    if (item.isCategory) return members.has(item);
    if (record.atlasOrders && !record.atlasOrders.includes(order)) return false;
    return (order === 'social' && categories.includes('social')) || matchesIntakeOrder(item, record, order);
  });
}

function membersOfCategory(root: BoardDocument, key: ElementKey): readonly ElementTreeItem[] {
  const category = treeItems(buildCollectionTree(root)).get(key);
  if (!category) return [];
  const order = intakeOrderAbove(root, category.ref);
  return order ? matchingBelow(root, category, order) : category.children;
}

function intakeOrderAbove(root: BoardDocument, ref: ElementRef): IntakeOrder | undefined {
  const seen = new Set<ElementKey>();
  let { packageParent } = functionalRecordOf(root, ref);
  while (packageParent && !seen.has(elementKey(packageParent))) {
    seen.add(elementKey(packageParent));
    const record = functionalRecordOf(root, packageParent);
    const order = intakeOrderIdOf(record);
    if (order) return order;
    packageParent = record.packageParent;
  }
  return undefined;
}

/** Returns categories and matching elements; other elements are replaced by their children. */
function matchingBelow(root: BoardDocument, category: ElementTreeItem, order: IntakeOrder): ElementTreeItem[] {
  const seen = new Set<ElementTreeItem>();
  const visit = (item: ElementTreeItem): ElementTreeItem[] => {
    if (seen.has(item)) return [];
    seen.add(item);
    const isTaken = item.isCategory || matchesIntakeOrder(item, functionalRecordOf(root, item.ref), order);
    return isTaken ? [item] : item.children.flatMap(visit);
  };
  return category.children.flatMap(visit);
}
