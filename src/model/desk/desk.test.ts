import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { findElement } from '../edit/element-index';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { updateFunctionalRecord } from '../edit/update-record';
import { editStandardElement } from '../element/edit-element';
import { setStandardRecord } from '../element/standard-record';
import { buildSearchIndex } from '../map/search-index';
import { type DeskNote, emptyDeskState } from '../records/desk-state';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { createDeskFolder } from './create-desk-folder';
import { listDeskFolders, notesFromBook } from './desk-folders';
import { defaultBookSlot, placeDeskBooks } from './desk-layout';
import { hideOnDesk, moveDeskItemsToCategory, moveToDeskFolder, restoreOnDesk } from './desk-moves';
import { deskStateOf, saveDeskState } from './desk-store';
import { pageBehind } from './page-behind';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const [a, b, c] = [refTo('a'), refTo('b'), refTo('c')];
const keys = [a, b, c].map(elementKey);
const books = frozen(boardOf('root', [element('a'), element('b'), element('c')]));
const onDesk = frozen(
  saveDeskState(
    books,
    placeDeskBooks(emptyDeskState(), [{ ref: a }, { ref: b }], () => 5),
  ),
);
const cardOf = (root: BoardDocument, ref: ElementRef, scope?: ElementRef) =>
  deskStateOf(root, scope)?.books[elementKey(ref)];
const note = (fields: Partial<DeskNote> = {}): DeskNote => ({ ...defaultBookSlot(3), id: 'n1', text: '', ...fields });

describe('thoughts on a desk', () => {
  const deskWith = (...notes: DeskNote[]) => ({ ...deskStateOf(onDesk)!, notes });
  const saved = (root: BoardDocument, fields: Partial<DeskNote>) => {
    const next = saveDeskState(root, deskWith(note(fields)));
    const [{ ref }] = deskStateOf(next)!.notes as [DeskNote];
    return { root: next, ref: ref!, entry: findElement(next, ref!)! };
  };

  test('are elements with a source', () => {
    const box = { x: 0, y: 0, w: 0.5, h: 0.5 };
    const { root, ref, entry } = saved(onDesk, { quote: 'Ein Satz', book: keys[0], sourcePage: 7, box });
    expect(entry.node).toMatchObject({ text: 'Ein Satz', body: '' });
    expect(functionalRecordOf(root, ref).element).toMatchObject({
      importId: 'bib-note:root:n1',
      sourceRef: a,
      sourceLocator: 'page:7;box:{"x":0,"y":0,"w":0.5,"h":0.5};quote:Ein Satz',
    });
    expect(saveDeskState(root, deskStateOf(root)!)).toBe(root);
    expect(saved(onDesk, { text: ' ' }).entry.node.text).toBe('Gedanke');
  });

  test('keep all words of a quote, also when their book is deleted', () => {
    const quote = 'Die Kaution beträgt drei Monatsmieten. '.repeat(60).trim();
    const { root, ref } = saved(onDesk, { quote, book: keys[0], sourcePage: 7 });
    const quoteIn = (project: BoardDocument) =>
      pageBehind(project, findElement(project, ref)!.node, functionalRecordOf(project, ref).element!);
    expect(quoteIn(removeNodesEverywhere(root, [a]))).toEqual({ page: undefined, quote });
    expect(buildSearchIndex(root, 'drei Monatsmieten Kaution').map(({ nodeId }) => nodeId)).toEqual([ref.nodeId]);

    const { element } = functionalRecordOf(root, ref);
    const old = updateFunctionalRecord(root, ref, { element: { ...element!, quote: undefined } });
    expect(quoteIn(old)!.quote!.length).toBeLessThan(1200);
    expect(quoteIn(saveDeskState(old, deskStateOf(old)!))!.quote, 'the desk has all of it').toBe(quote);
  });

  test.each([
    ['more', { body: 'Alt\nund neu' }, 'Alt\nund neu', { text: 'Erledigt', body: 'Erledigt' }],
    ['a name', { text: 'Meier' }, 'Alt', { text: 'Meier', body: 'Erledigt' }],
    ['only a name', { text: 'Meier', body: '' }, 'Meier', { text: 'Erledigt', body: 'Erledigt' }],
    ['signs that a desk can’t store', { body: 'Alt\r\nund neu' }, 'Alt\nund neu', { text: 'Erledigt' }],
  ])('say what was written into them elsewhere: %s', (_, fields, text, after) => {
    const { root, ref } = saved(onDesk, { text: 'Alt' });
    const edited = editStandardElement(root, ref, fields);
    const desk = deskStateOf(edited)!;
    expect(desk.notes[0]!.text).toBe(text);
    const moved = saveDeskState(edited, { ...desk, notes: [{ ...desk.notes[0]!, x: 400 }] });
    expect(findElement(moved, ref)!.node, 'another edit of the desk').toEqual(findElement(edited, ref)!.node);
    expect(saved(moved, { text: 'Erledigt', ref }).entry.node).toMatchObject(after);
  });

  test('leave none of their former words in the stored project, on any desk', () => {
    const folder = createDeskFolder(onDesk, [b], 'Reise');
    for (const scope of [undefined, folder.mapRef]) {
      const desk = { ...deskStateOf(folder.root, scope)!, notes: [note({ text: 'Zitrone' })] };
      const root = saveDeskState(folder.root, desk, scope);
      const edited = editStandardElement(root, deskStateOf(root, scope)!.notes[0]!.ref!, { body: 'Birne' });
      const stored = JSON.stringify(boardTreeToGraph(edited));
      expect([stored.includes('Zitrone'), stored.split('"text":"Birne"').length]).toEqual([false, 3]);
    }
  });

  test('follow changes of their text, and leave the desk when their element is deleted', () => {
    const first = saved(onDesk, { text: 'Alt' });
    const second = saved(first.root, { text: 'Neu', ref: first.ref });
    expect(second.ref).toEqual(first.ref);
    expect(second.entry.node).toMatchObject({ text: 'Neu', body: 'Neu' });
    expect(saved(second.root, { text: 'Neu' }).ref).toEqual(first.ref);

    const without = removeNodesEverywhere(second.root, [first.ref]);
    const again = saveDeskState(without, deskStateOf(without)!);
    expect(deskStateOf(again)!.notes).toEqual([]);
    expect(again.nodes.map(({ text }) => text)).toEqual(['a', 'b', 'c']);
  });
});

