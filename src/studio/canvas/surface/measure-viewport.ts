import type { Canvas } from '../canvas';
import { fitToView } from '../commands/camera';

/** Keeps the size of the canvas up to date. */
export function measureViewport(canvas: Canvas, viewport: HTMLElement): () => void {
  const { camera, store } = canvas;
  const measure = () => {
    const { clientWidth: width, clientHeight: height } = viewport;
    if (width > 0 && height > 0) camera.size = { width, height };
  };
  measure();
  const sizes = new ResizeObserver(() => {
    measure();
    const { x, zoom } = camera.view();
    const isUntouched = zoom === 1 && x === 0;
    if (isUntouched && !camera.isHeld() && store.getBoard().nodes.length > 0) fitToView(canvas);
  });
  sizes.observe(viewport);
  return () => sizes.disconnect();
}
