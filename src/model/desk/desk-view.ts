import { clamp } from '../../base/clamp';
import type { Size } from '../../base/geometry';
import type { DeskCamera, DeskState } from '../records/desk-state';
import type { ElementKey } from '../records/element-ref';
import { clampDeskCamera, DEFAULT_DESK_CAMERA } from './desk-camera';
import { DESK_LAYOUT, frameRect } from './desk-layout';
import type { DeskRect } from './desk-room';

/** The size of a view that isn't laid out yet. */
export const UNKNOWN_VIEW: Size = { width: 312, height: 420 };

const CARD_HEIGHT = 350;

/** The size of the area with the given books, and all notes and frames, from the corner of the desk. */
export function deskExtent({ books, notes, frames }: DeskState, visible: readonly ElementKey[]): Size {
  const cards = [...visible.flatMap((key) => books[key] ?? []), ...notes];
  const rects: DeskRect[] = [
    ...cards.map(({ x, y, size }) => ({ x, y, width: size, height: CARD_HEIGHT })),
    ...frames.map(frameRect),
  ];
  const edge = (end: (rect: DeskRect) => number) => rects.reduce((most, rect) => Math.max(most, end(rect)), 0);
  return { width: edge(({ x, width }) => x + width), height: edge(({ y, height }) => y + height) };
}

/** Up to this scale, the first view enlarges the desk for a phone. Wider windows show more of it instead. */
const LARGEST_FIRST = 1.35;

/** The width of two columns of books, and of a frame, each with its margins. */
const COLUMNS = DESK_LAYOUT.slot.x + DESK_LAYOUT.book.width + 2 * DESK_LAYOUT.grid;
const FRAME = DESK_LAYOUT.frame.width + 2 * DESK_LAYOUT.grid;

/** The view of a desk that nobody has moved yet: the two columns of books, or a frame, fill the width of a phone. */
export function firstDeskCamera(width: number, content = COLUMNS): DeskCamera {
  const scale = width / clamp(content, COLUMNS, FRAME);
  return { ...DEFAULT_DESK_CAMERA, scale: scale > 1 && scale < LARGEST_FIRST ? scale : 1 };
}

/** A camera that shows the whole area, no nearer than the first view. */
export function fitDeskView(content: Size, view: Size): DeskCamera {
  const [width, height] = [Math.max(312, content.width), Math.max(336, content.height)];
  const { scale } = firstDeskCamera(view.width, width);
  return clampDeskCamera({ x: 0, y: 0, scale: Math.min(scale, view.width / width, view.height / height) });
}

/** The distance that is kept between a revealed card and the edges of the view, in pixels. */
const MARGIN = 12;

/** Moves the camera by the shortest way that brings a card into view. */
export function revealOnDesk(camera: DeskCamera, card: DeskRect, view: Size): DeskCamera {
  const { scale } = clampDeskCamera(camera);
  const along = (start: number, from: number, length: number, room: number) => {
    const end = from + length + MARGIN / scale - room / scale;
    // The beginning counts when the card is larger than the view.
    return Math.min(clamp(start, end, Math.max(end, from - MARGIN / scale)), from - MARGIN / scale);
  };
  return clampDeskCamera({
    x: along(camera.x, card.x, card.width, view.width),
    y: along(camera.y, card.y, card.height, view.height),
    scale,
  });
}
