import { memoizeWeak } from '../../../base/memoize';
import { patched } from '../../../base/patched';
import { type ElementKey, elementKey } from '../../records/element-ref';
import type { ElementStandard } from '../../records/element-standard';
import type { FunctionalRecord } from '../../records/functional-record';
import { functionalWorkspaceOf } from '../../records/functional-workspace';
import { patchMainmap } from '../../records/map/mainmap-document';
import { mapEntries } from '../../records/map/map-references';
import { listBoards } from '../board-path';
import type { BoardDocument, BoardNode } from '../types';

type Records = Readonly<Record<ElementKey, FunctionalRecord>>;

/**
 * Address prefix by which a saved page refers to its original file, which is stored on the board of the page's source.
 */
const PAGE_FILE = 'korvo:asset:';

/** The element whose file a record refers to. */
const sourceOf = (key: ElementKey, { sourceRef }: ElementStandard): ElementKey =>
  sourceRef ? elementKey(sourceRef) : key;

/** Files referred to in records, by element: its stored versions, and those of pages saved from it. */
const filesInRecords = memoizeWeak((records: Records): ReadonlyMap<ElementKey, readonly string[]> => {
  const files = new Map<ElementKey, string[]>();
  const add = (key: ElementKey, file: string) => {
    const before = files.get(key);
    if (before) before.push(file);
    else files.set(key, [file]);
  };
  for (const [key, { element }] of Object.entries(records)) {
    for (const { assetId } of element?.versions ?? []) if (assetId) add(key, assetId);
    const address = element?.sourceURI;
    if (address?.startsWith(PAGE_FILE)) add(sourceOf(key, element!), address.slice(PAGE_FILE.length));
  }
  return files;
});

/** Ids of all files that belong to an element. May contain repeats. */
export function elementFiles(root: BoardDocument, boardId: string, node: BoardNode): readonly string[] {
  const { wallpaperAssetId, cover } = node.elementPresentation ?? {};
  const shown = [node.assetId, wallpaperAssetId, cover?.assetId].filter((file) => file !== undefined && file !== '');
  const key = elementKey({ boardId, nodeId: node.id });
  return [...(shown as string[]), ...(filesInRecords(functionalWorkspaceOf(root).records).get(key) ?? [])];
}

/** Used file ids by board. */
export function filesInUse(root: BoardDocument): ReadonlyMap<string, ReadonlySet<string>> {
  return new Map(
    listBoards(root).map((board) => {
      const looks = Object.values(board.mainmap?.appearance ?? {}).flatMap((design) => design.backgroundAssetId ?? []);
      return [board.id, new Set([...looks, ...board.nodes.flatMap((node) => elementFiles(root, board.id, node))])];
    }),
  );
}

/**
 * Files to keep, by board. Copies of a board have files with the same ids, each with its own data. A saved page may outlive
 * the element whose file it shows, so files that a board uses without having them are kept on all others.
 */
export function neededFiles(root: BoardDocument): ReadonlyMap<string, ReadonlySet<string>> {
  const inUse = filesInUse(root);
  const elsewhere = listBoards(root).flatMap(({ id, assets }) =>
    [...inUse.get(id)!].filter((file) => !Object.hasOwn(assets, file)),
  );
  if (elsewhere.length === 0) return inUse;
  return new Map([...inUse].map(([id, files]) => [id, new Set([...files, ...elsewhere])]));
}

type FileNames = (file: string) => string;

export function renameFilesOfNode(node: BoardNode, nameOf: FileNames): BoardNode {
  const { assetId, elementPresentation: looks } = node;
  const { wallpaperAssetId, cover } = looks ?? {};
  return patched(node, {
    assetId: assetId && nameOf(assetId),
    elementPresentation:
      looks &&
      patched(looks, {
        wallpaperAssetId: wallpaperAssetId && nameOf(wallpaperAssetId),
        cover: cover && patched(cover, { assetId: nameOf(cover.assetId) }),
      }),
  });
}

/** Replaces file ids in an element's own record and in those of the pages saved from it. */
export function renameFilesInRecords(root: BoardDocument, key: ElementKey, nameOf: FileNames): BoardDocument {
  const workspace = functionalWorkspaceOf(root);
  const records: Record<ElementKey, FunctionalRecord> = { ...workspace.records };
  for (const [owner, record] of Object.entries(workspace.records)) {
    const { element } = record;
    if (!element) continue;
    const { versions, sourceURI } = element;
    const isPage = sourceURI?.startsWith(PAGE_FILE) && sourceOf(owner, element) === key;
    const renamed = patched(element, {
      sourceURI: isPage ? PAGE_FILE + nameOf(sourceURI!.slice(PAGE_FILE.length)) : sourceURI,
      versions:
        owner === key && versions
          ? mapEntries(versions, (version) => patched(version, { assetId: version.assetId && nameOf(version.assetId) }))
          : versions,
    });
    records[owner] = patched(record, { element: renamed });
  }
  return { ...root, mainmap: patchMainmap(root.mainmap, { functionalWorkspace: { ...workspace, records } }) };
}
