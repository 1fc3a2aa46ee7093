import type { Point, Size } from '../../base/geometry';
import type { DeskCamera, DeskCard, DeskFrame, DeskState } from '../records/desk-state';
import type { ElementKey } from '../records/element-ref';
import {
  cardsOnDesk,
  DESK_LAYOUT,
  frameRect,
  moveDeskBooks,
  shownOnDesk,
  snapToDeskGrid,
  withinDesk,
} from './desk-layout';
import { findFreeDeskSpot } from './desk-room';
import { revealOnDesk } from './desk-view';

/** The topmost frame at a point. */
export function frameAtPoint(
  { frames }: Pick<DeskState, 'frames'>,
  { x, y }: Point,
  except?: string,
): DeskFrame | undefined {
  return frames.findLast((frame) => {
    const { width, height } = frameRect(frame);
    const isOver = frame.x <= x && x < frame.x + width && frame.y <= y && y < frame.y + height;
    return isOver && frame.id !== except;
  });
}

/** The frame that takes a card at this position: the one under its title. */
export const frameForCard = (state: DeskState, { x, y }: Point, size: number, except?: string) =>
  frameAtPoint(state, { x: x + size / 2, y: y + DESK_LAYOUT.inset.y }, except);

/** A book by its key, or a note by its id. */
export const cardOnDesk = ({ books, notes }: DeskState, id: string): DeskCard | undefined =>
  books[id] ?? notes.find((note) => note.id === id);

/** Changes a book or a note. */
export function changeCard(state: DeskState, id: string, changes: Partial<DeskCard>): DeskState {
  const book = state.books[id];
  if (book) return { ...state, books: { ...state.books, [id]: { ...book, ...changes } } };
  return { ...state, notes: state.notes.map((note) => (note.id === id ? { ...note, ...changes } : note)) };
}

/** A book, a note or a frame. */
export const itemOnDesk = (state: DeskState, id: string): DeskCard | DeskFrame | undefined =>
  cardOnDesk(state, id) ?? state.frames.find((frame) => frame.id === id);

/** What moves with an item: the contents of a frame, or the other selected books. */
export function carriedWith(state: DeskState, id: string, selected: readonly ElementKey[]): readonly string[] {
  if (state.frames.some((frame) => frame.id === id)) {
    const books = Object.keys(state.books).filter((key) => state.books[key]!.frame === id);
    return [id, ...books, ...state.notes.filter(({ frame }) => frame === id).map((note) => note.id)];
  }
  return selected.length > 1 && selected.includes(id) ? selected : [id];
}

/**
 * The order in which cards lie on each other, lowest first: the order in which the state lists them. Notes lie on books.
 */
export const pileOnDesk = ({ books, notes }: DeskState): readonly string[] => [
  ...Object.keys(books),
  ...notes.map(({ id }) => id),
];

/** Puts cards on top of the others. */
function raise(state: DeskState, ids: readonly string[]): DeskState {
  const raised = new Set(ids);
  const last = <T>(items: readonly T[], idOf: (item: T) => string): T[] => [
    ...items.filter((item) => !raised.has(idOf(item))),
    ...items.filter((item) => raised.has(idOf(item))),
  ];
  const books = Object.fromEntries(last(Object.entries(state.books), ([key]) => key));
  return { ...state, books, notes: last(state.notes, ({ id }) => id) };
}

/** The state after an item was dropped at a position. What moved lies on top. */
export function dropOnDesk(state: DeskState, id: string, at: Point, selected: readonly ElementKey[] = []): DeskState {
  const moved = moveOnDesk(state, id, at, selected);
  return moved === state ? state : raise(moved, carriedWith(state, id, selected));
}

function moveOnDesk(state: DeskState, id: string, at: Point, selected: readonly ElementKey[]): DeskState {
  const x = snapToDeskGrid(at.x);
  const y = snapToDeskGrid(at.y);
  const frame = state.frames.find((other) => other.id === id);
  if (frame) return moveFrame(state, frame, { x: x - frame.x, y: y - frame.y });
  const card = cardOnDesk(state, id);
  if (!card) return state;
  if (selected.length > 1 && selected.includes(id)) return moveDeskBooks(state, selected, x - card.x, y - card.y);
  return changeCard(state, id, { x, y, frame: frameForCard(state, { x, y }, card.size)?.id, customFrame: true });
}

