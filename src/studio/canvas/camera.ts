import type { Box } from '../../model/board/geometry';
import type { BoardView } from '../../model/board/types';

/** How long the camera must stand still before `onRest` is called, in milliseconds. */
const REST = 100;

/**
 * The camera of the canvas while it moves. It is apart from the board, so that React renders nothing during a gesture.
 * `onRest` is called when it has come to rest and no finger is down.
 */
export function createCamera(onRest: (view: BoardView) => void) {
  let view: BoardView = { x: 0, y: 0, zoom: 1 };
  let isHeld = false;
  let isMoving = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const watchers = new Set<() => void>();

  const tell = () => {
    for (const watcher of watchers) watcher();
  };
  const rest = () => {
    if (isHeld) return;
    isMoving = false;
    tell();
    onRest(view);
  };
  const restSoon = () => {
    clearTimeout(timer);
    timer = setTimeout(rest, REST);
  };

  return {
    /** The part of the canvas on the screen, in pixels; a usual window until it is measured. */
    size: { width: 1000, height: 700 },
    view: () => view,

    /** The part of the board on the screen, in board units. `margin` adds that share of the screen on each side. */
    sight(margin = 0): Box {
      const [w, h] = [this.size.width / view.zoom, this.size.height / view.zoom];
      const [x, y] = [-view.x / view.zoom, -view.y / view.zoom];
      return { x: x - margin * w, y: y - margin * h, w: w * (1 + 2 * margin), h: h * (1 + 2 * margin) };
    },

    isMoving: () => isMoving,

    move(next: BoardView): void {
      view = next;
      isMoving = true;
      tell();
      restSoon();
    },

    /** Shows the stored camera of a board. */
    jump(next: BoardView): void {
      clearTimeout(timer);
      view = next;
      isMoving = false;
      tell();
    },

    isHeld: () => isHeld,

    /** Whether a finger is down. */
    hold(held: boolean): void {
      if (held === isHeld) return;
      isHeld = held;
      if (!held && isMoving) restSoon();
      tell();
    },

    /** Called after each move, and once at rest. */
    watch(watcher: () => void): () => void {
      watchers.add(watcher);
      return () => {
        watchers.delete(watcher);
      };
    },
  };
}

export type Camera = ReturnType<typeof createCamera>;
