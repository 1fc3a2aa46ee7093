import { clamp } from '../../base/clamp';
import type { DeskCard, DeskState } from '../records/desk-state';
import { DESK_LAYOUT, defaultBookSlot, snapToDeskGrid } from './desk-layout';
import { firstDeskCamera } from './desk-view';

/** In wide windows, the columns of books are as far apart as the rows. */
const COLUMN = 180;
const GAP = COLUMN - DESK_LAYOUT.book.width;
/** A note beside the columns, with its margins. */
const NOTE = DESK_LAYOUT.note.width + 2 * DESK_LAYOUT.grid;

/**
 * The places of this number of books on a desk that is seen in a window of this width. Where more than the two default
 * columns fit, they lie in the middle of the window, with room for notes on both sides.
 */
export function bookSlotsWithin(width: number, count: number): (index: number) => DeskCard {
  const most = Math.floor((width - 2 * NOTE + GAP) / COLUMN);
  if (most <= 2) return defaultBookSlot;
  const columns = clamp(count, 1, most);
  const left = snapToDeskGrid((width - columns * COLUMN + GAP) / 2);
  return (index) => ({
    ...defaultBookSlot(2 * Math.floor(index / columns)),
    x: left + (index % columns) * COLUMN,
  });
}

/**
 * Lays all books into the columns of a window of this width, in the order in which they lie. Once the person has moved or
 * added something, the desk stays as it is.
 */
export function layBooksEvenly(state: DeskState, width: number): DeskState {
  const cards = Object.entries(state.books).filter(([, card]) => !card.hidden);
  const isTouched = cards.some(([, card]) => card.customFrame || card.frame !== undefined);
  if (isTouched || state.notes.length > 0 || state.frames.length > 0) return state;
  const slotOf = bookSlotsWithin(width, cards.length);
  const columns = new Set([0, 1, ...cards.keys()].map((index) => slotOf(index).x));
  if (cards.every(([, { x }]) => columns.has(x))) return state;

  const inOrder = cards.toSorted(([, one], [, other]) => one.y - other.y || one.x - other.x);
  const laid = inOrder.map(([key, card], index) => {
    const { x, y } = slotOf(index);
    return [key, { ...card, x, y }];
  });
  const books = { ...state.books, ...Object.fromEntries(laid) };
  return { ...state, books, ...(state.camera && { camera: firstDeskCamera(width) }) };
}
