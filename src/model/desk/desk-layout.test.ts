import { describe, expect, test } from 'vitest';
import { frozen } from '../../testing/boards';
import { type DeskCard, type DeskState, emptyDeskState } from '../records/desk-state';
import { type ElementRef, elementKey } from '../records/element-ref';
import { arrangeCollectionFrames } from './desk-frames';
import { defaultBookSlot, moveDeskBooks, placeDeskBooks } from './desk-layout';
import { findFreeDeskSpot } from './desk-room';
import { bookSlotsWithin, layBooksEvenly } from './even-columns';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const keyOf = (nodeId: string) => elementKey(refTo(nodeId));
const entries = (...ids: string[]) => ids.map((id) => ({ ref: refTo(id) }));
const card = (fields: Partial<DeskCard> = {}): DeskCard => ({ ...defaultBookSlot(0), ...fields });
const deskWith = (books: Record<string, DeskCard>, fields: Partial<DeskState> = {}): DeskState =>
  frozen({
    ...emptyDeskState(),
    books: Object.fromEntries(Object.entries(books).map(([id, book]) => [keyOf(id), book])),
    ...fields,
  });
const spotsOf = ({ books }: DeskState) => Object.values(books).map(({ x, y }) => [x, y]);

describe('books on a desk', () => {
  test('are placed in two columns without overlaps', () => {
    const desk = placeDeskBooks(emptyDeskState(), entries('a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'));
    expect(spotsOf(desk)).toEqual([
      [12, 12],
      [168, 12],
      [12, 312],
      [168, 312],
      [12, 612],
      [168, 612],
      [12, 912],
      [168, 912],
    ]);
    expect(placeDeskBooks(desk, entries('f', 'a'))).toBe(desk);
    const another = placeDeskBooks(desk, entries('a', 'new'), () => 7);
    expect(another.books[keyOf('new')]).toEqual({ x: 324, y: 12, size: 144, page: 7, open: false });
  });

  test('lie in even columns in the middle of a wide window, until the person moves one', () => {
    const columnsOf = (width: number, count: number) => {
      const slotOf = bookSlotsWithin(width, count);
      return Array.from({ length: count }, (_, index) => slotOf(index)).map(({ x, y }) => [x, y]);
    };
    expect(columnsOf(1280, 3)).toEqual([
      [384, 12],
      [564, 12],
      [744, 12],
    ]);
    expect(columnsOf(1280, 6).slice(4)).toEqual([
      [924, 12],
      [204, 312],
    ]);
    expect(bookSlotsWithin(412, 9)(1)).toEqual(defaultBookSlot(1));

    const camera = { x: 0, y: 90, scale: 0.8 };
    const fromPhone = { ...placeDeskBooks(emptyDeskState(), entries('a', 'b', 'c')), camera };
    const wide = layBooksEvenly(fromPhone, 1280);
    expect([spotsOf(wide), wide.camera]).toEqual([columnsOf(1280, 3), { x: 0, y: 0, scale: 1 }]);
    expect(layBooksEvenly(wide, 1280)).toBe(wide);
    expect(spotsOf(layBooksEvenly(wide, 412))).toEqual(spotsOf(fromPhone));
    const moved = moveDeskBooks(wide, [keyOf('b')], 0, 12);
    expect(layBooksEvenly(moved, 412)).toBe(moved);
  });

  test('avoid notes and frames, but not hidden cards', () => {
    const note = { ...card(), id: 'note', text: '' };
    expect(spotsOf(placeDeskBooks(deskWith({}, { notes: [note] }), entries('a')))).toEqual([[168, 12]]);
    const long = {
      ...note,
      quote: 'Strg-D beendet die Shell. '.repeat(9),
      text: 'Kommt in der Klausur dran. '.repeat(9),
    };
    const beside = { a: card({ x: 168 }), b: card({ x: 168, y: 312 }) };
    const below = placeDeskBooks(deskWith(beside, { notes: [long] }), entries('a', 'b', 'c'));
    expect(spotsOf(below)[2]).toEqual([12, 468]);
    const frame = { id: 'frame', name: 'Reise', x: 0, y: 0 };
    expect(spotsOf(placeDeskBooks(deskWith({}, { frames: [frame] }), entries('a')))).toEqual([[324, 12]]);
    const desk = placeDeskBooks(deskWith({ gone: card({ hidden: true }) }), entries('a'));
    expect(desk.books[keyOf('a')]).toMatchObject({ x: 12, y: 12 });
  });

  test('move together and stay on the desk', () => {
    const desk = deskWith(
      { a: card({ x: 100, y: 50, frame: 'f' }), b: card({ x: 300, y: 90 }), c: card({ hidden: true }) },
      {
        frames: [{ id: 'f', name: 'F', x: 0, y: 0 }],
      },
    );
    const all = ['a', 'b', 'c', 'a'].map(keyOf);
    const moved = moveDeskBooks(desk, all, -500, 12);
    expect(spotsOf(moved)).toEqual([
      [0, 62],
      [200, 102],
      [12, 12],
    ]);
    expect(moved.books[keyOf('a')]).not.toHaveProperty('frame');
    expect(moved.books[keyOf('a')]).toMatchObject({ customFrame: true });
    expect(moveDeskBooks(moved, [keyOf('a')], -5, 0)).toBe(moved);
    expect(moveDeskBooks(desk, [keyOf('c')], 5, 0)).toBe(desk);
    expect(moveDeskBooks(desk, all, Number.NaN, 0)).toBe(desk);
  });
});

