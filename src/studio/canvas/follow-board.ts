import { overlaps } from '../../model/board/geometry';
import type { BoardDocument } from '../../model/board/types';
import { dismissedSuggestions, suggestLinks } from '../../model/canvas/suggest-links';
import { storeTutorial } from '../core/running-tutorial';
import type { Canvas } from './canvas';
import { initialView, NARROW } from './commands/initial-view';
import { returnFromPanel } from './commands/keep-in-sight';
import { focusCanvas } from './commands/panels';
import { noteTutorialAnchor } from './commands/tutorial';

/** Suggestions are computed when nothing has changed for this time, in milliseconds. */
const SUGGESTION_PAUSE = 400;

/** What ends when another board opens. */
const OTHER_BOARD = {
  connectionStart: undefined,
  nearOffer: undefined,
  openPanel: undefined,
  search: '',
  dateFilter: '',
  datePlayback: false,
  presenting: false,
  suggestions: [],
} as const;

/** Keeps the canvas in step with the board that the studio shows. */
export function followBoard(canvas: Canvas): void {
  const { store, state } = canvas;
  let pause: ReturnType<typeof setTimeout> | undefined;

  const suggestSoon = (): void => {
    clearTimeout(pause);
    if (!state.getState().suggestionsOn) {
      state.setState({ suggestions: [] });
      return;
    }
    pause = setTimeout(() => {
      const board = store.getBoard();
      state.setState({ suggestions: suggestLinks(board, dismissedSuggestions(board)) });
    }, SUGGESTION_PAUSE);
  };

  store.subscribe((now, before) => {
    const board = store.getBoard();
    const isOther = now.root.id !== before.root.id || now.trail.at(-1) !== before.trail.at(-1);
    const entersCanvas = now.viewMode !== before.viewMode && now.viewMode === 'canvas';
    if (now.root.id !== before.root.id) state.setState({ tutorial: undefined });
    if (isOther) {
      state.setState(OTHER_BOARD);
      if (now.viewMode === 'canvas') showBoard(canvas, board, now.trail.length > before.trail.length);
    }
    if (now.root !== before.root) noteTutorialAnchor(canvas);
    if (now.selection !== before.selection) withdrawOffer(canvas);
    if (now.selection !== before.selection || now.selectedEdge !== before.selectedEdge)
      canvas.parts.reached = undefined;
    if (isOther || entersCanvas || !store.hasSameContent(now.root, before.root)) suggestSoon();
  });
  state.subscribe((now, before) => {
    if (now.suggestionsOn !== before.suggestionsOn) suggestSoon();
    if (before.openPanel && !now.openPanel) returnFromPanel(canvas);
    if (now.tutorial !== before.tutorial) {
      store.setState({ hasCanvasTutorial: now.tutorial !== undefined });
      storeTutorial(store.getRoot().id, now.tutorial);
    }
    // Its last step leaves the tool for connections, which would join one's own cards with the next taps.
    if (before.tutorial && !now.tutorial) state.setState({ tool: 'select' });
  });
  suggestSoon();
}

/** The offer to connect a card belongs to its drag, after which it is selected. */
function withdrawOffer({ store, state }: Canvas): void {
  const { nearOffer } = state.getState();
  if (nearOffer && !store.getState().selection.includes(nearOffer.from)) state.setState({ nearOffer: undefined });
}

function showBoard(canvas: Canvas, { view, nodes }: BoardDocument, isDeeper: boolean): void {
  const { camera, state } = canvas;
  camera.jump(view);
  state.setState({ zoom: view.zoom });
  requestAnimationFrame(() => {
    focusCanvas(canvas);
    const isUntouched = view.x === 0 && view.y === 0;
    const isAnythingSeen = nodes.some((node) => overlaps(node, camera.sight()));
    if ((isDeeper && camera.size.width < NARROW) || isUntouched || !isAnythingSeen) initialView(canvas);
  });
}
