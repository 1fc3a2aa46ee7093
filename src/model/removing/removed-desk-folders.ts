import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { type DeskFolder, deskFoldersOf, listDeskFolders } from '../desk/desk-folders';
import { cardsOnDesk, DESK_LAYOUT } from '../desk/desk-layout';
import { hideOn, moveIntoFolder, moveToCategory } from '../desk/desk-moves';
import { findFreeDeskSpot } from '../desk/desk-room';
import { type DeskScope, readDesk, storeDesk } from '../desk/desk-store';
import { type Draft, editRoot } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { removableElements, removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { type DeskNote, type DeskState, emptyDeskState } from '../records/desk-state';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';

/**
 * Removes elements. What lay in folders of the reading desk among them comes to the desk around these. A folder consists
 * of an element and its map, which both lie on the free canvas, so each goes with the other, or stays with it: a lock on one
 * of them keeps the folder. Refuses when nothing else was to be removed.
 */
export function removeWithDeskFolders(root: BoardDocument, refs: readonly ElementRef[]): BoardDocument {
  const removable = removableElements(root, refs);
  const folders = deskFoldersOf(root, removable);
  if (folders.length === 0) return removeNodesEverywhere(root, refs);
  const cards = folders.flatMap(cardsOf);
  const free = new Set(removableElements(root, [...refs, ...cards]).map(elementKey));
  const isFree = (ref: ElementRef) => free.has(elementKey(ref));
  const staying = new Set(
    folders.flatMap((folder) => (cardsOf(folder).every(isFree) ? [] : cardsOf(folder).map(elementKey))),
  );
  const isGoing = (ref: ElementRef) => !staying.has(elementKey(ref));
  if (!removable.some(isGoing)) {
    const keeper = cards.find((ref) => !isFree(ref))!;
    refuse(findElement(root, keeper)!.node.locked ? 'standard-locked' : 'has-thought', keeper);
  }
  const { root: emptied } = editRoot(root, (draft) => {
    for (const { ref, mapRef } of folders) if (isGoing(ref)) emptyFolder(draft, mapRef);
  });
  return removeNodesEverywhere(emptied, [...refs, ...cards].filter(isGoing));
}

const cardsOf = ({ ref, mapRef }: DeskFolder): readonly ElementRef[] => [ref, mapRef];

const isMember = ({ members }: DeskFolder, ref: ElementRef): boolean =>
  members.some((member) => sameElementRef(member, ref));

const isShown = ({ books }: DeskState, ref: ElementRef): boolean => books[elementKey(ref)]?.hidden === undefined;

function emptyFolder(draft: Draft, mapRef: ElementRef): void {
  const folders = listDeskFolders(draft.root);
  const folder = folders.find((other) => sameElementRef(other.mapRef, mapRef))!;
  const others = folders.filter((other) => other !== folder);
  const around = others.find((other) => isMember(other, folder.ref))?.mapRef;
  const inside = readDesk(draft, mapRef) ?? emptyDeskState();
  const outside = readDesk(draft, around) ?? emptyDeskState();

  const coming = folder.members.filter((ref) => {
    const isThere = outside.books[elementKey(ref)] && isShown(outside, ref);
    return !isThere && !others.some((other) => isMember(other, ref));
  });
  // Its card lies where the first book lay.
  hideOn(draft, [folder.ref], around);
  if (around) moveIntoFolder(draft, coming, around, mapRef);
  else moveToCategory(draft, coming, 'bib', mapRef);
  const putAway = coming.filter((ref) => !isShown(inside, ref));
  hideOn(draft, putAway, around);
  layThoughts(draft, inside.notes, around);
}

function layThoughts(draft: Draft, thoughts: readonly DeskNote[], scope: DeskScope): void {
  if (thoughts.length === 0) return;
  let desk = readDesk(draft, scope) ?? emptyDeskState();
  for (const { frame: _, ...thought } of thoughts) {
    const spot = findFreeDeskSpot(thought, thought.size, DESK_LAYOUT.note.height, cardsOnDesk(desk));
    // The desks of copied folders have thoughts with the same ids.
    const id = desk.notes.some((note) => note.id === thought.id) ? generateId() : thought.id;
    desk = { ...desk, notes: [...desk.notes, { ...thought, ...spot, id }] };
  }
  storeDesk(draft, desk, scope);
}
