import { STUDIO_TOOLS, type StudioTool } from '../../content/vocabulary/canvas-tools';
import { topmostDialog } from '../../ui/overlay/layers';
import type { Canvas } from './canvas';
import { writeCard } from './commands/add-cards';
import { focusCanvas } from './commands/panels';
import { stepPresentation } from './commands/presentation';
import { deleteSelection, duplicateSelection, nudgeSelection } from './commands/selection';

/** The key of each tool, in dock order. */
export const TOOL_KEYS: Readonly<Record<StudioTool, string>> = {
  select: 'V',
  pan: 'H',
  note: 'N',
  text: 'T',
  draw: 'P',
  connect: 'C',
  eraser: 'E',
};

const ARROWS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  arrowleft: [-1, 0],
  arrowright: [1, 0],
  arrowup: [0, -1],
  arrowdown: [0, 1],
};

/** What changes the selected cards: with Ctrl, the letter duplicates them. */
const CHANGES: readonly string[] = ['delete', 'backspace', 'd', ...Object.keys(ARROWS)];

/** Elements that use these keys themselves. */
const OWN_KEYS = 'input, textarea, select, a, button, audio, video, [contenteditable]';

/** Keys of the canvas. Undo, redo and export are the studio's. */
export function answerKey(canvas: Canvas, event: KeyboardEvent): void {
  const { target, ctrlKey, metaKey, altKey, shiftKey, defaultPrevented } = event;
  if (defaultPrevented || altKey || canvas.store.getState().tasks > 0 || topmostDialog()) return;
  if (target instanceof Element && target.closest(OWN_KEYS)) return;
  const key = event.key.toLowerCase();
  const action = ctrlKey || metaKey ? commandOf(canvas, key) : actionOf(canvas, key, shiftKey);
  if (!action) return;
  event.preventDefault();
  if (CHANGES.includes(key)) selectReached(canvas);
  action();
}

/** Keys change the card to which the person has moved, not one that was opened before. Several selected cards stay selected. */
function selectReached({ parts, state, store }: Canvas): void {
  const { reached } = parts;
  if (reached === undefined || parts.cards.get(reached) !== document.activeElement) return;
  if (state.getState().presenting || store.getState().selection.length > 1) return;
  store.setState({ selection: [reached], selectedEdge: undefined });
}

function commandOf(canvas: Canvas, key: string): (() => void) | undefined {
  const { store } = canvas;
  if (key === 'd') return () => duplicateSelection(canvas);
  if (key !== 'a') return undefined;
  return () => store.setState({ selection: store.getBoard().nodes.map(({ id }) => id), selectedEdge: undefined });
}

function actionOf(canvas: Canvas, key: string, shift: boolean): (() => void) | undefined {
  const { state, store } = canvas;
  if (key === 'delete' || key === 'backspace') return () => deleteSelection(canvas);
  if (key === 'escape') {
    const { presenting, openPanel, connectionStart, tool } = state.getState();
    // On a phone the selection takes the place of the tools at the side.
    if (!presenting && !openPanel && !connectionStart && tool === 'select') {
      const { selection, selectedEdge } = store.getState();
      if (selection.length === 0 && !selectedEdge) return () => focusCanvas(canvas);
      return () => store.setState({ selection: [], selectedEdge: undefined });
    }
    const ended = { presenting: false, openPanel: undefined, connectionStart: undefined };
    return () => state.setState({ ...ended, tool: 'select' });
  }
  // Cards answer to Enter themselves.
  if (key === 'enter' || key === ' ') {
    const { tool } = state.getState();
    return isForWriting(tool) ? () => writeCard(canvas, tool) : undefined;
  }
  const way = Object.hasOwn(ARROWS, key) ? ARROWS[key] : undefined;
  if (way) {
    const [x, y] = way;
    if (state.getState().presenting) return () => stepPresentation(canvas, x + y);
    const step = shift ? 24 : 4;
    return () => nudgeSelection(canvas, x * step, y * step);
  }
  const tool = STUDIO_TOOLS.find((name) => TOOL_KEYS[name].toLowerCase() === key);
  return (
    tool &&
    (() => {
      state.setState({ tool, connectionStart: undefined });
      // Enter then writes a new card, instead of opening the focused one.
      if (isForWriting(tool)) focusCanvas(canvas);
    })
  );
}

const isForWriting = (tool: StudioTool): tool is 'note' | 'text' => tool === 'note' || tool === 'text';
