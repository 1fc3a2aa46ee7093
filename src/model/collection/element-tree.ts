import { memoizeWeak } from '../../base/memoize';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import type { BoardDocument, BoardNode } from '../board/types';
import { knowledgeEntriesById } from '../catalogue/knowledge';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { elementsByAge } from '../edit/creation-times';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { isPutAway } from '../element/marks';
import { fileOf, isCollected, isInCollection } from '../element/own';
import type { ElementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import type { ElementTreeItem } from './element-tree-item';
import { knowledgeEntryOf, knownManifestItems } from './known-items';
import { type KnownElement, knownElement, type TreeForm, treeItem } from './tree-item';
import { linkElements, type TreeLinks } from './tree-links';

/** All elements of the collection, and its top level. */
export interface ElementTree {
  /** The oldest first, so that nothing changes its place when something new is made. */
  all: readonly ElementTreeItem[];
  /** Elements from a catalogue that have contents. They may be at the top level too. */
  packages: readonly ElementTreeItem[];
  /** The top level without categories. */
  roots: readonly ElementTreeItem[];
  /** Categories created by the person, at the top level. */
  categories: readonly ElementTreeItem[];
}

/** The visible elements. */
export const buildCollectionTree = (root: BoardDocument): ElementTree => collectionTree(withSameElements(root));

/** Includes elements that only the app or a catalogue added, and hidden ones. */
export const buildFullElementTree = (root: BoardDocument): ElementTree => fullTree(withSameElements(root));

const collectionTree = memoizeWeak((root: BoardDocument) => buildTree(root, 'collection'));
const fullTree = memoizeWeak((root: BoardDocument) => buildTree(root, 'full'));

export const treeItems = memoizeWeak(
  ({ all }: ElementTree): ReadonlyMap<ElementKey, ElementTreeItem> => new Map(all.map((item) => [item.key, item])),
);

/** Whether `other` is the item itself or one of its descendants. */
export function treeReaches(item: ElementTreeItem, other: ElementTreeItem): boolean {
  const below = new Map([[item.key, item]]);
  // The loop also visits items that are added during it.
  for (const { children } of below.values()) for (const child of children) below.set(child.key, child);
  return below.has(other.key);
}

const latestRoots = new WeakMap<readonly BoardNode[], BoardDocument>();

/**
 * Changes of views, drawings and tables create a new root but don't affect the tree. Returns an earlier root with the
 * same elements, so that its tree is reused.
 */
export const withSameElements = memoizeWeak((root: BoardDocument): BoardDocument => {
  const known = latestRoots.get(root.nodes);
  if (known && haveSameElements(known, root)) return known;
  latestRoots.set(root.nodes, root);
  return root;
});

function haveSameElements(one: BoardDocument, other: BoardDocument): boolean {
  const [elements, others] = [elementEntries(one), elementEntries(other)];
  return (
    one.mainmap?.profileElementId === other.mainmap?.profileElementId &&
    one.mainmap?.centerId === other.mainmap?.centerId &&
    elements.length === others.length &&
    elements.every((element, at) => element === others[at] || isSameElement(element, others[at]!))
  );
}

const isSameElement = (one: ElementEntry, other: ElementEntry): boolean =>
  one.node === other.node &&
  one.key === other.key &&
  one.categories === other.categories &&
  one.board.assets === other.board.assets &&
  one.standard === other.standard &&
  (one.record === other.record || differOnlyInOrder(one.record, other.record));

/** The tree doesn't depend on the places of an element on tables, only on whether it has any. */
function differOnlyInOrder(one: FunctionalRecord, other: FunctionalRecord): boolean {
  const fields = Object.keys({ ...one, ...other }) as (keyof FunctionalRecord)[];
  return (
    !one.orderPlacements?.length === !other.orderPlacements?.length &&
    fields.every((field) => ORDER_FIELDS.includes(field) || one[field] === other[field])
  );
}

const ORDER_FIELDS: readonly (keyof FunctionalRecord)[] = [
  'orderPlacements',
  'orderFolder',
  'orderFolderViews',
  'orderMaterial',
];

function buildTree(root: BoardDocument, form: TreeForm): ElementTree {
  const elements = listElements(root, form);
  const links = linkElements(elements);
  const all = makeItems(elements, links, form);
  const itemsOf = (test: (element: KnownElement) => boolean) => all.filter((_, index) => test(elements[index]!));

  const isShown = ({ entry }: KnownElement) => form === 'full' || !isPutAway(entry);
  const isAtTop = (element: KnownElement) => {
    const { packageParent, collectionState } = element.entry.record;
    if (packageParent === null || !links.parents.has(element)) return true;
    return form === 'collection' && (collectionState === 'installed' || isOwnSite(element));
  };
  const isPackage = (element: KnownElement) => {
    const { sourceId, kind } = element.alone;
    return !!sourceId && !links.claimed.has(element) && (kind === 'collection' || links.children.has(element));
  };

  const top = itemsOf((element) => isShown(element) && isAtTop(element));
  return {
    all,
    packages: itemsOf((element) => isPackage(element) && isShown(element)),
    roots: top.filter(({ isCategory }) => !isCategory),
    categories: top.filter(({ isCategory }) => isCategory),
  };
}

/** The maker's site stays at the top level even when the person has filed it elsewhere. */
function isOwnSite({ entry, alone }: KnownElement): boolean {
  const { packageParent, element } = entry.record;
  const isOriginal = !element?.sourceRef && !element?.importId;
  return alone.kind === 'link' && alone.url === OWN_SITE_ENTRY.url && packageParent !== undefined && isOriginal;
}

function listElements(root: BoardDocument, form: TreeForm): KnownElement[] {
  const knowledge = knowledgeOfElements(root);

  const elements: KnownElement[] = [];
  for (const entry of elementsByAge(root)) {
    if (!isCollected(entry)) continue;
    const { key } = entry;
    if (form === 'collection' && !isInCollection(root, entry)) continue;
    elements.push(knownElement(entry, { file: fileOf(entry), knowledge: knowledge.get(key) }));
  }
  return elements;
}

const knowledgeOfElements = (root: BoardDocument) => knowledgeAmong(withSameElements(root));

const knowledgeAmong = memoizeWeak((root: BoardDocument): ReadonlyMap<ElementKey, KnowledgeEntry> => {
  const entries = knowledgeEntriesById();
  return new Map([...knownManifestItems(root).known].map(([id, { key }]) => [key, entries.get(id)!]));
});

/** The item of an element that may be missing in the tree, without children. */
export function loneItem(root: BoardDocument, entry: ElementEntry): ElementTreeItem {
  // Most elements have no knowledge entry, so the others aren't searched.
  const knowledge = knowledgeEntryOf(entry) && knowledgeOfElements(root).get(entry.key);
  return knownElement(entry, { file: fileOf(entry), knowledge }).alone;
}

const NO_CHILDREN: readonly ElementTreeItem[] = [];

/** Items with children are created after their children, since they contain them. */
function makeItems(
  elements: readonly KnownElement[],
  { parents, children }: TreeLinks,
  form: TreeForm,
): readonly ElementTreeItem[] {
  const folders = new Map<KnownElement, ElementTreeItem>();
  const itemOf = (element: KnownElement) => folders.get(element) ?? treeItem(element, NO_CHILDREN, form);
  const waiting = new Map(
    [...children].map(([folder, held]) => [folder, held.filter((child) => children.has(child)).length]),
  );
  const ready = [...waiting].flatMap(([folder, count]) => (count === 0 ? folder : []));
  for (const folder of ready) {
    folders.set(folder, treeItem(folder, children.get(folder)!.map(itemOf), form));
    for (const parent of parents.get(folder) ?? []) {
      const left = waiting.get(parent)! - 1;
      waiting.set(parent, left);
      if (left === 0) ready.push(parent);
    }
  }
  return elements.map(itemOf);
}
