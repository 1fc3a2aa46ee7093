import { refuse } from '../../base/refuse';
import { isPdfAddress } from '../../base/web-address';
import { PACKAGE_CITATION_SOURCE } from '../../content/vocabulary/element-provenance';
import type { RelationType } from '../../content/vocabulary/element-vocabulary';
import { resolveNoteAnchor } from '../board/all-boards/note-anchor';
import type { BoardDocument } from '../board/types';
import { entriesBehind, MANIFEST_IMPORT } from '../catalogue/manifest-items';
import { buildFullElementTree, treeItems } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { knowledgeEntryOf, knownManifestItems } from '../collection/known-items';
import { isInstalledCollection } from '../edit/collection-state';
import { type ElementEntry, elementEntries, entriesByKey } from '../edit/element-index';
import { PDF_TYPE } from '../editor/editor-media';
import { isOwn } from '../element/own';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { remapMaplineInputs } from '../records/mapline';
import { remapProductLine } from '../records/product-line';

/** The effects of uninstalling a package or a catalogue entry. */
export interface UninstallPlan {
  key: ElementKey;
  /** All elements of the project, not only those of the package. */
  members: ReadonlyMap<ElementKey, ElementTreeItem>;
  /** Elements to be deleted. */
  exclusive: ReadonlySet<ElementKey>;
  /** PDFs that the person may keep. */
  permitted: readonly ElementTreeItem[];
}

/**
 * Plans the removal of a package. Excluded are elements that the person has created, that are used outside of it, or
 * that the project needs.
 */
export function planUninstall(root: BoardDocument, ref: ElementRef): UninstallPlan {
  const key = elementKey(ref);
  const members = treeItems(buildFullElementTree(root));
  const entries = entriesByKey(root);
  if (!members.has(key) || !isInstalledCollection(entries.get(key)?.record)) refuse('uninstall-original');

  const companionsOf = hiddenCompanions(root);
  const owned = ownedKeys(key, members, entries, companionsOf);
  const kept = new Set<ElementKey>();
  for (const entry of elementEntries(root)) {
    if (owned.has(entry.key)) {
      if (staysByNature(root, entry, key)) kept.add(entry.key);
    } else {
      const used = [...usedBy(root, entry, members.get(entry.key)), ...companionsOf(entry)];
      for (const other of used) if (owned.has(other)) kept.add(other);
    }
  }
  // The contents of kept elements are kept too. The loop also visits elements that are added during it.
  for (const holder of kept) for (const held of owned.get(holder)!) kept.add(held);

  const exclusive = new Set([...owned.keys()].filter((member) => !kept.has(member)));
  const permitted = [...exclusive].flatMap((member) => {
    const mayStay = member !== key && entries.get(member)!.record.element?.retainPdfOnUninstall;
    const item = members.get(member)!;
    return mayStay && isPdf(item) ? item : [];
  });
  return { key, members, exclusive, permitted };
}

export const uninstallKeepableFiles = (root: BoardDocument, ref: ElementRef): readonly ElementTreeItem[] =>
  planUninstall(root, ref).permitted;

type Owned = ReadonlyMap<ElementKey, readonly ElementKey[]>;

type CompanionsOf = (entry: ElementEntry) => readonly ElementKey[];

/**
 * Finds what was installed with a knowledge entry without being part of it: its publisher, and the code of a norm. No list
 * shows these, so the person couldn't remove them. What the person has collected, planned or laid out is none of these.
 */
function hiddenCompanions(root: BoardDocument): CompanionsOf {
  const { known } = knownManifestItems(root);
  return (element) => {
    const entry = knowledgeEntryOf(element);
    return (entry ? entriesBehind(entry) : []).flatMap((id) => {
      const companion = known.get(id);
      const isHidden = companion?.record.element?.importId === MANIFEST_IMPORT + id && !isOwn(root, companion);
      return isHidden ? companion.key : [];
    });
  };
}

/** The elements of the package with their contents and sources, and their companions without any contents. */
function ownedKeys(
  top: ElementKey,
  members: UninstallPlan['members'],
  entries: ReadonlyMap<ElementKey, ElementEntry>,
  companionsOf: CompanionsOf,
): Owned {
  const isCitation = (key: ElementKey) =>
    entries.get(key)?.record.element?.originSource === PACKAGE_CITATION_SOURCE && members.has(key);
  const contents = new Map<ElementKey, readonly ElementKey[]>();
  const open = new Set([top]);
  for (const key of open) {
    const children = members.get(key)!.children.map((child) => child.key);
    contents.set(key, [...children, ...targetsOf(entries.get(key)!.record).filter(isCitation)]);
    for (const other of contents.get(key)!) open.add(other);
  }
  const owned = new Map<ElementKey, readonly ElementKey[]>();
  for (const key of open) {
    const companions = companionsOf(entries.get(key)!).filter((other) => members.has(other) && !contents.has(other));
    owned.set(key, [...(contents.get(key) ?? []), ...companions]);
    for (const other of companions) open.add(other);
  }
  return owned;
}

const targetsOf = ({ element }: FunctionalRecord, types?: readonly RelationType[]): ElementKey[] =>
  (element?.relations ?? []).flatMap(({ type, target }) =>
    target && (!types || types.includes(type)) ? elementKey(target) : [],
  );

function staysByNature(root: BoardDocument, { node, board, record, key }: ElementEntry, top: ElementKey): boolean {
  const { collectionState, packageParent, element } = record;
  const isNeeded =
    node.locked ||
    !!node.officialDefinitionId ||
    !!node.functionModelId ||
    !!node.submapId ||
    (board === root && node.id === root.mainmap?.centerId);
  const cameAlone = collectionState === 'installed' || (packageParent === null && !!element?.importId);
  return !isInstalledCollection(record) || isNeeded || (key !== top && cameAlone);
}

/** Relation types by which an element depends on another. */
const NEEDED: readonly RelationType[] = ['source', 'evidence', 'material', 'collection'];

function usedBy(
  root: BoardDocument,
  { node, record }: ElementEntry,
  item: ElementTreeItem | undefined,
): readonly ElementKey[] {
  const { element, mapline, productLine } = record;
  const refs: ElementRef[] = [];
  const collect = (ref: ElementRef): ElementRef => {
    refs.push(ref);
    return ref;
  };
  if (mapline) remapMaplineInputs(mapline, collect);
  if (productLine) remapProductLine(productLine, collect);
  if (element?.sourceRef) collect(element.sourceRef);
  const anchor = node.noteFor && resolveNoteAnchor(root, node.noteFor);
  if (anchor?.node) collect({ boardId: anchor.board.id, nodeId: anchor.node.id });
  const children = item?.children.map(({ key }) => key) ?? [];
  return [...children, ...targetsOf(record, NEEDED), ...refs.map(elementKey)];
}

const isPdf = ({ media, url = '' }: ElementTreeItem): boolean => media?.mime === PDF_TYPE || isPdfAddress(url);
