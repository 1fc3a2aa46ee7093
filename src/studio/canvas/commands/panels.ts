import type { StudioTool } from '../../../content/vocabulary/canvas-tools';
import { usesKeys } from '../../../ui/focus-ring';
import type { Canvas, CanvasPanel } from '../canvas';

/** What had the focus when the panel was opened, by canvas. */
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

/** Gives the focus back to the control that opened the panel, or else to the board. */
export function closePanel(canvas: Canvas): void {
  const { openPanel: panel } = canvas.state.getState();
  if (!panel) return;
  canvas.state.setState({ openPanel: undefined });
  if (!focusOn(canvas, openers.get(canvas))) focusBoard(canvas);
}

/** Closes the panel by key. Further keys then act on the board, wherever the panel was opened. */
export function leavePanel(canvas: Canvas): void {
  canvas.state.setState({ openPanel: undefined });
  focusBoard(canvas);
}

/** Focuses the part of the board on which the panel was opened, else the selected card, else the whole canvas. */
function focusBoard(canvas: Canvas): void {
  const { parts, store } = canvas;
  const opener = openers.get(canvas);
  const isPart = opener !== parts.viewport && parts.viewport?.contains(opener ?? null);
  const { selection } = store.getState();
  const card = selection.length === 1 ? parts.cards.get(selection[0]!) : undefined;
  if (!(isPart && focusOn(canvas, opener)) && !focusOn(canvas, card)) focusCanvas(canvas);
}

/** Returns false if the element has gone or is hidden. */
function focusOn({ parts }: Canvas, element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement || element instanceof SVGElement) || element === document.body) return false;
  element.focus({ preventScroll: true });
  // The person hasn't moved there, so keys still change what is selected.
  parts.reached = undefined;
  return document.activeElement === element;
}

/** Chooses a tool, with which one then works on the board. */
export function chooseTool(canvas: Canvas, tool: StudioTool): void {
  canvas.state.setState({ tool, connectionStart: undefined });
  focusCanvas(canvas);
}

/** After something was deleted: keys go on beside it, instead of at the first card. */
export function focusNear(canvas: Canvas, cardId: string | undefined): void {
  if (!usesKeys() || !focusOn(canvas, canvas.parts.cards.get(cardId ?? ''))) focusCanvas(canvas);
}

/** Focuses the canvas when the focused control disappears; otherwise keys would start at the top of the page. */
export const focusCanvas = ({ parts }: Canvas): void => parts.viewport?.focus({ preventScroll: true });