describe('desk folders', () => {
  const made = createDeskFolder(onDesk, [b, a, b], ' Reise ');
  const { root, ref, mapRef } = made;

  test('keep the arrangement of their books, at the place of the first one', () => {
    expect(listDeskFolders(root)).toEqual([{ ref, mapRef, title: 'Reise', members: [b, a], thoughts: [] }]);
    expect(cardOf(root, b, mapRef)).toMatchObject({ page: 5 });
    expect([cardOf(root, a)!.hidden, cardOf(root, b)!.hidden]).toEqual([true, true]);
    const place = cardOf(onDesk, b)!;
    expect(cardOf(root, ref)).toMatchObject({ x: place.x, y: place.y });
    expect(functionalRecordOf(root, a).element!.relations).toMatchObject([{ type: 'part-of', target: ref }]);
  });

  test('keep the marks of their books, wherever these were marked', () => {
    const marked = (id: string) => note({ id, book: keys[0], sourcePage: 7 });
    const idsOf = (after: BoardDocument) => notesFromBook(after, keys[0]!).map(({ id }) => id);
    const before = saveDeskState(onDesk, { ...deskStateOf(onDesk)!, notes: [marked('n1'), note({ id: 'n2' })] });
    const filed = createDeskFolder(before, [a], 'Reise');
    const inFolder = { ...deskStateOf(filed.root, filed.mapRef)!, notes: [marked('n3')] };
    const both = saveDeskState(filed.root, inFolder, filed.mapRef);
    expect([before, filed.root, both].map(idsOf)).toEqual([['n1'], ['n1'], ['n1', 'n3']]);
  });

  test('release books again', () => {
    const back = moveDeskItemsToCategory(root, [a], 'bib', mapRef);
    expect(cardOf(back, a)).not.toHaveProperty('hidden');
    expect(cardOf(back, a, mapRef)!.hidden).toBe(true);
    expect(listDeskFolders(back)[0]!.members).toEqual([b]);
    expect(functionalRecordOf(back, a).element!.relations).toEqual([]);
    expect(moveDeskItemsToCategory(back, [a], 'bib')).toBe(back);
  });

  test('have one name, whichever of their two cards gets it', () => {
    const { root, ref, mapRef } = createDeskFolder(onDesk, [a], 'Sommer');
    const namesOf = (after: BoardDocument) => [ref, mapRef].map((card) => findElement(after, card)!.node.text);
    for (const card of [ref, mapRef]) {
      expect(namesOf(editStandardElement(root, card, { text: 'Reise' }))).toEqual(['Reise', 'Reise']);
    }
  });

  test('can be nested, but not in themselves', () => {
    const inner = createDeskFolder(root, [a], 'Karten', mapRef);
    expect(listDeskFolders(inner.root).map(({ title, members }) => [title, members])).toEqual([
      ['Reise', [b, inner.ref]],
      ['Karten', [a]],
    ]);
    expect(cardOf(inner.root, inner.ref)!.hidden).toBe(true);
    expect(outcome(() => moveToDeskFolder(inner.root, [ref], inner.mapRef))).toBe('desk-folder-destination');
    expect(outcome(() => moveToDeskFolder(inner.root, [b], mapRef, mapRef))).toBe('desk-folder-destination');
    const out = moveToDeskFolder(inner.root, [a], mapRef, inner.mapRef);
    expect(listDeskFolders(out).map(({ members }) => members)).toEqual([[b, inner.ref, a], []]);
  });

  test.each([
    [[], 'Reise'],
    [[a], ' '],
  ])('made of %o and called %o are refused', (refs, name) => {
    expect(outcome(() => createDeskFolder(onDesk, refs, name))).toBe('desk-folder-input');
  });

  test('are required for a desk of their own', () => {
    expect(outcome(() => deskStateOf(root, a))).toBe('desk-scope');
    expect(outcome(() => saveDeskState(root, emptyDeskState(), ref))).toBe('desk-scope');
  });
});

