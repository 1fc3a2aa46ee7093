import { fitView, readableView } from '../../../model/board/camera-view';
import { centreOf } from '../../../model/board/geometry';
import type { Canvas } from '../canvas';
import { boardPoint } from '../pointer/state';
import { freeRoom } from './keep-in-sight';

export const NARROW = 760;

/** Below this zoom, nobody can tell cards apart. */
const RECOGNISABLE_ZOOM = 0.3;

/**
 * The first look at a board: in wide windows at everything. On narrow screens, and if there is too much of it, at the cards
 * where one was the last time, so large that they can be read.
 */
export function initialView(canvas: Canvas): void {
  const { camera, store } = canvas;
  const board = store.getBoard();
  const { width, height } = camera.size;
  const cards = board.nodes.filter(({ kind }) => kind !== 'frame');
  // What is made on an empty board should be legible.
  if (cards.length === 0) {
    camera.move({ x: width / 2, y: height / 2, zoom: 1 });
    return;
  }
  const isWide = width >= NARROW;
  const whole = fitView(board, width, height);
  if (isWide && whole.zoom >= RECOGNISABLE_ZOOM) {
    camera.move(whole);
    return;
  }
  const room = freeRoom(canvas);
  const { view } = board;
  const isNew = view.x === 0 && view.y === 0;
  let place = boardPoint(centreOf(room), view);
  if (isWide && (isNew || view.zoom < RECOGNISABLE_ZOOM)) place = centreOf(cards.at(-1)!);
  else if (isNew) place = centreOf(cards.find(({ kind }) => kind === 'note') ?? cards[0]!);
  camera.move(readableView(board, place, room));
}
