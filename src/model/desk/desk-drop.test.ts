import { describe, expect, test } from 'vitest';
import { projectOf } from '../../testing/boards';
import { type DeskState, emptyDeskState, validateDeskState } from '../records/desk-state';
import { elementKey } from '../records/element-ref';
import {
  addDeskFrame,
  carriedWith,
  dropOnDesk,
  frameAtPoint,
  growDeskFrame,
  joinDeskFrame,
  pileOnDesk,
  removeDeskFrame,
} from './desk-drop';
import { deskStateOf } from './desk-store';
import { addThoughtNote } from './desk-thoughts';
import { deskExtent, fitDeskView, revealOnDesk } from './desk-view';
import { showOnDesk } from './show-on-desk';

const refOf = (nodeId: string) => ({ boardId: 'root', nodeId });
const [a, b, c] = ['a', 'b', 'c'].map((id) => elementKey(refOf(id))) as [string, string, string];
const card = (x: number, y: number, more = {}) => ({ x, y, size: 144, page: 1, open: false, ...more });
const note = (x: number, y: number, more = {}) => ({ ...card(x, y), id: 'n', text: 'Satz', ...more });
const frame = (id: string, x: number, y: number) => ({ id, name: id, x, y });
const deskOf = (parts: Partial<DeskState>): DeskState => validateDeskState({ ...emptyDeskState(), ...parts });
const placeOf = ({ x, y, frame: inside }: { x: number; y: number; frame?: string }) => [x, y, inside];

describe('dropping', () => {
  const frames = [frame('low', 300, 0), frame('high', 400, 100)];

  test('a card joins the topmost frame under its title, and stays where the person puts it', () => {
    const desk = deskOf({ books: { [a]: card(0, 0) }, notes: [note(0, 300)], frames });
    expect(frameAtPoint(desk, { x: 400, y: 100 })?.id).toBe('high');
    expect(frameAtPoint(desk, { x: 711, y: 435 })?.id).toBe('high');
    expect(frameAtPoint(desk, { x: 712, y: 435 })).toBeUndefined();

    const dropped = dropOnDesk(desk, a, { x: 415, y: 122 });
    expect(dropped.books[a]).toEqual(card(420, 120, { frame: 'high', customFrame: true }));
    expect(dropOnDesk(dropped, a, { x: 0, y: 800 }).books[a]?.frame).toBeUndefined();
    expect(placeOf(dropOnDesk(desk, 'n', { x: 310, y: 1 }).notes[0]!)).toEqual([312, 0, 'low']);
  });

  test('what was moved last lies on top, notes above books', () => {
    const desk = deskOf({ books: { [a]: card(0, 0), [b]: card(160, 0), [c]: card(0, 300) }, notes: [note(0, 600)] });
    expect(pileOnDesk(dropOnDesk(desk, a, { x: 160, y: 12 }))).toEqual([b, c, a, 'n']);
    expect(pileOnDesk(dropOnDesk(desk, a, { x: 12, y: 0 }, [a, b]))).toEqual([c, a, b, 'n']);
  });

  test('a frame takes its contents along, and stops when one of them reaches the edge', () => {
    const inside = { frame: 'low' };
    const books = { [a]: card(290, 60, inside), [b]: card(500, 60), [c]: card(430, 60, inside) };
    const desk = deskOf({ books, notes: [note(320, 200, inside)], frames });
    expect(carriedWith(desk, 'low', [])).toEqual(['low', a, c, 'n']);
    const dropped = dropOnDesk(desk, 'low', { x: 0, y: 48 });
    expect(dropped.frames.map(placeOf)).toEqual([
      [10, 48, undefined],
      [400, 100, undefined],
    ]);
    expect([a, b, c].map((key) => placeOf(dropped.books[key]!))).toEqual([
      [0, 108, 'low'],
      [500, 60, undefined],
      [140, 108, 'low'],
    ]);
    expect(placeOf(dropped.notes[0]!)).toEqual([30, 248, 'low']);
    expect(validateDeskState(dropped)).toEqual(dropped);
  });

  test('selected books move together', () => {
    const desk = deskOf({
      books: { [a]: card(24, 24, { frame: 'low' }), [b]: card(300, 60), [c]: card(0, 0) },
      frames,
    });
    const dropped = dropOnDesk(desk, b, { x: 200, y: 0 }, [a, b]);
    expect([a, b, c].map((key) => placeOf(dropped.books[key]!))).toEqual([
      [0, 0, undefined],
      [276, 36, undefined],
      [0, 0, undefined],
    ]);
  });
});

