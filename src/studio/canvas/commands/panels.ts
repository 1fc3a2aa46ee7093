import type { Canvas, CanvasPanel } from '../canvas';

/** The control that opened the panel, by canvas. */
const openers = new WeakMap<Canvas, Element | null>();

export function openPanel(canvas: Canvas, panel: CanvasPanel): void {
  if (canvas.store.getState().tasks > 0) return;
  openers.set(canvas, document.activeElement);
  canvas.state.setState({ openPanel: panel });
}

export function togglePanel(canvas: Canvas, panel: CanvasPanel): void {
  if (canvas.state.getState().openPanel === panel) closePanel(canvas);
  else openPanel(canvas, panel);
}

/** Gives the focus back to the control that opened the panel, or to the button for the projects. */
export function closePanel(canvas: Canvas): void {
  const { openPanel: panel } = canvas.state.getState();
  if (!panel) return;
  canvas.state.setState({ openPanel: undefined });
  const opener = openers.get(canvas);
  const isThere = opener instanceof HTMLElement && opener !== document.body && opener.isConnected;
  const target = isThere ? opener : document.querySelector<HTMLElement>('.vx-world-button');
  target?.focus({ preventScroll: true });
}

/** Focuses the canvas when the focused control disappears; otherwise keys would start at the top of the page. */
export const focusCanvas = ({ parts }: Canvas): void => parts.viewport?.focus({ preventScroll: true });
