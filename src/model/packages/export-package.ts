import { isHexColor } from '../../base/checks';
import { hashFnv1a } from '../../base/files/hash';
import { groupBy } from '../../base/group-by';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { address } from '../../base/web-address';
import { WORK_PAPER } from '../board/create';
import { namedFiles } from '../board/files/named-files';
import { shownFileId } from '../board/files/shown-file';
import { plainTitle } from '../board/shown-title';
import { storedTexts } from '../board/stored-texts';
import type { BoardAsset, BoardDocument } from '../board/types';
import { type ElementEntry, elementsOf, entriesByKey } from '../edit/element-index';
import { isEditorElement } from '../editor/editor-element';
import { lineBlocksOf } from '../editor/editor-line';
import { PDF_TYPE } from '../editor/editor-media';
import { isPutAway } from '../element/marks';
import { bodyForOthers } from '../element/text/pass-for-others';
import { quoteOf } from '../element/text/place-of-thought';
import { withoutPlace } from '../files/passed-on/without-place';
import { isForOthers } from '../map/for-others';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { LONGEST_BODY } from '../records/limits';
import { openSourceOriginal } from '../sources/open-source-original';
import { type SourceOrderEntry, sourceOrderAt } from '../sources/source-orders';
import type { ElementPackageFile, ElementPackageItem, PackageCitation, PackagePlacement } from './package-file';

/** An element of the package with its id there. */
interface Member {
  id: string;
  parent: string | null;
  entry: ElementEntry;
}

/** Exports a work with all its descendants. Use `validateElementPackage` to check whether it can be installed. */
export function exportElementPackage(root: BoardDocument, ref: ElementRef): ElementPackageFile {
  if (!isEditorElement(root, ref)) refuse('editor-origin');
  const top = entriesByKey(root).get(elementKey(ref)) ?? refuse('element-missing');
  const files = collectFiles();
  const itemsBelow = (id: string) => {
    const members = membersOf(root, top, id);
    return [...members.values()].map((member) => itemOf(root, member, members, files.idOf));
  };
  // Whoever has installed a package gets it only once, so it is named after all that it holds. Its id in the project would
  // tell that works under two accounts were written by one person.
  const hashes = [itemsBelow('item-0'), files.assets.map(({ src }) => src)].map((part) =>
    hashFnv1a(JSON.stringify(part)),
  );
  const id = `work-${hashes.join('-')}`;
  return withNamedFiles({ format: 'korvo-element', version: 1, root: id, items: itemsBelow(id), assets: files.assets });
}

/** See `namedFiles`. */
export function withNamedFiles(file: ElementPackageFile): ElementPackageFile {
  const elements = file.items.map(({ title, asset, cover, wallpaper }) => [title, [asset, cover, wallpaper]] as const);
  return { ...file, assets: namedFiles(file.assets, elements) };
}

/** What a work shows although it's in the archive. Whoever gets the work gets that, too. */
export function archivedParts(root: BoardDocument, ref: ElementRef): readonly ElementEntry[] {
  const [, ...parts] = membersOf(root, entriesByKey(root).get(elementKey(ref))!, '').values();
  return parts.map(({ entry }) => entry).filter(isPutAway);
}

type Members = ReadonlyMap<ElementKey, Member>;

/** Breadth first, each element once, in project order. Beside the lines, only what others may see. */
function membersOf(root: BoardDocument, top: ElementEntry, id: string): Members {
  const entries = entriesByKey(root);
  const children = childrenByParent(root);
  const members = new Map<ElementKey, Member>([[top.key, { id, parent: null, entry: top }]]);
  // The loop also visits members that are added during it.
  for (const [key, { id: parent, entry: holder }] of members) {
    const line = new Set(lineBlocksOf(holder.record).map(({ target }) => elementKey(target)));
    for (const child of children.get(key) ?? []) {
      const entry = entries.get(child);
      if (!entry || members.has(child) || !(line.has(child) || isForOthers(entry))) continue;
      members.set(child, { id: `item-${members.size}`, parent, entry });
    }
  }
  return members;
}

