/*
 * Checks where the contents of reading desk folders go when folders are removed. The tests start
 * from one root with the books a and b on its desk, build folders on it and look at what is shown
 * afterwards, on that desk or on a folder's. A folder has two references, `ref` and `mapRef`:
 * naming either removes it, and `mapRef` is also the scope in which its own desk is read.
 */
import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { createDeskFolder } from '../desk/create-desk-folder';
import { changeCard } from '../desk/desk-drop';
import { listDeskFolders } from '../desk/desk-folders';
import { defaultBookSlot, placeDeskBooks } from '../desk/desk-layout';
import { hideOnDesk, restoreOnDesk } from '../desk/desk-moves';
import { type DeskScope, deskStateOf, saveDeskState } from '../desk/desk-store';
import { moveElementsToOrder } from '../edit/move-elements';
import { editStandardElement } from '../element/edit-element';
import { emptyDeskState } from '../records/desk-state';
import { type ElementRef, elementKey } from '../records/element-ref';
import { removeElements } from './removed-orders';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const [a, b] = [refTo('a'), refTo('b')];
const books = boardOf('root', [element('a'), element('b')]);
/**
 * Shared by the tests and frozen, so each one goes on with the roots that the operations return.
 */
const onDesk = frozen(saveDeskState(books, placeDeskBooks(emptyDeskState(), [{ ref: a }, { ref: b }])));

const cardOf = (root: BoardDocument, ref: ElementRef, scope?: DeskScope) =>
  deskStateOf(root, scope)!.books[elementKey(ref)]!;
/**
 * Both books need a card on the desk asked for, be it a hidden one, since reading `hidden` of a
 * missing card throws.
 */
const shownOn = (root: BoardDocument, scope?: DeskScope) =>
  [a, b].flatMap((ref) => (cardOf(root, ref, scope).hidden ? [] : ref.nodeId));

test('what lay in a removed folder lies on the desk again, as one has read it, and nothing is left of the folder', () => {
  const { root, ref, mapRef } = createDeskFolder(onDesk, [a, b], 'Sommer');
  const thought = { ...defaultBookSlot(2), id: 't', text: 'Fähre?' };
  const desk = changeCard(deskStateOf(root, mapRef)!, elementKey(a), { page: 40 });
  // Within the folder, a has been read to page 40 and b was taken off its desk. Both facts have to
  // outlive the folder.
  const read = hideOnDesk(saveDeskState(root, { ...desk, notes: [thought] }, mapRef), [b], mapRef);

  const after = removeElements(read, [ref], 'keep');
  // The place comes from the desk as it was before the folder, the page from the folder's desk.
  expect(cardOf(after, a)).toEqual({ ...cardOf(onDesk, a), page: 40 });
  expect(shownOn(after), 'without what was taken off the folder’s desk').toEqual(['a']);
  expect(deskStateOf(after)!.notes).toMatchObject([{ text: 'Fähre?' }]);
  expect(after.nodes.map(({ text }) => text)).toEqual(['a', 'b', 'Fähre?']);
  // Naming the map in place of the folder's other card leaves the same nodes.
  expect(removeElements(read, [mapRef], 'keep').nodes).toEqual(after.nodes);
});

test('it lies in the folder around the removed one, if there is one left', () => {
  const outer = createDeskFolder(onDesk, [a, b], 'Reise');
  const inner = createDeskFolder(outer.root, [a], 'Karten', outer.mapRef);
  const after = removeElements(inner.root, [inner.ref], 'keep');
  expect(shownOn(after)).toEqual([]);
  expect(shownOn(after, outer.mapRef)).toEqual(['a', 'b']);
  // The book a went into the inner folder and came back, so it is now listed after b.
  expect(listDeskFolders(after).map(({ members }) => members)).toEqual([[b, a]]);

  // The order of the references must not matter. With the inner folder first, a passes through the
  // outer one; with the outer first, the inner folder comes to the root desk before it is emptied
  // there.
  for (const folders of [
    [outer.ref, inner.ref],
    [inner.ref, outer.ref],
  ]) {
    expect(shownOn(removeElements(inner.root, folders, 'keep'))).toEqual(['a', 'b']);
  }
  // Only the outer folder goes, so the inner one comes to the root desk with a still in it, and b
  // is the one book shown.
  const withoutOuter = removeElements(inner.root, [outer.ref], 'keep');
  expect(shownOn(withoutOuter)).toEqual(['b']);
  expect(cardOf(withoutOuter, inner.ref).hidden).toBeUndefined();
});

test('a book in two folders stays in the other one', () => {
  const first = createDeskFolder(onDesk, [a], 'Sommer');
  // Making the first folder hides a on the root desk, so it is restored there before it goes into
  // a second one.
  const second = createDeskFolder(restoreOnDesk(first.root, [a]), [a], 'Karten');
  const after = removeElements(second.root, [first.ref], 'keep');
  expect(shownOn(after)).toEqual(['b']);
  // Only with the last folder that holds it does a come back to the desk.
  expect(shownOn(removeElements(after, [second.ref], 'keep'))).toEqual(['a', 'b']);
});

test('a folder that lies in a removed order is emptied, too', () => {
  const order = {
    nodes: [...onDesk.nodes, element('order', { submapId: 'plan' }, 'map')],
    maps: [boardOf('plan', [])],
  };
  const { root, ref } = createDeskFolder({ ...onDesk, ...order }, [a], 'Sommer');
  const { root: filed } = moveElementsToOrder(root, [ref], 'plan');
  expect(shownOn(filed)).toEqual(['b']);
  // The folder isn't named here; it goes because its card was filed in the order's board. Its map,
  // which wasn't filed there, has to go as well.
  const after = removeElements(filed, [refTo('order')], 'remove');
  expect(shownOn(after)).toEqual(['a', 'b']);
  expect(after.nodes.map(({ id }) => id)).toEqual(['a', 'b']);
});

test('a lock on one card of a folder also keeps the other one, and all that lies in it', () => {
  const { root, ref, mapRef } = createDeskFolder(onDesk, [a], 'Sommer');
  for (const [locked, other] of [
    [ref, mapRef],
    [mapRef, ref],
  ] as const) {
    const kept = editStandardElement(root, locked, { locked: true });
    // Nothing is left to remove once the lock keeps the folder, so the call refuses. With b named
    // as well, the next call removes b and leaves the folder without an error.
    expect(() => removeElements(kept, [other], 'remove')).toThrow('standard-locked');
    const after = removeElements(kept, [other, b], 'remove');
    expect(after.nodes).toEqual(kept.nodes.filter(({ id }) => id !== 'b'));
    expect(listDeskFolders(after)).toMatchObject([{ ref, mapRef, members: [a] }]);
  }
});