/** Moves a frame with its contents, by a distance that keeps all of them on the desk. */
function moveFrame(state: DeskState, frame: DeskFrame, way: Point): DeskState {
  const isInside = (card: DeskCard) => card.frame === frame.id;
  const moving: Point[] = [frame, ...Object.values(state.books).filter(isInside), ...state.notes.filter(isInside)];
  const { x, y } = withinDesk(moving, way);
  if (!x && !y) return state;
  const moved = <T extends Point>(item: T): T => ({ ...item, x: item.x + x, y: item.y + y });
  const books = Object.entries(state.books).map(([key, card]) => [key, isInside(card) ? moved(card) : card]);
  return {
    ...state,
    frames: state.frames.map((other) => (other === frame ? moved(frame) : other)),
    books: Object.fromEntries(books),
    notes: state.notes.map((note) => (isInside(note) ? moved(note) : note)),
  };
}

/** Moves a card into a frame, to the free place that is nearest to its upper corner. */
export function joinDeskFrame(state: DeskState, id: string, frameId: string): DeskState {
  const frame = state.frames.find((other) => other.id === frameId);
  const card = cardOnDesk(state, id);
  if (!frame || !card) return state;
  const { inset, book, note } = DESK_LAYOUT;
  const { height } = state.books[id] ? book : note;
  const corner = { x: frame.x + inset.x, y: frame.y + inset.y };
  const spot = findFreeDeskSpot(corner, card.size, height, cardsOnDesk(state, new Set([id])));
  return changeCard(state, id, { ...spot, frame: frameId, customFrame: true });
}

export const leaveDeskFrame = (state: DeskState, id: string): DeskState =>
  changeCard(state, id, { frame: undefined, customFrame: true });

/** Adds a frame near the upper corner of the view, where no card covers its name, and moves the view to it. */
export function addDeskFrame(
  state: DeskState,
  id: string,
  name: string,
  { camera, size }: { camera: DeskCamera; size: Size },
): DeskState {
  const { width, height } = DESK_LAYOUT.frame;
  const corner = { x: snapToDeskGrid(camera.x + 12), y: snapToDeskGrid(camera.y + 24) };
  const spot = findFreeDeskSpot(corner, width, height, shownOnDesk(state));
  const frames = [...state.frames, { id, name, ...spot }];
  return { ...state, frames, camera: revealOnDesk(camera, { ...spot, width, height }, size) };
}

export const changeDeskFrame = (state: DeskState, id: string, change: (frame: DeskFrame) => DeskFrame): DeskState => ({
  ...state,
  frames: state.frames.map((frame) => (frame.id === id ? change(frame) : frame)),
});

const WIDTHS = [312, 480, 624];
const HEIGHTS = [336, 480, 624];

/** The next of three sizes. Width and height change on their own, since groups create frames of other shapes. */
export function growDeskFrame(frame: DeskFrame): DeskFrame {
  const { width, height } = frameRect(frame);
  const next = (sizes: readonly number[], size: number) => sizes[(sizes.indexOf(size) + 1) % sizes.length]!;
  return { ...frame, width: next(WIDTHS, width), height: next(HEIGHTS, height) };
}

/** Removes a frame; its contents stay where they are. */
export function removeDeskFrame(state: DeskState, id: string): DeskState {
  const books = Object.entries(state.books).map(([key, card]) => [
    key,
    card.frame === id ? { ...card, frame: undefined, customFrame: true } : card,
  ]);
  return {
    ...state,
    frames: state.frames.filter((frame) => frame.id !== id),
    books: Object.fromEntries(books),
    notes: state.notes.map((note) => (note.frame === id ? { ...note, frame: undefined } : note)),
  };
}
