import type { Canvas } from '../canvas';
import { fitToView } from './camera';

const framesOf = ({ store }: Canvas) => store.getBoard().nodes.filter(({ kind }) => kind === 'frame');

/** Shows one frame after the other without any tools; without frames the whole board. */
export function startPresentation(canvas: Canvas): void {
  canvas.store.setState({ selection: [], selectedEdge: undefined });
  canvas.state.setState({ presenting: true, presentationIndex: 0, openPanel: undefined, connectionStart: undefined });
  requestAnimationFrame(() => showFrame(canvas, 0));
}

export function stepPresentation(canvas: Canvas, delta: number): void {
  const count = framesOf(canvas).length;
  const { presentationIndex } = canvas.state.getState();
  showFrame(canvas, count > 0 ? (presentationIndex + delta + count) % count : 0);
}

function showFrame(canvas: Canvas, index: number): void {
  const frame = framesOf(canvas)[index];
  canvas.state.setState({ presentationIndex: index });
  fitToView(canvas, frame && [frame.id]);
}
