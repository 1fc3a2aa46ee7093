import type { BoardView } from '../../../model/board/types';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { moveTo, restAt } from '../../../ui/motion/move-to';
import type { Camera } from '../camera';

interface Layers {
  pattern: HTMLElement;
  world: HTMLElement;
}

/** The distance of the pattern's dots and lines, in board units. */
const GRID = 24;
/** Below this zoom, details are left out that nobody could see. */
export const FAR = 0.35;
/** Above this zoom, photos are shown as they were taken, so that small writing on them can be read. */
export const NEAR = 1.5;

/**
 * Moves the board on the screen. While the camera moves, only transforms change: anything else would make the browser
 * paint a full board again in each frame.
 */
export function paintCamera(camera: Camera, { pattern, world }: Layers): () => void {
  let resting: BoardView = camera.view();

  const paint = () => {
    const view = camera.view();
    const { x, y, zoom } = view;
    const place = camera.isMoving() ? moveTo : restAt;
    place(world, 'transform', `translate(${x}px, ${y}px) scale(${zoom})`);
    for (const layer of [world, pattern]) layer.toggleAttribute('data-moving', camera.isMoving());
    world.toggleAttribute('data-held', camera.isHeld());
    if (camera.isMoving()) {
      moveTo(pattern, 'transform', patternTransform(resting, view));
      return;
    }
    resting = view;
    restAt(pattern, 'transform', '');
    pattern.style.setProperty('--vx-grid-size', `${GRID * zoom}px`);
    pattern.style.setProperty('--vx-grid-x', `${x}px`);
    pattern.style.setProperty('--vx-grid-y', `${y}px`);
    // Writing it without need would make the browser look at all cards again.
    const isFar = zoom < FAR;
    if (world.hasAttribute('data-far') !== isFar) {
      world.toggleAttribute('data-far', isFar);
      pattern.toggleAttribute('data-far', isFar);
    }
  };

  const frames = createPageCoalescer<void>(paint);
  const stop = camera.watch(() => {
    if (camera.isMoving()) frames.push();
    else {
      frames.cancel();
      paint();
    }
  });
  paint();
  return () => {
    stop();
    frames.cancel();
  };
}

/** The pattern repeats itself, so it never has to move further than one of its tiles. */
function patternTransform(from: BoardView, to: BoardView): string {
  const scale = to.zoom / from.zoom;
  const tile = GRID * to.zoom;
  const shift = (start: number, end: number) => (end - start * scale) % tile;
  return `translate(${shift(from.x, to.x)}px, ${shift(from.y, to.y)}px) scale(${scale})`;
}