describe('frames', () => {
  test('a card that joins by its options doesn’t cover another', () => {
    const frames = [frame('f', 0, 0)];
    const desk = deskOf({ books: { [a]: card(12, 48, { frame: 'f' }), [b]: card(600, 0) }, frames });
    expect(placeOf(joinDeskFrame(desk, b, 'f').books[b]!)).toEqual([168, 48, 'f']);
    expect(placeOf(joinDeskFrame(desk, a, 'f').books[a]!)).toEqual([12, 48, 'f']);
  });

  test('a new one gets a free place in view, grows in steps, and leaves its contents', () => {
    const view = { camera: { x: 0, y: 0, scale: 1 }, size: { width: 400, height: 700 } };
    const desk = addDeskFrame(deskOf({ books: { [a]: card(12, 12) } }), 'f', 'Meer', view);
    expect(desk.frames).toEqual([{ id: 'f', name: 'Meer', x: 168, y: 24 }]);
    expect(desk.camera).toEqual({ x: 92, y: 0, scale: 1 });

    const sizes = [1, 2, 3].map((steps) => {
      const { width, height } = Array(steps)
        .fill(growDeskFrame)
        .reduce((grown, grow) => grow(grown), desk.frames[0]!);
      return `${width} ${height}`;
    });
    expect(sizes).toEqual(['480 480', '624 624', '312 336']);
    expect(growDeskFrame({ ...desk.frames[0]!, width: 312, height: 480 })).toMatchObject({ width: 480, height: 624 });

    const filled = dropOnDesk(desk, a, { x: 180, y: 48 });
    expect(removeDeskFrame(filled, 'f').books[a]).toEqual(card(180, 48, { customFrame: true }));
  });
});

test('a thought is placed beside its book, and both are in view', () => {
  const desk = deskOf({ books: { [a]: card(12, 12), [b]: card(1200, 900, { page: 4, frame: undefined }) } });
  const books = [a, b];
  const occupied = [
    { x: 12, y: 12, width: 144, height: 260 },
    { x: 1200, y: 900, width: 144, height: 260 },
  ];
  const scene = { camera: { x: 0, y: 0, scale: 1 }, size: { width: 400, height: 700 }, occupied, books };
  const excerpt = addThoughtNote(desk, { id: 'n', text: '', quote: 'Satz', book: b, sourcePage: 4 }, scene);
  expect(excerpt.notes[0]).toMatchObject({ x: 1356, y: 900, size: 144, page: 4, quote: 'Satz', book: b });
  expect(excerpt.camera).toEqual({ x: 1112, y: 472, scale: 1 });

  const free = addThoughtNote(desk, { id: 'n', text: 'Idee' }, { ...scene, camera: { x: 400, y: 300, scale: 1 } });
  expect(placeOf(free.notes[0]!)).toEqual([1356, 900, undefined]);
  const alone = addThoughtNote(emptyDeskState(), { id: 'n', text: 'Idee' }, { ...scene, occupied: [], books: [] });
  expect(placeOf(alone.notes[0]!)).toEqual([12, 24, undefined]);
  const row = deskOf({ books: { [a]: card(384, 12), [b]: card(564, 12) } });
  const inRow = [384, 564, 744, 924].map((x) => ({ x, y: 12, width: 144, height: 260 }));
  const below = addThoughtNote(row, { id: 'n', text: 'Idee' }, { ...scene, occupied: inRow });
  expect(placeOf(below.notes[0]!)).toEqual([384, 288, undefined]);
  const framed = { ...emptyDeskState(), frames: [frame('low', 12, 12)] };
  const inFrame = addThoughtNote(framed, { id: 'n', text: 'Idee' }, { ...scene, occupied: [], books: [] });
  expect(placeOf(inFrame.notes[0]!)).toEqual([24, 72, 'low']);
});

test('the view shows everything, or one card by the shortest way', () => {
  const size = { width: 400, height: 600 };
  const desk = deskOf({ books: { [a]: card(12, 12), [b]: card(1300, 12) }, notes: [note(12, 838)] });
  expect(deskExtent(desk, [a])).toEqual({ width: 156, height: 1188 });
  expect(fitDeskView(deskExtent(desk, [a, b]), size).scale).toBe(0.35);
  expect(fitDeskView(deskExtent(desk, [a]), size)).toEqual({ x: 0, y: 0, scale: 600 / 1188 });
  // On a phone, a few books fill the width, in the first view too.
  const few = (content: number) =>
    [412, 360, 1280].map((width) => fitDeskView({ width: content, height: 300 }, { width, height: 800 }).scale);
  expect([few(300), few(336)]).toEqual([
    [412 / 324, 360 / 324, 1],
    [412 / 336, 360 / 336, 1],
  ]);

  const book = { x: 500, y: 900, width: 144, height: 260 };
  const from = (x: number, y: number, scale = 1) => {
    const camera = revealOnDesk({ x, y, scale }, book, size);
    return [camera.x, camera.y];
  };
  expect([from(0, 0), from(490, 880), from(900, 2000), from(0, 0, 2)]).toEqual([
    [256, 572],
    [488, 880],
    [488, 888],
    [450, 866],
  ]);
});

test('an element that is taken from elsewhere lies on the desk, in sight', () => {
  const root = projectOf({ book: { categories: ['bib'] } });
  const size = { width: 400, height: 600 };
  const shown = showOnDesk(root, refOf('book'), 7, size);
  const desk = deskStateOf(shown)!;
  expect(desk.books[elementKey(refOf('book'))]).toEqual(card(12, 12, { page: 7 }));
  expect(desk.camera).toEqual({ x: 0, y: 0, scale: size.width / 324 });
  expect(deskStateOf(showOnDesk(shown, refOf('book'), 9, size))).toBe(desk);
});
