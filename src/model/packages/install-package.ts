import { groupBy } from '../../base/group-by';
import { generateId } from '../../base/ids';
import { ownValue } from '../../base/lookup';
import { errorCode, refuse } from '../../base/refuse';
import {
  EDITOR_CITATION_SOURCE,
  ELEMENT_IMPORT_ORIGIN,
  PACKAGE_CITATION_SOURCE,
} from '../../content/vocabulary/element-provenance';
import type { BoardAsset, BoardDocument } from '../board/types';
import { addEntry } from '../collection/collection-entries';
import { type Draft, editRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { addEditorElement } from '../editor/editor-element';
import { writeBlocks } from '../editor/editor-line';
import { attachMedia } from '../editor/editor-media';
import { editElement } from '../element/edit-element';
import { archive } from '../element/marks';
import { recoverWorkPass } from '../element/text/work-pass';
import { type ElementRef, isElementRef, sameElementRef } from '../records/element-ref';
import type { ElementRelation, LineBlockLayout } from '../records/element-relation';
import { LONGEST_BODY } from '../records/limits';
import { type OrderPlacement, validateOrderPlacements } from '../records/map/order-placement';
import type { ElementPackageFile, ElementPackageItem, PackageCitation, PackagePlacement } from './package-file';
import { validateElementPackage } from './validate-package';

/** Stored in `sourceLocator` to find the elements of a package again. */
const packageLocator = (root: string): string => `korvo:package:${root}`;
const itemLocator = (root: string, item: string): string => `korvo:package-item:${JSON.stringify([root, item])}`;

interface InstalledPackage {
  root: BoardDocument;
  ref: ElementRef;
  /** The package was there already, and nothing has changed. One that was put away is taken out again instead. */
  reused: boolean;
}

/** Installs the package of a work, at the top level or below another element. */
export function installElementPackage(
  root: BoardDocument,
  value: unknown,
  parent: ElementRef | null = null,
): InstalledPackage {
  const file = validateElementPackage(value);
  try {
    const install = (draft: Draft) => findInstalled(draft, file) ?? addPackage(draft, file, parent);
    const { root: edited, value: ref } = editRoot(root, install);
    return { root: edited, ref, reused: edited === root };
  } catch (refusal) {
    // New elements find a board with room, so it is the whole project that is full.
    if (errorCode(refusal) === 'limit') refuse('element-capacity');
    throw refusal;
  }
}

/** Restores a package that was removed except for elements still in use. */
function findInstalled(draft: Draft, { root }: ElementPackageFile): ElementRef | undefined {
  const locator = packageLocator(root);
  const [ref] = draft.records
    .find(({ element }) => element?.originSource === ELEMENT_IMPORT_ORIGIN && element.sourceLocator === locator)
    .filter((found) => draft.find(found));
  if (ref) archive(draft, ref, false);
  return ref;
}

type Placed = ReadonlyMap<string, ElementRef>;

function addPackage(draft: Draft, file: ElementPackageFile, parent: ElementRef | null): ElementRef {
  const placed = addItems(draft, file, parent);
  const cite = citing(draft);
  for (const item of file.items) link(draft, item, placed, cite);
  const ref = placed.get(file.root)!;
  writeStandard(draft, ref, { sourceLocator: packageLocator(file.root) });
  updateRecord(draft, ref, { collectionState: 'installed' });
  return ref;
}

/** Folders are created before their contents. */
function addItems(draft: Draft, { root, items, assets }: ElementPackageFile, parent: ElementRef | null): Placed {
  // The file's ids may already be used by other files of this project.
  const files = new Map(assets.map((asset) => [asset.id, { ...asset, id: generateId() }]));
  const kept = keptFiles(draft);
  const children = groupBy(items, (item) => item.parent);
  const placed = new Map<string, ElementRef>();
  const waiting = items.filter(({ id }) => id === root);
  for (const item of waiting) {
    const held = children.get(item.id) ?? [];
    waiting.push(...held);
    const holder = item.id === root ? parent : placed.get(item.parent!)!;
    const locator = itemLocator(root, item.id);
    const file = item.asset ? files.get(item.asset) : undefined;
    const again = file && holder && held.length === 0 ? kept(locator, file) : undefined;
    if (again) updateRecord(draft, again, { packageParent: holder });
    placed.set(item.id, again ?? addItem(draft, item, holder, files, locator));
  }
  return placed;
}

/** Files that the person kept when the package was removed. */
function keptFiles(draft: Draft): (locator: string, file: BoardAsset) => ElementRef | undefined {
  const refs = draft.records.find(
    ({ collectionState, element }) =>
      collectionState === 'installed' && element?.originSource === ELEMENT_IMPORT_ORIGIN,
  );
  const byLocator = new Map(refs.map((ref) => [draft.record(ref).element?.sourceLocator, ref]));
  return (locator, file) => {
    const ref = byLocator.get(locator);
    const { node, board } = (ref && draft.find(ref)) ?? {};
    return node && ownValue(board!.assets, node.assetId)?.src === file.src ? ref : undefined;
  };
}

function addItem(
  draft: Draft,
  item: ElementPackageItem,
  parent: ElementRef | null,
  files: ReadonlyMap<string, BoardAsset>,
  sourceLocator: string,
): ElementRef {
  const { title, body, color, folder, kind, asset, cover, wallpaper, retainPdfOnUninstall } = item;
  // The board would refuse it too, but without saying why.
  if (body.length > LONGEST_BODY) refuse('element-body');
  const ref = addEditorElement(draft, { title, parent, isFolder: folder, kind, origin: ELEMENT_IMPORT_ORIGIN });
  editElement(draft, ref, { text: title, body, fill: color, ...recoverWorkPass(body) });
  if (wallpaper) attachMedia(draft, ref, files.get(wallpaper)!, 'wallpaper');
  if (cover) attachMedia(draft, ref, files.get(cover)!, true);
  if (asset) {
    attachMedia(draft, ref, files.get(asset)!, false);
    writeStandard(draft, ref, { sourceLocator, retainPdfOnUninstall });
  }
  return ref;
}

type Cite = (citation: PackageCitation) => ElementRef;

/** Elements that cite the same source share its element. */
function citing(draft: Draft): Cite {
  const known = new Map<string, ElementRef>();
  return ({ title, fact, url }) => {
    const key = JSON.stringify([title, fact, url]);
    const ref = known.get(key) ?? addCitation(draft, { title, fact, url });
    known.set(key, ref);
    return ref;
  };
}

function addCitation(draft: Draft, { title, fact, url }: PackageCitation): ElementRef {
  const ref = addEntry(draft, { title, kind: 'document', url });
  updateRecord(draft, ref, { sourceOrder: fact });
  writeStandard(draft, ref, { contentType: 'source', originSource: PACKAGE_CITATION_SOURCE });
  return ref;
}

/** Adds the relations of an element, once all others exist. */
function link(draft: Draft, item: ElementPackageItem, placed: Placed, cite: Cite): void {
  const { id, line, layouts = [], placements = [], citations = [], related = [] } = item;
  const ref = placed.get(id)!;
  const layoutOf = new Map<string, LineBlockLayout>(layouts.map((entry) => [entry.id, entry.layout]));
  writeBlocks(
    draft,
    ref,
    line.map((block) => ({ target: placed.get(block)!, layout: layoutOf.get(block) })),
  );
  if (placements.length > 0) {
    const orderPlacements = validateOrderPlacements(placements.map((entry) => placementHere(entry, placed)));
    updateRecord(draft, ref, { orderPlacements });
  }
  const links: ElementRelation[] = [
    ...citations.map((citation) => ({ ...CONFIRMED, type: 'source' as const, target: cite(citation), ...CITATION })),
    ...related.map((other) => ({ ...CONFIRMED, type: 'related' as const, target: placed.get(other)! })),
  ];
  if (links.length === 0) return;
  // A kept file may have some of them already.
  const before = draft.record(ref).element?.relations ?? [];
  const isNew = ({ type, target }: ElementRelation) =>
    !before.some((other) => other.type === type && sameElementRef(other.target, target));
  writeStandard(draft, ref, { relations: [...before, ...links.filter(isNew)] });
}

const CONFIRMED = { origin: 'user', confirmed: true } as const;
const CITATION = { source: EDITOR_CITATION_SOURCE } as const;

function placementHere(placement: PackagePlacement, placed: Placed): OrderPlacement {
  const { links } = placement;
  // Packages of earlier versions name elements of the other project.
  const placeOf = (link: unknown) => (isElementRef(link) && placed.get(link.nodeId)) || [];
  return {
    ...placement,
    parent: placed.get(placement.parent)!,
    ...(Array.isArray(links) && { links: links.flatMap(placeOf) }),
  };
}