test.each([
  ['the wish, when it is free', { x: 5, y: 13 }, { x: 12, y: 24 }],
  ['right of what lies there, rather than below', { x: 200, y: 200 }, { x: 324, y: 204 }],
  ['below, when that is nearer', { x: 110, y: 300 }, { x: 120, y: 324 }],
])('a place is %s', (_, wish, spot) => {
  expect(findFreeDeskSpot(wish, 60, 60, [{ x: 100, y: 100, width: 210, height: 210 }])).toEqual(spot);
});

describe('the frames of groups', () => {
  const grouped = (groups: Record<string, string>) =>
    Object.entries(groups).map(([id, group]) => ({ ref: refTo(id), record: { group } }));
  const places = ({ books, frames }: DeskState) =>
    Object.fromEntries(
      Object.keys(books).map((key) => {
        const { x, y, frame } = books[key]!;
        const around = frames.find(({ id }) => id === frame);
        return [JSON.parse(key)[1], around && [around.name, x - around.x, y - around.y]];
      }),
    );

  test('contain their books and don’t affect others', () => {
    const start = placeDeskBooks(emptyDeskState(), entries('loose', 'a', 'b', 'own'));
    const desk = { ...start, books: { ...start.books, [keyOf('own')]: card({ x: 900, customFrame: true }) } };
    const arranged = arrangeCollectionFrames(desk, grouped({ loose: '', a: 'Reise', b: 'Reise', own: 'Reise' }));
    expect(places(arranged)).toEqual({ loose: undefined, a: ['Reise', 12, 48], b: ['Reise', 156, 48], own: undefined });
    const [frame] = arranged.frames;
    expect(frame).toMatchObject({ group: 'Reise', width: 312, height: 480 });
    expect(frame!.x >= 12 + 144 || frame!.y >= 12 + 284).toBe(true);
    expect(arrangeCollectionFrames(arranged, grouped({ a: 'Reise', b: 'Reise' }))).toBe(arranged);
  });

  test('give a new book the place of a removed one', () => {
    const desk = arrangeCollectionFrames(emptyDeskState(), grouped({ a: 'Reise', b: 'Reise', c: 'Reise' }));
    const left = arrangeCollectionFrames(desk, grouped({ a: '', b: 'Reise', c: 'Reise', d: 'Reise' }));
    expect(places(left)).toMatchObject({
      a: undefined,
      d: ['Reise', 12, 48],
      b: ['Reise', 156, 48],
      c: ['Reise', 12, 300],
    });
    expect(left.books[keyOf('a')]).toMatchObject({ x: desk.books[keyOf('a')]!.x, collectionGroup: '' });
  });

  test('never overlap, regardless of the number of books', () => {
    const groups = Object.fromEntries(Array.from({ length: 24 }, (_, at) => [`b${at}`, `Gruppe ${at % 3}`]));
    const { books, frames } = arrangeCollectionFrames(emptyDeskState(), grouped(groups));
    for (const { id, x, y, width, height } of frames) {
      const inside = Object.values(books).filter(
        (book) => book.x >= x && book.x < x + width! && book.y >= y && book.y < y + height!,
      );
      expect(inside.map(({ frame }) => frame)).toEqual(Array(8).fill(id));
    }
  });
});
