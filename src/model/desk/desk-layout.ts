import { clamp } from '../../base/clamp';
import { DESK_REACH, type DeskCard, type DeskFrame, type DeskState, validateDeskState } from '../records/desk-state';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { createDeskRoom, type DeskRect } from './desk-room';

const BOOK_WIDTH = 144;
const NEW_BOOK_HEIGHT = 284;

/** The default place of the nth book: books are placed in two columns. */
export function defaultBookSlot(index: number): DeskCard {
  const x = 12 + (index % 2) * 156;
  const y = 12 + Math.floor(index / 2) * 240;
  return { x, y, size: BOOK_WIDTH, page: 1, open: false };
}

const GRID = 12;

/** Snaps a position to the grid, for dropping cards. */
export const snapToDeskGrid = (value: number): number => Math.max(0, Math.round(value / GRID) * GRID);

/** Pages have DIN proportions; a book also needs room for its title and buttons. */
const pageHeight = (width: number): number => width * Math.SQRT2;

const bookRect = ({ x, y, size }: DeskCard): DeskRect => ({
  x,
  y,
  width: size,
  height: Math.max(240, pageHeight(size) + 80),
});

const noteRect = ({ x, y, size, box }: DeskState['notes'][number]): DeskRect => ({
  x,
  y,
  width: size,
  height: Math.max(180, box ? pageHeight(size) : 0),
});

const frameRect = ({ x, y, width = 312, height = 336 }: DeskFrame): DeskRect => ({ x, y, width, height });

/** The areas of everything visible on a desk, except for some of its books. */
export function shownOnDesk({ books, notes, frames }: DeskState, except?: ReadonlySet<ElementKey>): DeskRect[] {
  const shown = Object.keys(books).filter((key) => !books[key]!.hidden && !except?.has(key));
  return [...shown.map((key) => bookRect(books[key]!)), ...notes.map(noteRect), ...frames.map(frameRect)];
}

interface DeskEntry {
  ref: ElementRef;
}

/** Gives books without a card a new one, each at the nearest free place. */
export function placeDeskBooks<Entry extends DeskEntry>(
  state: DeskState,
  entries: readonly Entry[],
  pageOf: (entry: Entry) => number = () => 1,
): DeskState {
  const room = createDeskRoom(shownOnDesk(state));
  const added: Record<ElementKey, DeskCard> = {};
  for (const [index, entry] of entries.entries()) {
    const key = elementKey(entry.ref);
    if (state.books[key] ?? added[key]) continue;
    const slot = defaultBookSlot(index);
    const spot = room.findSpot(slot, BOOK_WIDTH, NEW_BOOK_HEIGHT);
    room.take({ ...spot, width: BOOK_WIDTH, height: NEW_BOOK_HEIGHT });
    added[key] = { ...slot, ...spot, page: pageOf(entry) };
  }
  if (Object.keys(added).length === 0) return state;
  return validateDeskState({ ...state, books: { ...state.books, ...added } });
}

/** Moves books by the same distance, which is limited so that none leaves the desk. */
export function moveDeskBooks(state: DeskState, keys: readonly ElementKey[], dx: number, dy: number): DeskState {
  const moving = [...new Set(keys)].filter((key) => state.books[key] && !state.books[key].hidden);
  if (moving.length === 0 || !Number.isFinite(dx) || !Number.isFinite(dy)) return state;
  const withinDesk = (delta: number, axis: 'x' | 'y'): number => {
    const values = moving.map((key) => state.books[key]![axis]);
    return clamp(delta, -Math.min(...values), DESK_REACH - Math.max(...values));
  };
  const [right, down] = [withinDesk(dx, 'x'), withinDesk(dy, 'y')];
  if (!right && !down) return state;
  const moved = moving.map((key) => {
    const { frame: _, ...card } = state.books[key]!;
    return [key, { ...card, x: card.x + right, y: card.y + down, customFrame: true }];
  });
  return { ...state, books: { ...state.books, ...Object.fromEntries(moved) } };
}
