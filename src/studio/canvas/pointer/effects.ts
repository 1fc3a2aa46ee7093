import { addStroke, eraseStrokes, placeNodes } from '../../../model/canvas/canvas-changes';
import type { Canvas } from '../canvas';
import { connectCards, writeCard } from '../commands/add-cards';
import { openPanel } from '../commands/panels';
import { deleteNodes } from '../commands/selection';
import { tell } from '../commands/tell';
import type { CanvasEffect, CanvasScene } from './state';
import { connectAt } from './taps';

export const sceneOf = ({ state, store, camera }: Canvas): CanvasScene => ({
  ...state.getState(),
  board: store.getBoard(),
  view: camera.view(),
  selection: store.getState().selection,
});

/** Does to a card by key what a tap with the current tool does. Returns false if the tool only selects cards. */
export function applyTool(canvas: Canvas, node: string): boolean {
  const { tool } = canvas.state.getState();
  if (tool === 'eraser') deleteNodes(canvas, [node]);
  else if (tool === 'connect') for (const effect of connectAt(sceneOf(canvas), node)) applyEffect(canvas, effect);
  else return false;
  return true;
}

export function applyEffect(canvas: Canvas, effect: CanvasEffect): unknown {
  const { store, state, changeBoard } = canvas;
  switch (effect.type) {
    case 'select':
      store.setState({ selection: effect.nodes, selectedEdge: effect.edge });
      return effect.inspect && openPanel(canvas, 'design');
    case 'place':
      return changeBoard((board) => placeNodes(board, effect.boxes));
    case 'offer':
      return state.setState({ nearOffer: effect.pair });
    case 'ink':
      return changeBoard((board) => addStroke(board, effect.stroke));
    case 'eraseStrokes':
      return changeBoard((board) => eraseStrokes(board, effect.strokes));
    case 'eraseNode':
      return deleteNodes(canvas, [effect.node]);
    case 'connectFrom':
      return state.setState({ connectionStart: effect.node });
    case 'connect':
      return connectCards(canvas, effect.from, effect.to);
    case 'create':
      return writeCard(canvas, effect.kind, effect.point);
    case 'notice':
      // The bar of the tool says which card comes next.
      return effect.label === 'limit' && tell(effect.label);
  }
}
