import type { Canvas } from '../canvas';
import { fitToView } from '../commands/camera';
import { keepSelectionInSight, resizeSight } from '../commands/keep-in-sight';
import { stepPresentation } from '../commands/presentation';

/** Keeps the size of the canvas up to date, and in sight what one sees when a tablet is turned. */
export function measureViewport(canvas: Canvas, viewport: HTMLElement): () => void {
  const { camera, state, store } = canvas;
  const measure = () => {
    const { clientWidth: width, clientHeight: height } = viewport;
    if (width > 0 && height > 0) camera.size = { width, height };
  };
  measure();
  const sizes = new ResizeObserver(() => {
    const before = camera.size;
    measure();
    const board = store.getBoard();
    if (camera.isHeld() || board.nodes.length === 0) return;
    const view = camera.view();
    const isUntouched = view.zoom === 1 && view.x === 0;
    const { width, height } = camera.size;
    if (isUntouched) fitToView(canvas);
    else if (width === before.width && height === before.height) return;
    else if (state.getState().presenting) stepPresentation(canvas, 0);
    else {
      resizeSight(canvas, before);
      if (state.getState().openPanel) keepSelectionInSight(canvas);
    }
  });
  sizes.observe(viewport);
  return () => sizes.disconnect();
}