test('a book that was moved to a category is in the list of that name, and stays in those for which it was chosen', () => {
  const chosen = setStandardRecord(onDesk, a, { categories: ['projects'] });
  const moved = moveDeskItemsToCategory(chosen, [a], 'finance');
  expect(cardOf(moved, a)).toMatchObject({ hidden: true });
  for (const order of ['projects', 'finance']) {
    expect(listStandardOrder(moved, order).map(({ ref }) => ref)).toEqual([a]);
  }
});

test('hidden books keep their place', () => {
  const hidden = hideOnDesk(onDesk, [a, c]);
  expect(hideOnDesk(hidden, [c, a])).toBe(hidden);
  const restored = restoreOnDesk(hidden, [a, b]);
  expect(cardOf(restored, a)).toEqual(cardOf(onDesk, a));
  expect(cardOf(restored, c)!.hidden).toBe(true);
  expect(restoreOnDesk(restored, [a, b])).toBe(restored);
});

test('books that come back lie beside what has taken their place', () => {
  const { root: filled, ref, mapRef } = createDeskFolder(onDesk, [a], 'Reise');
  const back = moveDeskItemsToCategory(filled, [a], 'bib', mapRef);
  expect(cardOf(back, ref)).toMatchObject({ x: 12, y: 12 });
  const beside = { x: 12, y: 312 };
  expect(cardOf(back, a)).toMatchObject(beside);
  expect(cardOf(back, a)!.hidden).toBeUndefined();
  expect(cardOf(restoreOnDesk(filled, [a]), a)).toMatchObject(beside);
});