function childrenByParent(root: BoardDocument): ReadonlyMap<ElementKey | undefined, readonly ElementKey[]> {
  const { records } = functionalWorkspaceOf(root);
  return groupBy(Object.keys(records), (key) => {
    const parent = records[key]!.packageParent;
    return parent ? elementKey(parent) : undefined;
  });
}

/** Equal files on different boards are exported once. */
function collectFiles() {
  const assets: BoardAsset[] = [];
  const ids = new Map<string, string>();
  return {
    assets,
    idOf(asset: BoardAsset | undefined): string | undefined {
      if (!asset) return undefined;
      const known = ids.get(asset.src);
      if (known !== undefined) return known;
      const id = `asset-${assets.length}`;
      ids.set(asset.src, id);
      assets.push({ ...withoutPlace(asset), id });
      return id;
    },
  };
}

function itemOf(
  root: BoardDocument,
  { id, parent, entry }: Member,
  members: Members,
  idOfFile: (asset: BoardAsset | undefined) => string | undefined,
): ElementPackageItem {
  const { node, board, record } = entry;
  const { element } = record;
  const { cover, wallpaperAssetId = '' } = node.elementPresentation ?? {};
  const idOf = (target: ElementRef | null | undefined) => target && members.get(elementKey(target))?.id;
  const confirmed = element?.relations?.filter((relation) => relation.confirmed) ?? [];

  const file = ownValue(board.assets, shownFileId(node, board));
  const asset = idOfFile(file);
  const coverId = idOfFile(ownValue(board.assets, cover?.assetId ?? ''));
  const wallpaper = idOfFile(ownValue(board.assets, wallpaperAssetId));
  const blocks = lineBlocksOf(record).flatMap(({ target, layout }) => {
    const block = idOf(target);
    return block ? { id: block, layout } : [];
  });
  const layouts = blocks.flatMap(({ id: block, layout }) => (layout ? { id: block, layout } : []));
  const related = confirmed.flatMap(({ type, target }) => (type === 'related' && idOf(target)) || []);
  const placements = (record.orderPlacements ?? []).flatMap((placement): PackagePlacement | [] => {
    const holder = idOf(placement.parent);
    if (!holder) return [];
    // Elements of the package, as those of a board.
    const links = placement.links?.flatMap((link) => {
      const nodeId = idOf(link);
      return nodeId ? { boardId: 'package', nodeId } : [];
    });
    return { ...placement, parent: holder, ...(links && { links }) };
  });
  const citations = citationsOf(root, confirmed);

  return {
    id,
    parent,
    title: plainTitle(node),
    // Whoever gets it has no document to which an excerpt could lead.
    body: cutText(bodyForOthers(storedTexts(node).body) || quoteOf(element), LONGEST_BODY),
    folder: !!record.personalCategory,
    kind: element?.kind ?? 'text',
    color: isHexColor(node.fill) ? node.fill : WORK_PAPER,
    ...(element?.retainPdfOnUninstall && file?.mime === PDF_TYPE && { retainPdfOnUninstall: true }),
    ...(asset && { asset }),
    ...(coverId && { cover: coverId }),
    ...(wallpaper && { wallpaper }),
    line: blocks.map((block) => block.id),
    ...(related.length > 0 && { related }),
    ...(layouts.length > 0 && { layouts }),
    ...(placements.length > 0 && { placements }),
    ...(citations.length > 0 && { citations }),
  };
}

function citationsOf(root: BoardDocument, relations: readonly ElementRelation[]): PackageCitation[] {
  const elements = elementsOf(root);
  return relations.flatMap(({ type, target }) => {
    if (!target || (type !== 'source' && type !== 'evidence')) return [];
    const source = sourceOrderAt(elements, target);
    if (source?.data.kind !== 'fact') return [];
    const url = addressOf(root, source);
    return { title: source.node.text, fact: source.data, ...(url && { url }) };
  });
}

const isPublicAddress = address('source');

/** Addresses that contain a login aren't exported. */
function addressOf(root: BoardDocument, source: SourceOrderEntry): string | undefined {
  const original = openSourceOriginal(root, source);
  const url = original && !original.local ? original.url : source.node.url;
  return isPublicAddress(url) ? url : undefined;
}
