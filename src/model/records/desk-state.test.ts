import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { type DeskState, emptyDeskState, importLegacyDeskState, remapDeskState, validateDeskState } from './desk-state';
import { type ElementRef, elementKey } from './element-ref';

const refOf = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const book = elementKey(refOf('book'));
const card = { x: 10, y: 20, size: 144, page: 1, open: false };
const note = { ...card, id: 'n1', text: 'Ein Gedanke' };
const desk = (parts: object) => ({ ...emptyDeskState(), ...parts });

describe('reading desk', () => {
  test.each<[string, unknown, unknown]>([
    ['a list is no desk', [], 'desk-state'],
    ['the flag of the older desk is missing', { ...emptyDeskState(), legacyImported: undefined }, 'desk-state'],
    ['a book without a key', desk({ books: { book: card } }), 'standard-reference'],
    ['half a page', desk({ books: { [book]: { ...card, page: 1.5 } } }), 'desk-page'],
    ['page 0', desk({ books: { [book]: { ...card, page: 0 } } }), 'desk-number'],
    ['the state of the card comes first', desk({ books: { [book]: { ...card, open: 1, page: 0 } } }), 'desk-card'],
    ['an id that reaches a prototype', desk({ frames: [{ id: '__proto__', name: '', x: 0, y: 0 }] }), 'desk-id'],
    ['a control character in a name', desk({ frames: [{ id: 'f', name: '\r', x: 0, y: 0 }] }), 'desk-text'],
    [
      'a note named like a book',
      desk({ books: { [book]: card }, notes: [{ ...note, id: book }] }),
      'desk-note-duplicate',
    ],
    ['two notes of one name, the second broken', desk({ notes: [note, { ...note, box: 1 }] }), 'desk-note-duplicate'],
    ['a box beyond the page', desk({ notes: [{ ...note, box: { x: 0.5, y: 0, w: 0.6, h: 1 } }] }), 'desk-box-bounds'],
    ['a camera too near', desk({ camera: { x: 0, y: 0, scale: 5 } }), 'desk-number'],
  ])('%s', (_, value, code) => {
    expect(outcome(() => validateDeskState(value))).toBe(code);
  });

  test('keeps its own cards, and only existing frames', () => {
    const box = { x: 0.5, y: 0, w: 0.5, h: 1 };
    const state = validateDeskState(
      desk({
        books: { [book]: { ...card, frame: 'gone', hidden: false, colour: 'red' } },
        notes: [{ ...note, frame: 'toString', book: '["root", "book"]', box }],
        frames: [{ id: 'toString', name: '', x: 0, y: 0 }],
        camera: { x: 1, y: 2, scale: 0.25, angle: 3 },
      }),
    );
    expect(state.books).toStrictEqual({ [book]: card });
    expect(state.notes).toStrictEqual([{ ...note, frame: 'toString', book, box }]);
    expect(state.camera).toStrictEqual({ x: 1, y: 2, scale: 0.25 });
    expect(validateDeskState({ ...state, legacyImported: true }).notes[0]).toBe(state.notes[0]);
  });

  test('imports the older desk, or starts with an empty one', () => {
    expect(importLegacyDeskState(null)).toStrictEqual({ ...emptyDeskState(), legacyImported: true });
    expect(importLegacyDeskState(desk({ version: 7, notes: [note] })).notes).toStrictEqual([note]);
  });

  test('a note follows its book, keeps its text when that is deleted, and goes with its own element', () => {
    const quoted = { ...note, book, sourcePage: 3, quote: 'Satz', ref: refOf('own') };
    const state: DeskState = validateDeskState(
      desk({ books: { [book]: card }, notes: [quoted, { ...note, id: 'n2' }] }),
    );
    expect(remapDeskState(state, (ref) => ({ ...ref }))).toBe(state);

    const moved = remapDeskState(state, (ref) => ({ ...ref, boardId: 'sub' }));
    expect(moved.books).toStrictEqual({ '["sub","book"]': card });
    expect(moved.notes[0]).toMatchObject({ book: '["sub","book"]', ref: { boardId: 'sub', nodeId: 'own' } });
    expect(moved.notes[1]).toBe(state.notes[1]);

    const cleaned = remapDeskState(state, (ref) => (ref.nodeId === 'book' ? null : ref));
    expect(cleaned.books).toStrictEqual({});
    expect(cleaned.notes[0]).toStrictEqual({ ...note, quote: 'Satz', ref: refOf('own') });
    expect(remapDeskState(state, () => null).notes).toStrictEqual([state.notes[1]]);
  });
});
