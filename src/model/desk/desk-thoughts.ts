import type { Point, Size } from '../../base/geometry';
import type { DeskCamera, DeskCard, DeskNote, DeskState } from '../records/desk-state';
import type { ElementKey } from '../records/element-ref';
import { frameForCard } from './desk-drop';
import { DESK_LAYOUT, defaultBookSlot, frameRect, snapToDeskGrid } from './desk-layout';
import { type DeskRect, findFreeDeskSpot } from './desk-room';
import { revealOnDesk } from './desk-view';

/** What a new note says, and where it comes from. */
export type Thought = Pick<DeskNote, 'id' | 'text' | 'book' | 'sourcePage' | 'sourceVersion' | 'box' | 'quote'>;

/** What the person sees of the desk. */
export interface DeskScene {
  camera: DeskCamera;
  size: Size;
  /** The areas of the visible cards as they are rendered. */
  occupied: readonly DeskRect[];
  /** The visible books, in the order of the list. */
  books: readonly ElementKey[];
  /** The height of the new note, if it is more than a few words. */
  noteHeight?: number;
}

/** The height of a book that isn't rendered. */
const BOOK_HEIGHT = 320;
const GAP = 12;

/**
 * Adds a note beside its book, else beside the first visible one, where it covers neither cards nor the names of frames,
 * and moves the camera so that both are visible.
 */
export function addThoughtNote(state: DeskState, thought: Thought, scene: DeskScene): DeskState {
  const { camera, occupied } = scene;
  const anchor = anchorOf(state, thought, scene);
  const base = anchor ?? {
    ...defaultBookSlot(scene.books.length + state.notes.length),
    x: snapToDeskGrid(camera.x + 12),
    y: snapToDeskGrid(camera.y + 24),
  };
  const { width } = DESK_LAYOUT.note;
  const height = Math.max(DESK_LAYOUT.note.height, scene.noteHeight ?? 0);
  const wish = { x: anchor ? base.x + base.size + GAP : base.x, y: base.y };
  const names = state.frames.map((frame) => ({ ...frameRect(frame), height: DESK_LAYOUT.inset.y }));
  const findSpot = (near: Point) => findFreeDeskSpot(near, width, height, [...occupied, ...names]);
  let spot = findSpot(wish);
  // Below the row of its book, it lies under the book itself.
  if (anchor && spot.y > wish.y + GAP) spot = findSpot({ x: base.x, y: spot.y });
  const inset = (frameForCard(state, spot, width)?.x ?? 0) + DESK_LAYOUT.inset.x;
  if (spot.x < inset) spot = findSpot({ x: inset, y: spot.y });
  const { page, open, customFrame } = base;
  const frame = frameForCard(state, spot, width)?.id;
  const note: DeskNote = { page, open, frame, customFrame, ...thought, ...spot, size: width };
  const seen = [{ ...spot, width, height }, ...(anchor ? [rectOf(anchor, occupied)] : [])];
  return { ...state, notes: [...state.notes, note], camera: cameraOn(seen, scene) };
}

function anchorOf({ books }: DeskState, { book }: Thought, { camera, books: visible }: DeskScene) {
  if (book !== undefined) return books[book];
  return visible
    .flatMap((key) => books[key] ?? [])
    .find(({ x, y, size }) => x + size > camera.x && y + BOOK_HEIGHT > camera.y);
}

function rectOf({ x, y, size }: DeskCard, occupied: readonly DeskRect[]): DeskRect {
  const rendered = occupied.find((rect) => Math.abs(rect.x - x) <= 1 && Math.abs(rect.y - y) <= 1);
  return { x, y, width: size, height: Math.max(DESK_LAYOUT.note.height, rendered?.height ?? BOOK_HEIGHT) };
}

/** Moves the camera by the shortest way until all the given areas are visible, no nearer than before. */
function cameraOn(rects: readonly DeskRect[], { camera, size }: DeskScene): DeskCamera {
  const [x, y] = [Math.min(...rects.map((rect) => rect.x)), Math.min(...rects.map((rect) => rect.y))];
  const width = Math.max(...rects.map((rect) => rect.x + rect.width)) - x;
  const height = Math.max(...rects.map((rect) => rect.y + rect.height)) - y;
  const scale = Math.min(camera.scale, size.width / (width + 2 * GAP), size.height / (height + 2 * GAP));
  return revealOnDesk({ ...camera, scale }, { x, y, width, height }, size);
}
