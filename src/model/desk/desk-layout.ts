import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import {
  DESK_REACH,
  type DeskCard,
  type DeskFrame,
  type DeskNote,
  type DeskState,
  validateDeskState,
} from '../records/desk-state';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { createDeskRoom, type DeskRect } from './desk-room';

/** Sizes and distances on the desk, in desk units: CSS pixels at scale 1. */
export const DESK_LAYOUT = {
  grid: 12,
  /** A new book; the height includes its title and buttons. */
  book: { width: 144, height: 284 },
  /** A new note. */
  note: { width: 144, height: 180 },
  /** A frame without a size of its own. */
  frame: { width: 312, height: 336 },
  /** The distance of cards from the corner of their frame, below its name. */
  inset: { x: 12, y: 48 },
  /** New books are placed in two columns, with room for the whole card in each row. */
  slot: { x: 156, y: 300 },
} as const;

/** The default place of the nth book. */
export function defaultBookSlot(index: number): DeskCard {
  const { grid, slot, book } = DESK_LAYOUT;
  const x = grid + (index % 2) * slot.x;
  const y = grid + Math.floor(index / 2) * slot.y;
  return { x, y, size: book.width, page: 1, open: false };
}

/** Snaps a position to the grid, for dropping cards. */
export const snapToDeskGrid = (value: number): number =>
  Math.max(0, Math.round(value / DESK_LAYOUT.grid) * DESK_LAYOUT.grid);

/** Pages have DIN proportions; a book also needs room for its title and buttons. */
const pageHeight = (width: number): number => width * Math.SQRT2;

const bookRect = ({ x, y, size }: DeskCard): DeskRect => ({
  x,
  y,
  width: size,
  height: Math.max(240, pageHeight(size) + 80),
});

/** About as high as a note shows its words: up to nine lines of its quote, and nine of its text. */
function wordsHeight({ size, text, quote = '' }: DeskNote): number {
  const linesOf = (words: string) => Math.min(9, Math.ceil((words.length * 8) / (size - 24)));
  return 80 + 20 * (linesOf(text) + linesOf(quote));
}

const noteRect = (note: DeskNote): DeskRect => ({
  x: note.x,
  y: note.y,
  width: note.size,
  height: Math.max(180, note.box ? pageHeight(note.size) : 0, wordsHeight(note)),
});

export const frameRect = ({
  x,
  y,
  width = DESK_LAYOUT.frame.width,
  height = DESK_LAYOUT.frame.height,
}: DeskFrame): DeskRect => ({ x, y, width, height });

/** The areas of all visible books and notes, except for those with the given keys and ids. */
export function cardsOnDesk({ books, notes }: DeskState, except?: ReadonlySet<string>): DeskRect[] {
  const shown = Object.keys(books).filter((key) => !books[key]!.hidden && !except?.has(key));
  return [...shown.map((key) => bookRect(books[key]!)), ...notes.filter(({ id }) => !except?.has(id)).map(noteRect)];
}

/** The same with the frames. */
export const shownOnDesk = (state: DeskState, except?: ReadonlySet<string>): DeskRect[] => [
  ...cardsOnDesk(state, except),
  ...state.frames.map(frameRect),
];

interface DeskEntry {
  ref: ElementRef;
}

/** Gives books without a card a new one, each at the nearest free place. */
export function placeDeskBooks<Entry extends DeskEntry>(
  state: DeskState,
  entries: readonly Entry[],
  pageOf: (entry: Entry) => number = () => 1,
  slotOf = defaultBookSlot,
): DeskState {
  const room = createDeskRoom(shownOnDesk(state));
  const added: Record<ElementKey, DeskCard> = {};
  for (const [index, entry] of entries.entries()) {
    const key = elementKey(entry.ref);
    if (state.books[key] ?? added[key]) continue;
    const slot = slotOf(index);
    const { width, height } = DESK_LAYOUT.book;
    const spot = room.findSpot(slot, width, height);
    room.take({ ...spot, width, height });
    added[key] = { ...slot, ...spot, page: pageOf(entry) };
  }
  if (Object.keys(added).length === 0) return state;
  return validateDeskState({ ...state, books: { ...state.books, ...added } });
}

/** Limits a distance so that none of the moved items leaves the desk. */
export function withinDesk(moving: readonly Point[], way: Point): Point {
  const along = (axis: 'x' | 'y'): number => {
    const values = moving.map((item) => item[axis]);
    return clamp(way[axis], -Math.min(...values), DESK_REACH - Math.max(...values));
  };
  return { x: along('x'), y: along('y') };
}

/** Moves books by the same distance, which is limited so that none leaves the desk. */
export function moveDeskBooks(state: DeskState, keys: readonly ElementKey[], dx: number, dy: number): DeskState {
  const moving = [...new Set(keys)].filter((key) => state.books[key] && !state.books[key].hidden);
  if (moving.length === 0 || !Number.isFinite(dx) || !Number.isFinite(dy)) return state;
  const way = withinDesk(
    moving.map((key) => state.books[key]!),
    { x: dx, y: dy },
  );
  if (!way.x && !way.y) return state;
  const moved = moving.map((key) => {
    const { frame: _, ...card } = state.books[key]!;
    return [key, { ...card, x: card.x + way.x, y: card.y + way.y, customFrame: true }];
  });
  return { ...state, books: { ...state.books, ...Object.fromEntries(moved) } };
}
