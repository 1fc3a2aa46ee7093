import { DESK_FOLDER_SOURCE } from '../../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../../board/types';
import { type ElementRef, elementKey, parseElementKey } from '../../records/element-ref';
import { functionalWorkspaceOf } from '../../records/functional-workspace';

/** The maps of folders of the reading desk. They have the folder's name, and nothing else leads to them. */
export function mapsOfDeskFolders(root: BoardDocument, removed: readonly ElementRef[]): readonly ElementRef[] {
  const { records } = functionalWorkspaceOf(root);
  const isFolder = (key: string) => records[key]?.element?.originSource === DESK_FOLDER_SOURCE;
  const folders = new Set(removed.map(elementKey).filter(isFolder));
  if (folders.size === 0) return [];
  return Object.keys(records).flatMap((key) => {
    const context = records[key]!.functionalMap?.context;
    return context && folders.has(elementKey(context)) ? parseElementKey(key) : [];
  });
}

/** What lay in folders that are deleted lies on the reading desk again. */
export function returnToDesk(root: BoardDocument, maps: readonly ElementRef[]): BoardDocument {
  const workspace = functionalWorkspaceOf(root);
  const { deskState, records } = workspace;
  if (!root.mainmap || !deskState || maps.length === 0) return root;
  const books = { ...deskState.books };
  for (const member of maps.flatMap((map) => records[elementKey(map)]?.functionalMap?.members ?? [])) {
    const { hidden, ...card } = books[elementKey(member)] ?? {};
    if (hidden) books[elementKey(member)] = card as (typeof books)[string];
  }
  const functionalWorkspace = { ...workspace, deskState: { ...deskState, books } };
  return { ...root, mainmap: { ...root.mainmap, functionalWorkspace } };
}
