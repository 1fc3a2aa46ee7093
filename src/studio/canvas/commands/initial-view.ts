import { readableView } from '../../../model/board/camera-view';
import { centreOf } from '../../../model/board/geometry';
import type { Canvas } from '../canvas';
import { boardPoint } from '../pointer/state';
import { fitToView } from './camera';
import { freeRoom } from './keep-in-sight';

export const NARROW = 760;

/**
 * The first look at a board: on narrow screens at the cards where one was the last time, so large that they can be read;
 * else at everything.
 */
export function initialView(canvas: Canvas): void {
  const { camera, store } = canvas;
  const board = store.getBoard();
  const { width, height } = camera.size;
  const first = board.nodes.find(({ kind }) => kind === 'note') ?? board.nodes.find(({ kind }) => kind !== 'frame');
  // What is made on an empty board should be legible.
  if (!first) camera.move({ x: width / 2, y: height / 2, zoom: 1 });
  else if (width >= NARROW) fitToView(canvas);
  else {
    const room = freeRoom(canvas);
    const isUntouched = board.view.x === 0 && board.view.y === 0;
    const point = isUntouched ? centreOf(first) : boardPoint(centreOf(room), board.view);
    camera.move(readableView(board, point, room));
  }
}
