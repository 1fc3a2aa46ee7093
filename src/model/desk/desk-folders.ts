import { groupBy } from '../../base/group-by';
import { memoizeLatest, memoizeWeak } from '../../base/memoize';
import { DESK_FOLDER_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { elementEntries, findElement } from '../edit/element-index';
import type { DeskNote } from '../records/desk-state';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import type { DeskScope } from './desk-store';

/** A folder of the reading desk: an element with a map that contains its books and its own desk. */
export interface DeskFolder {
  ref: ElementRef;
  mapRef: ElementRef;
  title: string;
  members: readonly ElementRef[];
  /** The elements of what was noted on its desk. */
  thoughts: readonly ElementRef[];
}

export const listDeskFolders = memoizeWeak((root: BoardDocument): readonly DeskFolder[] =>
  elementEntries(root).flatMap(({ ref: mapRef, record: { functionalMap } }) => {
    if (functionalMap?.profile !== 'bib' || functionalMap.detached || !functionalMap.context) return [];
    const { context: ref, members = [], deskState } = functionalMap;
    const thoughts = deskState?.notes.flatMap((note) => note.ref ?? []) ?? [];
    const title = findElement(root, ref)?.node.text;
    const isFolder = functionalRecordOf(root, ref).element?.originSource === DESK_FOLDER_SOURCE;
    return title !== undefined && isFolder ? [{ ref, mapRef, title, members, thoughts }] : [];
  }),
);

/** The folders to which these elements belong, as their element or as their map. Both lie on the free canvas. */
export function deskFoldersOf(root: BoardDocument, refs: readonly ElementRef[]): readonly DeskFolder[] {
  const known = new Set(refs.map(elementKey));
  return listDeskFolders(root).filter(({ ref, mapRef }) => known.has(elementKey(ref)) || known.has(elementKey(mapRef)));
}

/** The desk on which a book lies: that of its folder, unless the project's own one shows it. */
export function deskOfBook(root: BoardDocument, ref: ElementRef): DeskScope {
  const card = functionalWorkspaceOf(root).deskState?.books[elementKey(ref)];
  if (card && !card.hidden) return undefined;
  return listDeskFolders(root).find(({ members }) => members.some((member) => sameElementRef(member, ref)))?.mapRef;
}

const NO_NOTES: readonly DeskNote[] = [];

const groupNotes = memoizeLatest((first: readonly DeskNote[], ...others: readonly (readonly DeskNote[])[]) =>
  groupBy([first, ...others].flat(), ({ book }) => book),
);

/** The thoughts on all desks, by the book from which they were taken. */
export function notesByBook(root: BoardDocument): ReadonlyMap<ElementKey | undefined, readonly DeskNote[]> {
  const folders = listDeskFolders(root).map(({ mapRef }) => functionalRecordOf(root, mapRef).functionalMap?.deskState);
  const own = functionalWorkspaceOf(root).deskState;
  return groupNotes(own?.notes ?? NO_NOTES, ...folders.map((desk) => desk?.notes ?? NO_NOTES));
}

/** The pages of a book stay marked when it moves to another desk. */
export const notesFromBook = (root: BoardDocument, book: ElementKey): readonly DeskNote[] =>
  notesByBook(root).get(book) ?? NO_NOTES;

/** Folders into which the selection can be moved: not the open one, nor the selection itself or its descendants. */
export function folderMoveTargets(
  folders: readonly DeskFolder[],
  moving: readonly ElementRef[],
  scope: DeskScope,
): readonly DeskFolder[] {
  const carried = new Set(moving.map(elementKey));
  // The loop also visits folders that are added during it.
  for (const key of carried) {
    const members = folders.filter(({ ref }) => elementKey(ref) === key).flatMap((folder) => folder.members);
    for (const member of members) carried.add(elementKey(member));
  }
  return folders.filter(({ ref, mapRef }) => !carried.has(elementKey(ref)) && !sameElementRef(mapRef, scope));
}
