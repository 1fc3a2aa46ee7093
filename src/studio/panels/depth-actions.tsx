import { useLocale } from '../../shell/language/locale';
import { CANVAS_LABELS } from '../canvas/canvas-labels';
import { reorderSelection } from '../canvas/commands/selection';
import { useCanvas } from '../canvas/use-canvas';
import { CanvasMark, GridAction } from './action-grid';

/** Bring the selected cards to the front of the board, or to its back. */
export function DepthActions() {
  const canvas = useCanvas();
  const { p } = useLocale();
  return (
    <>
      <GridAction onClick={() => reorderSelection(canvas, true)}>
        <CanvasMark name="front" />
        {p(CANVAS_LABELS.front)}
      </GridAction>
      <GridAction onClick={() => reorderSelection(canvas, false)}>
        <CanvasMark name="back" />
        {p(CANVAS_LABELS.back)}
      </GridAction>
    </>
  );
}
